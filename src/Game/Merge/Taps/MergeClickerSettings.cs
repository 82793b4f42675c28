using System.Numerics;

namespace Game.Merge.Taps;

/// <summary>How the menu answers to tapping. Times are in seconds.</summary>
public sealed record MergeClickerSettings
{
    /// <summary>Until it takes the player to have stopped.</summary>
    public float maxTapWaitTime { get; init; } = 1;
    public float activateTime { get; init; } = 0.4f;
    public float deactivateTime { get; init; } = 0.8f;

    /// <summary>How fast the hero moves its legs, from the first tap to full speed.</summary>
    public Vector2 characterMinMaxSpeed { get; init; } = new(1, 1.6f);
}
