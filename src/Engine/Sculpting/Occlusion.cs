using System.Numerics;

namespace Engine.Sculpting;

/// <summary>How open a point of the skin is to the light, felt by stepping outwards through the whole model.</summary>
internal sealed class Occlusion(IReadOnlyList<Lump> lumps)
{
    private const int Steps = 5;
    private static readonly float[] s_weights = [1, .72f, .52f, .37f, .27f];
    private readonly Box[] _bounds = [.. lumps.Select(l => l.Bounds)];

    /// <summary>1 in the open, near 0 in a deep corner.</summary>
    public float At(Vector3 point, Vector3 outward)
    {
        float hidden = 0;
        // The space felt by each step lies inside that of the next, so the first open one from outside ends it.
        for (int step = Steps; step > 0; step--)
        {
            float reach = .012f + .045f * step * (step * .35f + .65f);
            float open = NearestWithin(point + outward * reach, reach * .99f);
            if (open >= reach * .99f)
                break;
            hidden += s_weights[step - 1] * (1 - MathF.Max(open, 0) / reach);
        }
        return Math.Clamp(1 - hidden * .362f, .12f, 1);
    }

    private float NearestWithin(Vector3 point, float reach)
    {
        float nearest = reach;
        for (int i = 0; i < _bounds.Length; i++)
            if (_bounds[i].DistanceTo(point) < nearest)
                nearest = MathF.Min(nearest, lumps[i].Distance(point));
        return nearest;
    }
}
