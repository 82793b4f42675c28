using Engine.Composition;
using Game.Profile.Records;
using Toolkit.Observer;

namespace Game.Shell.Phases;

/// <summary>The rules of the mode a scene plays.</summary>
public interface ISceneGamemodeCtrl
{
    void Run();
}

/// <summary>Attaches a scene's module to the framework while the scene is built, and starts it once all services are there.</summary>
public sealed class StraelSceneModuleRunner : IInitializable
{
    private readonly ASceneModule _sceneCtrInstance;
    private readonly Container _diContainer;
    private readonly Master _master;

    public StraelSceneModuleRunner(ASceneModule sceneCtrInstance, Master master, Container diContainer)
    {
        (_sceneCtrInstance, _master, _diContainer) = (sceneCtrInstance, master, diContainer);
        InitDataPack = master.GetSceneModuleInitData();
        master.ManualAssignSceneModule(sceneCtrInstance);
    }

    public Pack InitDataPack { get; }
    public int PhaseIndex => (int)InitDataPack.Parameters[0]!;
    public ABasePhaseData PhaseData => (ABasePhaseData)InitDataPack.Parameters[1]!;
    public UserCustomData UserData => (UserCustomData)InitDataPack.Parameters[2]!;

    public void Initialize()
    {
        try
        {
            _sceneCtrInstance.ManualInitModule(InitDataPack);
            _diContainer.TryResolve<ISceneGamemodeCtrl>()?.Run();
        }
        catch
        {
            _master.ReportBrokenPhase();
            throw;
        }
    }
}
