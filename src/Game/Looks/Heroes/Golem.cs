using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>A mossy boulder that grew a flower and is proud of it.</summary>
internal static class Golem
{
    public const int Stone = 0x9AA6C4;

    public static void Head(Sculpt s, int level)
    {
        s.Bone("head")
            .Lump(Stone, .03f, .05f, .1f, flat: true)
            .Box(0, 1.36f, -.02f, .44f, .35f, .34f, .12f, 0, 0, 4)
            .Box(0, 1.10f, .07f, .47f, .16f, .34f, .08f, 0, 0, -3);
        s.Sym(() => s.Box(.50f, 1.38f, -.04f, .10f, .15f, .13f, .05f, 0, 15, 12));
        Lump head = s.Last;
        s.Decal(head, Ink, .008f, .018f).Box(.03f, 1.13f, .5f, .27f, .045f, .4f, .03f, 0, 0, -4);
        s.Lump(Cream, .01f, .02f, .5f).Box(-.11f, 1.155f, .405f, .05f, .06f, .03f, .015f, 0, 0, 5);
        s.Lump(Cream, .01f, .02f, .5f).Box(.15f, 1.145f, .405f, .04f, .045f, .03f, .015f, 0, 0, -8);
        s.Bone("eyes");
        s.Eye(.17f, 1.40f, .27f, .145f, Orange, -.12f, .08f);
        s.Eye(-.18f, 1.38f, .27f, .115f, Orange, .24f, .10f);
        s.Bone("head").Lump(0x7C88A8, .02f, .034f, .1f, flat: true).Box(0, 1.56f, .28f, .38f, .055f, .10f, .03f, 10, 0, 5);
        s.Lump(Leaf, .05f, .034f, .1f).Ball(0, 1.71f, -.05f, .40f, .09f, .31f).Ball(.34f, 1.63f, .06f, .14f, .13f, .15f);
        s.Ball(-.36f, 1.60f, -.02f, .13f, .15f, .17f).Ball(-.12f, 1.75f, .10f, .16f, .09f, .14f);
        s.Lump(Lime, .02f, .022f)
            .Cone(.14f, 1.75f, -.02f, .035f, .20f, 2.04f, 0, .03f)
            .Ball(.10f, 1.90f, 0, .10f, .035f, .06f, 0, 0, -25);
        s.At(.205f, 2.09f, .03f, 62, 0, -8, 1, () => Flower(s));
    }

    private static void Flower(Sculpt s)
    {
        s.Lump(Pink, .02f, .024f);
        for (int i = 0; i < 5; i++)
        {
            (float x, float z) = MathF.SinCos(i * MathF.Tau / 5);
            s.Ball(x * .095f, 0, z * .095f, .072f, .035f, .072f);
        }
        s.Lump(Sun, 0, .02f).Ball(0, .03f, 0, .055f);
    }
}
