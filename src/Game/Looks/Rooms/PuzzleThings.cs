using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Rooms;

/// <summary>What one presses, lights up and sets rolling. White pieces are painted where they stand.</summary>
internal static class PuzzleThings
{
    /// <summary>A round button, a step above the floor.</summary>
    public static void Plate(Sculpt s, int level) => s.Lump(White, .02f, .06f, .4f).Can(0, .07f, 0, .66f, .09f, .66f, .05f);

    public static void Rim(Sculpt s, int level)
    {
        s.Lump(White, .02f, .06f, .5f).Ring(0, .04f, 0, .80f, .09f);
        s.Lump(Iron, .01f, .05f, .3f, flat: true).Can(0, .005f, 0, .92f, .02f, .92f, .01f);
    }

    /// <summary>A bulb that looks at the player.</summary>
    public static void Lamp(Sculpt s, int level) => s.Lump(White, .02f, .04f, .7f).Ball(0, 0, .05f, .30f, .30f, .16f);

    /// <summary>An old lighthouse lamp that has found another job. Its mouth lies towards +Z.</summary>
    public static void Gun(Sculpt s, int level)
    {
        s.Lump(Iron, .03f, .06f, .5f, metal: .4f).Can(0, .12f, 0, .46f, .12f, .46f, .05f).Can(0, .4f, 0, .13f, .3f, .13f, .03f);
        s.Lump(Gold, .04f, .05f, .7f, metal: .4f).Ball(0, .82f, -.06f, .36f, .34f, .40f);
        s.Lump(Steel, .02f, .05f, .6f, metal: .5f).Cone(0, .82f, .2f, .24f, 0, .82f, .5f, .30f);
        s.Lump(Teal, .01f, .04f, .6f, .95f).Ball(0, .82f, .46f, .22f, .22f, .10f);
        // Two ears, so that it looks like somebody.
        foreach (float x in (float[])[-.24f, .24f])
            s.Lump(Orange, .02f, .04f, .5f).Ball(x, 1.16f, -.08f, .10f, .12f, .08f);
    }

    /// <summary>Half asleep until light falls into it from the far side.</summary>
    public static void Eye(Sculpt s, int level)
    {
        s.Lump(Iron, .03f, .06f, .5f, metal: .4f).Can(0, .12f, 0, .46f, .12f, .46f, .05f).Can(0, .4f, 0, .12f, .3f, .12f, .03f);
        AddEyeball(s, .86f);
    }

    /// <summary>Over a gate that the eye opens.</summary>
    public static void EyeSign(Sculpt s, int level) => AddEyeball(s, 0);

    private static void AddEyeball(Sculpt s, float height)
    {
        s.Lump(Cream, .02f, .05f, .6f).Ball(0, height, 0, .40f, .40f, .40f);
        foreach (float z in (float[])[-.34f, .34f])
        {
            s.Lump(Teal, .01f, .04f, .7f, .5f).Ball(0, height, z, .20f, .20f, .09f);
            s.Lump(Ink, .01f, .03f, .8f).Ball(0, height, z * 1.2f, .09f, .10f, .05f);
        }
        s.Lump(Violet, .02f, .05f, .4f).Ball(0, height + .16f, 0, .43f, .27f, .43f);
    }
}
