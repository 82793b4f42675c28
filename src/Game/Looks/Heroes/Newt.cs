using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>A newt with feathery gills and no thoughts at all.</summary>
internal static class Newt
{
    public static void Head(Sculpt s, int level)
    {
        s.Bone("head").Lump(Pink, .12f, .042f).Ball(0, 1.30f, 0, .58f, .34f, .38f).Ball(0, 1.48f, -.04f, .42f, .26f, .34f);
        Lump head = s.Last;
        s.Blush(0xFFC4DA, 0, 1.0f, .3f, .5f, .15f, .3f, .2f);
        s.Sym(() => s.Blush(Rose, .43f, 1.20f, .28f, .10f, .06f, .16f, .06f));
        s.Decal(head, Ink, .007f, .02f).Ball(0, 1.19f, .4f, .27f, .13f, .3f).Ball(0, 1.28f, .4f, .40f, .115f, .4f, op: Op.Cut);
        s.Decal(head, Coral, .013f, .018f).Ball(.05f, 1.08f, .42f, .13f, .045f, .3f);
        s.Bone("eyes");
        s.Eye(.30f, 1.50f, .20f, .175f, Teal, .16f, .08f, 0xF0629A, .10f, -8);
        s.Eye(-.31f, 1.46f, .20f, .145f, Teal, -.24f, -.05f, 0xF0629A, .22f, 12);
        s.Bone("head")
            .Sym(() =>
            {
                Gill(s, 1.56f, 34);
                Gill(s, 1.37f, 4);
                Gill(s, 1.19f, -26);
            });
    }

    private static void Gill(Sculpt s, float y, float lift) => s.At(.46f, y, -.12f, 0, 12, lift, 1, () => Feather(s));

    private static void Feather(Sculpt s)
    {
        s.Lump(Rose, .02f, .026f).Cone(0, 0, 0, .075f, .40f, .03f, 0, .04f);
        for (int i = 0; i < 3; i++)
            s.Cone(.16f + i * .09f, .01f, 0, .045f, .22f + i * .09f, .125f - i * .012f, 0, .030f)
                .Cone(.16f + i * .09f, .01f, 0, .045f, .22f + i * .09f, -.105f + i * .012f, 0, .030f);
    }
}
