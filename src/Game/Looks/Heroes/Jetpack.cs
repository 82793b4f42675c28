/*
 * Replaces the legs with burners fixed to the hips, from an iron belt downwards. The step decides
 * how many burners and whether wings are added, and Burner builds each one around its own origin
 * for Legs to place, tilt and scale. Step and trim are worked out once and handed to each burner,
 * so they match.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>Burners in place of legs. More burners, longer flames, then wings.</summary>
internal static class Jetpack
{
    public static void Legs(Sculpt s, int level)
    {
        int step = Merit.Step(level);
        int trim = Merit.Trim(level, Coral);
        s.Bone("hips").Lump(Iron, .04f, .034f, .5f, metal: .4f).Ball(0, .47f, 0, .33f, .12f, .29f);
        s.Lump(Sun, .01f, .026f, .6f).Ball(0, .43f, .28f, .08f, .08f, .045f);
        // The burners hang on the hips: legs trail in flight, but flames must point down.
        s.Sym(() =>
        {
            s.At(.27f, .43f, .08f, 0, 0, 10, 1.1f, () => Burner(s, step, trim));
            // Each side has one burner at step 0, two at step 1 and three at step 2; step 3 adds
            // the wings.
            if (step > 0)
                s.At(.12f, .38f, .27f, -14, 0, 4, .72f, () => Burner(s, step, trim));
            if (step > 1)
                s.At(.56f, .50f, -.08f, 0, 0, 26, .8f, () => Burner(s, step, trim));
            if (step > 2)
                s.Lump(Merit.Trim(level, Gold), .02f, .026f, .8f, metal: .4f)
                    .Cone(.42f, .60f, -.05f, .06f, 1.06f, .96f, -.18f, .04f)
                    .Cone(.42f, .58f, -.05f, .06f, 1.04f, .76f, -.18f, .035f);
        });
        s.Bone("hips").At(0, .50f, 0, 0, 0, 0, 1, () => Merit.Crown(s, level, .34f, .11f));
    }

    private static void Burner(Sculpt s, int step, int trim)
    {
        s.Lump(Cream, .02f, .032f, .7f).Ball(0, .07f, 0, .15f, .13f, .15f).Can(0, -.02f, 0, .15f, .10f, .15f, .03f);
        // Has to follow the cream casing directly, because the band is laid on the newest lump.
        s.Decal(s.Last, trim, .008f, .024f, .6f).Box(0, 0, 0, .3f, .035f, .3f, .02f);
        s.Lump(Iron, .01f, .028f, .6f, metal: .5f).Can(0, -.15f, 0, .165f, .05f, .10f, .02f);
        s.Lump(trim, .015f, .024f, .6f).Box(.17f, -.04f, 0, .075f, .09f, .03f, .028f, 0, 0, 24);
        // The flame ends at -.44, or -.50 at step 3, before the caller's scale. The bright core
        // stops .12 short of it, so orange shows below.
        float tip = -.44f - step * .02f;
        s.Lump(Orange, .02f, .026f, 0, .85f).Ball(0, -.23f, 0, .125f).Cone(0, -.24f, 0, .115f, 0, tip, 0, .018f);
        s.Lump(0xFFF0A0, .02f, .022f, 0, 1).Cone(0, -.22f, .075f, .08f, 0, tip + .12f, .05f, .015f);
    }
}
