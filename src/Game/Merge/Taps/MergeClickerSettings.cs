using System.Numerics;
using Game.Shell.Effects;

namespace Game.Merge.Taps;

/// <summary>How the menu answers to tapping. Times are in seconds.</summary>
public sealed record MergeClickerSettings
{
    /// <summary>What a tap has brought.</summary>
    public UIFloatingText? textPrefab { get; init; }

    /// <summary>Only for taps by the player's own hand.</summary>
    public UITapEffect? userTapPrefab { get; init; }

    /// <summary>How far above the finger the number appears, in shares of the screen.</summary>
    public float textYScrenOffset { get; init; } = 0.05f;

    /// <summary>Until it takes the player to have stopped.</summary>
    public float maxTapWaitTime { get; init; } = 1;
    public float activateTime { get; init; } = 0.4f;
    public float deactivateTime { get; init; } = 0.8f;

    /// <summary>How fast the hero moves its legs, from the first tap to full speed.</summary>
    public Vector2 characterMinMaxSpeed { get; init; } = new(1, 1.6f);

    /// <summary>The same for what rushes by behind it, which stands still while nobody taps.</summary>
    public Vector2 parallaxMinMaxSpeedMult { get; init; } = new(0, 1);
}
