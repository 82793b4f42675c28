/*
 * Passes static calls on to the INetworkMediator at work and gives a harmless answer while there
 * is none. The mediator, its modules and the listeners live in a State that belongs to the current
 * GameLoop, so another loop begins with none of them. Initialize stores the mediator and modules,
 * lets MediationStart run them in order and then tells the listeners whether the mediator came up.
 * Until Initialize has stored a mediator, the calls find null and fall back to false or to doing
 * nothing.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Profile.Remote;

namespace Game.Shell.Mediation;

/// <summary>
/// The one door to advertisements, analytics and remote records. Safe at any time: before the start-up, queries answer no,
/// rewarded requests bring nothing and everything else is ignored.
/// </summary>
public static class NetworkMediator
{
    /// <summary>
    /// Listeners are kept by the current loop's State, so adding and removing must happen under the
    /// same loop to match.
    /// </summary>
    public static event Action<bool>? OnInitialized
    {
        add => Here.OnInitialized += value;
        remove => Here.OnInitialized -= value;
    }

    /// <summary>
    /// Looked up anew on each use and created on the first, so no caller has to set it up.
    /// </summary>
    private static State Here => GameLoop.Current.GetOrCreate<State>();

    private static INetworkMediator? Mediator => Here.Mediator;

    public static bool ShowsAdvertisements => Mediator?.ShowsAdvertisements ?? false;

    public static bool IsInitialized() => Mediator?.IsInitialized ?? false;

    /// <summary>Call it within a frame, so that steps that take their time come back to the main thread.</summary>
    public static async Task Initialize(
        INetworkMediator? network,
        IRemoteDataMediator? remote,
        IReadOnlyList<RemoteConfigInfo> configs,
        IReadOnlyCollection<IModule?>? modules
    )
    {
        // Held across the await below, so that the result reaches the listeners of the loop that
        // began the start-up.
        State state = Here;
        // A repeated call with the mediator that already runs ends here: nothing restarts, the
        // given modules are ignored and OnInitialized is not raised.
        if (network is { IsInitialized: true } && network == state.Mediator)
            return;
        // Listeners hear false, and a mediator and modules from an earlier call stay in place,
        // undisposed.
        if (network is null || remote is null)
        {
            Log.Error(network is null ? "INetworkMediator is null" : "IRemoteDataMediator is null");
            state.TellResult(false);
            return;
        }
        // Replacing a mediator disposes the old one and then its modules. On the first start both
        // are null and nothing happens; a retry with the same mediator that isn't initialized yet
        // skips this, as disposing it would end what is about to start.
        if (network != state.Mediator)
        {
            state.Mediator?.Dispose();
            DisposeModules(state.Modules);
        }
        state.Modules = modules;
        // Set before the start-up runs, so calls made meanwhile already reach the new mediator.
        state.Mediator = network;
        await new MediationStart(GameLoop.Current, network, remote, modules).Run(configs);
        // MediationStart logs failures and timeouts instead of throwing them, so success is read
        // from the mediator itself.
        state.TellResult(network.IsInitialized);
    }

    public static void DisposeModules(IReadOnlyCollection<IModule?>? modules)
    {
        foreach (IModule? module in modules ?? [])
            module?.Dispose();
    }

    public static bool TryGetRemoteConfig<T>([NotNullWhen(true)] out T? config)
        where T : class
    {
        // The call below is skipped when the mediator or its Remote is null, and config would then
        // be left unassigned.
        config = null;
        return Mediator?.Remote?.TryGetRemoteConfig(out config) ?? false;
    }

    public static void TrackApplicationLoaded() => Mediator?.TrackApplicationLoaded();

    public static void TrackLevelStarted(string progression01, string? progression02, string? progression03, int score) =>
        Mediator?.TrackLevelStarted(progression01, progression02, progression03, score);

    public static void TrackLevelCompleted(string progression01, string? progression02, string? progression03, int score) =>
        Mediator?.TrackLevelCompleted(progression01, progression02, progression03, score);

    public static void TrackLevelFailed(string progression01, string? progression02, string? progression03, int score) =>
        Mediator?.TrackLevelFailed(progression01, progression02, progression03, score);

    public static void TrackRewardedOffer(string place) => Mediator?.TrackRewardedOffer(place);

    public static void TrackInterstitialOffer(string place) => Mediator?.TrackInterstitialOffer(place);

    public static void TrackEvent(string eventName, float? eventParam = null) => Mediator?.TrackEvent(eventName, eventParam);

    /// <summary>
    /// Without a mediator onClose is called at once with false, so a caller that waits for the
    /// answer isn't left hanging.
    /// </summary>
    public static void ShowRewarded(string place, Action<bool>? onClose)
    {
        if (Mediator is { } mediator)
            mediator.ShowRewarded(place, onClose);
        else
            onClose?.Invoke(false);
    }

    public static void ShowInterstitial(string place) => Mediator?.ShowInterstitial(place);

    public static void ShowBanner(string place) => Mediator?.ShowBanner(place);

    public static void HideBanner(string place) => Mediator?.HideBanner(place);

    public static void ShowAppOpenAd(string place) => Mediator?.ShowAppOpen(place);

    public static bool IsInterstitialAvailable(string place) => Mediator?.IsInterstitialAvailable(place) ?? false;

    public static bool IsRewardedAvailable(string place) => Mediator?.IsRewardedAvailable(place) ?? false;

    public static bool IsBannerAvailable(string place) => Mediator?.IsBannerAvailable(place) ?? false;

    public static bool IsAppOpenAdAvailable(string place) => Mediator?.IsAppOpenAvailable(place) ?? false;

    public static void LogInternal(string text, LogType type)
    {
        // Whatever is neither Error nor Warning is written as information, undefined values
        // included.
        if (type == LogType.Error)
            Log.Error(text);
        else if (type == LogType.Warning)
            Log.Warning(text);
        else
            Log.Info(text);
    }

    /// <summary>Names who is at work, for someone who looks into a start-up.</summary>
    public static void LogInitializationInfo(
        IReadOnlyCollection<IModule?>? modules,
        INetworkMediator? network,
        IRemoteDataMediator? remote
    )
    {
        // Null collections and entries are allowed: a null module is counted and listed as ">
        // null".
        IEnumerable<string> lines =
        [
            $"Network mediator: {network?.GetType().Name ?? "None"}",
            $"Remote data mediator: {remote?.GetType().Name ?? "None"}",
            $"Modules: {modules?.Count ?? 0}",
            .. (modules ?? []).Select(one => one is null ? "> null" : $"> {one.GetType().Name}, {one.InitializationOrder}"),
        ];
        LogInternal(string.Join('\n', lines), LogType.Info);
    }

    private sealed class State
    {
        public event Action<bool>? OnInitialized;

        public INetworkMediator? Mediator { get; set; }
        public IReadOnlyCollection<IModule?>? Modules { get; set; }

        public void TellResult(bool success) => Faults.CallEach(OnInitialized, success);
    }
}

public enum LogType
{
    Info = 0,
    Warning = 1,
    Error = 2,
}
