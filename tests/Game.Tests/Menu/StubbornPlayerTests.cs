/*
 * Plays the lessons against their grain and checks that they don't get stuck, end too early or
 * point at something covered. Many steps are text commands to the game's Hand, which answers "ok",
 * followed by a value where one was asked for, so a failed step shows up as a different answer.
 * Tests of later lessons get there with LessonRecord.Make, or mark earlier lessons as done and
 * open one through TutorialsService. What a lesson does is then read from its hand, its words on
 * screen or its state in the service.
 */
using Engine.Composition;
using Engine.Driving;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Merge;
using Game.Merge.Board;
using Game.Shell.Popups;
using Game.Shell.Tutorials;
using Game.Tests.Modes;

namespace Game.Tests.Menu;

/// <summary>Players who do something else than the lesson shows.</summary>
public sealed class StubbornPlayerTests : IDisposable
{
    private readonly MenuGame _game = new(hasLessons: true);

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Looked up at each use instead of being kept, so it gives the container that the loop holds
    /// at that moment, also after Reenter or Restart.
    /// </summary>
    private Container Services => _game.Loop.Get<Container>();
    private TutorialsService Lessons => Services.Resolve<TutorialsService>();

    [Fact]
    public void Every_way_stays_open_while_a_lesson_runs()
    {
        Driver player = _game.Hand;
        Assert.Equal("ok Menu_FirstEnter", player.Do("print lesson"));
        // The hand has to follow what the player really does. It hides over the other style, comes
        // back with the lesson's own, and turns to dragging once there is a part, even if that was
        // moved to another cell. Dropping the part on the button turns it back to clicking. Going
        // to fight at the end finishes the lesson.
        foreach (
            string step in (string[])
                [
                    "key Escape",
                    "resize 540x960",
                    "tap Spirits style",
                    "run 0.5",
                    "expect hand = none",
                    "tap Monsters style",
                    "run 0.5",
                    "expect hand = click",
                    "resize 1280x720",
                    "tap Part",
                    "run 1",
                    "drag cell 0 to cell 5",
                    "run 0.5",
                    "expect hand = drag",
                    "carry cell 5 to Part",
                    "drop",
                    "run 0.5",
                    "expect hand = click",
                    "tap FIGHT!",
                    "run 1",
                ]
        )
            Assert.Equal("ok", player.Do(step));
        Assert.True(Lessons.IsDone(TutorialScreen.Menu_FirstEnter));
    }

    [Theory]
    [InlineData(TutorialScreen.Menu_FirstEnter, "Drag it onto your monster")]
    [InlineData(TutorialScreen.Menu_FirstPurchase, "This part is free")]
    [InlineData(TutorialScreen.Menu_FirstEnter_2, "Drag equal parts together")]
    [InlineData(TutorialScreen.Menu_FillSlots, "One part for each spot")]
    [InlineData(TutorialScreen.Clicker_FullRound, "Click for the next part")]
    public void A_look_at_a_closed_style_ends_no_lesson(TutorialScreen lesson, string words)
    {
        LessonRecord.Make(_game, lesson);
        _game.Run(2);
        // The words expected for this lesson speak of a part to drag, so there has to be one
        // first.
        if (lesson == TutorialScreen.Menu_FirstEnter)
            _game.Hand.Do("tap Part");
        _game.TapAll("Great!");
        _game.Run(1);
        Assert.Contains(words, _game.Hand.Do("print screen"), StringComparison.Ordinal);
        foreach (string step in (string[])["tap Spirits style", "run 1", "expect hand = none", "tap Monsters style", "run 1"])
            Assert.Equal("ok", _game.Hand.Do(step));
        // The same words as before the visit prove that the lesson neither ended nor moved on.
        Assert.Contains(words, _game.Hand.Do("print screen"), StringComparison.Ordinal);
    }

    [Fact]
    public void Parts_that_a_lesson_gives_can_be_merged_by_the_button()
    {
        Lessons.SetTutorialIsDone(TutorialScreen.Menu_FirstEnter);
        _game.Run(0.5f);
        Button merge = _game.AllOnScreen.First(thing => thing.Name == "Merge all").Require<Button>();
        // There is nothing to merge yet. The button has to wake up when the lesson opened below
        // puts its parts on the board, not only after a move by the player.
        Assert.False(merge.Interactable);
        Assert.True(Lessons.TryOpen(TutorialScreen.Menu_FirstEnter_2, null, 0));
        _game.Run(1);
        Assert.True(merge.Interactable);
    }

    [Fact]
    public void The_hand_does_not_point_through_the_settings()
    {
        Driver player = _game.Hand;
        // The first look makes sure that the hand is there at all; otherwise its absence behind
        // the settings would prove nothing. Closing them must bring it back.
        foreach (
            string step in (string[])
                [
                    "expect hand = click",
                    "tap Settings",
                    "run 0.5",
                    "expect hand = none",
                    "tap Close settings",
                    "run 0.5",
                    "expect hand = click",
                ]
        )
            Assert.Equal("ok", player.Do(step));
    }

