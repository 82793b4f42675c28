/*
 * Plays the side activities between floors and reports what each one earned. Arena, Duel and Tap
 * return null while they are still closed to the player; otherwise they note the coins, play, and
 * let PayFor turn the gain into parts. Arena and Duel leave the menu and come back through
 * GoToMenu, while Tap and ImproveTaps work directly on the menu's services. All share the one
 * MenuGame of the given FloorsGame, so coins spent or won in one outing count for the next.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Input;
using Engine.Worlds;
using Game.Battle.Players;
using Game.Battle.Rooms.Maps;
using Game.Battle.Running;
using Game.Hero;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Menu.Footer;
using Game.Menu.Pass;
using Game.Merge;
using Game.Merge.Taps;
using Game.Modes.PvP;
using Game.Modes.PvP.Arena;
using Game.Modes.PvP.Run;
using Game.Profile.Saves;
using Game.Shell;
using Game.Shell.WorldWindows;
using Game.Tests.Menu;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Tests.Modes;

/// <summary>What a player does between two floors, once it is open to him.</summary>
internal sealed class Outings(FloorsGame floors, Skill skill)
{
    private const float Frame = 0.04f;
    /// <summary>
    /// With frames of 0.04 seconds, a new direction is chosen every 0.2 seconds.
    /// </summary>
    private const int FramesADecision = 5;
    private const int WinsForDuels = 9;
    private const int WinsForTaps = 11;
    private const int TapsASecond = 5;

    /// <summary>So that a flurry taps as fast as it says.</summary>
    private const int TicksATap = 16;

    private readonly MenuGame _game = floors.Game;

    /// <summary>What it brought, with the way there and back.</summary>
    /// <param name="Parts">That the coins buy: their price grows, so coins alone say little.</param>
    internal readonly record struct Pay(double Coins, double Parts, float Seconds);

    private int Wins => _game.Player.ActWinLoseAmount.WinAmount;
    private Container Services => _game.Loop.Get<Container>();

    public Pay? Arena()
    {
        if (!Services.Resolve<HeroesService>().IsArenaOpen)
            return null;
        double before = Coins;
        var arena = new ArenaGame(_game);
        arena.Enter(floors.HeroData.floorsCompleted);
        Assert.True(arena.Play(), "The run has no end.");
        float seconds = arena.SecondsPlayed;
        GoToMenu();
        // Coins are read only after the way back, because GoToMenu taps the claim buttons.
        return PayFor(Coins - before, seconds);
    }

    public Pay? Duel()
    {
        if (Wins < WinsForDuels)
            return null;
        double before = Coins;
        GoToTab(MainMenu.PVP);
        // New, it introduces itself.
        _game.TapAll("Continue");
        _game.Run(1);
        _game.Tap("Find a rival");
        // The scene's name is not enough: the module must be there and alive, as its container is
        // used right after.
        _game.RunUntil(() =>
            _game.Scene == "GamePvP" && DataPhaseMediator.Instance.Module is PvPSceneCtrl { IsDestroyed: false }
        );
        Container duel = ((PvPSceneCtrl)DataPhaseMediator.Instance.Module!).ModuleDiContainer;
        var run = duel.Resolve<PvPGameCtrl>();
        // Waits out the lead-in, so that only the fight itself is timed.
        _game.RunUntil(() => run.GameplayState == GameplayState.Running);
        float seconds = Fight(duel, run);
        GoToMenu();
        GoToTab(MainMenu.SelectedItemInfo);
        return PayFor(Coins - before, seconds);
    }

    /// <summary>Whoever taps puts a part of his coins into it, before the shop gets the rest.</summary>
    public void ImproveTaps()
    {
        var economy = Services.Resolve<GameEconomyService>();
        // A quarter of the coins is the budget, and each price is taken off before buying. With
        // 400 coins and prices of 40, 50 and 60, the purse goes 100, 60, 10 and then below zero,
        // so two upgrades are bought. With too few wins the loop does not run at all.
        for (double purse = Coins / 4; Wins >= WinsForTaps; )
        {
            if ((purse -= economy.GetUpgradeClickIncCost().amount) < 0)
                return;
            Assert.True(economy.TryBuyIncUpgrade(isFree: false));
        }
    }

    /// <summary>On the menu's hero, with what his taps have been made worth by then, and with both bonuses if they are free.</summary>
    public Pay? Tap(float seconds)
    {
        if (Wins < WinsForTaps)
            return null;
        // Some of its prizes make taps better.
        var doors = Services.Resolve<TappingDoors>();
        if (doors.IsPassOpen)
            Services.Resolve<DataProvider<BattlePassService>>().Value!.ClaimAllItems();
        // Noted after the pass has been claimed, so its prizes do not count as earned by tapping.
        double before = Coins;
        var taps = Services.Resolve<DataProvider<MergeClickerService>>().Value!;
        foreach (BonusesModule.BonusType bonus in Enum.GetValues<BonusesModule.BonusType>())
            if (doors.AreBonusesOpen && taps.IsBonusFree(bonus))
                taps.ActivateFreeBonus(bonus);
        // Each second has 80 ticks, and every sixteenth makes a tap: 10 seconds are 800 ticks and
        // 50 taps. The game runs no frames here, so the bonus and auto-click modules are ticked by
        // hand with the same share of a second.
        for (int tick = 0; tick < seconds * TapsASecond * TicksATap; tick++)
        {
            if (tick % TicksATap == 0)
                taps.SimulateClick(new Vector2(0.5f), MergeClickerService.ClickType.User);
            taps.BonusesModule.Tick(1f / (TapsASecond * TicksATap));
            taps.AutoClicksModule.Tick(1f / (TapsASecond * TicksATap));
        }
        return PayFor(Coins - before, seconds);
    }

    /// <summary>
    /// Finds how many whole parts the coins buy together, then adds the rest as a share of the next
    /// part's price. If one part costs 10, two 25 and three 45, then 35 coins make 2 + 10 / 20 =
    /// 2.5 parts.
    /// </summary>
    public Pay PayFor(double coins, float seconds)
    {
        var economy = Services.Resolve<GameEconomyService>();
        int whole = 0;
        while (economy.GetCharacterPartsCost(whole + 1, isMeta: true).amount <= coins)
            whole++;
        double paid = economy.GetCharacterPartsCost(whole, isMeta: true).amount;
        double next = economy.GetCharacterPartsCost(whole + 1, isMeta: true).amount - paid;
        return new Pay(coins, whole + (coins - paid) / next, seconds);
    }

    private double Coins => floors.BalanceOf(CurrencyType.GameSoft);

    /// <summary>
    /// Steers the hero until the duel has ended and returns the game time that took. It drives the
    /// loop frame by frame itself, and needs at least one AI player to dodge.
    /// </summary>
    private float Fight(Container duel, PvPGameCtrl run)
    {
        var world = duel.Resolve<World>();
        var rival = duel.Resolve<AIPlayerService>().AIPlayers[0].Value.Entity;
        var dodging = new Dodging(
            world,
            new FloorWays(new FloorMap(ArenaData.Read(GameContent.Of(_game.Loop)).Map)),
            mayLeaveRoom: false,
            rival
        );
        Vector2 way = default;
        float seconds = 0;
        for (int frame = 0; run.GameplayState != GameplayState.Ended; frame++, seconds += Frame)
        {
            Assert.True(seconds < 300, "The duel has no end.");
            (float sine, float cosine) = MathF.SinCos(seconds);
            Vector3 here = duel.Resolve<HeroBuilderService>().ActiveHero!.Value.Position;
            // A blind player turns his stick by one radian a second, a full circle in about 6.3
            // seconds. Others keep their last direction between decisions.
            if (skill == Skill.Blind)
                way = new Vector2(cosine, sine);
            else if (frame % FramesADecision == 0)
                way = dodging.Choose(new Vector2(here.X, here.Z), way);
            // The stick must be set before the frame runs, and anew for each frame.
            _game.Loop.Get<InputState>().BeginFrame([new InputEvent(InputKind.PadAxis, way, PadCodes.LeftStick)]);
            _game.Loop.RunFrame(Frame);
        }
        return seconds;
    }

    private void GoToTab(MainMenu tab)
    {
        UIEvents.SendData(MainMenu.DefaultOverlay, new OnFooterItemSelect(tab));
        _game.Run(1);
    }

    private void GoToMenu()
    {
        // Each check first taps away whatever result buttons are showing, since they can come up
        // one after another, and then asks whether the menu and its overlay are back.
        _game.RunUntil(
            () =>
            {
                foreach (string button in (string[])["Claim", "Continue", "Great!"])
                    _game.TapAll(button);
                return _game.Scene == "MainMenu" && UIEvents.IsWindowOpen(MainMenu.DefaultOverlay);
            },
            atMost: 40
        );
        _game.WaitForMenu();
    }
}
