/*
 * Works out a skin point's packed colour and its bone weights from the shapes of a lump. Both
 * start from the distance to the nearest Op.Add shape and let each added shape's share fall off
 * exponentially with how much farther away it is, so the nearest has share 1. Colours are averaged
 * and then stained, while bones are cut down to four; both results are packed into bytes.
 */
using System.Numerics;

namespace Engine.Sculpting;

/// <summary>What a point of the skin takes from the shapes around it: its colour and the bones it follows.</summary>
internal static class Skin
{
    /// <summary>Red, green and blue in the low three bytes.</summary>
    public static uint ColourAt(Lump lump, Vector3 point)
    {
        float nearest = Nearest(lump, point);
        Vector3 colour = Vector3.Zero;
        float total = 0;
        foreach (ref readonly Shape shape in lump.Shapes)
        {
            if (shape.Op != Op.Add)
                continue;
            float share = MathF.Exp((nearest - shape.Distance(point)) / (Softness(shape) * .18f));
            colour += shape.Colour * share;
            total += share;
        }
        colour /= total;
        foreach (ref readonly Stain stain in lump.Stains)
        {
            // Cover is full half a softness inside the stain, .5 on its edge and none half a
            // softness outside.
            float cover = Math.Clamp(.5f - stain.Place.Distance(point) / stain.Softness, 0, 1);
            colour = Vector3.Lerp(colour, stain.Colour, cover * cover * (3 - 2 * cover));
        }
        return Pack(colour.X, colour.Y, colour.Z, 0);
    }

    /// <summary>The four strongest bones and their weights, which sum to 255.</summary>
    public static (uint Bones, uint Weights) BonesAt(Lump lump, Vector3 point, int boneCount)
    {
        Span<float> pull = stackalloc float[boneCount];
        pull.Clear();
        float nearest = Nearest(lump, point);
        foreach (ref readonly Shape shape in lump.Shapes)
        {
            if (shape.Op == Op.Add)
            {
                // The wider falloff blends bones further than colours: .1 farther at softness .2
                // leaves .40 here but .06 there.
                float share = MathF.Exp((nearest - shape.Distance(point)) / (Softness(shape) * .55f));
                // The maximum keeps many shapes on one bone from outweighing a single shape on
                // another.
                pull[shape.Bone] = MathF.Max(pull[shape.Bone], share);
            }
        }
        Span<int> strongest = stackalloc int[4];
        Span<float> share4 = stackalloc float[4];
        float total = 0;
        for (int i = 0; i < 4; i++)
        {
            int best = 0;
            for (int bone = 1; bone < boneCount; bone++)
                if (pull[bone] > pull[best])
                    best = bone;
            // A slot too weak to count repeats the strongest bone at weight 0, so its index stays
            // valid.
            bool counts = pull[best] >= .03f;
            (strongest[i], share4[i]) = counts ? (best, pull[best]) : (strongest[0], 0);
            pull[best] = 0;
            total += share4[i];
        }
        uint bones = 0;
        uint weights = 0;
        int left = 255;
        // Running down to the strongest gives it the rounding remainder: shares 1 and .6 become
        // 160 and 95.
        for (int i = 3; i >= 0; i--)
        {
            int weight = i == 0 ? left : (int)(share4[i] / total * 255);
            left -= weight;
            bones |= (uint)strongest[i] << (8 * i);
            weights |= (uint)weight << (8 * i);
        }
        return (bones, weights);
    }

    public static uint Pack(float a, float b, float c, float d) => Byte(a) | Byte(b) << 8 | Byte(c) << 16 | Byte(d) << 24;

    private static uint Byte(float share) => (uint)(Math.Clamp(share, 0, 1) * 255 + .5f);

    /// <summary>
    /// The floor keeps the divisions above from reaching zero when Join is 0.
    /// </summary>
    private static float Softness(in Shape shape) => MathF.Max(shape.Join, .02f);

    private static float Nearest(Lump lump, Vector3 point)
    {
        float nearest = float.MaxValue;
        foreach (ref readonly Shape shape in lump.Shapes)
            if (shape.Op == Op.Add)
                nearest = MathF.Min(nearest, shape.Distance(point));
        return nearest;
    }
}
