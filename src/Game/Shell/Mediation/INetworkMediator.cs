namespace Game.Shell.Mediation;

public interface IInitializable
{
    bool IsInitialized { get; }
}

/// <summary>
/// Stands between the game and whoever shows advertisements and counts events.
/// Each rewarded request is answered exactly once, with false when it brings nothing.
/// </summary>
public interface INetworkMediator : IInitializable, IDisposable
{
    event Action? OnInterstitionalWatched;
    event Action? OnRewardedWatched;

    IRemoteDataMediator? Remote { get; }

    /// <summary>Off, rewarded requests are gifts, and nothing may be offered "for watching".</summary>
    bool ShowsAdvertisements { get; }

    Task Initialize(IRemoteDataMediator? remote, Action<bool>? callback = null);

    void TrackLevelStarted(string progression01, string? progression02, string? progression03, int score);
    void TrackLevelCompleted(string progression01, string? progression02, string? progression03, int score);
    void TrackLevelFailed(string progression01, string? progression02, string? progression03, int score);
    void TrackInterstitialOffer(string place);
    void TrackRewardedOffer(string place);
    void TrackEvent(string eventName, float? eventParam = null);
    void TrackApplicationLoaded();

    void ShowRewarded(string place, Action<bool>? onClose);
    void ShowInterstitial(string place);
    void ShowBanner(string place);
    void HideBanner(string place);
    void ShowAppOpen(string place);

    bool IsInterstitialAvailable(string place);
    bool IsRewardedAvailable(string place);
    bool IsBannerAvailable(string place);
    bool IsAppOpenAvailable(string place);
}
