using Toolkit.Features;

namespace Game.Menu.QuietWhile;

/// <summary>After some advertisements that came unasked, the player may have a break from them for watching one more.</summary>
public sealed class InterstitialPauseableAsset : AScriptableObjectFeature<InterstitialPauseableService>
{
    /// <summary>0 or less: it never offers a break.</summary>
    public int AmountIntsToPause { get; init; }
    public float SecondsPause { get; init; } = 1;
}
