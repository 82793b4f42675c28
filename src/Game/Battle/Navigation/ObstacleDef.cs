using System.Numerics;
using Engine.Crowds;
using Game.Battle.Places;
using Game.Battle.Space;
using Toolkit.Utils;

namespace Game.Battle.Navigation;

/// <summary>Draws the outlines of what stands in the way.</summary>
public static class ObstacleDef
{
    private const float BoxMargin = 0.1f;

    /// <param name="inverse">Keeps everyone inside instead of out.</param>
    public static Outline FromBounds(in Bounds box, float height, bool inverse, NavOccupationLayer? layer = null)
    {
        FlatBox ground = box.Footprint;
        Outline outline = Outline.FromBox(FlatBox.Around(ground.Center, ground.HalfSize + new Vector2(BoxMargin)), inverse);
        return Prepare(outline, box.Center.Y, height, layer);
    }

    /// <summary>The points are the thing's own: they turn and grow with it.</summary>
    public static Outline FromLocalPoints(
        in TRS place,
        ReadOnlySpan<Vector3> points,
        float height,
        bool inverse,
        NavOccupationLayer? layer = null
    )
    {
        var corners = new Vector2[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            Vector3 corner = place.TransformPoint(points[i]);
            corners[i] = corner.ToVector2XZ();
        }
        return Prepare(new Outline(corners, isClosed: true, inverse), place.pos.Y, height, layer);
    }

    private static Outline Prepare(Outline outline, float baseline, float height, NavOccupationLayer? layer)
    {
        // A height below 0 reaches down from the baseline.
        outline.Baseline = MathF.Min(baseline, baseline + height);
        outline.Height = MathF.Abs(height);
        outline.Occupation = (int)(layer ?? NavOccupationLayer.All);
        return outline;
    }
}
