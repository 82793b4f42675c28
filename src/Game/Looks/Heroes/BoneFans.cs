/*
 * Sculpts a mirrored pair of bone wings on the back. Back turns the level into a step, sets a
 * joint and has Fan lay out the long bones, the splinters and the knob at the root. Fan works
 * around a local origin, which Back places at the shoulder.
 */
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>Wings of loose bones, spread like fans. They gain bones, then a second row.</summary>
internal static class BoneFans
{
    public static void Back(Sculpt s, int level)
    {
        s.Sym(() =>
        {
            int step = Merit.Step(level);
            // The joint and the fan below use the same point, so the wing turns about its root;
            // move them together.
            s.Joint("wave0L", "back", .14f, .86f, -.26f).Bone("wave0L");
            s.At(.14f, .86f, -.26f, 0, 14, 0, 1, () => Fan(s, level, step));
        });
        Merit.Crest(s, level, .86f, -.14f);
    }

    private static void Fan(Sculpt s, int level, int step)
    {
        int bones = 3 + step;
        for (int i = 0; i < bones; i++)
        {
            // Three bones at step 0 keep the divisor at 2 or more. Their lengths are then .98,
            // 1.00 and .70.
            float share = (float)i / (bones - 1);
            float angle = float.Lerp(12, -98, share);
            float length = .98f + .16f * MathF.Sin(share * MathF.PI) - share * .28f + step * .03f;
            s.At(0, 0, -.01f * i, 0, 0, angle - 30, 1, () => Femur(s, length, .066f));
        }
        // Splinters appear from step 2. With five bones 27.5 degrees apart, starting at -18, the
        // first splinter at -32 falls about midway in the first gap.
        for (int i = 0; i < bones - 1 && step > 1; i++)
            s.At(0, 0, .05f, 0, 0, -32 - i * 110f / (bones - 1), 1, () => Splinter(s, step > 2));
        s.Lump(Grape, .02f, .028f, .5f).Ball(.03f, 0, .03f, .15f, .15f, .10f);
        s.Lump(Merit.Trim(level, Ghost), 0, .02f, .9f, .5f).Ball(.04f, .01f, .11f, .08f, .08f, .05f);
    }

    /// <summary>A cartoon bone along +Y with two knobs at its end.</summary>
    private static void Femur(Sculpt s, float length, float radius)
    {
        s.Lump(Palette.Bone, .03f, .026f).Cone(0, .05f, 0, radius * .8f, 0, length, 0, radius);
        s.Ball(-.065f, length + .03f, 0, radius * 1.35f).Ball(.065f, length + .03f, 0, radius * 1.35f);
    }

    private static void Splinter(Sculpt s, bool isLong) =>
        s.Lump(Ghost, .01f, .024f, .5f, .5f).Cone(0, .1f, 0, .06f, 0, isLong ? .95f : .68f, .02f, .014f);
}
