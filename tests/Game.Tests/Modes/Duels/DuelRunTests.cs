/*
 * Plays duels through the whole game, from the PvP tab into the arena and back to the menu, with
 * MenuGame tapping buttons and running frames. EnterDuel returns only once the battle is running.
 * From then on Services reaches into the container of the PvP module, and a test can raise the end
 * of the level, tag fighters or move them instead of waiting for a real fight. Results are read
 * from the player's save, the open windows and the texts on screen.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Composition;
using Engine.Drawing;
using Engine.Input;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Players;
using Game.Battle.Rooms;
using Game.Battle.Running;
using Game.Battle.Views;
using Game.Hero;
using Game.Kinds;
using Game.Menu.Customize;
using Game.Menu.Footer;
using Game.Modes.PvP;
using Game.Modes.PvP.Run;
using Game.Profile.Saves;
using Game.Shell.Pause;
using Game.Shell.Phases;
using Game.Shell.WorldWindows;
using Game.Tests.Menu;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Tests.Modes.Duels;

/// <summary>From the tab into the arena and back, in the real game.</summary>
public sealed class DuelRunTests : IDisposable
{
    /// <summary>
    /// Nothing here sets this rating; the tests count on a new player having it. A win makes it
    /// 1025, a loss 980.
    /// </summary>
    private const int StartRating = 1000;

    private readonly MenuGame _game = new();

    public DuelRunTests()
    {
        // The wins are written before Reenter so that the menu comes up knowing them, and the news
        // is tapped away before a test touches the tab.
        _game.Player.ActWinLoseAmount.WinAmount = 9;
        _game.Reenter();
        // The new tab introduces itself.
        _game.TapAll("Continue");
        _game.Run(1);
    }

    /// <summary>
    /// Looked up anew on each use, because another duel brings another module. The cast throws
    /// while some other module is active, so call EnterDuel first.
    /// </summary>
    private static Container Services => ((PvPSceneCtrl)DataPhaseMediator.Instance.Module!).ModuleDiContainer;
    private int Rating => _game.Player.Heroes.PvpRate;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(true, StartRating + 25)]
    [InlineData(false, StartRating - 20)]
    public void A_duel_counts_at_once_and_for_good(bool isWon, int rating)
    {
        EnterDuel();
        EventBus events = Services.Resolve<EventBus>();
        // The flag is set on what Raise returns, before the next frame runs, so the systems meet
        // the event already filled in.
        events.Single<SetLevelEndEvent>().Raise().isWin = isWon;
        // Stops as soon as the rating moves. Whatever is asserted after the restart must therefore
        // have been saved by then, without a tap on the result screen.
        _game.RunUntil(() => Rating != StartRating);
        // Somebody pulls the plug on the result screen.
        _game.Restart();

        Assert.Equal(rating, Rating);
        Assert.Equal(
            (isWon ? 1 : 0, isWon ? 0 : 1),
            (_game.Player.PvPWinLoseAmount.WinAmount, _game.Player.PvPWinLoseAmount.LoseAmount)
        );
        // Won or lost, one duel moves on to the next preset, from 0 to 1.
        Assert.Equal(1, _game.Player.aIPlayerSave.currAIPresetIndex);
    }

    [Fact]
    public void Who_falls_together_with_the_rival_has_lost_once()
    {
        EnterDuel();
        World world = Services.Resolve<World>();
        // Both fighters carry PlayerMarker, so both are tagged before the same frame. Counting the
        // end twice would leave a rating of 960 instead of 980.
        foreach (int hero in world.Filter<Game.Battle.Players.PlayerMarker>().Build())
            world.Pool<DestroyTag>().GetOrAdd(hero);
        _game.RunUntil(() => UIEvents.IsWindowOpen(GameScreen.Lose));
        Assert.Contains("Knocked out!", _game.Texts);
        _game.TapAll("Continue");
        _game.WaitForMenu();

        Assert.Equal(StartRating - 20, Rating);
        Assert.True(UIEvents.IsWindowOpen(MainMenu.PVP));
    }

    [Fact]
    public void A_result_in_the_round_leads_back_as_well()
    {
        EnterDuel();
        var module = (PvPSceneCtrl)DataPhaseMediator.Instance.Module!;
        module.EndModuleAndLoadMainMenu(EndModuleType.WinShowModal, [new PvpDoneData(default, Win: true)]);
        _game.RunUntil(() => UIEvents.IsWindowOpen(Screens3D.WinLose_pvp));
        _game.Run(1);
        Assert.Contains("You win!", _game.Texts);
        // Rating is read at this moment, so the window has to agree with the save.
        Assert.Contains(_game.Texts, text => text.StartsWith($"{Rating} <", StringComparison.Ordinal));
        _game.TapAll("Continue");
        _game.WaitForMenu();
        Assert.False(UIEvents.IsWindowOpen(GameScreen.PvP_WinLose_3D));
    }

    [Fact]
    public void What_the_chest_has_thrown_out_is_the_winners()
    {
        EnterDuel();
        // Taken before the chest gives anything, so that the comparison at the end covers what it
        // threw out.
        double before = Coins();
        World world = Services.Resolve<World>();
        Assert.True(world.Filter<InteractWithTimers>().Build().TryGetFirst(out int player));
        // The condition does work too: it puts him back on the same spot each time it is asked, so
        // that nothing carries him off before the first Orb exists.
        _game.RunUntil(() =>
        {
            Services.Resolve<WorldObjectAspect>().ForceSetPosition(player, new Vector3(0, 0, 3));
            return world.Filter<Orb>().Build().Count > 0;
        });
        // His last shot has just reached the rival.
        Services.Resolve<EventBus>().Single<SetLevelEndEvent>().Raise().isWin = true;
        _game.RunUntil(() => UIEvents.IsWindowOpen(GameScreen.Win));

        Assert.True(Coins() > before);

        double Coins() => _game.Player.currenciesData.currencies.GetValueOrDefault(CurrencyType.GameSoft);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_walks_out_has_lost(bool closesGame)
    {
        // Closing the game in the middle of the fight must cost as much as leaving by the menu: 20
        // points and one loss.
        EnterDuel();
        if (closesGame)
        {
            _game.Restart();
        }
        else
        {
            EventAggregator.Invoke(new LeaveToMainMenuEvent(OnWaveEnd: false));
            _game.WaitForMenu();
        }
        Assert.Equal(StartRating - 20, Rating);
        Assert.Equal(1, _game.Player.PvPWinLoseAmount.LoseAmount);
        // Only once.
        _game.Reenter();
        // A second penalty on coming back would make it 960.
        Assert.Equal(StartRating - 20, Rating);
    }

    [Fact]
    public void Ten_duels_in_a_row_leave_nothing_behind()
    {
        var fought = new List<WeakReference>();
        int things = 0;
        // Even duels are won and odd ones lost. After duel 1 both ends have been seen once, so the
        // count taken then is the measure for the eight that follow.
        for (int duel = 0; duel < 10; duel++)
        {
            fought.Add(FightOnce(isWon: duel % 2 == 0));
            // The first of each end makes windows that stay for the next.
            if (duel == 1)
                things = CountThings();
        }
        // The list holds the worlds only weakly, so one that survives the collection is held by
        // something in the game.
        GC.Collect();
        Assert.Equal(things, CountThings());
        // The last one may still be asked about.
        Assert.InRange(fought.Count(world => world.IsAlive), 0, 1);
    }

    [Fact]
    public void A_search_can_be_given_up()
    {
        OpenTab();
        _game.Tap("Find a rival");
        _game.Run(1);
        _game.Tap("Never mind");
        // Eight seconds give a search that went on in secret the time to show itself.
        _game.Run(8);

        Assert.Equal("MainMenu", _game.Scene);
        Assert.False(UIEvents.IsWindowOpen(Screens3D.PVPSearch));
        Assert.Null(_game.Player.aIPlayerSave.nextAIPlayerHeroType);
        // Serves as a check as well: after giving up, a new search must still lead into a running
        // duel.
        EnterDuel();
    }

    [Fact]
    public void The_search_shows_the_hero_as_he_will_fight()
    {
        CustomizeService wardrobe = _game.Loop.Get<Container>().Resolve<CustomizeService>();
        wardrobe.SetUnlockState(BodySkinType.Doll, isUnlocked: true);
        wardrobe.TrySelectItem(BodySkinType.Doll);
        OpenTab();
        _game.Tap("Find a rival");
        _game.Run(1);
        UIEvents.TryGetUIManager(out UIManagerBase<Screens3D>? windows);
        windows!.TryGetWindow(Screens3D.PVPSearch, out UIWindowBase? search);
        PlayerHero shown = ((WorldUIWindowBase)search!).WorldContainer!.Object.GetInChildren<PlayerHero>()!;

        // Skins and parts share their numbers, hence the cast.
        Assert.Contains(shown.BodyConstructor!.BodyItems, item => item.Type == (PartType)BodySkinType.Doll);
    }

    [Fact]
    public void A_duel_waits_for_who_turned_away_before_it_began()
    {
        OpenTab();
        _game.Tap("Find a rival");
        // Focus goes while the search is still on, and the pause is awaited from there.
        _game.Feel(new InputEvent(InputKind.FocusLost));
        _game.RunUntil(() => UIEvents.IsWindowOpen(GameScreen.Pause));
        // He may go on from there although his window hasn't said yet that he is back.
        _game.Tap("Go on");
        _game.Run(1);
        Assert.False(UIEvents.IsWindowOpen(GameScreen.Pause));
    }

    [Fact]
    public void Who_fights_at_the_upper_wall_has_his_health_below_the_names()
    {
        _game.Feel(new InputEvent(InputKind.Resized, new Vector2(1280, 720)));
        EnterDuel();
        var atWall = new Vector3(0, 0, -31);
        // The rival stands 20 units further into the arena, so the camera has to keep both in view
        // while the player is at the wall.
        Hold(atWall, atWall + Vector3.UnitZ * 20);
        Vector3 health = atWall + Vector3.UnitY * 14;
        // The names reach down to 125.
        Assert.InRange(Visuals.Of(_game.Loop).MainCamera!.ToScreen(health).Y, 140, 720);
    }

    [Fact]
    public void A_rival_who_keeps_away_pulls_nobody_out_of_a_narrow_window()
    {
        _game.Feel(new InputEvent(InputKind.Resized, new Vector2(390, 844)));
        EnterDuel();
        var atWall = new Vector3(30, 0, 20);
        // The two stand 60 units apart in a window 390 wide. The player must stay at least 50
        // pixels from either edge, hence 50 to 340.
        Hold(atWall, new Vector3(-30, 0, 20));
        // Half of his health is as wide as the least room beside him.
        Assert.InRange(Visuals.Of(_game.Loop).MainCamera!.ToScreen(atWall).X, 50, 340);
    }

    /// <summary>Until the camera rests.</summary>
    private void Hold(Vector3 player, Vector3 rival)
    {
        World world = Services.Resolve<World>();
        int[] fighters = [.. world.Filter<PlayerMarker>().Build()];
        // Both are put back before each frame, or they would walk off while the camera follows. A
        // hundred frames of 0.02 make two seconds. The first entity of the filter is taken for the
        // player.
        for (int frame = 0; frame < 100; frame++)
        {
            Services.Resolve<WorldObjectAspect>().ForceSetPosition(fighters[0], player);
            Services.Resolve<WorldObjectAspect>().ForceSetPosition(fighters[1], rival);
            _game.Loop.RunFrame(0.02f);
        }
    }

    /// <summary>In a method of its own, so that nothing here holds on to the battle.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference FightOnce(bool isWon)
    {
        EnterDuel();
        // Fetched before the duel ends, while the PvP module is still the active one.
        var world = new WeakReference(Services.Resolve<World>());
        Services.Resolve<EventBus>().Single<SetLevelEndEvent>().Raise().isWin = isWon;
        _game.RunUntil(() => UIEvents.IsWindowOpen(isWon ? GameScreen.Win : GameScreen.Lose));
        _game.TapAll("Continue");
        _game.WaitForMenu();
        return world;
    }

    private int CountThings() => _game.Loop.Scenes.Open.SelectMany(scene => scene.Roots).Sum(Count);

    /// <summary>
    /// Counts the object itself and everything below it: a root with two childless children gives
    /// 3.
    /// </summary>
    private static int Count(SceneObject thing) => 1 + thing.Children.Sum(Count);

    private void OpenTab()
    {
        UIEvents.SendData(MainMenu.DefaultOverlay, new OnFooterItemSelect(MainMenu.PVP));
        _game.Run(1);
    }

    private void EnterDuel()
    {
        OpenTab();
        _game.Tap("Find a rival");
        // The order of the two waits matters. Services casts the module, so the scene and a living
        // PvPSceneCtrl must be there before the game state can be asked for. IsDestroyed rules out
        // the module of an earlier duel.
        _game.RunUntil(() =>
            _game.Scene == "GamePvP" && DataPhaseMediator.Instance.Module is PvPSceneCtrl { IsDestroyed: false }
        );
        _game.RunUntil(() => Services.Resolve<PvPGameCtrl>().GameplayState == GameplayState.Running);
    }
}
