/*
 * Maps the share of time that has passed to the share of a change that is done. At cuts off times
 * outside 0 to 1 and picks a formula. Curves that aren't written out are made from a counterpart,
 * either turned round or joined from two halves by InOut.
 */
namespace Engine.Motion;

/// <summary>
/// How a change is spread over its time. In starts gently, Out ends gently.
/// Whatever names no ease gets <see cref="OutQuad"/>: quick to answer, soft to arrive.
/// </summary>
public enum Ease
{
    /// <summary>
    /// Has to stay first: an Ease that was not set holds the value 0.
    /// </summary>
    OutQuad,
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InBack,
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce,
    InOutBounce,
}

public static class Eases
{
    /// <summary>
    /// Sets how far the Back curves leave the range: InBack dips to about -0.1 near time 0.42.
    /// </summary>
    private const float Overshoot = 1.70158f;

    /// <summary>The share of the way that is done when <paramref name="time"/> (0 to 1) has passed. Exactly 0 and 1 at the ends.</summary>
    public static float At(this Ease ease, float time)
    {
        // The ends are returned outright because not all formulas hit them: OutElastic would give
        // about 1.0005 at time 1.
        if (time <= 0)
            return 0;
        if (time >= 1)
            return 1;
        return ease switch
        {
            Ease.Linear => time,
            Ease.InSine => 1 - MathF.Cos(time * MathF.PI / 2),
            Ease.OutSine => MathF.Sin(time * MathF.PI / 2),
            Ease.InOutSine => (1 - MathF.Cos(time * MathF.PI)) / 2,
            Ease.InQuad => time * time,
            Ease.OutQuad => time * (2 - time),
            Ease.InCubic => time * time * time,
            Ease.InBack => time * time * ((Overshoot + 1) * time - Overshoot),
            Ease.InElastic => 1 - OutElastic(1 - time),
            Ease.OutElastic => OutElastic(time),
            Ease.InBounce => 1 - OutBounce(1 - time),
            Ease.OutBounce => OutBounce(time),
            Ease.OutCubic => 1 - Ease.InCubic.At(1 - time),
            Ease.OutBack => 1 - Ease.InBack.At(1 - time),
            Ease.InOutQuad => InOut(Ease.InQuad, time),
            Ease.InOutCubic => InOut(Ease.InCubic, time),
            Ease.InOutBack => InOut(Ease.InBack, time),
            Ease.InOutElastic => InOut(Ease.InElastic, time),
            Ease.InOutBounce => InOut(Ease.InBounce, time),
            _ => throw new ArgumentOutOfRangeException(nameof(ease), ease, null),
        };
    }

    /// <summary>
    /// Plays the inward curve at double speed and half size, then the same turned round. InQuad
    /// gives 0.25 / 2 = 0.125 at 0.25, and 1 - 0.125 = 0.875 at 0.75.
    /// </summary>
    private static float InOut(Ease inward, float time) =>
        time < 0.5f ? inward.At(time * 2) / 2 : 1 - inward.At(2 - time * 2) / 2;

    private static float OutElastic(float time) => MathF.Pow(2, -10 * time) * MathF.Sin((time - 0.075f) * MathF.Tau / 0.3f) + 1;

    private static float OutBounce(float time)
    {
        // The square of span, which makes neighbouring arcs meet at exactly 1. Change the two
        // together, and the floors with them.
        const float strength = 7.5625f;
        const float span = 2.75f;
        (float middle, float floor) = time switch
        {
            < 1 / span => (0, 0),
            < 2 / span => (1.5f / span, 0.75f),
            < 2.5f / span => (2.25f / span, 0.9375f),
            _ => (2.625f / span, 0.984375f),
        };
        return strength * (time - middle) * (time - middle) + floor;
    }
}
