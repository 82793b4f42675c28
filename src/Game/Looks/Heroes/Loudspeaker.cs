/*
 * Builds the head of one hero: a boxy casing with a barred mouth, two uneven eyes and horns that
 * come with the level. Head lays down the casing first and keeps it from s.Last, since Mouth needs
 * that lump for its decals. Horn is modelled once round its own origin, and Head turns each copy
 * into place with At. Merit supplies the step, the trim colour and the crown.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>A wobbly-eyed music box that shouts through more and more horns.</summary>
internal static class Loudspeaker
{
    public static void Head(Sculpt s, int level)
    {
        int step = Merit.Step(level);
        int trim = Merit.Trim(level, Sun);
        s.Bone("head").Lump(Coral, .03f, .042f, .6f).Box(0, 1.33f, 0, .45f, .41f, .31f, .15f);
        Lump casing = s.Last;
        s.Decal(casing, Cream, .010f, .026f, .5f).Box(0, 1.32f, .5f, .385f, .345f, .42f, .12f);
        Mouth(s, casing);
        s.Bone("eyes");
        Cone(s, .185f, 1.46f, .205f, trim, -.14f);
        Cone(s, -.20f, 1.43f, .165f, trim, .18f);
        s.Bone("head");
        s.Sym(() => s.At(.40f, 1.33f, -.02f, 22, 0, -82, 1, () => Horn(s, trim)));
        // Horns add up over the steps: two at step 0, then three, five, and seven from step 3 on.
        if (step > 0)
            s.At(0, 1.70f, -.08f, 34, 0, 0, 1.1f, () => Horn(s, trim));
        if (step > 1)
            s.Sym(() => s.At(.28f, 1.62f, -.10f, 22, 0, -42, .92f, () => Horn(s, trim)));
        if (step > 2)
            s.Sym(() => s.At(.40f, 1.06f, -.06f, 18, 0, -112, .78f, () => Horn(s, trim)));
        s.At(0, 1.72f, -.08f, 34, 0, 0, 1, () => Merit.Crown(s, level, .17f, .12f));
    }

    /// <summary>A loudspeaker's cone with a pupil in it looks about like an eye.</summary>
    private static void Cone(Sculpt s, float x, float y, float radius, int trim, float look)
    {
        s.Lump(Iron, .01f, .026f, .5f).Can(x, y, .30f, radius, .04f, radius * .94f, .02f, 90);
        s.Lump(trim, .01f, .022f, .7f).Ring(x, y, .335f, radius * .9f, radius * .15f, 90);
        s.Eye(x, y, .30f, radius * .72f, Teal, look, .04f);
    }

    private static void Mouth(Sculpt s, Lump casing)
    {
        s.Decal(casing, Ink, .018f, .02f).Box(0, 1.12f, .5f, .25f, .085f, .4f, .08f);
        for (int i = -2; i < 3; i++)
            s.Decal(casing, Coral, .030f, .016f, .5f).Box(i * .088f, 1.12f, .5f, .02f, .07f, .4f, .015f);
    }

    /// <summary>Opens upwards from the local origin.</summary>
    private static void Horn(Sculpt s, int trim)
    {
        s.Lump(Iron, .01f, .026f, .6f, metal: .5f).Can(0, .05f, 0, .10f, .07f, .08f, .02f);
        // The cut reaches from .18 to .38, past the rim at .34, so the bowl stays open at the top
        // and keeps a floor under the ball.
        s.Lump(trim, .02f, .026f, .6f)
            .Can(0, .21f, 0, .065f, .13f, .205f, .01f)
            .Can(0, .28f, 0, .03f, .10f, .195f, .01f, op: Op.Cut);
        s.Lump(Cream, .01f, .02f, .6f).Ring(0, .335f, 0, .195f, .026f);
        s.Lump(Coral, .01f, .022f, .7f).Ball(0, .22f, 0, .075f);
    }
}
