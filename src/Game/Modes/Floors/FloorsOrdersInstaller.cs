using Game.Battle.Players;
using Game.Battle.Running;
using Game.Modes.Floors.Run;
using Game.Shell.Composition;
using Game.Shell.Phases;

namespace Game.Modes.Floors;

/// <summary>
/// The hero stands before the battle takes it in, whoever leads the run finds both, and the module begins it when all are
/// there. In each step the leader comes between the clock and the battle, so that a wave it asks for comes at once.
/// </summary>
internal sealed class FloorsOrdersInstaller : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        InitOrder<TimeService>(-200);
        InitOrder<CreatePlayerService>(-89);
        InitOrder<EcsStartupService>(-81);
        InitOrder<FloorsGameCtrl>(-79);
        InitOrder<StraelSceneModuleRunner>(100);
        FixedUpdateOrder<FloorsGameCtrl>(-102);
    }
}
