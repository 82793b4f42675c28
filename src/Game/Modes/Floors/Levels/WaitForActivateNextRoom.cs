using Engine.Worlds;
using Game.Battle.Rooms;

namespace Game.Modes.Floors.Levels;

/// <summary>An arrow leads the player on, until the next room has them.</summary>
internal sealed class WaitForActivateNextRoom : LevelState
{
    private Entity _arrow;

    public override void Enter()
    {
        Context.CurrentActiveRoomIndex = -1;
        WorldArrowToTargetFabric arrows = Context.WorldArrowToTargetFabric;
        _arrow = arrows.Create(Context.SpawnMarkersDB.ArrowToTarget, Context.Player, arrows.FindNextMoveTarget(Context.Player));
    }

    public override void Execute()
    {
        RefreshBossBar();
        // On the platform there is no way left to show: the arrow would turn back to where the hero came from.
        if (Context.Events.Single<ExitReachedEvent>().IsRaised)
            Context.WorldArrowToTargetFabric.SoftKill(_arrow);
        int room = FindRoomOfPlayer();
        if (room < 0)
            return;
        Context.CurrentActiveRoomIndex = Rooms.Get(room).id;
        GotoState<SpawnWavesInRoom>();
    }

    public override void Exit() => Context.WorldArrowToTargetFabric.SoftKill(_arrow);
}
