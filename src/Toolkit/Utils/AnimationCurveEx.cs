using Engine.Motion;

namespace Toolkit.Utils;

public static class AnimationCurveEx
{
    public static float GetMinTime(this Curve curve) => curve.FirstTime;

    public static float GetMaxTime(this Curve curve) => curve.LastTime;
}

public static class AnimationClipEx
{
    /// <summary>How fast to play a clip so that it lasts as long as said.</summary>
    public static float GetMultForDuration(this Clip? clip, float duration) => clip is null ? 1 : clip.Length / duration;
}
