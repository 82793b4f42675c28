using Engine.Sculpting;

namespace Game.Looks.Rooms;

/// <summary>Open ground under the moon, where a town used to bury its dead. It stays darker and calmer than any monster.</summary>
internal static class PitThings
{
    private const int Earth = 0x4C5B84;
    private const int Moss = 0x556A8C;
    private const int Mud = 0x444F78;
    private const int Slab = 0x6C7AA3;
    private const int Tomb = 0x9AA6CC;
    private const int Wood = 0x5B4A73;

    /// <summary>Half the side of a piece of ground.</summary>
    private const float Half = 6;

    /// <summary>Worn patches and sunken slabs. No patch crosses the rim, so any two pieces fit together.</summary>
    public static Action<Sculpt, int> Ground(int variant) =>
        (s, _) =>
        {
            s.Thrift = 6;
            s.Lump(Earth, .01f, .9f, .1f, flat: true).Box(0, -1, 0, Half + .01f, 1, Half + .01f, .01f);
            for (int i = 0; i < 7; i++)
            {
                (float sine, float cosine) = MathF.SinCos(i * 2.4f + variant * 1.7f);
                float reach = .8f + i * .52f;
                float size = 1.15f - i % 3 * .28f;
                s.Lump(i % 2 == 0 ? Moss : Mud, .1f, .22f, .08f)
                    .Ball(reach * sine, -.01f, reach * cosine, size, .035f, size * .72f, 0, i * 50);
            }
            for (int i = 0; i < 4; i++)
            {
                (float sine, float cosine) = MathF.SinCos(i * 1.9f + variant * 2.3f);
                float reach = 1.4f + i * .95f;
                s.Lump(Slab, .01f, .2f, .2f, flat: true)
                    .Box(reach * sine, .0f, reach * cosine, .42f - i * .04f, .035f, .3f, .03f, 0, i * 37 + variant * 20);
            }
        };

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
