/*
 * Sculpts the garden's plants: a cluster of glowing mushrooms, a shrub in a tub and a vine for the
 * wall. The mushrooms share Cap, which derives all its sizes from one radius. Small spots and
 * flowers are spread by fixed angles instead of chance, so each build gives the same plant.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Rooms;

/// <summary>What grows in the sunken garden.</summary>
internal static class GardenThings
{
    /// <summary>Mushrooms that have taken over the work of lamps.</summary>
    public static void GlowCaps(Sculpt s, int level)
    {
        Cap(s, 0, 0, .95f, .42f, Mint);
        Cap(s, .42f, .18f, .58f, .26f, Teal);
        Cap(s, -.36f, .26f, .42f, .21f, Ghost);
        s.Lump(Stone.Garden.Top, .08f, .06f, .1f).Ball(0, .03f, .05f, .52f, .09f, .40f).Ball(.34f, .03f, .24f, .24f, .08f, .2f);
    }

    private static void Cap(Sculpt s, float x, float z, float height, float radius, int colour)
    {
        s.Lump(Cream, .03f, .045f, .3f).Cone(x, 0, z, radius * .34f, x, height, z, radius * .24f);
        // The box takes the underside off up to .12 of the radius below the cap's centre. It has
        // to follow in the same chain, before the spots start lumps of their own.
        s.Lump(colour, .03f, .05f, .7f, .18f)
            .Ball(x, height, z, radius, radius * .72f, radius)
            .Box(x, height - radius * .62f, z, radius * 1.3f, radius * .5f, radius * 1.3f, .02f, op: Op.Cut);
        // Four spots about a quarter turn apart. Adding radius * 9 starts each size at another
        // angle, so the three caps do not look stamped. Their centres lie under the skin, and just
        // the tops stand out.
        for (int i = 0; i < 4; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * 1.6f + radius * 9);
            s.Lump(White, .01f, .04f, .6f, .35f)
                .Ball(x + radius * .62f * sine, height + radius * .46f, z + radius * .62f * cosine, radius * .16f);
        }
    }

    /// <summary>A round bush in a stone tub.</summary>
    public static void Shrub(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Lump(Stone.Garden.Bricks[0], .02f, .05f, .2f).Can(0, .19f, 0, .42f, .19f, .36f, .05f);
        s.Lump(Stone.Garden.Top, .02f, .05f, .2f).Ring(0, .38f, 0, .40f, .06f);
        s.Lump(Leaf, .05f, .07f, .15f).Ball(0, .74f, 0, .50f, .42f, .50f);
        s.Ball(.26f, .98f, .10f, .28f).Ball(-.26f, .92f, .16f, .30f).Ball(.02f, 1.08f, -.14f, .28f);
        // Flowers circle the bush at .26, .35 or .44 from its middle and sink as they go out, from
        // about 1.02 to .92, to follow its round top. The .12 brings them towards the front.
        for (int i = 0; i < 7; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * 2.4f);
            float reach = .26f + i % 3 * .09f;
            s.Lump(i % 2 == 0 ? Pink : Sun, .01f, .04f, .5f)
                .Ball(reach * sine, 1.16f - reach * .55f, reach * cosine + .12f, .085f, .07f, .085f);
        }
    }

    /// <summary>Hangs on a wall that faces +Z; its origin lies on the wall.</summary>
    public static void Vine(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Lump(Leaf, .05f, .05f, .15f)
            .Ball(0, 1.62f, .04f, .62f, .15f, .16f)
            .Ball(-.38f, 1.34f, .06f, .15f, .26f, .10f)
            .Ball(.10f, 1.20f, .06f, .16f, .40f, .11f)
            .Ball(.46f, 1.40f, .06f, .13f, .20f, .10f);
        // Two glowing buds hang where the strands end: the middle strand stops at .80 and the left
        // one at 1.08, and each bud overlaps its tip.
        s.Lump(Mint, .01f, .04f, .5f, .6f).Ball(.10f, .76f, .13f, .10f, .13f, .10f).Ball(-.38f, 1.04f, .13f, .08f, .10f, .08f);
    }
}
