/*
 * Sculpts what furnishes a room: torch, crystals, chests, barrel, rug and banner. Most are one
 * method that adds pieces from back to front or from the ground up. Crystal goes through Shard,
 * which places and tilts, and Prism, which cuts the facets. Rug and Banner share PawPrint and pass
 * it an action that begins the piece or decal. Chest is the one that reads its level, as a row of
 * s_chests.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Rooms;

/// <summary>What stands, hangs and lies in rooms.</summary>
internal static class Furniture
{
    /// <summary>Hangs on a wall that faces +Z; its origin lies on the wall.</summary>
    public static void Torch(Sculpt s, int level)
    {
        s.Lump(Iron, .01f, .03f, .5f, metal: .5f).Box(0, 1.10f, .01f, .07f, .13f, .03f, .025f);
        s.Lump(Iron, .02f, .025f, .5f, metal: .5f)
            .Cone(0, 1.08f, .02f, .04f, 0, 1.10f, .17f, .045f)
            .Can(0, 1.17f, .18f, .06f, .06f, .12f);
        s.Lump(Orange, .04f, .03f, 0, 1)
            .Ball(0, 1.30f, .18f, .105f, .11f, .105f)
            .Cone(0, 1.34f, .18f, .08f, .03f, 1.56f, .18f, .012f);
        // s.Last is the orange flame just shaped. The yellow core is painted on its front, so it
        // is centred near z .29, where the flame's round part ends (.18 + .105).
        s.Decal(s.Last, Sun, .012f, .016f, 0, 1)
            .Join(.03f)
            .Ball(0, 1.28f, .29f, .065f, .07f, .1f)
            .Cone(0, 1.31f, .27f, .05f, .01f, 1.44f, .23f, .02f);
    }

    public static void Crystal(Sculpt s, int level)
    {
        // The tallest shard stands almost upright in the middle. The side ones lean away from it:
        // the one at x .24 by -24 degrees, the one at x -.22 by 26.
        Shard(s, Teal, 0, 0, .16f, .80f, 4, 6);
        Shard(s, Sky, .24f, .06f, .12f, .52f, 10, -24);
        Shard(s, Mint, -.22f, .08f, .11f, .44f, 14, 26);
        Shard(s, Sky, .04f, .22f, .09f, .32f, 30, -4);
        s.Lump(0x6F58C2, .06f, .05f, .2f).Ball(0, .02f, .04f, .36f, .09f, .32f).Ball(.24f, .02f, .10f, .16f, .08f, .16f);
    }

    /// <summary>A six-sided prism with a point: facets catch the light where a smooth cone would look like jelly.</summary>
    private static void Shard(Sculpt s, int colour, float x, float z, float radius, float height, float leanX, float leanZ) =>
        s.At(x, 0, z, leanX, 20, leanZ, 1, () => Prism(s, colour, radius, height));

    /// <summary>
    /// Makes one crystal around the Y axis, with its foot at the origin. All boxes and cuts shape a
    /// single lump, so no other Lump may start before the tips are cut.
    /// </summary>
    private static void Prism(Sculpt s, int colour, float radius, float height)
    {
        s.Lump(colour, 0, radius / 2.6f, 1, .25f, flat: true).Box(0, height / 2, 0, radius, height / 2, radius * 2, .004f);
        // Keeping only what lies in all three boxes, 60 degrees apart, leaves a hexagon whose flat
        // sides are one radius from the axis. These two are twice as tall as the first, so that
        // one alone sets the top and bottom.
        for (int i = 1; i < 3; i++)
            s.Box(0, height / 2, 0, radius, height, radius * 2, .004f, 0, i * 60, op: Op.Keep);
        // Three slanting cuts, 120 degrees apart, meet on the axis just below the full height and
        // leave a point with three faces.
        for (int i = 0; i < 3; i++)
            s.At(0, height, 0, 0, i * 120 + 30, 0, 1, SlantTip);

        void SlantTip() => s.Box(radius * 1.15f, 0, 0, radius, radius * 2, radius * 3, .004f, 0, 0, 38, Op.Cut);
    }

    /// <summary>
    /// The row number is the level that Chest is given, from 0 to 3. A new row raises Chests by
    /// itself, and a level beyond the last row throws.
    /// </summary>
    private static readonly (int Box, int Lid, int Trim, float Metal, float Glow)[] s_chests =
    [
        (0xC4713A, 0xD98443, Gold, 0, 0),
        (Iron, Steel, Coral, .6f, 0),
        (Gold, Sun, Rose, .5f, .08f),
        (0x2FB9D8, 0x8CF0FF, White, 0, .28f),
    ];

    /// <summary>Of wood, iron, gold and crystal.</summary>
    public static int Chests => s_chests.Length;

    /// <summary>The lid has a bone of its own and gold waits below it.</summary>
    public static void Chest(Sculpt s, int level)
    {
        (int box, int lid, int trim, float metal, float glow) = s_chests[level];
        // The hinge lies at the upper back edge, so that the lid tips backwards. The joint must
        // exist before Bone picks it below.
        s.Joint("lid", "root", 0, .46f, -.26f);
        // The box is hollowed from .16 upwards and open at the top, which is why the gold shows
        // once the lid is up.
        s.Lump(box, .02f, .028f, level > 0 ? .9f : .35f, glow, metal)
            .Box(0, .24f, 0, .42f, .23f, .28f, .05f)
            .Box(0, .42f, 0, .34f, .26f, .20f, .03f, op: Op.Cut);
        s.Lump(Gold, .03f, .035f, .9f, metal: .4f).Ball(0, .28f, 0, .34f, .15f, .20f);
        // Seven coins from x -.24 to .24. The remainders give two heights and three depths, so the
        // row looks spilled: coin 4 lies at x .08, height .38 and depth 0, tilted by 56 degrees.
        for (int i = 0; i < 7; i++)
            s.Lump(Sun, .01f, .024f, .9f, metal: .4f)
                .Can(-.24f + i * .08f, .38f + i % 2 * .02f, -.06f + i % 3 * .06f, .08f, .018f, .08f, .01f, 20 + i * 9, i * 50);
        s.Sym(() => s.Lump(trim, .02f, .02f, .8f, metal: .5f).Box(.35f, .24f, 0, .055f, .245f, .295f, .04f));

        // From here on shapes swing with the lid. It is a drum laid on its side, with all below
        // .465 cut away, which meets the box's top at .47.
        s.Bone("lid")
            .Lump(lid, .02f, .028f, level > 0 ? .9f : .35f, glow, metal)
            .Can(0, .47f, 0, .28f, .42f, .28f, .05f, 0, 0, 90)
            .Box(0, .2f, 0, .6f, .265f, .6f, .01f, op: Op.Cut);
        // The bands are a little larger than the lid, .298 against .28. They are pieces of their
        // own, so the lid's cut does not reach them and has to be repeated.
        s.Sym(() =>
            s.Lump(trim, .02f, .02f, .8f, metal: .5f)
                .Can(.35f, .47f, 0, .298f, .055f, .298f, .03f, 0, 0, 90)
                .Box(.35f, .2f, 0, .2f, .265f, .6f, .01f, op: Op.Cut)
        );
        s.Lump(trim, .02f, .02f, .8f, metal: .5f)
            .Box(0, .49f, 0, .44f, .035f, .30f, .025f)
            .Box(0, .43f, .29f, .10f, .115f, .04f, .03f);
        s.Lump(Ink, 0, .016f).Ball(0, .445f, .33f, .032f, .038f, .018f).Box(0, .40f, .33f, .014f, .035f, .016f, .01f);
    }

    public static void Barrel(Sculpt s, int level)
    {
        // A tall ball bulges like a barrel, and keeping only what is inside the box cuts it flat
        // at 0 and .78. There it is about .29 wide, enough for the top of .24.
        s.Lump(0xB5683F, 0, .035f).Ball(0, .39f, 0, .37f, .62f, .37f).Box(0, .39f, 0, .5f, .39f, .5f, .01f, op: Op.Keep);
        Lump staves = s.Last;
        s.Lump(0xD98443, .01f, .04f).Can(0, .78f, 0, .24f, .025f, .23f, .015f);
        // Each strip goes right through the barrel and marks both sides, so six make twelve seams,
        // 30 degrees apart.
        for (int i = 0; i < 6; i++)
            s.Decal(staves, 0x9C5433, .005f, .022f).Box(0, .40f, 0, .024f, .36f, .6f, .005f, 0, i * 30 + 15);
        foreach (float y in (float[])[.15f, .63f])
            s.Decal(staves, Iron, .022f, .03f, .6f).Box(0, y, 0, .5f, .05f, .5f, .005f);
        s.Lump(Gold, .01f, .02f, .8f, metal: .4f).Ball(0, .39f, .37f, .06f, .06f, .035f);
    }

    /// <summary>Rings of cloth, each a little higher than the one around it.</summary>
    public static void Rug(Sculpt s, int level)
    {
        (int Colour, float Radius)[] rings = [(Grape, 1.15f), (0xC98BE8, .96f), (0x7450C8, .82f)];
        // Each disc lies .015 higher and is smaller than the last, so the outer ones stay visible
        // as rings.
        for (int i = 0; i < rings.Length; i++)
            s.Lump(rings[i].Colour, 0, .06f, .05f).Can(0, i * .015f, 0, rings[i].Radius, .06f, rings[i].Radius, .015f);
        s.At(0, .01f, .05f, 0, 0, 0, 1.9f, () => PawPrint(s, () => s.Lump(0xC98BE8, .02f, .026f, .05f)));
        // The fringe: 28 tufts at 1.16, just over the edge of the largest disc at 1.15.
        for (int i = 0; i < 28; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 28);
            s.Lump(Sun, 0, .035f, .1f).Ball(1.16f * sine, .02f, 1.16f * cosine, .055f, .04f, .055f);
        }
    }

    /// <summary>Hangs on a wall that faces +Z; its origin lies on the wall.</summary>
    public static void Banner(Sculpt s, int level)
    {
        s.Lump(Gold, .01f, .03f, .8f, metal: .4f).Cone(-.42f, 1.46f, .06f, .035f, .42f, 1.46f, .06f, .035f);
        s.Sym(() => s.Ball(.43f, 1.46f, .06f, .06f));
        // The box stands on its corner at the lower hem and cuts a notch up to about .74, which
        // leaves the banner two tails.
        s.Lump(Rose, .01f, .02f, .1f)
            .Box(0, 1.00f, .05f, .34f, .48f, .04f, .03f)
            .Box(0, .46f, .05f, .20f, .20f, .3f, .01f, 0, 0, 45, Op.Cut);
        Lump cloth = s.Last;
        s.Decal(cloth, Sun, .008f, .022f, .1f).Box(0, 1.38f, .1f, .5f, .035f, .1f, .01f);
        // Turning by 90 degrees about X stands the flat paw up against the cloth, with its toes
        // upwards.
        s.At(0, 1.08f, .09f, 90, 0, 0, .8f, () => PawPrint(s, () => s.Decal(cloth, Cream, .008f, .02f, .1f)));
    }

    /// <summary>The sign of the house, flat on the ground with the toes towards -Z. The caller starts the piece it is made of.</summary>
    public static void PawPrint(Sculpt s, Action start)
    {
        // Has to run first, because the balls below go to whatever piece it begins. That lets one
        // paw serve as a raised lump on the rug and as a decal on the banner.
        start();
        s.Join(.04f).Ball(0, 0, .08f, .17f, .06f, .13f);
        for (int i = 0; i < 4; i++)
        {
            // Runs from -1.5 to 1.5. Its square pulls the outer toes back to z -.0375 while the
            // inner ones lie at -.1375, and the turn spreads them by 7 and 21 degrees.
            float side = i - 1.5f;
            s.Join(0).Ball(side * .135f, 0, -.15f + side * side * .05f, .058f, .06f, .08f, 0, -side * 14);
        }
    }
}
