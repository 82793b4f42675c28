/*
 * Plays the lessons of the menu and the arena in a whole game, mostly by the taps and drags a
 * player would make. LessonRecord.Make prepares the game for one lesson, a Pupil follows the hand
 * that the lesson shows, and IsDone tells when there is no more to learn. Learn joins these in a
 * loop and returns what the player owns at the end, so that two runs of a lesson can be compared.
 * All tests work on _game, and xUnit makes a new instance of the class for each case, so no case
 * sees the game of another. Time passes only where a test lets the game run, which is why waits
 * stand between a step and its check.
 */
using Engine.Composition;
using Engine.Driving;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero;
using Game.Kinds;
using Game.Menu.Lessons;
using Game.Menu.Station;
using Game.Merge;
using Game.Merge.Board;
using Game.Profile.Records;
using Game.Shell.Lights;
using Game.Shell.Tutorials;
using Game.Tests.Menu;
using Roguelike.MergingConsrtuction;
using Toolkit.Events;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Tests.Modes;

/// <summary>What must hold in each lesson alike.</summary>
public sealed class EveryLessonTests : IDisposable
{
    /// <summary>
    /// Bounds the loops that follow the hand: a lesson that goes round in circles fails with a
    /// print of the screen instead of hanging the test run.
    /// </summary>
    private const int MostThingsToDo = 60;

    /// <summary>Where clicks pay, a lesson that takes longer brings a little more.</summary>
    private const double OwnClicks = 15;

    /// <summary>
    /// Not readonly, since the test with the kills puts a second game in its place.
    /// </summary>
    private MenuGame _game = new(hasLessons: true);

    /// <summary>
    /// One case for each entry of LessonRecord.Lessons, so a lesson added there is tested here
    /// without further work.
    /// </summary>
    public static TheoryData<TutorialScreen> Lessons => [.. LessonRecord.Lessons];

    /// <summary>
    /// Looked up at each use. A service kept in a field would still belong to the first game after
    /// _game has been replaced.
    /// </summary>
    private TutorialsService Service => _game.Loop.Get<Container>().Resolve<TutorialsService>();

    /// <summary>What the lesson says.</summary>
    private string Words =>
        _game
            .AllOnScreen.Where(thing => thing is { Name: "Hint", ActiveInHierarchy: true })
            .Select(plate => plate.GetInChildren<Label>()!.Text)
            .FirstOrDefault("");

    /// <summary>
    /// Asks the places themselves and not the text: things without a LessonPlace give null, which
    /// the pattern turns down.
    /// </summary>
    private bool IsLessonSpeaking =>
        _game.AllOnScreen.Any(static thing => thing.ActiveInHierarchy && thing.Get<LessonPlace>() is { IsSpeaking: true });

    /// <summary>
    /// Disposes the game held last; the test that replaces _game disposes the first one itself.
    /// </summary>
    public void Dispose() => _game.Dispose();

    /// <summary>The game is killed in the middle of each step.</summary>
    [Theory]
    [MemberData(nameof(Lessons))]
    public void After_a_kill_a_lesson_comes_again_and_its_gift_does_not(TutorialScreen lesson)
    {
        // Both games are prepared in the same way and played by the same loop, so a difference in
        // the end can only come from the kills.
        LessonRecord.Make(_game, lesson);
        (double Coins, double Parts) undisturbed = Learn(lesson, isKilled: false);
        _game.Dispose();
        _game = new MenuGame(hasLessons: true);
        LessonRecord.Make(_game, lesson);
        (double Coins, double Parts) killed = Learn(lesson, isKilled: true);
        // These have no gifts: what is bought there is paid for by clicks, and those begin anew.
        if (lesson is TutorialScreen.Clicker_FirstTaps or TutorialScreen.Clicker_FullRound)
            return;
        // Parts must agree exactly, as a gift given twice would show here. Coins may differ by
        // OwnClicks either way, both ends included: 200 undisturbed allows 185 to 215.
        Assert.Equal(undisturbed.Parts, killed.Parts);
        Assert.InRange(killed.Coins, undisturbed.Coins - OwnClicks, undisturbed.Coins + OwnClicks);
    }

