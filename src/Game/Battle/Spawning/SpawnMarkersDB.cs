using Game.Battle.Views;

namespace Game.Battle.Spawning;

/// <summary>Marks that tell the player what is about to happen.</summary>
/// <param name="SpawnMarker">Someone will appear here.</param>
/// <param name="ArrowToUnit">The last enemies are this way.</param>
public sealed record SpawnMarkersDB(EntityView SpawnMarker, EntityView? ArrowToUnit = null);
