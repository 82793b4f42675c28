/*
 * Builds a head from one large grape, with smaller ones around and behind it, then a face and a
 * leaf hat. The large grape is remembered first, because the mouth is a decal on it and the later
 * grapes open lumps of their own. Leafage works around a local origin that Head lifts and tilts.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>A bunch of grapes that mutters spells under its leaf.</summary>
internal static class Grapes
{
    public static void Head(Sculpt s, int level)
    {
        s.Bone("head").Lump(Violet, .02f, .036f, .7f).Ball(0, 1.30f, .02f, .38f, .36f, .36f);
        Lump face = s.Last;
        for (int i = 0; i < 9; i++)
        {
            // Zero degrees is straight up, since x takes the sine and y the cosine. Nine grapes
            // run from -112 to 112 and leave the chin free. Odd ones sit .05 further back.
            float angle = float.DegreesToRadians(-112 + i * 28);
            (float x, float y) = MathF.SinCos(angle);
            s.Lump(i % 3 == 1 ? Grape : Violet, .01f, .034f, .7f).Ball(x * .43f, 1.36f + y * .36f, -.06f - i % 2 * .05f, .165f);
        }
        for (int i = -1; i < 2; i++)
            s.Lump(i == 0 ? Violet : Grape, .01f, .036f, .7f).Ball(i * .25f, 1.42f, -.30f, .19f);
        // The second ball is cut out slightly higher and to one side, leaving a crooked grin.
        s.Decal(face, Ink, .007f, .018f)
            .Ball(-.03f, 1.10f, .42f, .15f, .065f, .3f)
            .Ball(-.05f, 1.15f, .42f, .22f, .065f, .4f, op: Op.Cut);
        s.Lump(Cream, .01f, .016f, .7f).Cone(-.10f, 1.09f, .345f, .028f, -.105f, 1.03f, .345f, .012f);
        s.Bone("eyes");
        s.Eye(.15f, 1.34f, .25f, .165f, Lime, -.12f, .08f, Grape, .24f, 12);
        s.Eye(-.165f, 1.36f, .25f, .14f, Lime, .18f, .10f, Grape, .10f, -4);
        s.Bone("head").At(0, 1.76f, -.02f, -12, 0, -6, 1, () => Leafage(s));
    }

    /// <summary>A vine leaf worn as a wide hat, with the stalk for a point.</summary>
    private static void Leafage(Sculpt s)
    {
        s.Lump(Leaf, .05f, .03f).Ball(0, .03f, 0, .30f, .07f, .26f);
        for (int i = 0; i < 5; i++)
        {
            (float x, float z) = MathF.SinCos(i * MathF.Tau / 5);
            // Lobes join the leaf's lump and droop from y .03 to -.03, so they must come before
            // the stalk opens another.
            s.Cone(x * .16f, .03f, z * .14f, .10f, x * .56f, -.03f, z * .40f, .035f);
        }
        s.Lump(Chocolate, .02f, .026f).Bend(new(0, .05f, 0), new(0, .42f, -.04f), new(.24f, .40f, 0), .075f, .05f, 5);
        s.Lump(Lime, .02f, .022f).Bend(new(.04f, .16f, 0), new(-.24f, .22f, .06f), new(-.26f, .42f, .04f), .035f, .03f, 5);
    }
}