    /// <returns>What the player has in the end.</returns>
    private (double Coins, double Parts) Learn(TutorialScreen lesson, bool isKilled)
    {
        // Scene and words together name a step. Each is remembered once the game was killed there;
        // otherwise the same step would be cut off each time it came again, and the lesson could
        // not end.
        HashSet<string> killedAt = [];
        var pupil = new Pupil(_game);
        for (int done = 0; !IsDone(lesson); done++)
        {
            Assert.True(done < MostThingsToDo, $"{lesson} doesn't end: {_game.Hand.Do("print screen")}");
            LookAround(lesson);
            // Only in the menu must there be a hand to follow. In other scenes a round without one
            // is no failure, and the arena is played further down.
            Assert.True(
                pupil.TryFollowHand() || _game.Scene != "MainMenu",
                $"{lesson} shows nothing: {_game.Hand.Do("print screen")}"
            );
            _game.Run(0.5f);
            // Add is reached only in a run with kills and before the end, and gives false for a
            // step already known. Such a step is then played on like in the undisturbed run,
            // including the arena.
            if (isKilled && !IsDone(lesson) && killedAt.Add(_game.Scene + Words))
                _game.Kill();
            else if (_game.Scene == "GameSurvivor")
                pupil.TryArena();
        }
        _game.Run(1);
        // The balance is read first, because CountParts may leave the menu and enter it again.
        return (_game.Loop.Get<Container>().Resolve<CurrenciesService>().GetBalance(CurrencyType.GameSoft), CountParts());
    }

    /// <summary>One lesson only comes among the heroes.</summary>
    private void LookAround(TutorialScreen lesson)
    {
        // Asked in each round and not just once, since a kill can bring the player back to a menu
        // where this window is closed.
        if (lesson == TutorialScreen.Menu_GoWithHero && !UIEvents.IsWindowOpen(MainMenu.HeroSelect))
            _game.Hand.Do("tap HeroSelect tab");
    }

    /// <summary>Worn and on the boards, counted in parts of level 1. The menu writes them down when it closes.</summary>
    private double CountParts()
    {
        if (_game.Scene == "MainMenu")
            _game.Reenter();
        Assert.True(_game.Player.Heroes.TryGetCurrentHeroData(out HeroData? hero));
        // A part counts 2 to the power of its level, so a merge leaves the sum as it was: two
        // parts of level 2 give 4 + 4, one of level 3 gives 8. Runs that merged differently can
        // thus be compared.
        double sum = hero.EquipedItems.Sum(part => Math.Pow(2, part.level));
        // Each style may have a board of its own, and those without a save add nothing. Parts in
        // reserve count like those in the cells.
        foreach (ItemComplectType style in Enum.GetValues<ItemComplectType>())
            if (_game.Player.Heroes.TryGetGridSaveForCurrentHero(style, out GridSave? board))
                sum += board.GridItems.Concat(board.ReservItems).Sum(part => Math.Pow(2, part.level));
        return sum;
    }

    /// <summary>Or of no use any more: a hero who is dressed needs no lesson in dressing.</summary>
    private bool IsDone(TutorialScreen lesson) =>
        lesson == TutorialScreen.Menu_UnlockGrid
            ? LessonRecord.IsNewStyleTaught(_game)
            : Service.IsDone(lesson) || (lesson == TutorialScreen.Menu_DressHero && !Service.IsActive(lesson) && !IsDue(lesson));

    /// <summary>
    /// First throws if the lesson isn't listed in the sequence. IsDone asks this only for
    /// Menu_DressHero, once that lesson is neither done nor active.
    /// </summary>
    private bool IsDue(TutorialScreen lesson) =>
        Service.IsDue(TutorialsSequenceAsset.Of(_game.Loop).tutorials.First(listed => listed.tutorialType == lesson));

