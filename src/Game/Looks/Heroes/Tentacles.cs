/*
 * Builds mirrored pairs of tentacles on the back, with suckers and a round mouth at the end.
 * Merit.Step turns the level into a step that decides how many pairs there are and whether they
 * carry maces. Arm bends a tapering tube along a named chain of bones, then hangs its details on
 * the links of that chain, so the tube has to come first.
 */
using System.Numerics;
using Engine.Sculpting;
using static Game.Looks.Palette;

namespace Game.Looks.Heroes;

/// <summary>Tentacles that end in round mouths. One more pair each level, then golden maces.</summary>
internal static class Tentacles
{
    public static void Back(Sculpt s, int level)
    {
        s.Sym(() =>
        {
            int step = Merit.Step(level);
            Arm(s, new(.06f, .82f, -.2f), new(.98f, .52f, -.5f), new(.93f, 1.36f, -.22f), .15f, 7, "waveL");
            if (step > 0)
                Arm(s, new(.06f, .66f, -.2f), new(.75f, .16f, -.6f), new(1.10f, .70f, -.22f), .125f, 4, "wavebL");
            if (step > 1)
                Arm(s, new(.04f, .94f, -.24f), new(.62f, 1.05f, -.6f), new(.60f, 1.86f, -.34f), .125f, 4, "wavecL");
            // wave6L is the last of the first arm's 7 links and the position repeats its end
            // point; change these together.
            if (step > 2)
                s.Bone("wave6L").At(.93f, 1.36f, -.22f, 0, 0, 0, 1, () => Mace(s, Merit.Trim(level, Gold)));
        });
        Merit.Crest(s, level, .84f, -.16f);
    }

    private static void Arm(Sculpt s, Vector3 start, Vector3 bend, Vector3 end, float radius, int segments, string chain)
    {
        s.Bone("back").Lump(Violet, .035f, .034f).Bend(start, bend, end, radius, radius * .5f, segments, chain);
        string link = chain[..^1];
        for (int i = 0; i < 5; i++)
        {
            float along = .42f + i * .12f;
            // Matches the tube's taper from radius to half of it. The offset below is about one
            // thickness long, which sets the sucker on the skin.
            float thickness = radius * (1 - .5f * along);
            Vector3 sucker = Sculpt.Along(start, bend, end, along) + new Vector3(-.5f, .25f, .8f) * thickness;
            // Truncation picks the link under the sucker: with 7 segments the links are 2 to 6,
            // with 4 they are 1, 2, 2, 3, 3. As along stops at .90, the index stays below
            // segments.
            s.Bone($"{link}{(int)(along * segments)}L").Lump(Pink, 0, .016f).Ball(sucker.X, sucker.Y, sucker.Z, thickness * .5f);
        }
        // Bend and end must differ, as a zero vector has no direction to normalise.
        Vector3 heading = Vector3.Normalize(end - bend);
        Vector3 lip = end + heading * radius * .45f;
        s.Bone($"{link}{segments - 1}L").Lump(Violet, .03f, .026f).Ball(end.X, end.Y, end.Z, radius * .86f);
        s.Lump(Pink, 0, .02f, .6f).Ball(lip.X, lip.Y, lip.Z + .02f, radius * .66f);
        s.Lump(Ink, 0, .018f, .6f).Ball(lip.X, lip.Y + heading.Y * radius * .3f, lip.Z + radius * .34f, radius * .45f);
    }

    private static void Mace(Sculpt s, int metal)
    {
        s.Lump(metal, .03f, .024f, .9f, metal: .5f).Ball(0, 0, 0, .14f);
        for (int i = 0; i < 7; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 7);
            s.Cone(0, 0, 0, .065f, sine * .26f, cosine * .26f, .06f, .012f);
        }
    }
}
