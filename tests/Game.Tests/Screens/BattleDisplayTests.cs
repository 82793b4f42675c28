/*
 * Checks the windows around a battle: progress and boss bars, the strip of rooms, the pause, the
 * pay after a loss and the badge of a taken offer. Tests open windows by sending data through
 * UIEvents, let the game run where something needs time, and read the result from the live
 * components, which Part finds for them. xUnit makes a new object of the class for each test, so
 * each has its own MenuGame and disposes of it.
 */
using Engine.Composition;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks;
using Game.Menu;
using Game.Modes.EndGame;
using Game.Modes.Floors.Display;
using Game.Profile.Streak;
using Game.Shell.Pause;
using Game.Shell.Popups;
using Game.Shell.Popups.Informers;
using Game.Tests.Menu;
using Toolkit.Windows;

namespace Game.Tests.Screens;

public sealed class BattleDisplayTests : IDisposable
{
    private readonly MenuGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_run_that_ended_in_mid_fight_leaves_the_next_an_empty_bar()
    {
        UIEvents.ShowWindow(GameScreen.FloorsUIDefault, new FloorsUIData(-1, 0));
        UIEnemiesProgressBar bar = Part<UIEnemiesProgressBar>(GameScreen.FloorsUIDefault);
        Fight(3);
        // Three of the four enemies have fallen, so the front stands at 3 / 4 = 0.75.
        Assert.Equal((1, 0.75f), (bar.CanvasGroup.Alpha, bar.FrontSlider.Value));

        UIEvents.HideWindow(GameScreen.FloorsUIDefault);
        UIEvents.ShowWindow(GameScreen.FloorsUIDefault, new FloorsUIData(1, -1));
        // Read before a frame has run: the bar has to be empty and unseen as soon as the window
        // opens, or the 0.75 of the last run would flash up.
        Assert.Equal((0, 0), (bar.CanvasGroup.Alpha, bar.FrontSlider.Value));
        Fight(1);
        Assert.Equal((1, 0.25f), (bar.CanvasGroup.Alpha, bar.FrontSlider.Value));

        // The second of play gives the bar time to reach its new share, so callers can read it
        // straight away.
        void Fight(int fallen)
        {
            UIEvents.SendData(GameScreen.FloorsUIDefault, new OnUpdateRoomProgression(fallen, 4, isEnabled: true));
            _game.Run(1);
        }
    }

    [Fact]
    public void A_pause_lies_over_the_banner_that_is_up()
    {
        PopupsService popups = _game.Loop.Get<Container>().Resolve<PopupsService>();
        popups.ShowBattleInformer(BattleNotificationPreset.WaveStart, new MessDataInformer("1"));
        UIEvents.ShowWindow(GameScreen.Pause);
        List<Canvas> upwards = [.. Stage.Of(_game.Loop).Canvases];
        // The list runs from the lowest canvas up. FindIndex gives -1 for a canvas that is
        // missing, so the lower bound of 0 also proves that the banner is there.
        Assert.InRange(PlaceOf<WaveInformer>(), 0, PlaceOf<UIGamePauseWindow>());

        int PlaceOf<T>()
            where T : Component => upwards.FindIndex(canvas => canvas.Object.Get<T>() is not null);
    }

    [Fact]
    public void A_pay_of_millions_keeps_a_decimal_in_the_arena_too()
    {
        // The amount lies between whole millions, so a text without the decimal could not match
        // 1.9M.
        CurrencyPack pay = new(CurrencyType.GameSoft, 1_900_000);
        UIEvents.ShowWindow(
            GameScreen.Lose,
            new WaveEnd_Survivor
            {
                RewardCurrencyPack = pay,
                ActWaveNr = 3,
                ActMaxWavesNr = 10,
            }
        );
        _game.Run(1.5f);
        Assert.Contains("1.9M", _game.Texts);
    }

    [Fact]
    public void A_boss_has_the_only_bar()
    {
        UIEvents.ShowWindow(GameScreen.FloorsUIDefault, new FloorsUIData(-1, 0));
        // Taken before the boss appears, so the same slider is looked at while it is hidden and
        // after it comes back.
        Slider wave = Part<UIEnemiesProgressBar>(GameScreen.FloorsUIDefault).FrontSlider;
        UIEvents.ShowWindow(GameScreen.BossHealthBar);
        _game.Run(0.1f);
        Assert.False(wave.Object.ActiveSelf);
        UIEvents.HideWindow(GameScreen.BossHealthBar);
        _game.Run(0.1f);
        Assert.True(wave.Object.ActiveSelf);
    }

