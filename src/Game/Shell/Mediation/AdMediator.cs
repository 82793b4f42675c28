/*
 * Carries the game's requests to an IAdPort and turns the port's news into answers, reloads and
 * reported events. Initialize starts the port, subscribes Hear and loads each kind that is set up;
 * until it has succeeded, nothing counts as available. ShowRewarded keeps the one open request in
 * _request, which is settled by Hear, by GiveUpLater, by a newer request or by Dispose. Hear also
 * starts the rest between interstitials and loads the next advertisement after one closes or
 * fails.
 */
using System.Globalization;
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Looks;
using Game.Profile.Remote;
using Game.Shell.Covers;
using Game.Shell.Fades;

namespace Game.Shell.Mediation;

/// <summary>
/// The rules about advertisements, whoever shows them: when they are loaded again, how long interstitials rest, and that
/// each rewarded request gets one answer.
/// </summary>
public sealed class AdMediator(GameLoop loop, IAdPort port, IEventPort events) : INetworkMediator
{
    /// <summary>What hasn't come to the screen by then won't. Real seconds.</summary>
    private const int PatienceMilliseconds = 10_000;
    /// <summary>
    /// Caps the wait before a new load at 1000 &lt;&lt; 6 = 64,000 milliseconds.
    /// </summary>
    private const int MostDoublings = 6;

    private static readonly ADType[] s_setUpOrder = [ADType.Interstitial, ADType.Reward, ADType.AppOpen, ADType.Banner];

    /// <summary>
    /// Failures in a row, indexed by the number of the ADType, 0 to 3; a further kind needs a
    /// longer array.
    /// </summary>
    private readonly int[] _failedLoads = new int[4];
    private readonly AdTimer _timer = new(loop);
    private readonly InterstitialRest _rest = new(loop);
    /// <summary>
    /// The rewarded request still waiting for its answer, or null.
    /// </summary>
    private Request? _request;
    private bool _isStarting;
    private Loading? _waiting;

    public event Action? OnInterstitionalWatched;
    public event Action? OnRewardedWatched;

    public IRemoteDataMediator? Remote { get; private set; }
    public bool IsInitialized { get; private set; }
    public bool ShowsAdvertisements => port.ShowsAdvertisements;

    /// <summary>The player has bought himself free of all but the rewarded ones.</summary>
    public bool HasNoAds { get; set; }

    /// <summary>
    /// Read anew at each use, so settings that arrive later count from then on; null without a
    /// mediator or a configuration.
    /// </summary>
    private GlobalAdsConfig? Rules =>
        Remote is { } remote && remote.TryGetRemoteConfig(out GlobalAdsConfig? rules) ? rules : null;

    /// <summary>
    /// A call during or after a successful start returns without calling back. Without remote data
    /// the port isn't started and the callback hears false; after a failed start, another call may
    /// try again.
    /// </summary>
    public async Task Initialize(IRemoteDataMediator? remote, Action<bool>? callback = null)
    {
        if (_isStarting || IsInitialized)
            return;
        Remote = remote;
        if (remote is not null)
        {
            _isStarting = true;
            try
            {
                IsInitialized = await port.Start();
            }
            finally
            {
                _isStarting = false;
            }
        }
        if (IsInitialized)
        {
            // Subscribed before the first Load, so that news raised from within it is heard.
            port.Happened += Hear;
            if (IsSetUp(ADType.Banner) && Rules is { } rules)
                port.PlaceBanner(rules.banner);
            foreach (ADType kind in s_setUpOrder)
                Load(kind);
        }
        callback?.Invoke(IsInitialized);
    }

    public bool IsRewardedAvailable(string place) => !AdsManager.SkipRewards && IsReady(ADType.Reward);

    public bool IsInterstitialAvailable(string place) =>
        !AdsManager.SkipInterstitials && _rest.IsOver && IsReady(ADType.Interstitial);

    public bool IsAppOpenAvailable(string place) => IsReady(ADType.AppOpen);

    public bool IsBannerAvailable(string place) => IsSetUp(ADType.Banner);

    public void ShowRewarded(string place, Action<bool>? onClose)
    {
        _request?.Answer(false);
        _request = null;
        if (!IsRewardedAvailable(place))
        {
            onClose?.Invoke(false);
            return;
        }
        // Stored before Show, because a port such as GiftPort answers from within that call. The
        // local variable is needed as well, since answering empties the field.
        var request = new Request(onClose);
        _request = request;
        port.Show(ADType.Reward, place);
        if (request.IsAnswered)
            return;
        // Made at the first wait and then reused; it is hidden when the advertisement appears or
        // the request is answered.
        _waiting ??= loop.Lasting.AddCanvas("Waiting for an advertisement", BlackCover.Layer).Add<Loading>();
        _waiting.Show();
        FrameTasks.Forget(GiveUpLater(request));
    }

    public void ShowInterstitial(string place)
    {
        if (IsInterstitialAvailable(place))
            port.Show(ADType.Interstitial, place);
    }

    public void ShowAppOpen(string place)
    {
        if (IsAppOpenAvailable(place))
            port.Show(ADType.AppOpen, place);
    }

    public void ShowBanner(string place)
    {
        if (IsBannerAvailable(place))
            port.Show(ADType.Banner, place);
    }

    public void HideBanner(string place)
    {
        if (IsSetUp(ADType.Banner))
            port.Hide(ADType.Banner);
    }

    public void TrackLevelStarted(string progression01, string? progression02, string? progression03, int score) =>
        TrackLevel("start", progression01, progression02, progression03, score);

    public void TrackLevelCompleted(string progression01, string? progression02, string? progression03, int score) =>
        TrackLevel("complete", progression01, progression02, progression03, score);

