using Game.Battle.Views;

namespace Game.Battle.Spawning;

/// <summary>Marks that tell the player what is about to happen, and where to go.</summary>
/// <param name="SpawnMarker">Someone will appear here.</param>
/// <param name="ArrowToUnit">The last enemies are this way.</param>
public sealed record SpawnMarkersDB(EntityView SpawnMarker, EntityView? ArrowToUnit = null)
{
    /// <summary>Lies before the hero and points to the next room.</summary>
    public EntityView? ArrowToTarget { get; init; }

    /// <summary>How long one still has to stand by.</summary>
    public EntityView? OpenItemProgressBar { get; init; }
}
