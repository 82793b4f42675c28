/*
 * Describes icons as functions from a point to a distance-like number, built of strokes and simple
 * shapes. Least joins the shapes, as the smallest distance is the one to the nearest of them.
 */
using System.Numerics;
using Engine.Interface;

namespace Game.Menu.Tapping;

/// <summary>Signs for tapping and for what it leads to.</summary>
internal static class TapIcons
{
    public static readonly Icon Hand = new(
        "poke",
        static p =>
            Least(
                Icons.Stroke(p, -0.22f, -0.62f, -0.16f, 0.2f, 0.17f),
                Icons.Stroke(p, 0.1f, 0.02f, 0.12f, 0.3f, 0.16f),
                Icons.Stroke(p, 0.38f, 0.1f, 0.38f, 0.34f, 0.15f),
                Icons.Stroke(p, -0.6f, 0.16f, -0.2f, 0.5f, 0.14f),
                Icons.Stroke(p, 0.02f, 0.5f, 0.2f, 0.5f, 0.34f)
            )
    );

    /// <summary>
    /// The rim has radius 0.68 and half-width 0.13, so it is below zero between 0.55 and 0.81 from
    /// the centre. The two strokes from the centre are the hands.
    /// </summary>
    public static readonly Icon Clock = new(
        "clock",
        static p =>
            Least(
                MathF.Abs(p.Length() - 0.68f) - 0.13f,
                Icons.Stroke(p, 0, 0, 0, -0.36f, 0.1f),
                Icons.Stroke(p, 0, 0, 0.26f, 0.14f, 0.1f)
            )
    );

    public static readonly Icon Flag = new(
        "flag",
        static p =>
        {
            // The cloth waves a little and gets narrower towards its end.
            Vector2 cloth = p - new Vector2(0.08f, -0.36f + 0.09f * MathF.Sin(p.X * 4));
            // The half-height falls from 0.3 at X = -0.56 to about 0.17 at X = 0.56; the 0.08
            // taken off below widens the cloth all round.
            float pennant = MathF.Max(MathF.Abs(cloth.X) - 0.56f, MathF.Abs(cloth.Y) - 0.3f + 0.12f * (cloth.X + 0.56f));
            return Least(Icons.Stroke(p, -0.52f, -0.72f, -0.52f, 0.78f, 0.12f), pennant - 0.08f);
        }
    );

    private static float Least(params ReadOnlySpan<float> distances)
    {
        // Needs at least one distance; an empty list would throw here.
        float least = distances[0];
        foreach (float distance in distances)
            least = MathF.Min(least, distance);
        return least;
    }
}
