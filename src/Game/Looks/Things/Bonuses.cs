using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Things;

/// <summary>What helps at once. Seen from high above, so each has a shape and a colour of its own.</summary>
internal static class Bonuses
{
    /// <summary>A horseshoe with white tips, standing on them.</summary>
    public static void Magnet(Sculpt s, int level)
    {
        s.Lump(Coral, .02f, .04f, .8f).At(0, .08f, 0, 90, 0, 0, 1, () => s.Ring(0, 0, 0, .32f, .13f));
        s.Box(0, -.3f, 0, .6f, .36f, .3f, .02f, op: Op.Cut);
        s.Sym(() =>
        {
            s.Lump(Coral, .02f, .04f, .8f).Can(.32f, -.04f, 0, .13f, .14f, .13f, .02f);
            s.Lump(White, .02f, .04f, .7f).Can(.32f, -.28f, 0, .14f, .12f, .14f, .03f);
        });
    }

    /// <summary>Round, black and pleased with itself.</summary>
    public static void Bomb(Sculpt s, int level)
    {
        s.Lump(Ink, .02f, .045f, .9f).Ball(0, -.06f, 0, .42f);
        s.Lump(Steel, .02f, .035f, .7f, metal: .4f).Can(0, .38f, 0, .14f, .07f, .14f, .02f);
        s.Lump(Cream, .02f, .03f, .2f).Cone(0, .42f, 0, .04f, .14f, .62f, 0, .035f);
        s.Lump(Orange, .03f, .035f, .4f, 1).Ball(.18f, .68f, 0, .1f);
        s.Sym(() =>
        {
            s.Lump(White, .01f, .03f, .8f).Ball(.14f, .04f, .36f, .1f, .13f, .06f);
            s.Lump(Ink, .01f, .025f, .8f).Ball(.13f, .02f, .415f, .045f, .06f, .03f);
        });
    }

    /// <summary>Boards with a star on the lid, standing on the ground.</summary>
    public static void Crate(Sculpt s, int level)
    {
        s.Lump(0xC9784A, .01f, .07f, .2f).Box(0, .4f, 0, .38f, .38f, .38f, .03f);
        s.Lump(0xE8A45C, .01f, .06f, .25f).Box(0, .08f, 0, .43f, .07f, .43f, .03f).Box(0, .73f, 0, .43f, .07f, .43f, .03f);
        s.Sym(() =>
            s.Lump(0xE8A45C, .01f, .06f, .25f)
                .Box(.38f, .4f, .38f, .06f, .34f, .06f, .02f)
                .Box(.38f, .4f, -.38f, .06f, .34f, .06f, .02f)
        );
        s.Lump(Sun, .02f, .04f, .6f, .3f).Ball(0, .82f, 0, .2f, .06f, .2f);
    }
}
