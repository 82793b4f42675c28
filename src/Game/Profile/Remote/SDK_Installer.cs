using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Storage;
using Game.Shell;
using Game.Shell.Mediation;

namespace Game.Profile.Remote;

/// <summary>
/// Starts the mediation with the game's tunable records, which must be final before the first scene.
/// Its object has to outlive the scene it is made in.
/// </summary>
public sealed class SDK_Installer : Component
{
    /// <summary>Someone else calls <see cref="Initialize"/>, and waits for it. Off: it starts by itself.</summary>
    public bool useManualInitialization { get; set; }

    /// <exception cref="ContentException">The built-in records are missing or wrong.</exception>
    public async Task Initialize()
    {
        if (NetworkMediator.IsInitialized())
            return;
        ContentFolder content = GameContent.Of(Loop);
        SDKConfig config = content.Read<SDKConfig>(RemoteContent.SDKConfig);
        RemoteConfigInfo[] records =
        [
            RemoteConfigInfo.For(
                "survConfig",
                new SurvRemoteData(content.Read<RemoteConfigs>(RemoteContent.SurvConfig)),
                RemoteContent.Check
            ),
            RemoteConfigInfo.For(
                "globalAdsConfig",
                new GlobalAdsRemoteData(content.Read<GlobalAdsConfig>(RemoteContent.GlobalAdsConfig))
            ),
            RemoteConfigInfo.For(
                "adsWatchCountConfig",
                new AdsWatchCountRemoteData(content.Read<AdsWatchCountConfig>(RemoteContent.AdsWatchCountConfig))
            ),
        ];
        NetworkMediator.OnInitialized += LogResult;
        (INetworkMediator? network, IRemoteDataMediator? remote) = (GetNetworkMediator(config), GetRemoteDataMediator(config));
        IReadOnlyCollection<IModule?> modules = GetModules();
        NetworkMediator.LogInitializationInfo(modules, network, remote);
        await NetworkMediator.Initialize(network, remote, records, modules);
        NetworkMediator.OnInitialized -= LogResult;
    }

    /// <summary>They count what the player does, and tell a book that nobody outside reads.</summary>
    public IReadOnlyList<IModule> GetModules()
    {
        EventBook events = Loop.GetOrCreate<EventBook>();
        return [new AdsWatchCountModule(Loop, events), new EventsModule(events), new CommunityModule(events)];
    }

    public INetworkMediator GetNetworkMediator(SDKConfig config) =>
        config.GetPriority(NetworkMediatorType.Ported) < config.GetPriority(NetworkMediatorType.Dummy)
            ? new AdMediator(Loop, Loop.TryGet<IAdPort>() ?? new GiftPort(), Loop.GetOrCreate<EventBook>())
            : new Dummy_NetworkMediator();

    public IRemoteDataMediator GetRemoteDataMediator(SDKConfig config) =>
        config.GetPriority(RemoteDataMediatorType.Local) < config.GetPriority(RemoteDataMediatorType.Dummy)
            ? new LocalRemoteDataMediator(Loop, Loop.Get<DataFolder>())
            : new Dummy_RemoteDataMediator();

    protected override void WhenStarted()
    {
        if (!useManualInitialization)
            FrameTasks.Forget(Initialize());
    }

    private static void LogResult(bool success)
    {
        if (success)
            Log.Info("[SDK] NetworkMediator <color=green>inited!</color>");
        else
            Log.Error("[SDK] NetworkMediator <color=red>not inited!</color>");
    }
}
