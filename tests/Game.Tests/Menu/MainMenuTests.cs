/*
 * Runs the main menu as a whole and checks what goes on around its tabs: battles that were broken
 * off, camera views, the order of news, settings, tapping, tools for testers and the locks on
 * tabs. Tests commonly change the player's record, save it with DataSave, and call Reenter or
 * Restart so that a new menu starts from that state. They then tap, send input or raise events,
 * and let time pass with Run or RunUntil before they look at the result. Services are taken from
 * the container of the running loop, and some tests hold on to them while the menu stays up.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Drawing;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Events;
using Game.Hero.Skills;
using Game.Kinds;
using Game.Menu;
using Game.Menu.Backdrop;
using Game.Menu.Footer;
using Game.Merge.Taps;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Audio;
using Game.Shell.Commands;
using Game.Shell.Composition;
using Game.Shell.DebugTools;
using Game.Shell.Phases;
using Game.Shell.Popups;
using Game.Shell.Texts;
using Game.Shell.WorldWindows;
using Game.Tests.Modes;
using Gloomhold;
using Toolkit.Events;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Tests.Menu;

public sealed class MainMenuTests : IDisposable
{
    /// <summary>
    /// Index of the phase that tests record as left unfinished; any value but -1 there makes the
    /// menu ask about it.
    /// </summary>
    private const int Arena = 3;

    private readonly MenuGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Giving_up_a_battle_that_was_broken_off_leaves_the_way_into_the_next_one()
    {
        // The order matters: the unfinished phase is written and saved first, and the menu entered
        // afterwards finds it and asks.
        _game.Player.LvlData.LaunchedPhaseData.PhaseIndexUncompleted = Arena;
        DataSave();
        _game.Reenter();
        Assert.True(UIEvents.IsWindowOpen(PopupsType.Confirmation));
        _game.Tap("Decline");
        _game.Run(1);

        // -1 stands for no unfinished battle. Giving up also counts as one loss and one closed
        // act.
        Assert.Equal(-1, _game.Player.LvlData.LaunchedPhaseData.PhaseIndexUncompleted);
        Assert.Equal((1, 1), (_game.Player.ActWinLoseAmount.LoseAmount, _game.Player.ActWinLoseAmount.ActCloseAmount));
        _game.Tap("FIGHT!");
        _game.Tap("FIGHT!");
        _game.RunUntil(() => _game.Scene == "GameFloors");
        // Two taps on "FIGHT!" must still add up to a single entry into phase 1.
        Assert.Equal(1, _game.Player.GetPhaseEnterCount(1));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_press_that_was_meant_for_what_lay_there_before_gives_no_run_up(bool isByKey)
    {
        _game.Player.LvlData.LaunchedPhaseData.PhaseIndexUncompleted = Arena;
        DataSave();
        // The module is ended directly and the menu followed step by step, so that the first press
        // can come as soon as "Decline" is there. The first wait sees the old menu go; without it
        // the second could look at the wrong one.
        DataPhaseMediator.Instance.Module!.EndModule(EndModuleType.Restart);
        _game.RunUntil(() => !UIEvents.IsWindowOpen(MainMenu.DefaultOverlay));
        _game.RunUntil(() => _game.AllOnScreen.Any(thing => thing is { Name: "Decline", ActiveInHierarchy: true }));
        // The first press comes too early and must change nothing. The second, a second later,
        // gives up by pointer, while Escape leaves the battle as it was.
        Press();
        Assert.Equal(Arena, _game.Player.LvlData.LaunchedPhaseData.PhaseIndexUncompleted);
        Press();
        // The key that goes back never gives up.
        Assert.Equal(isByKey ? Arena : -1, _game.Player.LvlData.LaunchedPhaseData.PhaseIndexUncompleted);

        void Press()
        {
            Rect no = _game.AllOnScreen.First(thing => thing is { Name: "Decline", ActiveInHierarchy: true }).Require<Rect>();
            // Input events carry pixels, so the centre of the button is converted first.
            Vector2 place = no.ToPixel(no.Centre);
            _game.Feel(
                new InputEvent(InputKind.PointerMove, place),
                isByKey ? new InputEvent(InputKind.KeyDown, Code: "Escape") : new InputEvent(InputKind.PointerDown, place)
            );
            _game.Feel(isByKey ? new InputEvent(InputKind.KeyUp, Code: "Escape") : new InputEvent(InputKind.PointerUp, place));
            _game.Run(1);
        }
    }

    [Fact]
    public void Giving_up_a_run_that_was_broken_off_pays_with_the_gifts_of_that_run()
    {
        DatabaseAbillities gifts = DatabaseAbillities.Of(_game.Loop);
        // FindIndex gives -1 when no such gift exists, and reading Content with it below would
        // then fail the test.
        int purse = gifts.Content.ToList().FindIndex(gift => gift.Kind == nameof(RLPlayerIncome));
        float learnt = PassiveSkillsData.Of(_game.Loop).GetInfo(PassiveSkillType.AdditionalIncome).GetSkillValueByLevel(0);
        double plain = GiveUp(static _ => { });
        // Both sources of income are put into the same run, to find out how they combine.
        double gifted = GiveUp(run =>
        {
            run.UsingPassiveSkills.Add(new PassiveSkills { SkillType = PassiveSkillType.AdditionalIncome, Level = 0 });
            run.LaunchedPhaseData.PlayerAbillitiesIndex.Add(purse);
        });
        Assert.True(plain > 0);
        // The percentages are added before they are applied. With a gift of 20 and a skill of 10,
        // for example, 100 coins would become 130, not 132. The result is rounded up, and a
        // difference of one coin is allowed.
        Assert.Equal(Math.Ceiling(plain * (1 + (gifts.Content[purse].Percent + learnt) / 100)), gifted, 1.0);

        // Tuned like any other run that wasn't won.
        File.WriteAllText(
            Path.Combine(_game.Folder, "remote.json"),
            """{ "survConfig": { "winLoseConfig": { "multiplyLose": 3 } } }"""
        );
        // The file is written first and the game restarted after it, so that the new tuning is
        // taken up at the start.
        _game.Restart();
        Assert.True(GiveUp(static _ => { }) > 2 * plain);

        // Leaves a run unfinished at the given wave, lets the caller add to it before it is saved,
        // and gives it up in the new menu. The balance is read after Reenter, so the difference
        // holds what giving up paid and nothing from before.
        double GiveUp(Action<LevelData> prepare)
        {
            _game.Player.LvlData.LaunchedPhaseData.PhaseIndexUncompleted = Arena;
            _game.Player.LvlData.LaunchedPhaseData.WaveIndexStarted = 3;
            prepare(_game.Player.LvlData);
            DataSave();
            _game.Reenter();
            double before = Coins();
            _game.Tap("Decline");
            return Coins() - before;
        }

        // A currency the player has no entry for counts as 0.
        double Coins() => _game.Player.currenciesData.currencies.GetValueOrDefault(CurrencyType.GameSoft);
    }

    [Fact]
    public void A_window_can_have_the_hero_seen_from_nearer()
    {
        _game.Run(1);
        MenuCameraController views = _game.Loop.Get<Container>().Resolve<DataProvider<MenuCameraController>>().Value!;
        Camera stage = Visuals.Of(_game.Loop).MainCamera!;
        float before = stage.FocusDistance;
        views.SetCamera(CameraSetupType.BodyCustom);
        _game.Run(1);
        // Asks for a clear step nearer, more than 2, and not for an exact distance; the way back
        // must meet the old value closely.
        Assert.True(stage.FocusDistance < before - 2);
        views.SetCamera(CameraSetupType.Default);
        _game.Run(1);
        Assert.Equal(before, stage.FocusDistance, 0.001f);
    }

    [Fact]
    public void Who_comes_from_the_wardrobe_sees_the_duellist_as_from_anywhere_else()
    {
        _game.Run(1);
        MenuCameraController views = _game.Loop.Get<Container>().Resolve<DataProvider<MenuCameraController>>().Value!;
        // The wardrobe comes first so that its own view is set when the duel tab opens; that view
        // must not stay.
        foreach (MainMenu tab in (MainMenu[])[MainMenu.Customize, MainMenu.PVP])
        {
            UIEvents.SendData(MainMenu.DefaultOverlay, new OnFooterItemSelect(tab));
            _game.Run(1);
        }
        Assert.Equal(CameraSetupType.Duel, views.Current);
    }

    [Fact]
    public void The_settings_are_there_again_after_a_battle_that_ended()
    {
        // The loss is announced before the menu is left, as if a battle had just ended.
        UIEventServices.CallOnLevelLose();
        _game.Reenter();
        // Closed windows have one, too.
        Assert.Contains(_game.AllOnScreen, thing => thing.Name == "Settings" && thing.Require<Button>().CanBeClicked);
    }

    /// <summary>While he reads a note he may open either, with news to come.</summary>
    [Fact]
    public void News_wait_until_the_player_has_closed_what_lies_over_the_board()
    {
        int shown = 0;
        MenuQueue queue = _game.Loop.Get<Container>().Resolve<DataProvider<MenuQueue>>().Value!;
        foreach (
            (Action open, Action close) in ((Action, Action)[])
                [
                    (() => UIEvents.ShowWindow(MainMenu.BattlePass), () => UIEvents.HideWindow(MainMenu.BattlePass)),
                    (() => _game.Tap("Settings"), () => _game.Tap("Close settings")),
                ]
        )
        {
            int before = shown;
            open();
            _game.Run(0.5f);
            // The entry's condition is always true, so the open window is the one thing that can
            // hold it back.
            queue.Add(new MenuEntry(MenuTurn.Reward, static () => true, () => shown++));
            _game.Run(1);
            // The queue must neither have shown the entry nor claim to be about to.
            Assert.Equal((before, false), (shown, queue.IsAboutToShow));
            close();
            _game.Run(1.5f);
            // Exactly one more: the entry appears after closing and isn't repeated. The counter
            // runs on through both windows, hence before.
            Assert.Equal(before + 1, shown);
        }
    }

    [Fact]
    public void The_players_switches_outlast_the_program_and_the_act()
    {
        // Value 0 turns a setting off. Sounds are left alone, so the check below also shows that
        // one switch doesn't drag another along.
        AudioManager.Instance.SetSettings(SettingsType.Music, 0);
        AudioManager.Instance.SetSettings(SettingsType.Haptic, 0);
        _game.Player.LvlData.RevealedPhaseIndex = -1;
        DataSave();
        _game.Restart();
        // The -1 saved above has become 1 on the way through the restart, so the record was
        // brought forward while the switches had to stay.
        Assert.Equal(1, _game.Player.LvlData.RevealedPhaseIndex);
        Assert.Equal(
            (false, true, false),
            (
                AudioManager.Instance.IsOn(SettingsType.Music),
                AudioManager.Instance.IsOn(SettingsType.Sounds),
                AudioManager.Instance.HapticOn
            )
        );
    }

    [Fact]
    public void A_hero_that_was_won_introduces_himself_and_plays()
    {
        HeroesType other = Enum.GetValues<HeroesType>()
            .First(hero => hero != HeroesType.None && hero != _game.Player.Heroes.ActiveHero);
        _game.Player.Heroes.TryUnlockHero(other, defaultHero: false);
        _game.RunUntil(() => UIEvents.IsWindowOpen(Screens3D.Carousel));
        // UnlockedNewHero is back at None once he has been introduced, and he has taken over as
        // the active hero.
        Assert.Equal((other, HeroesType.None), (_game.Player.Heroes.ActiveHero, _game.Player.Heroes.UnlockedNewHero));
    }

    /// <summary>Nobody wants to join a player who hasn't been shown where heroes are.</summary>
    [Fact]
    public void Who_has_won_much_is_told_of_it_in_order_one_thing_a_visit()
    {
        // Wins and shards are enough for everything from the start, so the order and the pace come
        // from the menu and not from progress between visits.
        _game.Player.ActWinLoseAmount.WinAmount = 12;
        _game.Player.Heroes.AddHeroShards(HeroesType.Lago, 1000);
        var told = new List<string>();
        for (int visit = 0; visit < 5; visit++)
        {
            DataSave();
            _game.Reenter();
            string[] news = ["Unlocked: Style", "Unlocked: Duels", "Unlocked: Heroes", "Someone wants to join!"];
            for (int look = 0; look < 8; look++)
            {
                // The texts are gathered before News.Read closes them. The visit's number is part
                // of the line, so Except drops repeats within a visit, but news told again on a
                // later visit would be an extra line and fail the test.
                told.AddRange(_game.Texts.Intersect(news).Select(text => $"{visit} {text}").Except(told));
                News.Read(_game.Hand);
                _game.Run(0.5f);
            }
        }
        Assert.Equal(["0 Unlocked: Style", "1 Unlocked: Duels", "2 Unlocked: Heroes", "3 Someone wants to join!"], told);
    }

    [Fact]
    public void A_battle_from_nothing_forgets_the_run_and_can_be_restored()
    {
        // Stands for experience left over from an earlier run, which a battle from nothing must
        // not inherit.
        _game.Player.LvlData.LaunchedPhaseData.UserExp = 70;
        ((MainMenuSceneCtrl)DataPhaseMediator.Instance.Module!).LaunchBattle(1);
        Assert.Equal(0, _game.Player.LvlData.LaunchedPhaseData.UserExp);
        // The phase is on record as unfinished before the scene has even changed, so a break
        // during loading can be restored.
        Assert.Equal(1, _game.Player.LvlData.LaunchedPhaseData.PhaseIndexUncompleted);
        Assert.True(DataPhaseMediator.Instance.LocationData.ColdLaunch);
        _game.RunUntil(() => _game.Scene == "GameFloors");
    }

    [Fact]
    public void Tapping_makes_the_hero_run_until_some_time_after_the_last_tap()
    {
        MergeClickerService clicker = _game.Loop.Get<Container>().Resolve<DataProvider<MergeClickerService>>().Value!;
        PlayerHero hero = _game.Find<PlayerHero>();
        Assert.False(hero.IsMove);
        // The pauses of 0.7 between taps must not stop him, but 2 more seconds after the last
        // pause must. The run therefore has to last longer than 0.7 and at most 2.7 seconds after
        // a tap.
        for (int taps = 0; taps < 5; taps++)
        {
            clicker.SimulateClick(default, MergeClickerService.ClickType.User);
            _game.Run(0.7f);
            Assert.True(hero.IsMove);
        }
        _game.Run(2);
        Assert.False(hero.IsMove);
    }

    [Fact]
    public void Testers_can_have_the_menu_start_again_and_try_looks_on_its_stage()
    {
        var buttons = new DebugHotButtons();
        var looks = new DebugMenuModifier();
        // Bound before Reenter, so that the menu which starts next can find both tools and hook
        // itself up to their calls.
        _game.Loop.Get<Container>().BindFromInstance(buttons);
        _game.Loop.Get<Container>().BindFromInstance(looks);
        _game.Reenter();
        looks.OnMaterialChangeCall!(new ModelLook { Dissolve = 0.5f });
        Assert.Equal(0.5f, _game.Find<ParallaxBGCtrl>().Floor!.Look.Dissolve);

        // Phase 0 is the menu itself, and its count of entries going up is the sign that it has
        // started again.
        int entered = _game.Player.GetPhaseEnterCount(0);
        EventAggregator.Invoke(new ReloadMainMenusData());
        _game.RunUntil(() => _game.Player.GetPhaseEnterCount(0) > entered);
        // The simulation is called on a menu that is fully up. It hides the pinned buttons, and
        // they are back after the menu has been entered once more.
        _game.WaitForMenu();
        buttons.OnSimulateCall!();
        Assert.False(buttons.ArePinnedButtonsShown);
        _game.RunUntil(() => _game.Player.GetPhaseEnterCount(0) > entered + 1);
        Assert.True(buttons.ArePinnedButtonsShown);
    }

    [Theory]
    [InlineData(0, 0, 0, LockStatus.Locked)]
    [InlineData(3, 0, 0, LockStatus.Locked)]
    [InlineData(3, 0, 1, LockStatus.Unlocked)]
    [InlineData(4, 2, 2, LockStatus.Unlocked)]
    public void A_tab_comes_open_once_all_its_battles_are_fought_and_says_so_once(
        int wins,
        int losses,
        int duels,
        LockStatus first
    )
    {
        var locks = new TabLocks(
            _game.Loop.Get<Container>().Resolve<Game.Profile.Saves.SavesService>(),
            new PopupsService(PopupsCollection.Of(Game.Shell.GameContent.Of(_game.Loop))),
            MenuTexts.Of(_game.Loop)
        );
        // The tab starts out locked, so that an opening found below comes from the counts.
        _game.Player.LockedGameFunctions.LockHeroesSelector = true;
        _game.Player.ActWinLoseAmount.SetData(wins, losses, 0);
        _game.Player.PvPWinLoseAmount.SetData(duels, 0, 0);
        // Both parts have to be met: 3 wins without a duel stay locked, 3 wins with one won duel
        // open the tab, and going beyond, as with 4 and 2, does no harm.
        var condition = new Game.Shell.Phases.WinLoseCommonCounterData
        {
            WinAmount = 3,
            PvpBattle = new() { WinAmount = 1 },
        };

        Assert.Equal(first, locks.GetLockStatus(MainMenu.HeroSelect, condition));
        LockStatus then = first == LockStatus.Unlocked ? LockStatus.LockRemoved : LockStatus.Locked;
        // Asking changes the state. The first answer after the condition is met is Unlocked, the
        // second LockRemoved, so whoever celebrates the opening does it once. A locked tab gives
        // the same answer twice.
        Assert.Equal(then, locks.GetLockStatus(MainMenu.HeroSelect, condition));
    }

    [Fact]
    public void Who_finds_a_new_tab_by_himself_hears_no_news_of_it()
    {
        // This is the player's own set and not a copy, so what is added here is seen by the menu,
        // and what the menu removes is seen by the check at the end.
        HashSet<MainMenu> waiting = _game.Player.LockedGameFunctions.Uncelebrated;
        waiting.Add(MainMenu.PVP);
        UIEvents.SendData(MainMenu.DefaultOverlay, new OnFooterItemSelect(MainMenu.PVP));
        _game.Run(0.5f);
        Assert.Empty(waiting);
    }

    /// <summary>
    /// Saves the whole record; called after changes to the player that the next menu has to find.
    /// </summary>
    private static void DataSave() => DataPhaseMediator.Instance.StraelMaster.Save();
}