    /// <summary>Who has left twice before there was anything to choose knows the way by now.</summary>
    [Fact]
    public void A_run_in_the_arena_that_ends_too_early_is_led_to_once_more()
    {
        LessonRecord.Make(_game, TutorialScreen.Arena_FirstRun);
        var pupil = new Pupil(_game);
        // Both times the hand itself must lead into the arena. Only after the second early return
        // may it stay away.
        for (int run = 0; run < 2; run++)
        {
            Assert.True(pupil.TryFollowHand());
            _game.RunUntil(() => _game.Scene == "GameSurvivor");
            pupil.LeaveArena();
        }
        Assert.False(pupil.WaitForHand());
    }

    /// <summary>Who looks at a closed style and goes to fight hasn't had enough of it.</summary>
    [Fact]
    public void A_lesson_that_was_never_in_sight_comes_again()
    {
        const TutorialScreen Lesson = TutorialScreen.Clicker_FirstTaps;
        LessonRecord.Make(_game, Lesson);
        // The lesson is closed, another style is chosen, and only then is it opened again: so it
        // is active while the player looks at something else.
        Service.ForceClose(Lesson);
        _game.Find<MergeController>().OnSelectStyle(ItemComplectType.Mechanical);
        Assert.True(Service.TryOpen(Lesson, null, 0));
        _game.Run(1);
        Assert.Equal("ok", _game.Hand.Do("tap FIGHT!"));
        _game.RunUntil(() => _game.Scene == "GameFloors");
        // Leaving for the fight ends the menu, but that alone must not write the lesson down as
        // done.
        Assert.False(Service.IsDone(Lesson));
    }

    /// <summary>This one comes when the coins run out, long after the hints.</summary>
    [Fact]
    public void Hints_are_silent_while_a_lesson_speaks()
    {
        LessonRecord.Make(
            _game,
            TutorialScreen.Clicker_FullRound,
            game =>
            {
                // Hints count as done in the prepared game; they are taken off that list so that
                // they can come up beside the lesson.
                game.Player.tutorialsData.doneTutorials.ExceptWith(LessonRecord.Helping);
                game.Player.ActWinLoseAmount.LoseAmount++;
                // Plenty of coins hold the lesson back at first, as it waits for them to run out.
                LessonRecord.SetCoins(game, 1_000_000);
            }
        );
        _game.Run(1);
        // The hints must be active before the lesson comes, or their silence later would prove
        // nothing.
        Assert.All(LessonRecord.Helping, hint => Assert.True(Service.IsActive(hint)));
        double price = _game.Loop.Get<Container>().Resolve<GameEconomyService>().GetNextPartCost(isMeta: true).amount;
        // Three coins short of the next part: at a price of 50 the player has 47.
        LessonRecord.SetCoins(_game, price - 3);
        _game.Run(6);
        Assert.Equal(TutorialScreen.Clicker_FullRound, Pupil.Lesson);
        // Things without a hand give null and don't count. Exactly one hand may have something to
        // start from, so no hint points along with the lesson.
        Assert.Single(_game.AllOnScreen.Select(thing => thing.Get<HandTutorial>()).Distinct(), hand => hand?.From is not null);
    }

    /// <summary>A lesson has its words at the same place. Hints have none, and who has read the others needs them no more.</summary>
    [Theory]
    [InlineData(TutorialScreen.Clicker_TapHint)]
    [InlineData(TutorialScreen.Arena_FirstRun)]
    public void What_a_part_brings_is_told_beside_lessons_too(TutorialScreen lesson)
    {
        LessonRecord.Make(_game, lesson, game => LessonRecord.SetCoins(game, 1_000_000));
        _game.Run(8);
        Assert.True(Service.IsActive(lesson));
        // Buys a part, waits for it and moves it. Each step must answer ok, so a failure shows at
        // the step that caused it and not as a missing text.
        foreach (string step in (string[])["tap Part", "run 1", "drag cell 0 to cell 5"])
            Assert.Equal("ok", _game.Hand.Do(step));
        Assert.Contains("Gazer 1", _game.Texts);
    }

