/*
 * Sculpts a paper lantern's head: ribs and a mouth as decals on the paper, a tongue, eyes, two end
 * caps and tassels. The current bone moves from head to jaw to eyes and back, so the tongue and
 * eyes hang on bones of their own.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>An old paper lantern that woke up one night and stuck its tongue out.</summary>
internal static class Lantern
{
    public static void Head(Sculpt s, int level)
    {
        s.Bone("head")
            .Lump(Coral, .05f, .04f, .2f, .12f)
            .Ball(0, 1.36f, 0, .50f, .44f, .42f)
            .Can(0, 1.36f, 0, .36f, .40f, .36f, .05f);
        Lump paper = s.Last;
        // Five ribs, .145 apart, run from y 1.07 to 1.65 with the middle one at the paper's
        // centre.
        for (int i = -2; i < 3; i++)
            s.Decal(paper, Rose, .008f, .022f, .2f).Box(0, 1.36f + i * .145f, 0, .7f, .016f, .7f, .01f);
        // The cut removes the upper part of the ball, leaving a smile for the tongue to come out
        // of.
        s.Decal(paper, Ink, .012f, .018f).Ball(0, 1.13f, .42f, .28f, .10f, .3f).Ball(0, 1.22f, .42f, .42f, .08f, .4f, op: Op.Cut);
        s.Bone("jaw")
            .Lump(Pink, .03f, .026f, .7f)
            .Bend(new(.05f, 1.09f, .33f), new(.08f, 1.08f, .58f), new(.12f, .84f, .52f), .095f, .10f, 5);
        s.Bone("eyes");
        s.Eye(.185f, 1.44f, .28f, .20f, Sun, -.10f, .12f, 0xD94A3A, .12f, -6);
        s.Eye(-.20f, 1.42f, .28f, .14f, Sun, .20f, .05f, 0xD94A3A, .20f, 8);
        s.Bone("head")
            .Lump(Chocolate, .02f, .03f, .5f)
            .Can(0, 1.79f, 0, .30f, .05f, .27f, .03f)
            .Can(0, .95f, 0, .27f, .04f, .30f, .03f);
        s.Lump(Gold, .01f, .024f, .8f, metal: .4f).Ring(0, 1.93f, 0, .13f, .035f, 90);
        s.Sym(() => Tassel(s));
    }

    /// <summary>
    /// Gives one side's coordinates, so it has to be called inside Sym to get both.
    /// </summary>
    private static void Tassel(Sculpt s)
    {
        s.Lump(Gold, .02f, .024f, .6f).Cone(.27f, 1.80f, 0, .05f, .62f, 1.86f, -.02f, .035f).Ball(.64f, 1.83f, -.02f, .065f);
        s.Lump(Cream, .02f, .024f).Cone(.65f, 1.78f, -.02f, .045f, .68f, 1.50f, -.02f, .085f);
    }
}
