using System.Numerics;
using Engine.Input;
using Engine.Worlds;
using Game.Battle.Rooms;
using Game.Kinds;
using Game.Modes.Floors.Results;
using Game.Modes.Floors.Run;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Tests.Modes;

/// <summary>From the last moment of a run back to the menu: what is shown is paid, once, and lasts.</summary>
public sealed class FloorResultTests : IDisposable
{
    private readonly FloorsGame _game = new();

    private double Coins => _game.Player.currenciesData.currencies[CurrencyType.GameSoft];

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_reward_is_paid_and_saved_with_the_tap_and_only_once(bool isWon)
    {
        double before = End(isWon);
        Assert.Equal(before, Coins);
        string words = FindWindow().Claims.X1ClaimBtn.BtnInfo_tField.Text;
        _game.Game.Tap("Claim");
        double after = Coins;
        Assert.True(after > before);
        Assert.Equal($"Claim {after - before}", words);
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
        string words = claims.XADClaimBtn.BtnInfo_tField.Text;
        _game.Game.Tap("Claim more");
        _game.Game.Tap("Claim");
        double after = Coins;
        Assert.Equal($"Claim {after - before}", words);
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
        _game.Game.Restart();
        Assert.True(Coins > before);
        Assert.Equal((isWon ? 1 : 0, isWon ? 0 : 1), Results());
    }

    [Fact]
    public void Nothing_is_saved_between_the_run_and_its_reward()
    {
        End(isWon: true);
        int saves = 0;
        Master master = DataPhaseMediator.Instance.StraelMaster;
        master.OnUserDataSaved += () => saves++;
        master.Save();
        Assert.Equal(0, saves);
        _game.Game.Tap("Claim");
        Assert.Equal(1, saves);
    }

    /// <summary>Leads a run to its result screen and tells how rich the player was before.</summary>
    private double End(bool isWon, bool offersAdvertisement = false)
    {
        double before = Coins;
        _game.Enter();
        FindWindow().Claims.OffersAdvertisement = offersAdvertisement;
        _game.Loop.Get<InputState>().BeginFrame([new InputEvent(InputKind.PadAxis, Vector2.UnitY, PadCodes.LeftStick)]);
        _game.Game.RunUntil(() => _game.Run.GameplayState == GameplayState.Running);
        _game.Services.Resolve<EventBus>().Single<SetLevelEndEvent>().Raise().isWin = isWon;
        _game.Game.RunUntil(() => UIEvents.IsWindowOpen(Screens3D.WinLose_floors));
        return before;
    }

    private static WinLose3D FindWindow()
    {
        Assert.True(UIEvents.TryGetUIManager(out UIManagerBase<Screens3D>? windows));
        return (WinLose3D)windows.GetOrCreateWindow(Screens3D.WinLose_floors, allowInstantiate: true)!;
    }

    private (int Won, int Lost) Results() => (_game.Player.ActWinLoseAmount.WinAmount, _game.Player.ActWinLoseAmount.LoseAmount);
}
