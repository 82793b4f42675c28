using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Things;

/// <summary>Signs of the battle, at the size of what they stand for divided by five.</summary>
internal static class Marks
{
    private const int Teeth = 8;

    /// <summary>A jaw in the floor: someone is about to come up. Lies flat, 1 wide.</summary>
    public static void Spawn(Sculpt s, int level)
    {
        s.Lump(Rose, .01f, .03f, .4f, glow: .5f).Ring(0, .02f, 0, .44f, .035f);
        for (int i = 0; i < Teeth; i++)
            s.At(
                0,
                0,
                0,
                0,
                i * 360f / Teeth,
                0,
                1,
                () => s.Lump(Cream, .005f, .02f, .6f, glow: .2f).Cone(0, .03f, .40f, .055f, 0, .05f, .24f, .012f)
            );
    }

    /// <summary>Two units of gum with fangs that lean towards +Z: nobody wants to touch it.</summary>
    public static void Fangs(Sculpt s, int level)
    {
        s.Lump(Rose, .05f, .05f, .6f).Cone(-.95f, .06f, 0, .16f, .95f, .06f, 0, .16f);
        for (int i = 0; i < 5; i++)
        {
            float x = (i - 2) * .4f;
            float height = i % 2 == 0 ? .75f : .5f;
            s.Lump(Cream, .02f, .04f, .7f).Cone(x, .1f, 0, .13f, x, height, .22f, .015f);
        }
    }

    /// <summary>A drop of experience: a round spark with a bright heart that reads from afar. About 1 high, round its middle.</summary>
    public static void Spark(Sculpt s, int level)
    {
        s.Lump(Lime, .06f, .04f, 1, glow: .55f).Ball(0, -.08f, 0, .34f).Cone(0, .1f, 0, .2f, 0, .46f, 0, .03f);
        s.Lump(White, .01f, .03f, 1, glow: .8f).Ball(-.12f, .04f, .25f, .09f, .12f, .07f);
    }

    /// <summary>Points along +Z from a little way off, so that whoever stands in its middle doesn't cover it.</summary>
    public static void Arrow(Sculpt s, int level)
    {
        s.Lump(Sun, .02f, .03f, .6f, glow: .4f);
        s.Sym(() => s.Cone(0, .04f, 1.35f, .07f, .26f, .04f, 1.05f, .05f));
        s.Cone(0, .04f, 1.25f, .05f, 0, .04f, .95f, .04f);
    }
}
