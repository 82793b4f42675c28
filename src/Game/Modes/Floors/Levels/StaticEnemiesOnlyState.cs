using Engine.Worlds;
using Game.Battle.Rooms;
using Game.Battle.Units;

namespace Game.Modes.Floors.Levels;

/// <summary>Nobody comes and no door shuts; a room is cleared once its guards are gone.</summary>
internal sealed class StaticEnemiesOnlyState : LevelState
{
    private Pool<SpawnEntitiesResult> _results = null!;
    private Pool<UnitMarker> _units = null!;
    private KeeperArrow _arrow = null!;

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
        foreach (int room in AllRooms)
        {
            ref RoomMarker marker = ref Rooms.Get(room);
            if (!marker.isCleared && _results.Has(room))
                marker.isCleared = !HasUnits(_results.Get(room));
        }
    }

    private bool HasUnits(in SpawnEntitiesResult result)
    {
        foreach (Entity packed in result.entities ?? [])
            if (Context.World.TryUnpack(packed, out int unit) && _units.Has(unit))
                return true;
        return false;
    }
}
