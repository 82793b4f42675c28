/*
 * Gives the mediation three modules that report over an event port. MediationStart runs them one
 * at a time, by InitializationOrder and, within the same order, as they are listed, so
 * EventsModule belongs before CommunityModule in the list. AdsWatchCountModule comes last, listens
 * to the network mediator's two watched events and keeps its count in a KeptCounter.
 */
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Profile.Remote;
using Toolkit.Binary;

namespace Game.Shell.Mediation;

/// <summary>Makes the event port ready before anyone reports to it.</summary>
public sealed class EventsModule(IEventPort events) : IModule
{
    public bool IsInitialized { get; private set; }
    public ModuleInitializationOrder InitializationOrder => ModuleInitializationOrder.BeforeAll;

    public async Task Initialize(IRemoteDataMediator remote, INetworkMediator network)
    {
        // The port's own answer becomes the state; a refusal is logged but doesn't throw, so the
        // modules after it still start.
        IsInitialized = await events.Start();
        if (!IsInitialized)
            Log.Error("The event port could not start; nobody hears of this run.");
    }

    public void Dispose() { }
}

/// <summary>Reports that the game was opened.</summary>
public sealed class CommunityModule(IEventPort events) : IModule
{
    public bool IsInitialized { get; private set; }
    public ModuleInitializationOrder InitializationOrder => ModuleInitializationOrder.BeforeAll;

    public Task Initialize(IRemoteDataMediator remote, INetworkMediator network)
    {
        events.Send("app_open");
        IsInitialized = true;
        return Task.CompletedTask;
    }

    public void Dispose() { }
}

/// <summary>Counts what was watched, or given as a gift, over all runs, and reports when the count reaches a marker.</summary>
public sealed class AdsWatchCountModule(GameLoop loop, IEventPort events) : IModule
{
    private const string FILE_NAME = "tLhm54p3z5A2.c";

    private INetworkMediator? _networkMediator;
    private KeptCounter<Data>? _data;

    public bool IsInitialized { get; private set; }
    public ModuleInitializationOrder InitializationOrder => ModuleInitializationOrder.AfterAll;

    public Task Initialize(IRemoteDataMediator remote, INetworkMediator network)
    {
        // Without remote records it subscribes to nothing and stays uninitialized. TrackAdsWatched
        // can therefore count on both fields being set.
        if (network.Remote is null)
            return Task.CompletedTask;
        _networkMediator = network;
        _data = new KeptCounter<Data>(loop, FILE_NAME);
        network.OnInterstitionalWatched += TrackAdsWatched;
        network.OnRewardedWatched += TrackAdsWatched;
        IsInitialized = true;
        return Task.CompletedTask;
    }

    /// <summary>
    /// Does nothing if Initialize never got as far as setting the fields.
    /// </summary>
    public void Dispose()
    {
        _networkMediator?.OnInterstitionalWatched -= TrackAdsWatched;
        _networkMediator?.OnRewardedWatched -= TrackAdsWatched;
        _data?.Stop();
    }

    private void TrackAdsWatched()
    {
        // A reference into the counter, not a copy; otherwise the changes below would never reach
        // the stored record.
        ref Data data = ref _data!.Value;
        data.adWatchCount++;
        int sent = data.lastSentMarker;
        if (_networkMediator!.Remote!.TryGetRemoteConfig(out AdsWatchCountConfig? config))
            // In ascending order, or a lower one would be passed over for ever.
            foreach (int marker in (config.sendAdWatchCountMarkers ?? []).Order())
                if (data.adWatchCount >= marker && data.lastSentMarker < marker)
                {
                    events.Send($"ad_watch_count_{marker}");
                    data.lastSentMarker = marker;
                }
        // Only a new marker is written at once; other counts wait until KeptCounter saves on lost
        // focus or on quitting.
        if (data.lastSentMarker != sent)
            _data.Save();
    }

    [Serializable]
    [StoredAs("AdsWatchCountModule+Data")]
    public record struct Data
    {
        public int adWatchCount;
        public int lastSentMarker;
    }
}