    public void TrackLevelFailed(string progression01, string? progression02, string? progression03, int score) =>
        TrackLevel("fail", progression01, progression02, progression03, score);

    public void TrackInterstitialOffer(string place) => events.Send("offer_interstitial", place);

    public void TrackRewardedOffer(string place) => events.Send("offer_rewarded", place);

    public void TrackEvent(string eventName, float? eventParam = null)
    {
        // The invariant culture keeps the decimal point: 1.5 is sent as "1.5" in any language.
        if (eventParam is { } value)
            events.Send(eventName, value.ToString(CultureInfo.InvariantCulture));
        else
            events.Send(eventName);
    }

    public void TrackApplicationLoaded() => _rest.BeginWithStart(Rules);

    public void Dispose()
    {
        // Unsubscribes first, so that news from the port no longer reaches the mediator.
        port.Happened -= Hear;
        _request?.Answer(false);
        _request = null;
        Remote?.Dispose();
    }

    private static string UnitOf(ADType kind, GlobalAdsConfig? rules) =>
        kind switch
        {
            ADType.Reward => rules?.keys.rewarded_unit_id,
            ADType.Interstitial => rules?.keys.Interstitial_unit_id,
            ADType.Banner => rules?.keys.banner_unit_id,
            _ => rules?.keys.appOpen_unit_id,
        } ?? "";

    /// <summary>
    /// HasNoAds switches off all kinds but Reward here, and with them their loading, since Load
    /// asks this too.
    /// </summary>
    private bool IsSetUp(ADType kind) =>
        IsInitialized && (kind == ADType.Reward || !HasNoAds) && port.IsSetUp(kind, UnitOf(kind, Rules));

    private bool IsReady(ADType kind) => IsSetUp(kind) && port.IsReady(kind);

    private void Load(ADType kind)
    {
        if (IsSetUp(kind))
            port.Load(kind);
    }

    /// <summary>
    /// News without a case of its own, such as Clicked, is only reported, as "ad_Clicked". Paid
    /// returns early because it sends "ad_impression" instead.
    /// </summary>
    private void Hear(ADType kind, AdNews news, AdInfo info)
    {
        switch (news)
        {
            case AdNews.Loaded:
                _failedLoads[(int)kind] = 0;
                break;
            case AdNews.LoadFailed:
                // Counts up first, so the first failure is attempt 1.
                FrameTasks.Forget(LoadLater(kind, ++_failedLoads[(int)kind]));
                break;
            case AdNews.Shown when kind == ADType.Reward:
                // Keeps GiveUpLater from answering while the player is watching.
                _request?.IsOnScreen = true;
                _waiting?.Hide();
                break;
            // Reached by Interstitial and AppOpen, so both raise the event, and they do so on
            // appearing, not on closing.
            case AdNews.Shown when kind != ADType.Banner:
                Faults.CallEach(OnInterstitionalWatched);
                break;
            case AdNews.Earned:
                // Before the answer: whoever gives the reward may ask for the next one.
                Faults.CallEach(OnRewardedWatched);
                AnswerRequest(true);
                break;
            case AdNews.Paid:
                string revenue = info.Revenue.ToString(CultureInfo.InvariantCulture);
                events.Send("ad_impression", kind.ToString(), info.Place, info.Network, info.Unit, revenue, "USD");
                return;
            case AdNews.Closed or AdNews.ShowFailed:
                // Closing unearned answers false. After Earned the true stands, because a Request
                // ignores a second answer.
                if (kind == ADType.Reward)
                    AnswerRequest(false);
                // A failed show starts no rest. Reward and Banner begin the one after a reward,
                // Interstitial and AppOpen the one after an interstitial.
                if (news == AdNews.Closed)
                    _rest.Begin(kind is ADType.Reward or ADType.Banner ? InterCDType.AfterReward : InterCDType.AfterInter, Rules);
                if (kind != ADType.Banner)
                    Load(kind);
                break;
        }
        events.Send($"ad_{news}", kind.ToString(), info.Place, info.Network, _timer.Measure(kind, news, info.Place));
    }

    private void AnswerRequest(bool isEarned)
    {
        Request? request = _request;
        // Emptied before the callback runs, so that a new request made from within it isn't wiped
        // out.
        _request = null;
        _waiting?.Hide();
        request?.Answer(isEarned);
    }

    private async Task LoadLater(ADType kind, int attempt)
    {
        // Doubles the wait: attempt 1 waits 2 seconds, attempt 2 waits 4, and from attempt 6 on it
        // stays at 64. Load then checks again whether the kind is set up.
        await loop.Tasks.Delay(1000 << Math.Min(MostDoublings, attempt), inRealTime: true);
        Load(kind);
    }

    private async Task GiveUpLater(Request request)
    {
        await loop.Tasks.Delay(PatienceMilliseconds, inRealTime: true);
        // Compares the request itself, so the timer of an older one can't end a newer one.
        if (request == _request && !request.IsOnScreen)
            AnswerRequest(false);
    }

    /// <summary>
    /// Missing parts are sent as empty fields, so the score stays in fourth place.
    /// </summary>
    private void TrackLevel(string status, string game, string? mode, string? level, int score) =>
        events.Send($"level_{status}", game, mode ?? "", level ?? "", score.ToString(CultureInfo.InvariantCulture));

    private sealed class Request(Action<bool>? onClose)
    {
        public bool IsOnScreen { get; set; }
        public bool IsAnswered { get; private set; }

        public void Answer(bool isEarned)
        {
            if (IsAnswered)
                return;
            // Set before the callback, so that an answer given from within it is ignored.
            IsAnswered = true;
            onClose?.Invoke(isEarned);
        }
    }
}
