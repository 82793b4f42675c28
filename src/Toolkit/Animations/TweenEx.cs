using Engine.Motion;

namespace Toolkit.Animations;

/// <summary>
/// Lets a tween follow another clock, such as a battle's that may be paused: its time scale is set to 0 right after the
/// start, and each step of that clock moves it on by hand.
/// </summary>
public static class TweenEx
{
    public static Tween SetPaused(this Tween tween)
    {
        tween.IsPaused = true;
        return tween;
    }

    public static Tween SetTimeScale(this Tween tween, float timeScale)
    {
        tween.TimeScale = timeScale;
        return tween;
    }

    /// <summary>The step that fills its time ends it.</summary>
    public static void ManualUpdate(this Tween tween, float deltaTime) => tween.Advance(deltaTime);
}
