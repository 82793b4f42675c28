/*
 * Puts the ad mediator between a scripted port and an event book, and checks what callers are told
 * whatever the port reports. Start must come first, as it hands over the rules; after that Do
 * passes a request or a piece of news inside a frame, and Pass lets game time go by. The waits
 * under test run on the loop's time, so a minute of them takes no real minute.
 */
using Engine.Scenes;
using Game.Profile.Remote;
using Game.Shell.Mediation;

namespace Game.Tests.Shell;

public sealed class AdMediatorTests : IDisposable
{
    private readonly GameLoop _loop = LoopWithContent.Create();
    private readonly ScriptedPort _port = new();
    private readonly EventBook _events = new();
    private readonly AdMediator _ads;

    public AdMediatorTests() => _ads = new AdMediator(_loop, _port, _events);

    private bool IsScreenDimmed =>
        _loop.Lasting.Roots.Any(root => root.Get<Game.Shell.Fades.Loading>() is not null && root.Children[0].ActiveSelf);

    public void Dispose() => _ads.Dispose();

    /// <summary>Whatever the port does, late, twice or never, each request has one answer, and soon.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Each_rewarded_request_is_answered_once(int seed)
    {
        Start();
        var chance = new Chance((ulong)seed);
        var answers = new List<int>();
        for (int i = 0; i < 400; i++)
        {
            if (chance.Next(3) == 0)
            {
                // Copied per request, so that a late or second callback still counts in its own
                // slot; 0 at the end means unanswered and 2 means answered twice.
                int request = answers.Count;
                answers.Add(0);
                Do(() => _ads.ShowRewarded("place", _ => answers[request]++));
            }
            else
            {
                AdNews news = (AdNews)chance.Next(8);
                Do(() => _port.Tell(ADType.Reward, news));
            }
            // 400 steps of 0.2 seconds make 80 seconds, enough for requests to run out of time as
            // well as to be answered by news.
            _loop.RunFrame(0.2f);
        }
        Do(() => _port.Tell(ADType.Reward, AdNews.Closed));
        Assert.All(answers, times => Assert.Equal(1, times));
    }

    [Fact]
    public void One_that_never_shows_is_given_up_but_one_on_the_screen_may_take_its_time()
    {
        Start();
        var answers = new List<bool>();
        Do(() => _ads.ShowRewarded("silent", answers.Add));
        Pass(9);
        Assert.Empty(answers);
        Assert.True(IsScreenDimmed);
        // Nine seconds were too few and eleven are enough, so the limit lies between them.
        Pass(2);
        Assert.Equal([false], answers);
        Assert.False(IsScreenDimmed);

        Do(() => _ads.ShowRewarded("long", answers.Add));
        Do(() => _port.Tell(ADType.Reward, AdNews.Shown));
        // Far beyond that limit, yet no second false comes: once shown, the request waits for
        // Closed, and Earned before it makes the answer true.
        Pass(60);
        Do(() => _port.Tell(ADType.Reward, AdNews.Earned));
        Do(() => _port.Tell(ADType.Reward, AdNews.Closed));
        Assert.Equal([false, true], answers);
    }

    [Fact]
    public void A_failed_load_is_tried_again_ever_later_until_one_succeeds()
    {
        Start();
        _port.Loads.Clear();
        foreach (int wait in (int[])[2, 4, 8])
        {
            Do(() => _port.Tell(ADType.Interstitial, AdNews.LoadFailed));
            // Half a second short of the wait there is no load, and half a second past it there is
            // one. For 4 that means none by 3.5 and one by 4.5.
            Pass(wait - 0.5f);
            Assert.Empty(_port.Loads);
            Pass(1);
            Assert.Equal([ADType.Interstitial], _port.Loads);
            _port.Loads.Clear();
        }
        Do(() => _port.Tell(ADType.Interstitial, AdNews.Loaded));
        // Loaded starts the waits over: this failure is tried again within 2.5 seconds, not after
        // the 16 that doubling would give next.
        Do(() => _port.Tell(ADType.Interstitial, AdNews.LoadFailed));
        Pass(2.5f);
        Assert.Single(_port.Loads);
    }

    [Fact]
    public void Interstitials_rest_as_long_as_the_longest_reason_says()
    {
        Start(new GlobalAdsConfig.Interstitional(0, 0, skipAfterInterstitional: 10, skipAfterReward: 30));
        Assert.True(_ads.IsInterstitialAvailable(""));
        Do(() => _port.Tell(ADType.Reward, AdNews.Closed));
        Pass(5);
        // The reward asks for a rest of 30 seconds and this later closing must not shorten it: at
        // 29 seconds interstitials still rest, at 31 they don't.
        Do(() => _port.Tell(ADType.AppOpen, AdNews.Closed));
        Pass(24);
        Assert.False(_ads.IsInterstitialAvailable(""));
        Pass(2);
        Assert.True(_ads.IsInterstitialAvailable(""));
    }

    [Fact]
    public void The_port_learns_where_banners_stand_and_each_paid_impression_is_reported()
    {
        Start();
        Assert.Equal(Rules.Banner, _port.Banner);
        Do(() => _port.Tell(ADType.Reward, AdNews.Paid, new AdInfo("place", "net", "unit 7", 0.0125)));
        Assert.EndsWith("ad_impression Reward place net unit 7 0.0125 USD", _events.Lines.Last(), StringComparison.Ordinal);
    }

    [Fact]
    public void The_port_of_this_game_gives_freely_and_shows_nothing()
    {
        var ads = new AdMediator(_loop, new GiftPort(), _events);
        Assert.True(ads.Initialize(new Rules(default)).IsCompletedSuccessfully);
        // Null until answered, so the check below also proves that the gift comes within the call,
        // with no frame run.
        bool? answer = null;
        ads.ShowRewarded("place", isEarned => answer = isEarned);
        Assert.True(answer);
        Assert.False(ads.IsInterstitialAvailable("") || ads.IsBannerAvailable("") || ads.ShowsAdvertisements);
    }

    private void Start(GlobalAdsConfig.Interstitional rests = default) =>
        Assert.True(_ads.Initialize(new Rules(rests)).IsCompletedSuccessfully);

    /// <summary>Within a frame, as all that happens in the game.</summary>
    private void Do(Action action)
    {
        // RunFrame(0) runs the posted action without letting game time pass, so the waits counted
        // by Pass stay exact.
        _loop.Tasks.Post(_ => action(), null);
        _loop.RunFrame(0);
    }

    private void Pass(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += 0.25f)
            _loop.RunFrame(0.25f);
    }

    private sealed class Rules(GlobalAdsConfig.Interstitional rests) : IRemoteDataMediator
    {
        public static readonly GlobalAdsConfig.Banner Banner = new(SDKBannerPosition.TopLeft, new(1, 0.5f, 0, 1));

        private readonly GlobalAdsConfig _rules = new(default, rests, Banner);

        public bool IsInitialized => true;

        public Task Initialize(IReadOnlyList<RemoteConfigInfo> entries, Action<bool>? callback = null) => Task.CompletedTask;

        /// <summary>
        /// Answers with the one set of ad rules if T fits it and with false for other settings; the
        /// overload with a key ignores the key.
        /// </summary>
        public bool TryGetRemoteConfig<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out T? config)
            where T : class => (config = _rules as T) is not null;

        public bool TryGetRemoteConfig<T>(string key, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out T? config)
            where T : class => TryGetRemoteConfig(out config);

        public void Dispose() { }
    }
}
