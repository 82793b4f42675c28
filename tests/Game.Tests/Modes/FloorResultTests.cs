/*
 * Follows a run from its end to the result screen, the claim and the next start of the game, and
 * checks that the reward is paid exactly once. Begin enters a floor and gets the hero moving; End
 * builds on it, raises the event that ends the level and waits until the claim button can be seen.
 * The tests then tap, restart or kill the game and compare the coins in the record with those
 * before. Stored looks at the saved record instead, to show what would outlast a crash.
 */
using System.Numerics;
using Engine.Input;
using Engine.Worlds;
using Game.Battle.Rooms;
using Game.Battle.Running;
using Game.Kinds;
using Game.Modes.Floors.Results;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.WorldWindows;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Tests.Modes;

/// <summary>From the last moment of a run back to the menu: what is shown is paid, once, and lasts.</summary>
public sealed class FloorResultTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test, so each has a game of its own, and Dispose ends
    /// it.
    /// </summary>
    private readonly FloorsGame _game = new();

    /// <summary>
    /// Goes through the game's current player at each call, so it is still right after a restart.
    /// </summary>
    private double Coins => _game.Player.currenciesData.currencies[CurrencyType.GameSoft];

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The rest is the difference in the short form of the cards: 119,300 - 27,800 = 91,500 reads
    /// "91.5K", while 3200 is small enough to be written out.
    /// </summary>
    [Theory]
    [InlineData(119_300, 27_800, "91.5K")]
    [InlineData(1_190_000, 270_000, "920.0K")]
    [InlineData(4_100, 900, "3200")]
    [InlineData(4_180_000, 1_390_000, "2.8M")]
    public void What_the_cards_say_adds_up_to_the_claim(double sum, double streak, string rest)
    {
        double left = RewardList.Without(sum, streak);
        Assert.Equal(rest, RichTextEx.ShortNum(left, RichTextEx.FormatOf(left)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_reward_is_paid_and_saved_with_the_tap_and_only_once(bool isWon)
    {
        // End returns the coins from before the run. That they are still the same shows that the
        // result screen pays nothing by itself.
        double before = End(isWon);
        Assert.Equal(before, Coins);
        string words = FindWindow().Claims.X1ClaimBtn.BtnInfo_tField.Text;
        _game.Game.Tap("Claim");
        double after = Coins;
        Assert.True(after > before);
        Assert.Equal($"Claim {after - before}", words);
        // The second tap may find the button still there or gone; either way it must pay nothing.
        _game.Game.Tap("Claim");
        Assert.Equal(after, Coins);

        // The framework reads the record anew after a loss, and the game that starts again always does.
        _game.Game.WaitForMenu();
        Assert.Equal(after, Coins);
        Assert.Equal((isWon ? 1 : 0, isWon ? 0 : 1), Results());
        _game.Game.Restart();
        Assert.Equal(after, Coins);
        Assert.Equal(isWon ? 1 : 0, _game.HeroData.nextFloorIndex);
        Assert.Empty(_game.Player.LvlData.CurrencyDrop);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_advertisement_raises_the_reward_to_what_its_button_says(bool isWon)
    {
        _game.Player.ActWinLoseAmount.WinAmount = 5;
        double before = End(isWon, offersAdvertisement: true);
        ClaimButtons claims = FindWindow().Claims;
        // The promise is read before the taps, while the button still shows it.
        string words = claims.XADClaimBtn.BtnInfo_tField.Text;
        _game.Game.Tap("Claim more");
        _game.Game.Tap("Claim");
        double after = Coins;
        Assert.Equal($"Claim {after - before}", words);
        // If both buttons promised the same, the test would pass without the advertisement raising
        // anything.
        Assert.NotEqual(words, claims.X1ClaimBtn.BtnInfo_tField.Text);
        _game.Game.Restart();
        Assert.Equal(after, Coins);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_closes_the_game_before_the_tap_has_the_reward(bool isWon)
    {
        double before = End(isWon);
        // There is no tap here: the game is killed with the result on the screen, and the reward
        // must be in the record when it is next read.
        _game.Game.Kill();
        Assert.True(Coins > before);
        Assert.Equal((isWon ? 1 : 0, isWon ? 0 : 1), Results());
        Assert.Equal(isWon ? 1 : 0, _game.HeroData.nextFloorIndex);
    }

    [Fact]
    public void A_reached_exit_is_a_victory_whatever_comes_then()
    {
        double before = Coins;
        Begin();
        Assert.True(Stored.IsRunOpen);
        EventBus events = _game.Services.Resolve<EventBus>();
        events.Single<ExitReachedEvent>().Raise();
        _game.Game.Run(0.1f);
        // A tenth of a second after the exit the victory is already saved and the run closed, well
        // before the result window opens.
        Assert.Equal((false, 1), (Stored.IsRunOpen, Stored.ActWinLoseAmount.WinAmount));
        Assert.True(Stored.Owed[CurrencyType.GameSoft] > 0);

        // Neither a last bullet nor the way through the pause window takes it away again.
        events.Single<SetLevelEndEvent>().Raise().isWin = false;
        _game.Game.RunUntil(() => UIEvents.IsWindowOpen(Screens3D.WinLose_floors));
        Assert.Equal((1, 0), Results());
        // What is owed is read from the saved record before the restart. Afterwards the coins have
        // grown by just that sum and nothing is owed, so a further start can't pay it again.
        double owed = Stored.Owed[CurrencyType.GameSoft];
        _game.Game.Restart();
        Assert.Equal(before + owed, Coins);
        Assert.Empty(_game.Player.Owed);
    }

    [Fact]
    public void Closing_the_game_in_a_run_is_losing_it()
    {
        _game.Player.WinStreak.level = 5;
        Begin();
        _game.Game.Restart();
        Assert.Equal((0, 1), Results());
        int left = _game.Player.WinStreak.level;
        Assert.True(left < 5);
        // The first restart turns the open run into a defeat and cuts the streak. The second must
        // find no open run and leave both as they are.
        _game.Game.Restart();
        Assert.Equal((left, (0, 1)), (_game.Player.WinStreak.level, Results()));
    }

    /// <summary>
    /// Reads the record from the disk at each call, so changes that exist only in memory don't
    /// show.
    /// </summary>
    private static SurvivorUserData Stored =>
        DataPhaseMediator.Instance.StraelMaster.GetUserSaveData(diskDataOnly: true)!.SurvivorData;

    private void Begin()
    {
        _game.Enter();
        // The run stands still until the player moves, so the left stick is pushed forward to
        // start it.
        _game.Loop.Get<InputState>().BeginFrame([new InputEvent(InputKind.PadAxis, Vector2.UnitY, PadCodes.LeftStick)]);
        _game.Game.RunUntil(() => _game.Run.GameplayState == GameplayState.Running);
    }

    /// <summary>Leads a run to its result screen and tells how rich the player was before.</summary>
    private double End(bool isWon, bool offersAdvertisement = false)
    {
        double before = Coins;
        Begin();
        // The offer is set before the level ends, so that the result window already finds it when
        // it opens.
        FindWindow().Claims.OffersAdvertisement = offersAdvertisement;
        _game.Services.Resolve<EventBus>().Single<SetLevelEndEvent>().Raise().isWin = isWon;
        _game.Game.RunUntil(() => UIEvents.IsWindowOpen(Screens3D.WinLose_floors));
        _game.Game.Run(0.3f);
        // The way to the next chest is shown first.
        _game.Game.RunUntil(() => FindWindow().Claims.X1ClaimBtn.Btn.Object.ActiveInHierarchy);
        return before;
    }

    private static WinLose3D FindWindow()
    {
        // The window is created if it doesn't exist yet, which lets End reach its claim buttons
        // before it was ever shown.
        Assert.True(UIEvents.TryGetUIManager(out UIManagerBase<Screens3D>? windows));
        return (WinLose3D)windows.GetOrCreateWindow(Screens3D.WinLose_floors, allowInstantiate: true)!;
    }

    private (int Won, int Lost) Results() => (_game.Player.ActWinLoseAmount.WinAmount, _game.Player.ActWinLoseAmount.LoseAmount);
}
