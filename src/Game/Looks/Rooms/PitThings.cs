using Engine.Sculpting;

namespace Game.Looks.Rooms;

/// <summary>Open ground under the moon, where a town used to bury its dead. It stays darker and calmer than any monster.</summary>
internal static class PitThings
{
    private const int Earth = 0x4A5788;
    private const int Moss = 0x4A7488;
    private const int Turf = 0x55639A;
    private const int Mud = 0x413F74;
    private const int Slab = 0x6F7DAE;
    private const int Tomb = 0x9AA6CC;
    private const int Wood = 0x5B4A73;

    /// <summary>Half the side of a piece of ground.</summary>
    private const float Half = 6;

    /// <summary>Worn patches and sunken slabs. No patch crosses the rim, so any two pieces fit together.</summary>
    public static Action<Sculpt, int> Ground(int variant) =>
        (s, _) =>
        {
            s.Thrift = 4;
            // Overlaps its neighbours a little, so that no rim can be seen.
            s.Lump(Earth, .01f, .9f, .1f, flat: true).Box(0, -1, 0, Half + .2f, 1, Half + .2f, .01f);
            for (int i = 0; i < 11; i++)
            {
                (float sine, float cosine) = MathF.SinCos(i * 2.4f + variant * 1.7f);
                float reach = .9f + i * .38f;
                float size = 1.5f - i % 4 * .3f;
                int colour = (i % 3) switch
                {
                    0 => Moss,
                    1 => Mud,
                    _ => Turf,
                };
                Worn(s, colour, reach * sine, reach * cosine, size, i * 50);
            }
            // What is left of a path.
            for (int i = 0; i < 9; i++)
            {
                float along = (i - 4) * 1.05f;
                (float sine, float cosine) = MathF.SinCos(variant * 2.1f);
                float aside = .35f * MathF.Sin(i * 2.7f + variant);
                s.Lump(i % 3 == 0 ? Tomb : Slab, .01f, .16f, .2f, flat: true)
                    .Box(
                        along * cosine - aside * sine,
                        0,
                        along * sine + aside * cosine,
                        .34f - i % 3 * .05f,
                        .06f,
                        .26f,
                        .04f,
                        0,
                        i * 37 + variant * 20
                    );
            }
        };

    /// <summary>A shallow swelling of another colour, with a soft rim.</summary>
    private static void Worn(Sculpt s, int colour, float x, float z, float size, float turn) =>
        s.Lump(colour, .02f, .16f, .08f).Ball(x, -.1f, z, size * 1.4f, .13f, size, 0, turn);

    /// <summary>A sunken slab with a hole for each spike.</summary>
    public static void SpikePlate(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Lump(Mud, .01f, .06f, .3f).Can(0, .02f, 0, .78f, .04f, .78f, .02f);
        s.Lump(Palette.Coral, .01f, .05f, .4f, glow: .3f).Ring(0, .04f, 0, .76f, .05f);
        EachSpike((x, z) => s.Lump(Palette.Ink, .005f, .03f, .1f).Can(x, .05f, z, .12f, .02f, .12f, .01f));
    }

    public static void Spikes(Sculpt s, int level)
    {
        s.Thrift = 2;
        EachSpike((x, z) => s.Lump(Palette.Cream, .02f, .04f, .7f).Cone(x, 0, z, .11f, x, .62f, z, .012f));
    }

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
        s.Lump(Tomb, .02f, .1f, .25f).Box(0, .36f, 0, .88f, .16f, .46f, .06f).Box(.1f, .58f, .04f, .96f, .07f, .52f, .05f, 0, 7);
    }
}
