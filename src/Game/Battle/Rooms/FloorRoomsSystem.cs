/*
 * Tracks for each room whether a player is inside its bounds and, when that or the list of
 * inhabitants changes, has Refresh go through the inhabitants. On a level tagged as guards only
 * they get a GuardBehavior, otherwise they hear OnTargetAcquired. The last answer is kept in
 * RoomMarker.isPlayerInRoom, so the system itself holds no state between runs.
 */
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Battle.Rooms;

/// <summary>Knows in which rooms the player stands, and wakes those who live there.</summary>
public sealed class FloorRoomsSystem(
    World world,
    GuardBehaviorSettings settings,
    WorldObjectAspect objects,
    LESFeedbacksAspect feedbacks
) : ISystem
{
    private readonly Pool<RoomMarker> _rooms = world.Pool<RoomMarker>();
    private readonly Pool<SpawnEntitiesResult> _results = world.Pool<SpawnEntitiesResult>();
    private readonly Pool<UnitMarker> _units = world.Pool<UnitMarker>();
    private readonly Pool<GuardBehavior> _guards = world.Pool<GuardBehavior>();
    private readonly Filter _allRooms = world.Filter<RoomMarker>().Build();
    private readonly Filter _players = world.Filter<PlayerMarker>().With<TRS>().Build();
    private readonly Filter _guardsOnly = world.Filter<IsStaticEnemiesOnlyLevelTag>().Build();

    public void Run()
    {
        foreach (int room in _allRooms)
        {
            ref RoomMarker marker = ref _rooms.Get(room);
            // Must be read before the next line overwrites it, or no change would be noticed.
            bool wasIn = marker.isPlayerInRoom;
            marker.isPlayerInRoom = HasPlayer(marker);
            if (!_results.Has(room))
                continue;
            ref SpawnEntitiesResult inhabitants = ref _results.Get(room);
            // Leaving counts as a change just as entering does. A room without settings of its own
            // uses the shared ones.
            if (inhabitants.isChanged || marker.isPlayerInRoom != wasIn)
                Refresh(ref inhabitants, marker.guardSettings ?? settings);
        }
    }

    /// <summary>
    /// One player inside is enough; a room without bounds never has any.
    /// </summary>
    private bool HasPlayer(in RoomMarker room)
    {
        if (room.bounds is { } bounds)
            foreach (int player in _players)
                if (bounds.ContainsPoint(objects.TRS.Get(player).pos))
                    return true;
        return false;
    }

    private void Refresh(ref SpawnEntitiesResult inhabitants, GuardBehaviorSettings guardSettings)
    {
        inhabitants.RemoveDeadEntities(world);
        // Without this reset the room would be refreshed again in every run.
        inhabitants.ResetIsChangedMarker();
        // The tag's mere presence on any entity decides for the whole level.
        bool areGuards = _guardsOnly.TryGetFirst(out _);
        foreach (Entity packed in inhabitants.entities ?? [])
        {
            // Skips inhabitants that no longer unpack or aren't units.
            if (!world.TryUnpack(packed, out int unit) || !_units.Has(unit))
                continue;
            if (!areGuards)
                feedbacks.InvokeEvent(unit, SurvUnitFeedback.OnTargetAcquired);
            else if (!_guards.Has(unit) && objects.TRS.Has(unit))
                _guards.Add(unit) = guardSettings.defaultComponentData with
                {
                    originPosition = objects.TRS.Get(unit).pos,
                    targetEntity =
                        objects.TargetEntity.Has(unit) ? objects.TargetEntity.Get(unit).value
                        : _players.TryGetFirst(out int player) ? world.Pack(player)
                        : default,
                };
        }
    }
}
