using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Rooms;

/// <summary>Gates between rooms, and the way out. Gold marks what can be used.</summary>
internal static class Ways
{
    /// <summary>Beside a gate: low enough to hide nobody.</summary>
    public static void GatePost(Sculpt s, int level)
    {
        s.Lump(Gold, .02f, .05f, .7f, metal: .3f)
            .Box(0, .13f, 0, .30f, .13f, .30f, .05f)
            .Box(0, .75f, 0, .21f, .60f, .21f, .05f)
            .Box(0, 1.38f, 0, .28f, .10f, .28f, .05f);
        s.Lump(Orange, .02f, .04f, .7f, metal: .2f).Box(0, .72f, 0, .235f, .07f, .235f, .03f);
        s.Lump(Teal, 0, .06f, 1, .35f, flat: true).Ball(0, 1.66f, 0, .17f, .24f, .17f);
    }

    /// <summary>Spikes that come up out of the floor, 2 wide.</summary>
    public static void GateBars(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Lump(Iron, .02f, .05f, .6f, metal: .5f).Box(0, .46f, 0, .98f, .06f, .07f, .03f);
        for (int i = 0; i < 4; i++)
        {
            float x = (i - 1.5f) * .5f;
            s.Lump(Steel, .02f, .04f, .7f, metal: .5f).Can(x, .45f, 0, .085f, .5f, .085f, .02f);
            s.Lump(Gold, .01f, .035f, .8f, metal: .4f).Cone(x, .98f, 0, .12f, x, 1.32f, 0, .015f);
        }
    }

    /// <summary>Lies on the floor and shines: who steps into it comes out elsewhere.</summary>
    public static void Portal(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Lump(Gold, .02f, .05f, .7f, metal: .3f).Ring(0, .05f, 0, .70f, .09f);
        s.Lump(Violet, .02f, .05f, 1, .6f).Can(0, .03f, 0, .64f, .02f, .64f, .01f);
        s.Lump(Sky, .02f, .04f, 1, .9f).Ring(0, .07f, 0, .42f, .035f).Ring(0, .07f, 0, .20f, .03f);
    }

    /// <summary>Striped cloth on four poles, 4 wide and deep; its ridge runs along Z.</summary>
    public static void Awning(Sculpt s, int level)
    {
        s.Thrift = 2;
        for (int i = 0; i < 8; i++)
        {
            float z = (i - 3.5f) * .5f;
            int colour = i % 2 == 0 ? Rose : Cream;
            s.Sym(() =>
                s.Lump(colour, .01f, .04f, .15f)
                    .Box(1.02f, 2.3f, z, 1.12f, .05f, .25f, .03f, 0, 0, -22)
                    .Ball(2.06f, 1.8f, z, .06f, .2f, .23f)
            );
        }
        s.Lump(Gold, .02f, .04f, .7f, metal: .3f).Cone(0, 2.74f, -2.05f, .07f, 0, 2.74f, 2.05f, .07f);
        foreach (float z in (float[])[-1.85f, 1.85f])
            s.Sym(() => s.Lump(0x9C5433, .01f, .04f).Can(1.92f, .95f, z, .09f, .95f, .09f, .03f));
    }

    /// <summary>A plate with a keyhole that looks at the player.</summary>
    public static void Keyhole(Sculpt s, int level)
    {
        s.Lump(Gold, .02f, .035f, .7f, metal: .3f).Ball(0, 0, 0, .34f, .34f, .10f);
        s.Lump(Ink, .01f, .025f).Ball(0, .08f, .08f, .10f, .10f, .05f).Cone(0, .04f, .08f, .05f, 0, -.16f, .07f, .085f);
    }

    /// <summary>A lift whose arrows say which way it goes. 3 wide, its top a step above the floor.</summary>
    public static void Platform(Sculpt s, int level)
    {
        s.Thrift = 2;
        s.Lump(Gold, .02f, .07f, .7f, metal: .3f).Can(0, .06f, 0, 1.5f, .10f, 1.5f, .05f);
        s.Lump(Cream, .01f, .07f, .3f).Can(0, .12f, 0, 1.28f, .07f, 1.28f, .02f);
        s.Lump(Teal, .02f, .06f, .6f, .3f).Ring(0, .19f, 0, 1.12f, .05f);
        for (int i = 0; i < 3; i++)
        {
            float z = .42f - i * .42f;
            s.Lump(i == 2 ? Sun : Gold, .02f, .045f, .6f, .35f - i * .05f)
                .Cone(-.42f, .19f, z + .28f, .075f, 0, .19f, z - .10f, .075f)
                .Cone(.42f, .19f, z + .28f, .075f, 0, .19f, z - .10f, .075f);
        }
        for (int i = 0; i < 8; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 8);
            s.Lump(Orange, .01f, .05f, .8f, metal: .2f).Ball(1.40f * sine, .16f, 1.40f * cosine, .075f, .05f, .075f);
        }
    }
}