    /// <summary>
    /// Takes the new game as it is, without LessonRecord.Make. One second after the tap the part's
    /// text has replaced the lesson's; five seconds later the words are back.
    /// </summary>
    [Fact]
    public void Words_that_were_read_make_room_for_a_touched_part_and_come_back()
    {
        _game.Run(8);
        Assert.Equal("ok", _game.Hand.Do("tap slot 0"));
        _game.Run(1);
        Assert.Contains("Gazer 1", _game.Texts);
        Assert.False(IsLessonSpeaking);
        _game.Run(5);
        Assert.Equal("Buy a part", Words);
        Assert.True(IsLessonSpeaking);
    }

    /// <summary>Dropping it is what the lesson has waited for: it has new words then.</summary>
    [Fact]
    public void What_a_part_brings_makes_room_for_the_next_words_of_a_lesson()
    {
        LessonRecord.Make(_game, TutorialScreen.Menu_DressHero, game => LessonRecord.SetCoins(game, 1_000_000));
        for (int part = 0; part < 3; part++)
        {
            _game.Run(8);
            Assert.Equal("ok", _game.Hand.Do("drag hint to hint end"));
        }
        // Kept short on purpose: the part's text also goes by itself after some seconds, as the
        // test above shows, and a long wait would pass without the lesson having pushed it away.
        _game.Run(0.5f);
        Assert.True(IsLessonSpeaking);
        Assert.DoesNotContain(_game.AllOnScreen, thing => thing is { Name: "Part info", ActiveInHierarchy: true });
    }

    /// <summary>
    /// Leaves selling as the one way on: nothing to put on, nothing to merge and no free cell.
    /// </summary>
    [Fact]
    public void Who_has_no_room_for_his_coins_is_led_to_sell()
    {
        LessonRecord.Make(_game, TutorialScreen.Menu_DressHero, game => LessonRecord.SetCoins(game, 1_000_000));
        var board = _game.Find<MergeController>();
        board.PlayerItemsManager.DestroyPlayerItems();
        // Too strong to be bettered by anything on the board, where no two are alike.
        foreach (PartType worn in (PartType[])[PartType.Head_Gun, PartType.Hands_DuoSMG, PartType.Legs_ShitGun, PartType.Bat])
            board.ItemsPool.CreateItem(worn, 0, board.PlayerItemsManager.GetCellForPart(worn), false, 0);
        board.Grid.ClearGrid();
        PartType[] kinds = [PartType.Head_Wazowski, PartType.Hands_Hander, PartType.Legs_Spider, PartType.Back_Tentacle];
        // Runs until no cell is free. The kind changes with each step and the level after every
        // four: i = 1 gives Hands_Hander at level 0, i = 5 the same at level 1. No pair of kind
        // and level comes twice, so nothing can be merged.
        for (int i = 0; board.Grid.GetEmptyCell() is { } free; i++)
            board.ItemsPool.CreateItem(kinds[i % kinds.Length], i / kinds.Length, free, false, 0);
        _game.Run(2);
        Assert.Equal("Make room: sell a part", Words);
        Assert.Equal("ok", _game.Hand.Do("tap Part"));
        Assert.Contains("Sell a part: drop it on 'Buy a part'", _game.Texts);
        Assert.Equal("ok", _game.Hand.Do("drag hint to hint end"));
        _game.Run(1);
        Assert.Equal("Buy a part", Words);
        Assert.NotNull(board.Grid.GetEmptyCell());
    }

