/*
 * Plays floors through FloorsGame to test what surrounds the fight: the help offered before it,
 * the pet that comes along, and the chests, coins and costume that follow. A typical test writes
 * wins, losses or a streak into the player's record, enters a floor, lets the game run for some
 * seconds, taps or presses a button, and then looks at windows, texts and the record. Records,
 * debug buttons and listeners have to be in place before Enter, since the run works with what it
 * finds. The test of a floor's other enemies needs no game and reads a temporary folder instead.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Driving;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Engine.Storage;
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Hero;
using Game.Kinds;
using Game.Menu;
using Game.Menu.Customize;
using Game.Merge;
using Game.Modes.Floors;
using Game.Modes.Floors.Boosters;
using Game.Modes.Floors.Chest;
using Game.Modes.Floors.Levels;
using Game.Modes.Floors.Results;
using Game.Modes.Floors.Rewards;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Profile.Streak;
using Game.Shell.DebugTools;
using Game.Shell.Popups;
using Game.Shell.Popups.Rewards;
using Game.Shell.WorldWindows;
using Toolkit.Events;
using Toolkit.Features;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Tests.Modes;

/// <summary>What a run takes along where a game has it.</summary>
public class FloorExtrasTests
{
    [Fact]
    public void Help_comes_to_who_was_killed_with_his_game_at_this_floor()
    {
        using var game = new FloorsGame();
        (game.Player.WinStreak.level, game.Player.ActWinLoseAmount.WinAmount) = (9, 6);
        game.Enter(floor: 7);
        // The game is ended in the middle of the floor, with no result shown, so the second Enter
        // meets a floor that was begun and not won.
        game.Game.Kill();
        game.Enter(floor: 7);
        game.Game.Run(1);
        Assert.True(UIEvents.IsWindowOpen(PopupsType.Rewards));
    }

    [Fact]
    public void Whoever_goes_without_choosing_takes_the_free_help_along()
    {
        using var game = new FloorsGame();
        (game.Player.WinStreak.level, game.Player.ActWinLoseAmount.WinAmount) = (3, 4);
        // Begun names a floor that was started before. Help is offered when it equals the floor
        // now entered, so 1 brings the offer on the floor that Enter picks by default.
        game.Loop.Get<Container>().Resolve<SavesServiceV2>().GetDataOrDefault<UIBoosterSaveData>().Begun = 1;
        game.Enter();
        game.Game.Run(2);
        // The cards are gathered before the tap, because the window that shows them closes with
        // it. Distinct keeps a card from being counted twice when several things on the screen
        // lead to it.
        BoosterItem[] cards =
        [
            .. game.Game.AllOnScreen.Select(thing => thing.Get<BoosterItem>()).OfType<BoosterItem>().Distinct(),
        ];
        game.Game.Tap("To the fight");
        // A card without a bow is free. Both sides filter the same array, so the order agrees and
        // the test fails as well if a card with a bow was ticked.
        Assert.Equal(cards.Where(card => !card.Bow.ActiveSelf), cards.Where(card => card.Tick.ActiveSelf));
    }

    [Fact]
    public void A_gamepads_hand_takes_help_and_goes_on_from_the_same_spot()
    {
        using var game = new FloorsGame();
        game.Player.ActWinLoseAmount.WinAmount = 4;
        game.Enter(floor: 5);
        game.Game.Run(2);
        Driver player = game.Game.Hand;
        player.Do("aim Booster");
        // The hand stays where it was aimed. The first press must leave the window open, which the
        // check at the start of the second round proves, and the second press must close it.
        for (int press = 1; press <= 2; press++)
        {
            Assert.True(UIEvents.IsWindowOpen(PopupsType.Rewards));
            player.Do("pad South");
            player.Do("run 1");
        }
        Assert.False(UIEvents.IsWindowOpen(PopupsType.Rewards));
    }

    [Fact]
    public void A_press_that_was_to_steer_takes_no_help()
    {
        using var game = new FloorsGame();
        game.Player.ActWinLoseAmount.WinAmount = 4;
        // The index counts from zero, so 4 is the floor that other tests enter as 5.
        game.Player.Heroes.SetNextFloorIndex(4, affectAllHeroes: true);
        EventAggregator.Invoke(new NextWaveRun());
        // The run is started by its event rather than by Enter, so that the test can stop as soon
        // as the window opens and time its presses from there.
        game.Game.RunUntil(() => UIEvents.IsWindowOpen(PopupsType.Rewards));
        game.Game.Run(0.15f);
        BoosterItem card = game.Game.AllOnScreen.Select(static thing => thing.Get<BoosterItem>()).OfType<BoosterItem>().First();
        // The first press goes down about 0.15 seconds after the window opened and is held for
        // half a second, and it must tick nothing. The second goes down about 0.65 seconds after
        // the opening and must tick the card.
        for (int press = 1; press <= 2; press++)
        {
            // The place is worked out anew for each press, so a card that has moved in the
            // meantime is still hit.
            Rect rect = card.Object.Require<Rect>();
            Vector2 place = rect.ToPixel(rect.Centre);
            game.Game.Feel(new InputEvent(InputKind.PointerMove, place), new InputEvent(InputKind.PointerDown, place));
            game.Game.Run(0.5f);
            game.Game.Feel(new InputEvent(InputKind.PointerUp, place));
            Assert.Equal(press == 2, card.Tick.ActiveSelf);
        }
    }

    /// <summary>He would be off as soon as it closes, and with it the words on what awaits him.</summary>
    [Fact]
    public void Nobody_steers_the_hero_behind_an_offer()
    {
        using var game = new FloorsGame();
        game.Player.ActWinLoseAmount.WinAmount = 4;
        game.Enter(floor: 5);
        game.Game.Run(2);
        Driver player = game.Game.Hand;
        // The same key is held twice for the same time. Behind the offer it must have no effect,
        // not even a second after the window has closed. Later it must start the run, which proves
        // that the key works at all.
        player.Do("hold W 0.5");
        game.Game.Tap("To the fight");
        game.Game.Run(1);
        Assert.Equal(GameplayState.WaitingForActivation, game.Run.GameplayState);
        player.Do("hold W 0.5");
        Assert.Equal(GameplayState.Running, game.Run.GameplayState);
        // Whoever is off at once reads them on his way.
        Assert.Contains("The toad king holds court.", game.Game.Texts);
    }

    [Fact]
    public void Who_has_taken_his_time_to_choose_isnt_told_how_to_move()
    {
        using var game = new FloorsGame();
        game.Player.ActWinLoseAmount.WinAmount = 4;
        game.Enter(floor: 5);
        // The long wait is spent with the offer open. If it counted towards the hint on moving,
        // the hint could be there one second after the tap.
        game.Game.Run(7);
        game.Game.Tap("To the fight");
        game.Game.Run(1);
        Assert.False(UIEvents.IsWindowOpen(TutorialScreen.Game_JoystickMove));
    }

    [Fact]
    public void A_run_waits_for_the_offer_and_its_victory_fills_the_chest()
    {
        using var game = new FloorsGame();
        Container services = game.Loop.Get<Container>();
        // The buttons are bound before Enter so that the run can hang its handlers on this very
        // instance. OnWinCall can then be called further down without being null.
        var buttons = new DebugHotButtons();
        services.BindInstance(buttons, Contracts.Self);
        (game.Player.WinStreak.level, game.Player.ActWinLoseAmount.WinAmount) = (3, 4);
        services.Resolve<SavesServiceV2>().GetDataOrDefault<UIBoosterSaveData>().Begun = 1;

        game.Enter();
        game.Game.Run(2);
        Assert.NotEqual(GameplayState.Running, game.Run.GameplayState);
        Assert.True(UIEvents.IsWindowOpen(PopupsType.Rewards));
        Assert.Contains($"+{services.Resolve<WinStreakService>().RewardStreak}% coins", game.Game.Texts);
        // ToArray fixes the list before the first click, as a click may change what is on the
        // screen.
        foreach (
            BoosterItem card in game.Game.AllOnScreen.Select(thing => thing.Get<BoosterItem>()).OfType<BoosterItem>().ToArray()
        )
            card.Button.Click();
        // All the cards were clicked, yet one tick is left: choosing a card takes the tick from
        // the one before.
        Assert.Single(game.Game.AllOnScreen.Distinct(), thing => thing.Get<BoosterItem>() is { Tick.ActiveSelf: true });
        game.Game.Tap("To the fight");
        Assert.True(game.Play(until: () => game.Run.GameplayState == GameplayState.Running, atMost: 4));

        // Four wins were on record, so this one makes five, and the chest's steps must come to the
        // same number.
        buttons.OnWinCall!();
        game.Game.Run(0.2f);
        Assert.Equal(5, game.Player.ActWinLoseAmount.WinAmount);
        Assert.Equal(5, services.Resolve<SavesServiceV2>().GetDataOrDefault<CasinoChestData>().StepAmount);
    }

    [Fact]
    public void A_chest_that_the_arena_has_filled_waits_for_the_next_floor_that_is_won()
    {
        using var game = new FloorsGame();
        var buttons = new DebugHotButtons();
        game.Loop.Get<Container>().BindInstance(buttons, Contracts.Self);
        // The wins are set one ahead of the chest's steps, which is how things stand after a
        // victory that took no step.
        SavesServiceV2 records = game.Loop.Get<Container>().Resolve<SavesServiceV2>();
        (game.Player.ActWinLoseAmount.WinAmount, records.GetDataOrDefault<CasinoChestData>().StepAmount) = (8, 7);
        var chests = new List<RewardsType?>();
        UIEvents.TryGetUIManager(out UIManagerBase<GameScreen>? screens);
        screens!.TryGetWindow(GameScreen.Floors_WinLose_3D, out UIWindowBase? result);
        // The listener sits on the result window before a floor is entered, and so hears of both
        // ends. A chest without a reward is noted as null.
        result!.RegisterDataListener<FloorDoneData>(done => chests.Add(done.CasinoChestReward.Reward?.RewardType));

        // The handlers are wrapped in functions so that they are read after the run has begun.
        // Delegates don't change once read, so an array of the handlers themselves would hold what
        // was there before Enter.
        foreach (Func<Action?> end in (Func<Action?>[])[() => buttons.OnLoseCall, () => buttons.OnWinCall])
        {
            game.Enter(2);
            game.Play(until: () => game.Run.GameplayState == GameplayState.Running);
            // The defeat comes first and must leave the full chest closed; the victory after it
            // opens the chest, hence null and then Gold.
            end()!();
            game.Game.Run(2);
            game.GoToMenu();
        }
        Assert.Equal([null, RewardsType.Gold], chests);
    }

    /// <summary>Whoever has won in the arena, too, fills a chest at a floor that has a present of its own.</summary>
    [Fact]
    public void The_hero_wears_what_was_just_taken_from_then_on_whatever_the_chest_will_bring()
    {
        using var game = new FloorsGame();
        Container services = game.Loop.Get<Container>();
        var buttons = new DebugHotButtons();
        services.BindInstance(buttons, Contracts.Self);
        // Entering floor 21 means that twenty floors lie behind, so two of the 22 wins were gained
        // elsewhere.
        game.Player.ActWinLoseAmount.WinAmount = 22;
        game.Enter(floor: 21);
        game.Play(until: () => game.Run.GameplayState == GameplayState.Running);
        buttons.OnWinCall!();
        game.Game.RunUntil(() => game.Game.Texts.Contains("Take it!"));
        game.Game.Run(1);
        game.Game.Tap("Take it!");
        game.Game.Run(0.5f);
        var skin = (PartType)services.Resolve<HeroCostume>().Source();
        Assert.Equal(PartType.Torso_Pudge, skin);
        // The record alone isn't enough: the hero who stands in the result window has to wear the
        // part too.
        PlayerHero hero = game.Game.Find<WinLose3D>().WorldContainer!.Object.GetInChildren<PlayerHero>()!;
        Assert.NotNull(hero.BodyConstructor!.GetItemByType(skin));

        // Nobody has to claim the coins for it.
        game.Game.Kill();
        // The container is fetched again instead of using services, which was resolved before the
        // game was ended.
        Assert.Equal(skin, (PartType)game.Loop.Get<Container>().Resolve<HeroCostume>().Source());
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(2, true)]
    public void Only_who_has_a_streak_is_warned_that_leaving_costs_it(int streak, bool isWarned)
    {
        using var game = new FloorsGame();
        game.Player.WinStreak.level = streak;
        game.Enter();
        game.Game.Tap("Pause button");
        game.Game.Tap("Leave");
        // The question comes in both cases; only the words about the streak depend on having one.
        Assert.Contains("Leaving?", game.Game.Texts);
        Assert.Equal(isWarned, game.Game.Texts.Any(static text => text.Contains("your streak", StringComparison.Ordinal)));
    }

    /// <summary>
    /// A defeat is on record in all three cases, so the second shows that a loss elsewhere brings
    /// no help. Floor 5 is offered help for its boss although it was never begun, and floor 6 only
    /// once Begun is 6 as well.
    /// </summary>
    [Theory]
    [InlineData(5, 0, true)]
    [InlineData(6, 5, false)]
    [InlineData(6, 6, true)]
    public void Help_is_offered_before_a_boss_and_where_a_floor_was_lost(int floor, int begun, bool isOffered)
    {
        using var game = new FloorsGame();
        // A defeat may leave nothing of a streak.
        (game.Player.WinStreak.level, game.Player.ActWinLoseAmount.WinAmount) = (0, 6);
        // Of the arena, say.
        game.Player.ActWinLoseAmount.LoseAmount = 1;
        game.Loop.Get<Container>().Resolve<SavesServiceV2>().GetDataOrDefault<UIBoosterSaveData>().Begun = begun;
        game.Enter(floor);
        game.Game.Run(1);
        Assert.Equal(isOffered, UIEvents.IsWindowOpen(PopupsType.Rewards));
    }

    [Theory]
    [InlineData("More of it", 10)]
    [InlineData("As it is", 0)]
    public void Gold_from_a_chest_can_be_doubled_and_comes_with_the_run(string answer, double extra)
    {
        using var game = new FloorsGame();
        game.Enter();
        var gold = new GoldReward(new CurrencyPack(CurrencyType.GameSoft, 10))
        {
            UseAdMultiplier = true,
            Multiplier = 2,
            BtnMess_accept = "Take x{#}",
            BtnMess_decline = "Take {#}",
        };
        UIEvents.ShowWindow(Screens3D.CasinoChestReward, (ARewardData)gold);
        game.Game.Run(1);
        game.Game.Tap("Chest button");
        game.Game.Run(2);
        // The balance is read when the chest is open but not yet answered, so the test measures
        // what the answer adds: nothing for one, and 10 * (2 - 1) = 10 for the other.
        double before = game.BalanceOf(CurrencyType.GameSoft);
        game.Game.Tap(answer);
        game.Game.Run(1);
        // Doubled gold is shown in the chest once more and needs another tap. The plain answer
        // closes the window by itself.
        if (extra > 0)
            game.Game.Tap("Chest button");
        game.Game.Run(1);
        Assert.False(UIEvents.IsWindowOpen(Screens3D.CasinoChestReward));
        // Gold from the chest counts with the gain of the run, so that has to be claimed before
        // the balances are compared.
        game.Loop.Get<Container>().Resolve<CurrenciesService>().Claim();
        Assert.Equal(before + extra, game.BalanceOf(CurrencyType.GameSoft));
    }

    [Fact]
    public void An_impatient_tap_on_an_opening_chest_doesnt_close_it_before_anything_is_seen()
    {
        using var game = new FloorsGame();
        game.Enter();
        ARewardData gold = new GoldReward(new CurrencyPack(CurrencyType.GameSoft, 10));
        UIEvents.ShowWindow(Screens3D.CasinoChestReward, gold);
        game.Game.Run(1);
        game.Game.Tap("Chest button");
        // The second tap falls 0.3 seconds into the opening. The three seconds after it give a
        // close that sets in late the time to show.
        game.Game.Run(0.3f);
        game.Game.Tap("Chest button");
        game.Game.Run(3);
        Assert.True(UIEvents.IsWindowOpen(Screens3D.CasinoChestReward));
    }

    /// <summary>The part lies in the record already; a better one comes in its place and not beside it.</summary>
    [Theory]
    [InlineData("More of it", 3)]
    [InlineData("As it is", 2)]
    public void A_part_from_a_chest_can_be_a_level_better(string answer, int level)
    {
        using var game = new FloorsGame();
        game.Enter();
        Assert.True(game.Loop.Get<Container>().Resolve<LuckyDropItemService>().TryGetRandomUnlockPart(2, out var part));
        // Gathers the parts in reserve over all styles of the current hero and reads them anew at
        // each call. A style without a board adds nothing.
        SurvivorUserData.CellItemSave[] Waiting() =>
            [
                .. Enum.GetValues<ItemComplectType>()
                    .SelectMany(style =>
                        game.Player.Heroes.TryGetGridSaveForCurrentHero(style, out GridSave? board) ? board.ReservItems : []
                    ),
            ];
        // Drawing the part has already put it in the reserve, before a window shows it. The
        // comparison at the end rests on this one entry.
        Assert.Single(Waiting());
        var reward = new Game.Modes.Floors.Chest.BodyItem(part)
        {
            UseAdMultiplier = true,
            BtnMess_accept = "Better",
            BtnMess_decline = "This",
        };
        UIEvents.ShowWindow(Screens3D.CasinoChestReward, (ARewardData)reward);
        game.Game.Run(1);
        game.Game.Tap("Chest button");
        game.Game.Run(2);
        game.Game.Tap(answer);
        game.Game.Run(1);
        if (level > 2)
        {
            // Levels are stored from zero and shown from one: the better part is stored as 3 and
            // reads "Level 4".
            Assert.Contains($"Level {level + 1}", game.Game.Texts);
            game.Game.Tap("Chest button");
        }
        game.Game.Run(1);
        Assert.False(UIEvents.IsWindowOpen(Screens3D.CasinoChestReward));
        // Single would throw if the better part had been added beside the first one, so this
        // checks the exchange as well as the level.
        Assert.Equal((part.Type, level), (Waiting().Single().type, Waiting().Single().level));
    }

    /// <summary>Two floors played to their end: what a pet and a chest need two victories for must survive the menu.</summary>
    [Fact]
    public void A_game_with_everything_is_played_and_paid_like_any_other()
    {
        using var game = new FloorsGame();
        Container services = game.Loop.Get<Container>();
        CustomizeService owned = services.Resolve<CustomizeService>();
        // The pet is unlocked before it is selected, as selecting is only an attempt and may be
        // turned down.
        owned.SetUnlockState(PetType.Ninja, true);
        owned.TrySelectItem(PetType.Ninja);
        game.Player.WinStreak.level = 3;
        var results = new List<FloorDoneData>();
        UIEvents.TryGetUIManager(out UIManagerBase<GameScreen>? screens);
        screens!.TryGetWindow(GameScreen.Floors_WinLose_3D, out UIWindowBase? result);
        result!.RegisterDataListener<FloorDoneData>(results.Add);

        for (int floor = 1; floor <= 2; floor++)
        {
            game.Enter(floor, FloorRunTests.Modest);
            game.Play(until: () => game.Run.GameplayState == GameplayState.Running);
            game.World.TryUnpack(game.Hero.Entity, out int hero);
            // The hero's list of spawned entities holds the pet and nothing else, on the second
            // floor too, so the choice has lasted through the menu.
            Assert.Single(game.World.Pool<SpawnEntitiesResult>().Get(hero).entities!);
            Assert.True(game.Play());
            game.GoToMenu();
        }
        Assert.Equal(2, game.Player.ActWinLoseAmount.WinAmount);
        // The first victory moves the chest to 1 and brings no pet; the second moves it to 2 and
        // loads BlueFriend up to 33. The cast to int drops any fraction, so the comparison doesn't
        // hang on it.
        Assert.Equal(
            [(PetType.None, 0, 1), (PetType.BlueFriend, 33, 2)],
            results.Select(done => (done.PetReward, (int)done.PetLoadTo, done.CasinoChestReward.nextPos))
        );
    }

    [Fact]
    public void A_pet_comes_to_the_hero_and_belongs_to_it()
    {
        using var game = new FloorsGame();
        game.Enter();
        Container services = game.Loop.Get<Container>();
        // The service is built by hand with its own place for the pet, but with the customizing
        // and the world of the running game, so that the pet appears beside this hero.
        var pets = new PetsService(
            new PetsFeatureDataAsset { battle = new(new(3, 0, 0)) },
            services.Resolve<CustomizeService>(),
            services.Resolve<DataProvider<EcsStartupService>>()
        );
        // A crystal does for the pet's body, since the test is about spawning and belonging and
        // not about the creature.
        pets.SpawnPetInBattle(
            new PetItemData
            {
                type = PetType.Ninja,
                saveKey = "pet",
                prefab = game.Services.Resolve<EntityTemplates>().Get("things/crystal"),
            }
        );
        game.Game.Run(0.2f);

        game.World.TryUnpack(game.Hero.Entity, out int hero);
        // The bond is checked from both ends: the hero lists the pet among what was spawned for
        // him, and the pet names the hero as its owner.
        Entity pet = Assert.Single(game.World.Pool<SpawnEntitiesResult>().Get(hero).entities!);
        Assert.True(game.World.TryUnpack(pet, out int spawned));
        Assert.Equal(game.Hero.Entity, game.World.Pool<Owner>().Get(spawned).value);
    }

    /// <param name="others">How many the other file puts there. Nobody makes a floor that is refused; without a number there is no file.</param>
    [Theory]
    [InlineData(9, 9)]
    [InlineData(0, 4)]
    [InlineData(null, 4)]
    public void The_sequence_may_put_others_on_a_floor(int? others, int enemies)
    {
        string folder = Directory.CreateTempSubdirectory("gloomhold-").FullName;
        string levels = Path.Combine(folder, "floors", "levels");
        Directory.CreateDirectory(levels);
        File.WriteAllText(Path.Combine(levels, "ground.json"), FloorWith(4));
        // The pattern matches zero as well, so a file without bats is written for 0, and only null
        // leaves the file out.
        if (others is { } bats)
            File.WriteAllText(Path.Combine(levels, "others.json"), FloorWith(bats));
        var content = new ContentFolder(folder);
        FloorsContent.Declare(content);

        var level = new LevelsSequenceAsset.LevelData { PrefabRef = "ground", OverrideSettings = "others" };
        // Room 1 is the one with a wave. The 4 bats of the ground file stay unless the other file
        // gives a floor that is accepted, as it does with 9.
        Assert.Equal(enemies, FloorsContent.ReadFloor(content, level).Settings.rooms[1].TotalEnemies);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// With two dollar signs, single braces are plain JSON and the doubled ones hold the number.
    /// The three rooms match the digits 0 to 2 in the map.
    /// </summary>
    private static string FloorWith(int bats) =>
        $$"""
            {
              "map": ["00X00", " ++  ", "11111", "11111", "11111", "11111", " ++  ", "22S22"],
              "rooms": [{}, { "waves": [{ "enemies": [{ "prefab": "creatures/bat", "amount": {{bats}} }] }] }, {}]
            }
            """;
}
