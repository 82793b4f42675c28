/*
 * Builds one bat wing as two lumps: a thin skin with a scalloped edge, and the bones that lie over
 * it.
 */
using Engine.Sculpting;

namespace Game.Looks.Heroes;

internal static class Wings
{
    /// <summary>A bat wing from its shoulder at the origin towards +X. Whoever wears it turns and scales it with At.</summary>
    public static void Bat(Sculpt s, int skin, int bone)
    {
        // Keep trims the thick ball to a thin sheet, and the cuts then shape its edge.
        s.Lump(skin, .01f, .026f, .3f)
            .Ball(.50f, .18f, -.02f, .52f, .34f, .30f, 0, 0, 24)
            .Box(.5f, .1f, -.02f, 1.2f, 1.2f, .035f, .005f, op: Op.Keep)
            .Ball(.30f, -.24f, 0, .19f, .18f, .2f, op: Op.Cut)
            .Ball(.66f, -.14f, 0, .18f, .17f, .2f, op: Op.Cut)
            .Ball(1.00f, .10f, 0, .16f, .17f, .2f, op: Op.Cut)
            .Box(-.07f, .43f, 0, .7f, .3f, .2f, .01f, 0, 0, 55, Op.Cut)
            .Box(.80f, .68f, 0, .5f, .215f, .2f, .01f, 0, 0, -8, Op.Cut);
        // The other four cones start at (.36, .52, .03), where the arm ends, so move that point in
        // all five.
        s.Lump(bone, .03f, .026f)
            .Cone(0, 0, .02f, .065f, .36f, .52f, .03f, .055f)
            .Cone(.36f, .52f, .03f, .07f, 1.04f, .42f, .02f, .028f)
            .Cone(.36f, .52f, .03f, .048f, .86f, .0f, .03f, .02f)
            .Cone(.36f, .52f, .03f, .048f, .50f, -.16f, .03f, .02f)
            .Cone(.36f, .52f, .03f, .06f, .34f, .70f, .03f, .014f);
    }
}
