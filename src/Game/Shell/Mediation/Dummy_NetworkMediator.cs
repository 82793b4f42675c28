/*
 * Answers the mediator's calls on the spot, without a port, a wait or a request to keep. Rewarded
 * requests succeed at once, while the other kinds count as available only as long as Remote has no
 * GlobalAdsConfig. That is looked up at each question, so the answers can change when settings
 * arrive.
 */
using Engine.Diagnostics;
using Game.Profile.Remote;

namespace Game.Shell.Mediation;

/// <summary>Shows nothing and sends nothing. What would be earned by watching is simply given.</summary>
public sealed class Dummy_NetworkMediator : INetworkMediator
{
    public event Action? OnInterstitionalWatched;
    public event Action? OnRewardedWatched;

    public IRemoteDataMediator? Remote { get; private set; }
    public bool IsInitialized { get; private set; }
    public bool ShowsAdvertisements => false;

    // Callers take "available" as a promise that something will show, which only holds while no one has set the rules.
    private bool HasNoRules => Remote is null || !Remote.TryGetRemoteConfig(out GlobalAdsConfig? _);

    /// <summary>
    /// Succeeds exactly when remote data is given. There is no guard against a second call, which
    /// replaces Remote and calls back again.
    /// </summary>
    public Task Initialize(IRemoteDataMediator? remote, Action<bool>? callback = null)
    {
        Remote = remote;
        IsInitialized = remote is not null;
        callback?.Invoke(IsInitialized);
        return Task.CompletedTask;
    }

    public void ShowRewarded(string place, Action<bool>? onClose)
    {
        // Listeners hear of it before the caller gets the reward, in the same order as in
        // AdMediator. Neither depends on Initialize.
        Faults.CallEach(OnRewardedWatched);
        onClose?.Invoke(true);
    }

    public void ShowInterstitial(string place)
    {
        // Matches IsInterstitialAvailable: the event is raised just when one was promised, though
        // nothing appears.
        if (HasNoRules)
            Faults.CallEach(OnInterstitionalWatched);
    }

    public bool IsRewardedAvailable(string place) => true;

    public bool IsInterstitialAvailable(string place) => HasNoRules;

    public bool IsBannerAvailable(string place) => HasNoRules;

    public bool IsAppOpenAvailable(string place) => HasNoRules;

    public void ShowBanner(string place) { }

    public void HideBanner(string place) { }

    public void ShowAppOpen(string place) { }

    public void TrackLevelStarted(string progression01, string? progression02, string? progression03, int score) { }

    public void TrackLevelCompleted(string progression01, string? progression02, string? progression03, int score) { }

    public void TrackLevelFailed(string progression01, string? progression02, string? progression03, int score) { }

    public void TrackInterstitialOffer(string place) { }

    public void TrackRewardedOffer(string place) { }

    public void TrackEvent(string eventName, float? eventParam = null) { }

    public void TrackApplicationLoaded() { }

    /// <summary>
    /// The mediator owns the remote data it was given and disposes of it too.
    /// </summary>
    public void Dispose() => Remote?.Dispose();
}
