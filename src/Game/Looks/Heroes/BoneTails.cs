/*
 * Replaces the legs with a pelvis and one to four bony tails. Legs picks the curves by step, and
 * Tail sculpts each as a cord, a row of spiked vertebrae and a stinger. The tails need different
 * chain prefixes, since prefix and index together name their bones.
 */
using System.Numerics;
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>A spine to slither on. Further tails rise beside it, each with a stinger.</summary>
internal static class BoneTails
{
    public static void Legs(Sculpt s, int level)
    {
        int step = Merit.Step(level);
        s.Bone("hips").Lump(Palette.Bone, .05f, .034f).Ball(0, .44f, 0, .31f, .12f, .27f);
        s.Sym(() => s.Join(.05f).Ball(.26f, .46f, .04f, .12f, .15f, .12f, 0, 0, -25));
        s.Lump(Grape, .02f, .028f).Ball(0, .42f, .25f, .10f, .08f, .06f);
        Tail(s, new(-.06f, .40f, .02f), new(-.34f, -.22f, .30f), new(.86f, .34f, .20f), .15f, 9, "waveq");
        if (step > 0)
            Tail(s, new(-.16f, .36f, -.06f), new(-.74f, -.10f, .05f), new(-.72f, .52f, .02f), .10f, 6, "wavet");
        if (step > 1)
            Tail(s, new(.18f, .38f, -.12f), new(.95f, .06f, -.24f), new(.84f, .72f, -.12f), .10f, 6, "waveu");
        if (step > 2)
            Tail(s, new(-.08f, .40f, -.2f), new(-1.10f, .20f, -.5f), new(-.98f, .98f, -.25f), .10f, 7, "wavev");
        // Tail leaves the last bone of its chain selected, so the hips are chosen again before the
        // crown.
        s.Bone("hips").At(0, .49f, 0, 0, 0, 0, 1, () => Merit.Crown(s, level, .33f, .11f));
    }

    private static void Tail(Sculpt s, Vector3 start, Vector3 bend, Vector3 end, float radius, int count, string chain)
    {
        s.Bone("hips").Lump(Grape, .02f, .03f, .2f).Bend(start, bend, end, radius * .62f, radius * .36f, count, chain);
        for (int i = 0; i < count; i++)
        {
            // Samples the middle of each segment: with nine, from .056 to .944, while size falls
            // from about .97 to .58 of the radius.
            float along = (i + .5f) / count;
            float size = radius * (1 - .45f * along);
            Vector3 at = Sculpt.Along(start, bend, end, along);
            // The direction comes from a point .05 further on. Up to ten segments, that point
            // stays within the end of the curve.
            Vector3 heading = Vector3.Normalize(Sculpt.Along(start, bend, end, along + .05f) - at);
            // Spikes stand up and away from the hero, where they show.
            var away = new Vector3(MathF.Sign(end.X), 1, .6f);
            // Taking out the part of away that lies along the tail leaves the spike square to it:
            // heading (1, 0, 0) turns (1, 1, .6) into (0, 1, .6) before normalizing. A heading
            // parallel to away would leave no direction.
            Vector3 outside = Vector3.Normalize(away - heading * Vector3.Dot(away, heading));
            s.Bone($"{chain}{i}")
                .Lump(Palette.Bone, .02f, .024f)
                .Cone(at - heading * size * .28f, size, at + heading * size * .28f, size * .94f)
                .Cone(at, size * .5f, at + outside * size * 2f, size * .16f);
        }
        Vector3 point = end + Vector3.Normalize(end - bend) * radius * 2.1f;
        s.Bone($"{chain}{count - 1}").Lump(Ghost, .02f, .022f, .6f, .5f).Cone(end, radius * .85f, point, .014f);
    }
}