    [Fact]
    public void The_hand_does_not_point_through_the_prizes_of_the_arena()
    {
        // This lesson points at something on the heroes tab, so the prizes are opened from there
        // to cover it.
        LessonRecord.Make(_game, TutorialScreen.Menu_FullShardsHero);
        _game.Run(2);
        Driver player = _game.Hand;
        foreach (
            string step in (string[])
                [
                    "tap HeroSelect tab",
                    "run 2",
                    "expect hand = click",
                    "tap Arena rewards",
                    "run 0.5",
                    "expect hand = none",
                    "tap Close prizes",
                    "run 0.5",
                    "expect hand = click",
                ]
        )
            Assert.Equal("ok", player.Do(step));
    }

    [Theory]
    [InlineData(TutorialScreen.Menu_FirstPurchase)]
    [InlineData(TutorialScreen.Menu_FirstEnter_2)]
    public void With_a_full_board_and_no_coins_nothing_is_given_and_nobody_is_stuck(TutorialScreen lesson)
    {
        Lessons.SetTutorialIsDone(TutorialScreen.Menu_FirstEnter);
        _game.Run(0.5f);
        var money = Services.Resolve<CurrenciesService>();
        // Withdrawing the whole balance leaves exactly 0 coins.
        money.Withdraw(CurrencyType.GameSoft, money.GetBalance(CurrencyType.GameSoft));
        var board = _game.Find<MergeController>();
        int level = 0;
        // ToArray fixes the list of empty cells first, because the loop fills them while it runs.
        foreach (Cell cell in board.Grid.Cells.Where(cell => cell.IsEmpty).ToArray())
            board.ItemsPool.CreateItem(PartType.Head_Wazowski, level++ % 9, cell, false, 0);
        int before = board.Grid.CountItemsOnCells(includeRewards: true);

        Assert.True(Lessons.TryOpen(lesson, null, 0));
        _game.Run(1);
        _game.TapAll("OK");
        // The merging lesson can go on with the parts that are there, so its hand still shows a
        // drag. The purchase can't be made, so that lesson has to count as done instead of holding
        // the player up.
        if (lesson == TutorialScreen.Menu_FirstEnter_2)
            Assert.Equal("ok drag", _game.Hand.Do("print hand"));
        else
            Assert.True(Lessons.IsDone(lesson));
        // Rewards on the cells are counted too, so a gift put on the board would also be noticed.
        Assert.Equal(before, board.Grid.CountItemsOnCells(includeRewards: true));
    }

    [Theory]
    [InlineData(1, TutorialScreen.Menu_FirstEnter_2)]
    [InlineData(2, TutorialScreen.Menu_GoToSecondBattle)]
    public void Merging_is_shown_by_hand_alone_and_only_to_who_has_never_done_it_himself(int bestLevel, TutorialScreen next)
    {
        Lessons.SetTutorialIsDone(TutorialScreen.Menu_FirstEnter);
        _game.Player.ActWinLoseAmount.WinAmount = 1;
        // The best level stands for what the player has done so far: at 1 the merging lesson comes
        // after the purchase, at 2 it is passed over for the second battle. It is set before
        // Reenter, so that the menu is entered with it.
        _game.Player.MetaData.TrySetMaxLvl(PartType.Head_Wazowski, bestLevel, out _);
        _game.Reenter();
        Assert.Equal("ok Menu_FirstPurchase", _game.Hand.Do("print lesson"));
        _game.Hand.Do("tap hint");
        _game.Run(1);
        Assert.Equal($"ok {next}", _game.Hand.Do("print lesson"));
        // No popup may come with the merging lesson; the hand has to be enough.
        Assert.False(PopupsService.IsAnyInTheWay);
    }

    /// <summary>Later lessons, hints and gifts on the board wait for the end of this one.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(2, true)]
    public void Whoever_keeps_to_the_floors_is_led_to_the_arena_until_he_has_seen_it(float looksFor, bool isDone)
    {
        LessonRecord.Make(_game, TutorialScreen.Arena_FirstRun);
        // The time that he looks is counted from the moment the lesson is active. Fighting at once
        // leaves it open for later, while 2 seconds are enough for it to count as seen.
        _game.RunUntil(() => Lessons.IsActive(TutorialScreen.Arena_FirstRun));
        _game.Run(looksFor);
        Assert.Equal("ok", _game.Hand.Do("tap FIGHT!"));
        Assert.Equal(isDone, Lessons.IsDone(TutorialScreen.Arena_FirstRun));
    }

