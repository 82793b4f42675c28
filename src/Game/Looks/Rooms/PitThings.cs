/*
 * Builds the models of a night graveyard: the earth and its cover, a boss's floor, spikes, graves,
 * a dead tree and a crypt. Ground scatters patches, path stones and tufts through private helpers
 * that take a seed or an index in place of chance, so a variant looks the same each time. Some
 * models are halves of one thing and share their measures: SpikePlate and Spikes both go through
 * EachSpike, and CryptRoof is set at the height where the pillars of Crypt end. Heights count from
 * the top of the earth at 0.
 */
using Engine.Sculpting;

namespace Game.Looks.Rooms;

/// <summary>Open ground under the moon, where a town used to bury its dead. It stays darker and calmer than any monster.</summary>
internal static class PitThings
{
    private const int Earth = 0x2C5F6E;
    private const int Moss = 0x35706F;
    private const int Turf = 0x2C5870;
    private const int Mud = 0x44406E;
    private const int Blade = 0x4E9A80;
    private const int Mint = 0x6FBF98;
    private const int Slab = 0x6F7DAE;
    private const int PathSlab = 0x4A6488;
    private const int Tomb = 0x9AA6CC;
    private const int Wood = 0x5B4A73;

    /// <summary>Half the side of a piece of ground.</summary>
    private const float Half = 6;

    /// <summary>A model of its own: whatever lies on it would smear its shade over so large a plate.</summary>
    public static void Plate(Sculpt s, int level) =>
        // Overlaps its neighbours a little, so that no rim can be seen.
        s.Lump(Earth, .01f, .9f, .1f, flat: true).Box(0, -1, 0, Half + .2f, 1, Half + .2f, .01f);

    /// <summary>
    /// What covers the earth of a night meadow: moss, tufts and what is left of a path. Nothing crosses the rim, so any two pieces fit
    /// together.
    /// </summary>
    public static Action<Sculpt, int> Ground(int variant) =>
        (s, _) =>
        {
            // Nine of them are in the picture, and all of the horde stands on them.
            s.Thrift = 3;
            for (int i = 0; i < 30; i++)
            {
                (float sine, float cosine) = MathF.SinCos(i * 2.4f + variant * 1.7f);
                // The root spreads the patches evenly over the ground. The last centre lies at .4
                // + 5.39 * .88 = 5.14, with the rim at 6. These numbers do not read Half, so a
                // change to it must be carried over by hand.
                float reach = .4f + MathF.Sqrt(i) * .88f;
                Worn(s, i % 3 == 0 ? Moss : Turf, reach * sine, reach * cosine, .75f - i % 5 * .12f, i + variant);
            }
            // Seven stones run from -3.6 to 3.6 through the middle, and the variant turns the
            // whole line by about 120 degrees.
            for (int i = 0; i < 7; i++)
                PathStone(s, (i - 3) * 1.2f, variant * 2.1f, i, variant);
            for (int i = 0; i < 26; i++)
            {
                (float sine, float cosine) = MathF.SinCos(i * 2.4f + variant * 2.9f);
                // The last tuft stands at .6 + 5 * 1.02 = 5.7 and its blades lean out by less than
                // .2, so it just stays inside the rim at 6.
                float reach = .6f + MathF.Sqrt(i) * 1.02f;
                Tuft(s, reach * sine, reach * cosine, .8f + i % 3 * .2f, i);
            }
        };