    /// <summary>No run has a door to its merge station yet; here the menu's board plays its part.</summary>
    [Fact]
    public void A_merge_station_in_a_run_explains_itself_twice()
    {
        // With the menu's lessons done, and the menu entered anew, none of them speaks in place of
        // the station's.
        _game.Player.tutorialsData.doneTutorials.UnionWith(LessonRecord.Lessons);
        _game.Reenter();
        Container services = _game.Loop.Get<Container>();
        var shared = services.Resolve<MergeConstructionShared>();
        MergeManager station = _game.Find<MergeManager>();
        // Taken before the station is deactivated, and handed to it again at each visit.
        PlayerHero hero = station.Character!;
        station.Deactivate();
        station.IsMeta = false;
        services.Resolve<DataProvider<CurrentGamemode>>().Value!.Type = Gamemode.Survivor;
        UIEvents.ShowWindow(GameScreen.Default);

        // The order counts: each visit uses up one lesson, and the third finds none left.
        Assert.Equal(TutorialScreen.Arena_FirstMerge, Visit());
        Assert.Equal(TutorialScreen.Arena_SpendAll, Visit());
        Assert.Null(Visit());

        TutorialScreen? Visit()
        {
            shared.Open!(hero, EnvType.Graveyard, 1, 1);
            _game.Run(1);
            // Read while the station is still open; the second after closing lets the next visit
            // begin from a closed one.
            TutorialScreen? lesson = Pupil.Lesson;
            EventAggregator.Invoke(new OnMergeClose());
            _game.Run(1);
            return lesson;
        }
    }

    /// <summary>Whoever does something else than shown can always go to fight.</summary>
    [Theory]
    [MemberData(nameof(Lessons))]
    public void Nobody_is_held_by_a_lesson(TutorialScreen lesson)
    {
        LessonRecord.Make(_game, lesson);
        LookAround(lesson);
        Assert.True(new Pupil(_game).WaitForHand(), $"{lesson} shows nothing: {_game.Hand.Do("print screen")}");
        Assert.Equal(lesson, Pupil.Lesson);
        Driver player = _game.Hand;
        // Answers aren't checked here, as not every step fits each lesson: without a box there is
        // no 'Great!' to tap. The steps are only meant to disturb.
        foreach (
            string step in (string[])
                [
                    "resize 540x960",
                    "run 0.5",
                    "key Escape",
                    "run 0.5",
                    "key Escape",
                    "run 0.5",
                    "drag cell 0 to cell 7",
                    "run 1",
                    // What was in a box.
                    "tap Great!",
                    "run 0.5",
                    "resize 1280x720",
                    "run 0.5",
                ]
        )
            player.Do(step);
        // No lesson talks to who looks at something else.
        player.Do("tap Customize tab");
        player.Do("run 1");
        // Some lessons may not let this window open; then there is nothing to check.
        if (UIEvents.IsWindowOpen(MainMenu.Customize))
            Assert.Equal("ok none", player.Do("print hand"));
        // If the button can't be tapped from here, the way leads over the other tab, and from
        // there it must work.
        if (player.Do("tap FIGHT!") != "ok")
        {
            player.Do("tap SelectedItemInfo tab");
            player.Do("run 1");
            Assert.Equal("ok", player.Do("tap FIGHT!"));
        }
        _game.RunUntil(() => _game.Scene == "GameFloors");
    }

    [Theory]
    [MemberData(nameof(Lessons))]
    public void Even_a_full_board_and_an_empty_purse_lead_to_the_end(TutorialScreen lesson)
    {
        LessonRecord.Make(_game, lesson);
        LessonRecord.FillBoards(_game);
        LookAround(lesson);
        // The lesson may not have come by itself with full boards. Whether it opens is left
        // unchecked, since the last check accepts a lesson that is done without it.
        if (!Service.IsActive(lesson) && !IsDone(lesson))
            Service.TryOpen(lesson, null, 0);
        var pupil = new Pupil(_game);
        int done = 0;
        while (_game.Scene == "MainMenu" && pupil.TryFollowHand())
            Assert.True(done++ < MostThingsToDo, $"{lesson} doesn't end: {_game.Hand.Do("print screen")}");
        // The loop also ends when the hand shows nothing more, which is fine only if the lesson is
        // done or the arena was reached.
        Assert.True(IsDone(lesson) || _game.Scene == "GameSurvivor", $"{lesson} is stuck: {_game.Hand.Do("print screen")}");
    }
}