    /// <summary>Whoever goes to fight has had enough of a lesson, unless he loses for want of it.</summary>
    [Theory]
    [InlineData(0, 1, false, TutorialScreen.Menu_FirstEnter)]
    [InlineData(1, 1, false, TutorialScreen.Menu_FirstEnter_2)]
    [InlineData(0, 1, true, null)]
    [InlineData(1, 1, true, null)]
    [InlineData(1, 0, false, null)]
    [InlineData(2, 1, false, null)]
    public void Only_who_lost_with_nothing_on_is_taught_again_to_wear(
        int wins,
        int losses,
        bool isDressed,
        TutorialScreen? lesson
    )
    {
        Driver player = _game.Hand;
        // Two parts are taken and merged into one on cell 1. That leaves a part which could be
        // worn, and which is worn only in the dressed cases.
        foreach (
            string step in (string[])
                ["tap Part", "run 1", "tap Part", "run 1", "drag cell 0 to cell 1", "run 2", "tap Great!", "run 1"]
        )
            Assert.Equal("ok", player.Do(step));
        if (isDressed)
            Assert.Equal("ok", player.Do("drag cell 1 to slot 0"));
        _game.Run(1);
        // With all lessons marked as done, one that shows up after the restart can only have been
        // brought back by the results set below.
        _game.Player.tutorialsData.doneTutorials.UnionWith(Enum.GetValues<TutorialScreen>());
        // A loss with nothing on brings back the first lesson at 0 wins and the merging one at 1
        // win. Being dressed, having no loss or having 2 wins brings back none.
        _game.Player.ActWinLoseAmount.SetData(wins, losses, actClose: 0);
        _game.Restart();
        _game.Run(2);
        Assert.Equal(lesson, Pupil.Lesson);
        Assert.Equal(lesson is null ? "ok none" : "ok drag", _game.Hand.Do("print hand"));
    }

    /// <summary>
    /// The numbers after the flag are places in the hero menu, activated in that order. With only 0
    /// he is led to the new hero. With 1 he is not, and 1 followed by 0 shows that having played
    /// the new hero once is enough, even if he went back.
    /// </summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 1)]
    [InlineData(false, 1, 0)]
    public void Only_who_left_a_new_hero_behind_is_led_to_him(bool isLed, params int[] played)
    {
        LessonRecord.Make(_game, TutorialScreen.Menu_GoWithHero);
        var heroes = Services.Resolve<HeroesService>();
        foreach (int hero in played)
            heroes.TryActivateHero(heroes.HeroesMenu[hero]);
        _game.Tap("HeroSelect tab");
        _game.Run(2);
        Assert.Equal(isLed, Lessons.IsActive(TutorialScreen.Menu_GoWithHero));
    }

    [Fact]
    public void Whoever_lost_is_led_to_the_stronger_parts_before_he_buys()
    {
        LessonRecord.Make(_game, TutorialScreen.Menu_EquipEmptySlots);
        var money = Services.Resolve<CurrenciesService>();
        // There is money to spend, so being led to the stronger style is not just for want of
        // coins.
        money.Transfer(CurrencyType.GameSoft, 1000);
        money.Transfer(CurrencyType.NecroToken, 40);
        _game.Run(2);
        Driver player = _game.Hand;
        // He puts on the best of the Monsters style although Spirits has stronger parts. The hint
        // then has to name that style and, when tapped, lead to it.
        foreach (
            string step in (string[])
                [
                    // A new part, and a new style with its box.
                    "tap Great!",
                    "run 2",
                    "tap Great!",
                    "run 2",
                    "tap hint",
                    "run 2",
                    "tap Great!",
                    "run 2",
                    "tap Monsters style",
                    "tap Wear the best",
                    "run 5",
                    "expect screen contains Spirits: 5x stronger",
                    "tap hint",
                    "run 1",
                    "expect screen contains Spirits 97",
                ]
        )
            Assert.Equal("ok", player.Do(step));
    }

    [Fact]
    public void What_was_to_come_later_is_dropped_with_its_scene()
    {
        Assert.True(Lessons.TryOpen(TutorialScreen.Game_MovementTip, null, 2));
        // The same lesson is already waiting for its 2 seconds, so a second request is refused,
        // even with a shorter delay.
        Assert.False(Lessons.TryOpen(TutorialScreen.Game_MovementTip, null, 0.1f));
        _game.Reenter();
        // 3 seconds are more than the 2 it was to wait, so a request that had survived the change
        // of scene would be active by now.
        _game.Run(3);
        Assert.False(Lessons.IsActive(TutorialScreen.Game_MovementTip));
        // The dropped request must not block a new one: it is accepted again and runs after its
        // own delay of 1 second.
        Assert.True(Lessons.TryOpen(TutorialScreen.Game_MovementTip, null, 1));
        _game.Run(1.5f);
        Assert.True(Lessons.IsActive(TutorialScreen.Game_MovementTip));
    }
}
