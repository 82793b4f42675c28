using Engine.Diagnostics;
using Engine.Scenes;
using Game.Profile.Remote;

namespace Game.Shell.Mediation;

/// <summary>
/// Starts the remote records, the mediator and the modules, one after another. None of them may keep the player waiting:
/// what throws or doesn't answer in time is named in the log, and the rest goes on without it.
/// </summary>
internal sealed class MediationStart(
    GameLoop loop,
    INetworkMediator network,
    IRemoteDataMediator remote,
    IReadOnlyCollection<IModule?>? modules
)
{
    public const int PatienceMilliseconds = 5000;

    public async Task Run(IReadOnlyList<RemoteConfigInfo> configs)
    {
        await StartModules(ModuleInitializationOrder.BeforeAll);
        await Contain("Remote data", () => remote.Initialize(configs));
        await StartModules(ModuleInitializationOrder.AfterRemoteData);
        if (!remote.IsInitialized)
            Log.Error("Remote data not initialized!");
        await StartModules(ModuleInitializationOrder.BeforeNetworkMediator);
        await Contain("Network mediator", () => network.Initialize(remote));
        await StartModules(ModuleInitializationOrder.AfterAll);
    }

    private async Task StartModules(ModuleInitializationOrder order)
    {
        foreach (IModule? module in modules ?? [])
            if (module?.InitializationOrder == order)
                await Contain("Module " + module.GetType().Name, () => module.Initialize(remote, network));
    }

    private async Task Contain(string who, Func<Task> start)
    {
        try
        {
            if (!await loop.Tasks.EndsWithin(PatienceMilliseconds, start()))
                Log.Error($"{who} initialization failed: no answer within {PatienceMilliseconds / 1000} s");
        }
        catch (Exception e)
        {
            Log.Error($"{who} initialization failed: {e.Message}", e);
        }
    }
}