    /// <summary>A flat patch with a winding rim.</summary>
    private static void Worn(Sculpt s, int colour, float x, float z, float size, int seed)
    {
        // Opened once before the loop, so that all three balls belong to one patch.
        s.Lump(colour, .12f, .07f, .08f);
        for (int i = 0; i < 3; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * 2.1f + seed * 1.3f);
            // Seed 1 gives remainders 1, 0 and 3, and so reaches of .64, .5 and .92 times the
            // size. A negative seed would give negative remainders and pull the balls inwards.
            float reach = size * (.5f + (i * 7 + seed) % 4 * .14f);
            float radius = size * (.28f + (i * 3 + seed) % 3 * .14f);
            // The centre is sunk by .06 and the half height is .08, so only .02 rises over the
            // earth.
            s.Ball(x + reach * sine, -.06f, z + reach * cosine, radius * 1.4f, .08f, radius, 0, seed * 40);
        }
    }

    private static void PathStone(Sculpt s, float along, float turn, int i, int variant)
    {
        (float sine, float cosine) = MathF.SinCos(turn);
        float aside = .35f * MathF.Sin(i * 2.7f + variant);
        // Turns the pair along and aside into X and Z: along follows the path, aside stands square
        // to it and strays by .35 at most.
        float x = along * cosine - aside * sine;
        float z = along * sine + aside * cosine;
        float size = .30f - i % 3 * .05f;
        s.Lump(i % 3 == 0 ? Slab : PathSlab, .05f, .06f, .2f)
            .Ball(x, -.02f, z, size, .08f, size * .8f, 0, i * 37 + variant * 20)
            .Ball(x + size * .4f, -.02f, z + size * .3f, size * .6f, .07f, size * .6f);
    }

    private static void Tuft(Sculpt s, float x, float z, float size, int seed)
    {
        s.Lump(seed % 4 == 0 ? Mint : Blade, .01f, .05f, .2f);
        for (int i = -1; i < 2; i++)
        {
            (float sine, float cosine) = MathF.SinCos(seed * 1.3f);
            // The three blades fan out in one plane, which the seed turns. The middle one stays
            // upright at .26 times the size; the outer two reach .19 and lean to opposite sides.
            float lean = i * .09f * size;
            s.Cone(
                x + lean * .5f * cosine,
                0,
                z + lean * .5f * sine,
                .035f * size,
                x + lean * 1.8f * cosine,
                (.26f - i * i * .07f) * size,
                z + lean * 1.8f * sine,
                .008f
            );
        }
    }

    /// <summary>Where a boss waits: old flags round a burning ring. Lies on the meadow and swallows its stones.</summary>
    public static void BossFloor(Sculpt s, int level)
    {
        const int Flag = 0x5B4578;
        const int WornFlag = 0x674E82;
        s.Thrift = 3;
        s.Lump(0x33254F, .01f, .5f, .1f, flat: true).Box(0, -.02f, 0, 4.8f, .06f, 4.8f, .01f);
        for (int row = 0; row < 6; row++)
        for (int column = 0; column < 6; column++)
        {
            // Sinks a flag by 0 to .018, which puts its top between .062 and .08. Even the lowest
            // clears the path stones of the meadow, which reach .06.
            float sunk = (row * 5 + column * 3) % 4 * .006f;
            s.Lump((row * 7 + column * 4) % 3 == 0 ? WornFlag : Flag, .01f, .2f, .25f, flat: true)
                .Box((column - 2.5f) * 1.58f, .03f - sunk, (row - 2.5f) * 1.58f, .76f, .05f, .76f, .04f);
        }
        s.Lump(Palette.Coral, .01f, .06f, .4f, glow: .45f).Ring(0, .06f, 0, 2.6f, .05f).Ring(0, .06f, 0, 1.1f, .04f);
        for (int i = 0; i < 8; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 8);
            // The rays join the glowing lump of the two rings and run between them, from 1.25 to
            // 2.45, so another lump opened before this loop would take their colour.
            s.Cone(1.25f * sine, .06f, 1.25f * cosine, .07f, 2.45f * sine, .06f, 2.45f * cosine, .02f);
        }
    }

    /// <summary>A sunken slab with a hole for each spike.</summary>
    public static void SpikePlate(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Lump(Mud, .01f, .06f, .3f).Can(0, .02f, 0, .78f, .04f, .78f, .02f);
        s.Lump(Palette.Coral, .01f, .05f, .4f, glow: .3f).Ring(0, .04f, 0, .76f, .05f);
        // The holes are dark discs whose tops lie .01 over the plate. At .12 they are a little
        // wider than the foot of a spike, .11.
        EachSpike((x, z) => s.Lump(Palette.Ink, .005f, .03f, .1f).Can(x, .05f, z, .12f, .02f, .12f, .01f));
    }

    public static void Spikes(Sculpt s, int level)
    {
        s.Thrift = 2;
        EachSpike((x, z) => s.Lump(Palette.Cream, .02f, .04f, .7f).Cone(x, 0, z, .11f, x, .62f, z, .012f));
    }

    /// <summary>
    /// Calls add for the middle and then for six places on a circle of .48. Holes and spikes both
    /// take their places from here, so they stay in line when it changes.
    /// </summary>
    private static void EachSpike(Action<float, float> add)
    {
        add(0, 0);
        for (int i = 0; i < 6; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 6);
            add(.48f * sine, .48f * cosine);
        }
    }

    public static void Gravestone(Sculpt s, int level)
    {
        s.Thrift = 2;
        // The can is tipped by 94 degrees, the 90 that stand it on edge plus the stone's own lean
        // of 4, and its radius equals half the stone's width, so it rounds off the top. The cross
        // below repeats the lean of 4 and 3 to stay on the face.
        s.Lump(Tomb, .02f, .08f, .25f)
            .Box(0, .42f, 0, .34f, .42f, .11f, .05f, 4, 0, 3)
            .Can(.02f, .82f, .03f, .34f, .11f, .34f, .04f, 94, 0, 3);
        s.Lump(Slab, .02f, .07f, .2f).Box(0, .06f, .05f, .48f, .08f, .26f, .05f);
        s.Lump(Mud, .01f, .05f, .2f)
            .Box(0, .62f, .14f, .05f, .2f, .03f, .01f, 4, 0, 3)
            .Box(0, .68f, .145f, .15f, .045f, .03f, .01f, 4, 0, 3);
    }

    public static void DeadTree(Sculpt s, int level)
    {
        s.Thrift = 2;
        // Each piece starts inside another: both boughs just under the trunk's top, and each twig
        // about halfway along its bough, as at -.14, 1.45 between .06, 1.05 and -.34, 1.85. Move a
        // bough and its twig must follow.
        s.Lump(Wood, .08f, .07f, .2f)
            .Cone(0, 0, 0, .24f, .06f, 1.1f, 0, .15f)
            .Cone(.06f, 1.05f, 0, .14f, -.34f, 1.85f, .1f, .05f)
            .Cone(.06f, 1.05f, 0, .12f, .52f, 1.7f, -.08f, .045f)
            .Cone(-.14f, 1.45f, .05f, .07f, -.62f, 1.62f, .2f, .03f)
            .Cone(.3f, 1.4f, -.04f, .07f, .34f, 2.05f, -.1f, .03f)
            .Cone(0, .1f, 0, .14f, .42f, 0, .2f, .05f)
            .Cone(0, .1f, 0, .14f, -.36f, 0, .28f, .05f);
    }

    public static void Tombs(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Lump(Slab, .02f, .1f, .2f).Box(0, .12f, 0, 1.0f, .14f, .56f, .06f);
        // The lid is pushed aside by .1 and turned by 7 degrees, so it lies askew. Its underside
        // at .51 dips into the chest's top at .52 and leaves no gap.
        s.Lump(Tomb, .02f, .1f, .25f).Box(0, .36f, 0, .88f, .16f, .46f, .06f).Box(.1f, .58f, .04f, .96f, .07f, .52f, .05f, 0, 7);
    }

    public static void Crypt(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Lump(Slab, .02f, .12f, .2f).Box(0, .02f, 0, 1.75f, .07f, 1.75f, .05f);
        s.Lump(PathSlab, .02f, .1f, .2f).Box(0, .07f, 0, 1.2f, .06f, 1.2f, .05f);
        EachCorner(
            1.45f,
            (x, z) =>
            {
                s.Lump(Tomb, .03f, .08f, .3f).Can(x, .85f, z, .17f, .8f, .17f, .05f).Box(x, .14f, z, .27f, .09f, .27f, .04f);
                // The capital ends at 1.71 and the roof's underside lies at 1.70, so a change in
                // height here needs the same in CryptRoof.
                s.Box(x, 1.62f, z, .27f, .09f, .27f, .04f);
            }
        );
    }

    /// <summary>It rests on the pillars of the crypt.</summary>
    public static void CryptRoof(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Lump(Wood, .02f, .14f, .25f).Box(0, 1.8f, 0, 1.95f, .1f, 1.95f, .05f);
        s.Lump(0x6E5A96, .02f, .14f, .25f).Box(0, 1.97f, 0, 1.5f, .1f, 1.5f, .05f).Box(0, 2.12f, 0, 1.0f, .09f, 1.0f, .05f);
        s.Lump(Palette.Bone, .08f, .05f, .5f).Ball(0, 2.42f, 0, .42f, .36f, .42f).Box(0, 2.25f, .22f, .22f, .14f, .16f, .06f);
        s.Lump(Palette.Ink, .01f, .03f, .4f).Ball(-.16f, 2.45f, .36f, .11f, .12f, .1f).Ball(.16f, 2.45f, .36f, .11f, .12f, .1f);
        EachCorner(
            1.75f,
            (x, z) => s.Lump(Palette.Bone, .02f, .05f, .5f).Cone(x, 1.85f, z, .12f, x * 1.1f, 2.35f, z * 1.1f, .02f)
        );
    }

    /// <summary>
    /// Calls add once for each corner of a square around the origin; half is the distance from the
    /// middle along each axis, not the full side.
    /// </summary>
    private static void EachCorner(float half, Action<float, float> add)
    {
        foreach (float x in (ReadOnlySpan<float>)[-half, half])
        foreach (float z in (ReadOnlySpan<float>)[-half, half])
            add(x, z);
    }
}
