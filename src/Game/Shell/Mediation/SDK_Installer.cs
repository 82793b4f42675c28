/*
 * Reads three built-in records, wraps each as a RemoteConfigInfo under its key and starts
 * NetworkMediator with them. It uses Dummy_NetworkMediator and no modules, and chooses the source
 * of remote records by whether the player's folder holds a file for them.
 */
using Engine.Diagnostics;
using Engine.Storage;
using Game.Shell.Remote;

namespace Game.Shell.Mediation;

/// <summary>Puts the mediation together. The boot waits for it, so that the tunable records are final before the first scene.</summary>
public sealed class SDK_Installer(ContentFolder content, DataFolder data)
{
    /// <exception cref="ContentException">The built-in records are missing or wrong.</exception>
    public async Task Initialize()
    {
        if (NetworkMediator.IsInitialized())
            return;
        // All records are read before anything starts, so a ContentException leaves neither a
        // listener nor a half-started mediator behind.
        RemoteConfigInfo[] configs =
        [
            RemoteConfigInfo.For("survConfig", new SurvRemoteData(content.Read<RemoteConfigs>(RemoteContent.SurvConfig))),
            RemoteConfigInfo.For(
                "globalAdsConfig",
                new GlobalAdsRemoteData(content.Read<GlobalAdsConfig>(RemoteContent.GlobalAdsConfig))
            ),
            RemoteConfigInfo.For(
                "adsWatchCountConfig",
                new AdsWatchCountRemoteData(content.Read<AdsWatchCountConfig>(RemoteContent.AdsWatchCountConfig))
            ),
        ];
        // Subscribed before the start, because the result is told during the call, and removed
        // afterwards so that a later one isn't logged twice.
        NetworkMediator.OnInitialized += LogResult;
        await NetworkMediator.Initialize(new Dummy_NetworkMediator(), GetRemoteDataMediator(), configs, modules: []);
        NetworkMediator.OnInitialized -= LogResult;
    }

    /// <summary>
    /// The file is looked for once, here; one that appears later doesn't change the choice.
    /// </summary>
    private IRemoteDataMediator GetRemoteDataMediator() =>
        LocalRemoteDataMediator.HasFile(data) ? new LocalRemoteDataMediator(data) : new Dummy_RemoteDataMediator();

    private static void LogResult(bool success)
    {
        if (success)
            Log.Info("[SDK] NetworkMediator <color=green>inited!</color>");
        else
            Log.Error("[SDK] NetworkMediator <color=red>not inited!</color>");
    }
}
