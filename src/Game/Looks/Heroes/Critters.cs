/*
 * Sculpts hats, hand pots, boots, wings and a head that grow with the hero's level. Some methods
 * sculpt directly, while others take colours and return an action that sculpts with them.
 * Merit.Step turns the level into a step, which sets how many parts are added, and Merit supplies
 * the crown or crest at the end. Small pieces such as Flower, Lantern and Lightning are built
 * around a local origin and placed with At. The selected bone and lump stay in force until
 * replaced, so a bare Ball or Cone joins the lump before it.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>Small animals, plants and weather that have moved in with the hero. Each comes in more than one colour.</summary>
internal static class Critters
{
    /// <summary>
    /// Shared by the knob on the coil and by Lightning, so a change also recolours the bolts of the
    /// weathercock.
    /// </summary>
    private const int Bolt = 0xFFE45C;
    private const int Pot = 0xD9734A;

    /// <summary>A coil that sits on the head like a hat; sparks grow out of it.</summary>
    public static void StaticHat(Sculpt s, int level) =>
        s.Bone("head").At(0, 1.86f, -.02f, -6, 0, 5, 1.25f, () => Coil(s, level));

    /// <summary>
    /// Works around its own origin; StaticHat sets it on the head, tilted and enlarged by a
    /// quarter.
    /// </summary>
    private static void Coil(Sculpt s, int level)
    {
        int step = Merit.Step(level);
        s.Lump(Blue, .05f, .03f, .5f).Ball(0, 0, 0, .25f, .155f, .23f);
        s.Decal(s.Last, Ink, .007f, .016f).Ball(0, -.035f, .2f, .075f, .028f, .1f);
        s.Eye(.10f, .065f, .15f, .085f, Teal, -.2f, .1f, Sky, .05f, -8);
        s.Eye(-.095f, .06f, .15f, .07f, Teal, .3f, .2f, Sky, .2f, 10);
        s.Lump(Chocolate, .02f, .026f).Can(0, .14f, -.02f, .12f, .035f, .11f, .02f);
        // Each ring sits .065 higher and .012 narrower than the last. Step 0 gives two rings, step
        // 3 gives five, the top one at .46 with a radius of .057.
        for (int i = 0; i < 2 + step; i++)
            s.Lump(Merit.Trim(level, Cream), .01f, .022f, .8f).Ring(0, .20f + i * .065f, -.02f, .105f - i * .012f, .027f);
        // The height follows the ring count, so the knob stays .005 above the centre of the top
        // ring: .27 over .265 at step 0, .465 over .46 at step 3.
        s.Lump(Bolt, .01f, .024f, .4f, .5f).Ball(0, .27f + step * .065f, -.02f, .085f);
        // Step 0 has no bolts; the first three lean -85, 80 and -40 degrees.
        for (int i = 0; i < step; i++)
            s.At(
                0,
                .02f,
                .02f,
                0,
                0,
                i == 0 ? -85
                    : i == 1 ? 80
                    : -40,
                .85f,
                () => Lightning(s, .17f)
            );
        s.At(0, .15f, -.02f, 0, 0, 0, 1, () => Merit.Crown(s, level, .16f, .10f));
    }

    /// <summary>A bolt that leaves the local origin upwards.</summary>
    private static void Lightning(Sculpt s, float from) =>
        s.Lump(Bolt, .01f, .024f, .4f, .35f)
            .Cone(0, from, 0, .06f, .07f, from + .14f, 0, .045f)
            .Cone(.07f, from + .14f, 0, .045f, -.02f, from + .15f, 0, .045f)
            .Cone(-.02f, from + .15f, 0, .045f, .05f, from + .34f, 0, .012f);

    /// <summary>A pot in each hand with hungry flowers in it.</summary>
    public static Action<Sculpt, int> Sprouts(int petals, int leaves) =>
        (s, level) =>
            s.Sym(() =>
                s.Bone("handL")
                    .At(
                        .70f,
                        .42f,
                        .15f,
                        0,
                        16,
                        -8,
                        1.05f,
                        () =>
                        {
                            int step = Merit.Step(level);
                            s.Lump(Pot, .02f, .028f).Can(0, 0, 0, .125f, .11f, .175f, .03f).Ring(0, .11f, 0, .165f, .035f);
                            s.Lump(Chocolate, .01f, .026f).Can(0, .12f, 0, .15f, .015f, .15f, .01f);
                            // One turn per flower. The loop includes step itself, so step 0 grows
                            // one flower and step 3 uses all four entries; a higher step would run
                            // past the array and throw.
                            float[] turns = [0, -48, 48, -85];
                            // The first flower is upright and full size, the later ones lean aside
                            // at .78.
                            for (int i = 0; i <= step; i++)
                                s.At(0, .12f, 0, 14, 0, turns[i], i == 0 ? 1 : .78f, () => Flower(s, petals, leaves));
                            s.At(0, .05f, 0, 0, 0, 0, 1, () => Merit.Crown(s, level, .20f, .10f));
                        }
                    )
            );

    /// <summary>
    /// Grows from the local origin along +Y, so the caller's turn tilts stem, bloom and leaves
    /// together.
    /// </summary>
    private static void Flower(Sculpt s, int petals, int leaves)
    {
        s.Lump(leaves, .03f, .022f).Cone(0, 0, 0, .04f, 0, .22f, 0, .035f);
        s.Lump(petals, .03f, .026f, .5f).Ball(0, .31f, .02f, .145f, .125f, .145f);
        // Kept because the mouth must lie on the bloom, and the teeth and leaves start further
        // lumps.
        Lump bloom = s.Last;
        s.Decal(bloom, Ink, .007f, .016f).Ball(0, .28f, .14f, .10f, .045f, .12f);
        for (int i = -1; i <= 1; i++)
            s.Lump(Cream, 0, .014f, .7f).Cone(i * .05f, .315f, .145f, .02f, i * .05f, .27f, .165f, .007f);
        // Five leaves fan out .62 radians apart, from -1.24 to 1.24. SinCos gives the sine first,
        // so x is the sine and the middle leaf, at angle zero, points straight up.
        for (int i = 0; i < 5; i++)
        {
            (float x, float y) = MathF.SinCos((i - 2) * .62f);
            s.Lump(leaves, .02f, .02f).Cone(x * .12f, .31f + y * .10f, -.03f, .045f, x * .24f, .32f + y * .22f, -.05f, .012f);
        }
    }

    /// <summary>Boots of crust with something hot inside that looks for a way out.</summary>
    public static Action<Sculpt, int> Boots(int crust, int hot, float glow) =>
        (s, level) =>
            s.Sym(() =>
            {
                int step = Merit.Step(level);
                s.Bone("footL")
                    .Lump(crust, .06f, .032f, .2f)
                    .Ball(.23f, .11f, .09f, .19f, .12f, .25f)
                    .Can(.22f, .25f, -.02f, .15f, .11f, .18f, .04f);
                Lump boot = s.Last;
                // The four glowing cracks climb from y .10 to .19 and move forward from z .02 to
                // .29, turning further at each one.
                for (int i = 0; i < 4; i++)
                    s.Decal(boot, hot, .008f, .018f, .3f, glow)
                        .Box(.23f, .10f + i * .03f, .02f + i * .09f, .3f, .014f, .02f, .01f, i * 20, 35 - i * 24, 20);
                s.Lump(hot, .03f, .026f, .5f, glow).Ring(.22f, .36f, -.02f, .155f, .045f);
                // The drops join the lump of the hot ring. Steps of 1.9 radians, about 109
                // degrees, scatter them around the rim, and i % 2 alternates their height between
                // .30 and .25.
                for (int i = 0; i < 2 + step; i++)
                    s.Ball(
                        .22f + MathF.Sin(i * 1.9f) * .16f,
                        .30f - i % 2 * .05f,
                        -.02f + MathF.Cos(i * 1.9f) * .16f,
                        .045f,
                        .075f,
                        .045f
                    );
                // Each step adds a crust spike, higher and further back than the one before.
                for (int i = 0; i < step; i++)
                {
                    s.Lump(crust, .02f, .026f, .2f)
                        .Cone(
                            .36f,
                            .12f + i * .09f,
                            .14f - i * .13f,
                            .085f,
                            .56f + i * .02f,
                            .24f + i * .13f,
                            .12f - i * .15f,
                            .045f
                        );
                    // Follows the end of the spike with the same increments per index, and is
                    // wider than that end, .06 against .045, so it caps it. Change both formulas
                    // together.
                    s.Lump(hot, .01f, .022f, .4f, glow).Ball(.57f + i * .02f, .255f + i * .13f, .12f - i * .15f, .06f);
                }
                s.At(.22f, .38f, -.02f, 0, 0, 0, 1, () => Merit.Crown(s, level, .19f, .10f));
            });

    /// <summary>Paper lanterns on bent poles instead of feathers.</summary>
    public static void LanternWings(Sculpt s, int level)
    {
        s.Sym(() =>
        {
            int step = Merit.Step(level);
            // Five colours cover the 2 + step lanterns up to step 3; a higher step would index
            // past the end.
            int[] paper = [Coral, Sun, Rose, Orange, Coral];
            for (int i = 0; i < 2 + step; i++)
            {
                // Gives 8, 34, 60, 71 and 92 degrees. The smaller factor from the fourth lantern
                // on keeps the fifth near upright, where 26 would take it to 112, well over to the
                // other side.
                float angle = float.DegreesToRadians(8 + i * (i > 2 ? 21 : 26));
                float reach = 1.04f - i * .02f;
                (float x, float y) = (MathF.Cos(angle) * reach, .74f + MathF.Sin(angle) * reach);
                s.Bone("back")
                    .Lump(Chocolate, .01f, .026f)
                    .Bend(new(.05f, .76f, -.24f), new(x * .5f, y + .10f, -.42f), new(x, y, -.34f), .042f, .03f, 5);
                int colour = paper[i];
                // Hung .10 below the end of the pole, so the pole ends inside the paper, just
                // under the cap.
                s.At(x, y - .10f, -.33f, 0, 0, 0, i == 0 ? 1.1f : 1, () => Lantern(s, colour));
            }
        });
        Merit.Crest(s, level, .82f, -.18f);
    }

    private static void Lantern(Sculpt s, int colour)
    {
        s.Lump(colour, .02f, .026f, .3f, .45f).Ball(0, 0, 0, .135f, .15f, .135f);
        s.Lump(Gold, .01f, .02f, .8f, metal: .4f)
            .Can(0, .14f, 0, .07f, .02f, .06f, .01f)
            .Can(0, -.14f, 0, .06f, .02f, .07f, .01f);
        // Still part of the gold lump, so the tassel shares its metal.
        s.Cone(0, -.16f, 0, .02f, 0, -.25f, 0, .03f);
    }

    /// <summary>A rooster off a roof, with the wind arrow still in its comb and the storm after it.</summary>
    public static Action<Sculpt, int> Weathercock(int feathers, int storm) =>
        (s, level) =>
        {
            int step = Merit.Step(level);
            // The lids depend on the feathers: orange for cream, grape for any other colour.
            int lid = feathers == Cream ? Orange : Grape;
            s.Bone("head").Lump(feathers, .10f, .042f).Ball(0, 1.33f, 0, .45f, .40f, .38f).Ball(0, 1.08f, .02f, .42f, .20f, .34f);
            // No new lump has begun, so these tufts blend into the feathers of the head.
            s.Sym(() =>
                s.Join(.05f)
                    .Cone(.38f, 1.18f, -.08f, .15f, .68f, 1.30f, -.16f, .04f)
                    .Cone(.38f, 1.08f, -.08f, .13f, .64f, 1.06f, -.14f, .035f)
            );
            s.Lump(Orange, .02f, .026f, .6f).Cone(0, 1.25f, .36f, .12f, 0, 1.19f, .60f, .03f);
            s.Lump(Coral, .05f, .028f, .5f)
                .Ball(-.05f, 1.04f, .40f, .06f, .10f, .05f)
                .Ball(.06f, 1.05f, .40f, .055f, .085f, .05f);
            // The comb continues the coral lump of the wattles, stepping back from z .12 to -.22
            // and down by .05 each time.
            for (int i = 0; i < 3; i++)
                s.Ball(0, 1.74f - i * .05f, .12f - i * .17f, .08f, .14f, .11f);
            s.Bone("eyes").Eye(.18f, 1.45f, .27f, .165f, Sky, -.1f, .06f, lid, .16f, -8);
            s.Eye(-.18f, 1.44f, .27f, .14f, Sky, .14f, .02f, lid, .24f, 10);
            s.Bone("head")
                .Lump(Iron, .01f, .026f, .7f, metal: .5f)
                .Cone(0, 1.75f, -.04f, .03f, 0, 2.08f, -.04f, .03f)
                .Cone(-.36f, 2.08f, -.04f, .03f, .36f, 2.08f, -.04f, .03f);
            // Point and tail meet the ends of the iron crossbar at .36 and -.36.
            s.Lump(Merit.Trim(level, Coral), .01f, .026f, .6f)
                .Cone(.34f, 2.08f, -.04f, .10f, .52f, 2.08f, -.04f, .015f)
                .Ball(-.38f, 2.08f, -.04f, .10f, .085f, .03f);
            // The storm builds up by step: a pair of bolts, then a cloud over the arrow, then a
            // lower pair of bolts. Earlier parts stay.
            if (step > 0)
                s.Sym(() => s.At(.32f, 1.52f, -.1f, 0, 0, -42, 1, () => Lightning(s, .12f)));
            if (step > 1)
                s.Lump(storm, .05f, .034f, .2f)
                    .Ball(0, 2.24f, -.06f, .20f, .13f, .15f)
                    .Ball(.19f, 2.20f, -.06f, .13f, .10f, .12f)
                    .Ball(-.19f, 2.20f, -.06f, .14f, .10f, .12f);
            if (step > 2)
                s.Sym(() => s.At(.52f, 1.34f, -.1f, 0, 0, -78, 1, () => Lightning(s, .10f)));
            s.At(0, 1.66f, -.05f, 0, 0, 0, 1, () => Merit.Crown(s, level, .27f, .13f));
        };
}
