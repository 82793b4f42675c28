/*
 * Sculpts the stove's head as a run of calls on one Sculpt, which carries the current bone and
 * lump from call to call. Head keeps a handle on the body, lets Hotplate and Grate dress it, then
 * moves to the eyes bone for the big Lens and back to the head for the extras. Merit.Step turns
 * the level into the step that decides which extras appear, and the crown goes on last.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>A pot-bellied stove with a burning lens for an eye. It gains lamps, chimneys and cannons.</summary>
internal static class Furnace
{
    public static void Head(Sculpt s, int level)
    {
        int step = Merit.Step(level);
        s.Bone("head")
            .Lump(Orange, .08f, .04f, .6f)
            .Ball(0, 1.27f, 0, .54f, .33f, .42f)
            .Box(0, 1.46f, -.02f, .38f, .22f, .32f, .12f);
        // Taken while the boiler is still the newest lump: Hotplate opens others before Grate puts
        // its decals on this one.
        Lump boiler = s.Last;
        Hotplate(s);
        s.Sym(() => s.Lump(Iron, .02f, .028f, .6f, metal: .5f).Cone(.26f, 1.02f, .1f, .09f, .38f, .92f, .16f, .06f));
        Grate(s, boiler);
        s.Joint("eyes", "head", 0, 1.42f, .25f).Bone("eyes");
        s.At(0, 1.45f, .25f, 68, 0, 0, 1, () => Lens(s, .235f));
        s.Bone("head");
        s.Sym(() =>
        {
            s.Lump(Iron, .01f, .028f, .7f, metal: .6f).Can(.53f, 1.28f, 0, .14f, .06f, .10f, .03f, 0, 0, -90);
            // The extras add up: lamps from step 1, chimneys from step 2, cannons from step 3.
            if (step > 0)
                s.At(.48f, 1.56f, .06f, 62, 24, 0, 1, () => Lens(s, .125f));
            if (step > 1)
                Chimney(s);
            if (step > 2)
                s.At(.66f, 1.24f, -.06f, 62, 26, 0, 1, () => Barrels.Tube(s, .14f, .20f, Orange));
        });
        s.At(0, 1.76f, -.06f, -12, 0, 0, 1, () => Merit.Crown(s, level, .22f));
    }

    /// <summary>A glowing eye in an iron tube that points upwards from the local origin.</summary>
    private static void Lens(Sculpt s, float radius)
    {
        // Sizes and heights follow the radius, so the big eye and the small lamps keep one shape.
        // The pupil's centre lies at 1.13 radii: .27 for .235, .14 for .125.
        s.Lump(Iron, .01f, radius / 8, .6f, metal: .5f).Can(0, radius * .4f, 0, radius * .9f, radius * .55f, radius, .025f);
        s.Lump(Cream, .01f, radius / 9, .8f).Ring(0, radius * .93f, 0, radius * .82f, radius * .17f);
        s.Lump(Coral, 0, radius / 9, .9f, .45f).Ball(0, radius * .86f, 0, radius * .76f, radius * .42f, radius * .76f);
        s.Lump(Sun, 0, radius / 12, .9f, .9f).Ball(0, radius * 1.13f, 0, radius * .40f, radius * .20f, radius * .40f);
        s.Lump(White, 0, radius / 16, 0, .8f).Ball(-radius * .3f, radius * 1.2f, -radius * .38f, radius * .13f);
    }

    private static void Grate(Sculpt s, Lump boiler)
    {
        // The cut takes the upper part off the ball and leaves a mouth with a flat top edge.
        s.Decal(boiler, Ink, .008f, .018f).Ball(0, 1.12f, .45f, .30f, .13f, .3f).Box(0, 1.25f, .45f, .5f, .10f, .4f, op: Op.Cut);
        s.Decal(boiler, Sun, .014f, .016f, .2f, .8f).Ball(0, 1.02f, .45f, .17f, .055f, .3f);
        s.Sym(() => s.Lump(Cream, .01f, .018f, .7f).Box(.15f, 1.115f, .375f, .045f, .04f, .03f, .015f));
    }

    /// <summary>What the battle's camera sees most of is its top.</summary>
    private static void Hotplate(Sculpt s)
    {
        s.Lump(Iron, .02f, .032f, .6f, metal: .5f).Box(0, 1.70f, -.06f, .38f, .055f, .28f, .05f, 6, 0, -5);
        s.Lump(Coral, .01f, .024f, .3f, .8f)
            .At(0, 1.75f, -.07f, 6, 0, -5, 1, () => s.Ring(0, 0, 0, .20f, .028f).Ring(0, 0, 0, .11f, .028f));
    }

    private static void Chimney(Sculpt s)
    {
        // The stack leans .16 aside over .34 of height, about 25 degrees. The rim is turned by the
        // same 25 to sit square on its end.
        s.Lump(Iron, .01f, .026f, .6f, metal: .5f).Cone(.26f, 1.66f, -.14f, .085f, .42f, 2.0f, -.18f, .085f);
        s.Lump(Sun, .01f, .022f, .6f).At(.425f, 2.02f, -.18f, 0, 0, -25, 1, () => s.Ring(0, 0, 0, .09f, .034f));
        s.Lump(Orange, .02f, .022f, 0, 1).Cone(.43f, 2.04f, -.18f, .062f, .50f, 2.22f, -.19f, .012f);
    }
}
