namespace Game.Battle.Animations;

internal static class Progress
{
    private const float ShortestDuration = 0.001f;

    /// <summary>
    /// Moves on towards 1 and never beyond. The battle's clock may stand still, and a duration of 0 must not make
    /// nothing out of nothing then.
    /// </summary>
    public static float Advance(float t, float delta, float duration) =>
        MathF.Min(t + delta / MathF.Max(duration, ShortestDuration), 1);
}
