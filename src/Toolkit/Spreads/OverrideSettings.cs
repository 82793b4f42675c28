using System.Numerics;
using Engine.Scenes;

namespace Orix.ItemsSpread;

/// <summary>What one spread does otherwise than its settings say; each value counts only with its switch.</summary>
public readonly record struct OverrideSettings
{
    /// <summary>A range of seconds from one item to the next.</summary>
    public bool OverrideSpawnDelay { get; init; }
    public Vector2 SpawnDelay { get; init; }

    public bool OverrideSpreadLifetime { get; init; }
    public float SpreadLifetime { get; init; }

    public bool OverrideItemFlyDuration { get; init; }
    public float ItemFlyDuration { get; init; }

    public bool OverrideSpawnPoint { get; init; }
    public Transform? SpawnPoint { get; init; }
}