    /// <summary>
    /// The strip starts at the room done and runs towards the last, with a star for the special
    /// one: 2 of 5 with special 4 reads 2 3 * 5. Of ten rooms it shows five, and special room 9
    /// lies beyond them, so a text of its own must tell of it. At 5 of 5 a single room is left.
    /// </summary>
    [Theory]
    [InlineData(2, 5, 4, "2 3 * 5", false)]
    [InlineData(2, 10, 9, "2 3 4 5 6", true)]
    [InlineData(5, 5, null, "5", false)]
    public void The_strip_of_rooms_shows_what_is_ahead_and_goes(int done, int total, int? special, string seen, bool isFar)
    {
        UIEvents.ShowWindow(GameScreen.LevelProgress, new PhaseProgressBarData(done, done, total, special));
        UIGameProgressWindow strip = Part<UIGameProgressWindow>(GameScreen.LevelProgress);
        // Only active items are counted, as the strip can hold more than it shows. The query is
        // lazy and runs in string.Join, which must come before the strip closes.
        IEnumerable<string> rooms = strip
            .RoomItems.Where(static room => room.Object.ActiveInHierarchy)
            .Select(static room => room.Special.Object.ActiveSelf ? "*" : room.LvlNumText.Text);
        Assert.Equal(seen, string.Join(' ', rooms));
        Assert.Equal(isFar, strip.SpecialText.Object.ActiveInHierarchy);
        // Nobody hides the strip here: it has to close by itself within 2.5 seconds.
        _game.Run(2.5f);
        Assert.False(UIEvents.IsWindowOpen(GameScreen.LevelProgress));
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_battle_shows_the_balance_and_the_way_into_the_pause_as_it_is_told(bool hasBalance, bool hasPause)
    {
        UIEvents.ShowWindow(GameScreen.Default, new DefaultViewData(hasBalance, hasPause));
        UIGameDefaultWindow window = Part<UIGameDefaultWindow>(GameScreen.Default);
        Assert.Equal(
            (hasBalance, hasPause),
            (window.CurrencyView.ActiveInHierarchy, window.PauseGameButton.Object.ActiveInHierarchy)
        );
        _game.Run(0.1f);
        // The amount is checked only where the balance is shown, and after a short run; 50 is what
        // the player of a new MenuGame has.
        if (hasBalance)
            Assert.Equal("50", window.CurrencyView.Require<UICurrencyView>().ValueText.Text);
    }

    [Fact]
    public void A_badge_shows_what_was_taken_from_its_offer_until_there_is_a_new_one()
    {
        Scene scene = _game.Loop.Scenes.Open[0];
        SceneObject canvas = scene.AddCanvas("Offers");
        Button button = canvas.AddButton("Offer", Style.Main, 100, 100);
        // The references are filled in by the callback of Add, so offer and bonus are complete
        // before Init is called on them.
        AdOffer offer = button.Object.Add<AdOffer>(made =>
            (made.OfferBtn, made.OfferIcon, made.OfferLabel) = (
                button,
                button.Object.AddImage(Icons.Star, 50),
                button.Object.AddLabel("", Style.Number)
            )
        );
        SceneObject body = canvas.AddArea("Bonus", 100, 100).Object;
        StreakBonus bonus = body.Add<StreakBonus>(made =>
            (made.UseAdOffer, made.AdOffer, made.IconField, made.BonusTField) = (
                true,
                offer,
                body.AddImage(Icons.Plus, 50),
                body.AddLabel("", Style.Number)
            )
        );
        int taken = 0;
        offer.OnClick = () => taken++;
        bonus.Init();
        offer.Init();
        offer.Activate("x{0} health", 1.25f, '0');
        Assert.False(body.ActiveSelf);
        button.Click();
        offer.Deactivate();
        // Clicked after Deactivate, the button must not count again: taken stays at 1, and the
        // badge stays up with the value of the offer, 1.25.
        button.Click();
        Assert.Equal((1, true), (taken, body.ActiveSelf));
        Assert.Equal(("x1.25 health", 1.25f, Icons.Star), (bonus.BonusTField.Text, bonus.BonusVal, bonus.IconField.Surface));

        offer.Activate("x{0} health", 2, '0');
        button.Click();
        // This time no Deactivate follows the click. The click is counted as the second, but the
        // badge of the first offer is gone and none has taken its place.
        Assert.Equal((2, false), (taken, body.ActiveSelf));
    }

    /// <summary>
    /// Gets a window from the manager by its id and returns the first T in it. The outcome of both
    /// Try calls is not looked at, so a missing manager or window ends the test with a null
    /// reference.
    /// </summary>
    private static T Part<T>(GameScreen id)
        where T : Component
    {
        UIEvents.TryGetUIManager<GameScreen>(out var manager);
        manager!.TryGetWindow(id, out UIWindowBase? window);
        return window!.Object.GetInChildren<T>()!;
    }
}
