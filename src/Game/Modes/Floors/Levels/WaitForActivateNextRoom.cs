using Engine.Worlds;
using Game.Battle.Rooms;

namespace Game.Modes.Floors.Levels;

/// <summary>An arrow leads the player on, until the next room has them.</summary>
internal sealed class WaitForActivateNextRoom : LevelState
{
    private WayArrow _arrow = null!;
    private Entity _target;

    public override void OnCreated()
    {
        base.OnCreated();
        _arrow = new WayArrow(Context);
    }

    public override void Enter()
    {
        Context.CurrentActiveRoomIndex = -1;
        _target = Context.WorldArrowToTargetFabric.FindNextMoveTarget(Context.Player);
        // At once, also while the battle's clock stands still.
        _arrow.LeadTo(_target);
    }

    public override void Execute()
    {
        RefreshBossBar();
        // On the platform there is no way left to show: the arrow would turn back to where the hero came from.
        if (Context.Events.Single<ExitReachedEvent>().IsRaised)
            _target = default;
        _arrow.LeadTo(_target);
        int room = FindRoomOfPlayer();
        if (room < 0)
            return;
        Context.CurrentActiveRoomIndex = Rooms.Get(room).id;
        GotoState<SpawnWavesInRoom>();
    }

    public override void Exit() => _arrow.Hide();
}
