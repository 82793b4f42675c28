using System.Numerics;

namespace Game.Battle.Space;

/// <summary>Where units may appear: inside the box, and so far from the player.</summary>
/// <param name="spawnPredictMult">How far ahead of a running player spawning is centred.</param>
/// <param name="tpMinMaxRange">The same distances for units that are fetched back.</param>
public readonly record struct ArenaSpawnSettings(
    float spawnPredictMult,
    Bounds bounds,
    Vector2 unitMinMaxRange,
    Vector2 tpMinMaxRange
);

/// <summary>Whether the arena's box stays, or follows the player and along which axes.</summary>
public enum LevelType
{
    WithBounds = 0,
    VerticalLine = 1,
    Infinity = 2,
    HorizontalLine = 3,
}
