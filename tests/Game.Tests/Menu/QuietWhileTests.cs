/*
 * Checks that after a set number of watched interstitials the player is offered a while without
 * them, and that the count starts anew when it is over. The main test builds its own service with
 * a small limit, a dummy mediator and a clock set by hand, then alternates between requesting ads,
 * moving the clock and calling Tick.
 */
using Engine.Composition;
using Engine.Scenes;
using Game.Menu;
using Game.Menu.QuietWhile;
using Game.Profile.Remote;
using Game.Shell.Commands;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Tests.Menu;

public sealed class QuietWhileTests : IDisposable
{
    private readonly MenuGame _game = new();
    private readonly Clock _clock = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Nothing_is_offered_where_nothing_is_shown()
    {
        // Requests alone must not lead to an offer: even after a hundred, both the skipping and
        // the popup have to be off.
        for (int i = 0; i < 100; i++)
            AdsManager.showInterstitial("place");
        _game.Run(2);
        Assert.False(AdsManager.SkipInterstitials_timeable || UIEvents.IsWindowOpen(PopupsType.Confirmation));
    }

    [Fact]
    public void After_some_breaks_comes_a_quiet_while_and_then_they_count_anew()
    {
        Container services = _game.Loop.Get<Container>();
        // The game's own service is stopped, so that only the one made below counts the ads.
        services.Resolve<InterstitialPauseableService>().Dispose();
        var ads = new Dummy_NetworkMediator();
        int shown = 0;
        ads.OnInterstitionalWatched += () => shown++;
        _ = NetworkMediator.Initialize(ads, new Dummy_RemoteDataMediator(), [], null);
        var menu = new DataProvider<MenuQueue>();
        using var service = new InterstitialPauseableService(
            new InterstitialPauseableAsset { AmountIntsToPause = 3, SecondsPause = 300 },
            services.Resolve<PopupsService>(),
            _clock,
            menu
        );
        // The menu arrives after the service was built, so the service has to cope with a provider
        // that is still empty.
        menu.SetValue(services.Resolve<DataProvider<MenuQueue>>().Value);
        Request(5);
        // The limit of 3 holds at once: the last two of the five requests are dropped even before
        // the offer is confirmed.
        Assert.Equal(3, shown);
        _game.RunUntil(() => UIEvents.IsWindowOpen(PopupsType.Confirmation));
        _game.Run(1);
        _game.Tap("Confirm");

        service.Tick();
        Assert.Equal("0:05:00", Timer.Timer.Text);
        _clock.Seconds += 1.2;
        service.Tick();
        // 300 - 1.2 leaves 298.8 seconds, shown rounded down as 4:58.
        Assert.Equal("0:04:58", Timer.Timer.Text);
        Request(2);
        Assert.Equal(3, shown);
        // Together 300.2 seconds have passed, just over the 300. Two more ads stay below the limit
        // of 3, so both are shown.
        _clock.Seconds += 299;
        service.Tick();
        Request(2);
        Assert.Equal(5, shown);
        Assert.False(Timer.Object.ActiveSelf);
    }

    private IntsPauseTimer Timer =>
        _game.AllOnScreen.Select(thing => thing.Get<IntsPauseTimer>()).OfType<IntsPauseTimer>().First();

    private static void Request(int times)
    {
        for (int i = 0; i < times; i++)
            AdsManager.showInterstitial("place");
    }

    /// <summary>
    /// Time moves only when Seconds is set. The frequency has to match the factor in GetTimestamp,
    /// or elapsed times would come out wrong.
    /// </summary>
    private sealed class Clock : TimeProvider
    {
        public double Seconds { get; set; }
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override long GetTimestamp() => (long)(Seconds * TimeSpan.TicksPerSecond);
    }
}
