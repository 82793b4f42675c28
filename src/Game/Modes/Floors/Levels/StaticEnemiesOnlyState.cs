/*
 * Clears rooms on a floor without waves. At each step it goes through all rooms and marks one as
 * cleared when none of the entities spawned for it is a unit any more. Beside that it keeps the
 * boss bar and the keeper's arrow up to date and rings the alarm where the plan has one.
 */
using Engine.Worlds;
using Game.Battle.Rooms;
using Game.Battle.Units;
using Game.Looks.Sounds;
using Game.Shell.Popups;

namespace Game.Modes.Floors.Levels;

/// <summary>Nobody comes and no door shuts; a room is cleared once its guards are gone.</summary>
internal sealed class StaticEnemiesOnlyState : LevelState
{
    private const float SecondsToRead = 2.5f;

    private Pool<SpawnEntitiesResult> _results = null!;
    private Pool<UnitMarker> _units = null!;
    private KeeperArrow _arrow = null!;
    private GuardAlarm? _alarm;

    public override void OnCreated()
    {
        base.OnCreated();
        (_results, _units) = (Context.World.Pool<SpawnEntitiesResult>(), Context.World.Pool<UnitMarker>());
        _arrow = new KeeperArrow(Context);
    }

    public override void Execute()
    {
        RefreshBossBar();
        _arrow.Tick();
        TryRing();
        foreach (int room in AllRooms)
        {
            ref RoomMarker marker = ref Rooms.Get(room);
            // A room without a spawn result is left alone, since nobody can be missing from it
            // yet. Once set, the mark is not taken back here.
            if (!marker.isCleared && _results.Has(room))
                marker.isCleared = !HasUnits(_results.Get(room));
        }
    }

    private void TryRing()
    {
        // The alarm is made at the first step that needs it, and only on a floor whose plan has
        // one.
        if (!Context.LevelInstance.Plan.HasAlarm || !(_alarm ??= new GuardAlarm(Context.World)).TryRing())
            return;
        PlaySound(Effect.HordeComes);
        PopupsService.ShowAutoNotification("They are all awake. Run for the gate!", SecondsToRead);
    }

    private bool HasUnits(in SpawnEntitiesResult result)
    {
        // A guard is gone when its entity no longer exists or has lost its UnitMarker. A null list
        // counts as no guards, so such a room is cleared at once.
        foreach (Entity packed in result.entities ?? [])
            if (Context.World.TryUnpack(packed, out int unit) && _units.Has(unit))
                return true;
        return false;
    }
}
