/*
 * Plays through the heroes tab of the menu: its first look, the dot on its footer button, the
 * prizes of the arena, moving along the row of heroes and winning one with shards. Most tests
 * reach the tab with Open or Show, act by tapping names on screen, and compare the selected phase,
 * the texts or the player's record. Move, Press and Swipe turn a device's gesture into input
 * events frame by frame. State lives in the one MenuGame of the instance, and Reenter, Restart and
 * Kill are used to check what outlasts a visit or the program.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Input;
using Engine.Scenes;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Menu;
using Game.Menu.Footer;
using Game.Menu.QuestRewards;
using Game.Merge;
using Game.Merge.Board;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Game.Shell.WorldWindows;
using Game.Tests.Modes;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Tests.Menu.Heroes;

public sealed class HeroesTabTests : IDisposable
{
    private readonly MenuGame _game = new();

    /// <summary>
    /// Resolved at each use and not kept in a field, because the tests re-enter and restart the
    /// game between uses and must ask the container of the loop that is current.
    /// </summary>
    private HeroesService Heroes => _game.Loop.Get<Container>().Resolve<HeroesService>();
    private LevelsSelectorService Selector => _game.Loop.Get<Container>().Resolve<LevelsSelectorService>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_first_look_shows_all_of_them_and_never_keeps_the_player()
    {
        Open();
        Assert.Equal((false, true), (UIEvents.IsWindowOpen(MainMenu.DefaultOverlay), IsThere("Let's see")));
        // The first look stands on a hero who isn't open yet, which is why other tests step back
        // until they find "Play".
        Assert.False(Selector.SelectedPhase!.isOpen);
        _game.Tap("Let's see");
        _game.Run(1);
        Assert.Equal((true, false), (UIEvents.IsWindowOpen(MainMenu.DefaultOverlay), IsThere("Let's see")));
        // Once seen, the tab opens on one hero.
        Show(MainMenu.SelectedItemInfo);
        Show(MainMenu.HeroSelect);
        Assert.True(UIEvents.IsWindowOpen(MainMenu.DefaultOverlay));
    }

    [Fact]
    public void The_first_look_waits_for_the_player()
    {
        // Set by hand and not through Open, which would show the tab at once; here the first
        // showing has to come after a Restart.
        _game.Player.ActWinLoseAmount.WinAmount = 10;
        _game.Reenter();
        for (int visit = 0; visit < 2; visit++)
        {
            _game.Restart();
            Show(MainMenu.HeroSelect);
            // Nobody taps "Let's see" here. Visit 0 shows it and visit 1, after another Restart,
            // doesn't, so having it on screen once is enough and is remembered.
            Assert.Equal(visit == 0, IsThere("Let's see"));
            Show(MainMenu.SelectedItemInfo);
        }
    }

    [Fact]
    public void The_tabs_dot_leads_to_what_is_new_there_and_goes_with_it()
    {
        _game.Player.ActWinLoseAmount.WinAmount = 10;
        for (int visit = 0; visit < 4; visit++)
        {
            _game.Reenter();
            // Reads away whatever news is waiting, at most eight per visit; the loop stops early
            // when News.Read finds nothing more. What is left to announce the tab is its dot.
            for (int look = 0; look < 8 && News.Read(_game.Hand); look++)
                _game.Run(0.5f);
        }
        Assert.True(HasDot());
        Show(MainMenu.HeroSelect);
        _game.Tap("Let's see");
        _game.Run(1);
        Assert.False(HasDot());

        Show(MainMenu.SelectedItemInfo);
        Master phases = _game.Loop.Get<Container>().Resolve<Master>();
        string arena = phases.GetAllPhasesByType<SurvivorGameData>()![0].ActWaves!.AssetGUID;
        // The first with a prize.
        _game.Player.OnWaveQuestReward(arena, waveIndex: 2);
        _game.Reenter();
        Assert.True(HasDot());
        Show(MainMenu.HeroSelect);
        _game.Tap("Arena rewards");
        _game.Run(1);
        // Wave indexes count from 0 and the names on screen from 1, so waveIndex 2 is the prize of
        // wave 3.
        _game.Tap("Prize of wave 3");
        Assert.False(HasDot());
        _game.Kill();
        // Nothing is saved by the test between the tap and Kill, so claiming has to put itself on
        // record.
        Assert.False(_game.Player.HasUnclaimedQuestRewards(arena));
    }

    [Fact]
    public void A_prize_of_the_arena_pays_what_it_says_and_then_says_no_more()
    {
        Container services = _game.Loop.Get<Container>();
        var prizes = services.Resolve<QuestRewardsClaimerService>();
        string arena = services.Resolve<Master>().GetAllPhasesByType<SurvivorGameData>()![0].ActWaves!.AssetGUID;
        _game.Player.OnWaveQuestReward(arena, waveIndex: 2);
        prizes.FollowArena();
        prizes.OpenQuestRewardsClaimer();
        _game.Run(1);
        // Read before the claim, as the text is gone from the window afterwards.
        string promised = _game.AllOnScreen.Select(thing => thing.Get<RewardItem>()).OfType<RewardItem>().First().TField.Text;
        double before = Balance();
        _game.Tap("Prize of wave 3");
        // The gain is put through the same kind of formatting as the promise, so the two are
        // compared as the player would read them, not as raw numbers.
        Assert.Equal(promised, RichTextEx.Amount(Balance() - before));
        _game.Tap("Close prizes");
        _game.Run(1);
        // Opened a second time to show that a claimed prize isn't offered again.
        prizes.OpenQuestRewardsClaimer();
        _game.Run(1);
        Assert.DoesNotContain(promised, _game.Texts);

        double Balance() => services.Resolve<CurrenciesService>().GetBalance(CurrencyType.GameSoft);
    }

    /// <summary>The board of another style has 16 cells, too, and those from 12 to 14 are taken by the parts that come next.</summary>
    [Theory]
    [InlineData(ItemComplectType.Monster, 0, false)]
    [InlineData(ItemComplectType.Monster, 16, true)]
    [InlineData(ItemComplectType.Necromancy, 12, false)]
    [InlineData(ItemComplectType.Necromancy, 13, true)]
    public void A_part_from_the_arena_is_said_to_wait_only_when_its_board_is_full(ItemComplectType style, int parts, bool waits)
    {
        Container services = _game.Loop.Get<Container>();
        Assert.True(_game.Player.Heroes.TryGetGridSaveForCurrentHero(style, out GridSave? board));
        board.isBought = true;
        // The Monster board is filled through the provider, the other style straight in its save.
        // There the parts go to cells 0 to 11 and the next to 15: with 12 parts cell 15 is still
        // free and the prize fits, with 13 it is taken and the prize waits.
        if (style == ItemComplectType.Monster)
            for (int i = 0; i < parts; i++)
                services.Resolve<MergeGridProvider>().AddPartToGrid(new PartItem(PartType.Head_Wazowski, 0), playFX: false);
        else
            for (int i = 0; i < parts; i++)
                board.GridItems.Add(new(PartType.Head_Skull, 0, i < 12 ? i : 15));
        var prizes = services.Resolve<QuestRewardsClaimerService>();
        string arena = services.Resolve<Master>().GetAllPhasesByType<SurvivorGameData>()![0].ActWaves!.AssetGUID;
        _game.Player.OnWaveQuestReward(arena, waveIndex: 4);
        // The chest of prizes stands here, where no board is laid out.
        Show(MainMenu.HeroSelect);
        prizes.FollowArena();
        prizes.OpenQuestRewardsClaimer();
        _game.Run(1);
        _game.Tap("Prize of wave 5");
        // Texts are compared whole, so the short sentence isn't satisfied by the longer one that
        // begins the same way.
        Assert.Contains(waits ? "On your board as soon as there is room" : "On your board", _game.Texts);
    }

    [Fact]
    public void Arrows_lead_from_the_first_to_the_last()
    {
        Open();
        _game.Tap("Let's see");
        _game.Run(1);
        // The arrow disappears at the first hero, which ends the loop and gives the steps below a
        // known start at index 0.
        while (IsThere("Previous hero"))
            Step("Previous hero");
        Assert.Equal(0, Selector.SelectedPhase!.phaseIndexInArray);
        // Starts at 1 because Count heroes are only Count - 1 steps apart.
        for (int i = 1; i < Selector.Phases.Count; i++)
            Step("Next hero");
        Assert.Equal((Selector.Phases.Count - 1, false), (Selector.SelectedPhase!.phaseIndexInArray, IsThere("Next hero")));
        // Left in the middle of the way, the tab is as it should be when the player is back.
        _game.Tap("Previous hero");
        Show(MainMenu.SelectedItemInfo);
        Show(MainMenu.HeroSelect);
        Assert.True(IsThere("Play"));
    }

    [Fact]
    public void Whoever_chooses_a_hero_still_sees_how_far_he_is_in_the_arena()
    {
        _game.Player.Heroes.TryGetCurrentHeroData(out HeroData? hero);
        hero!.floorsCompleted = 20;
        _game.Reenter();
        Assert.Contains("0/10", _game.Texts);
        Open();
        _game.Tap("Let's see");
        _game.Run(1);
        // The first look may stand on a hero who can't play yet; going back leads to one who
        // offers "Play".
        while (!IsThere("Play"))
            Step("Previous hero");
        _game.Tap("Play");
        _game.Run(1);
        Assert.True(UIEvents.IsWindowOpen(MainMenu.MainMerge));
        Assert.Contains("0/10", _game.Texts);
    }

    [Theory]
    [InlineData("mouse")]
    [InlineData("finger")]
    [InlineData("flick")]
    [InlineData("key")]
    [InlineData("pad button")]
    public void Every_device_moves_the_row_by_one_hero_and_back(string device)
    {
        Open();
        // The news of the tab lies over it.
        _game.Run(3);
        _game.TapAll("Continue");
        _game.Run(1);
        _game.Tap("Let's see");
        _game.Run(1);
        // Brings the row to index 0, on which the expected indexes below depend.
        while (IsThere("Previous hero"))
            Step("Previous hero");
        // From index 0 the moves lead to 1, to 2 and back to 1. None of these is the first hero,
        // so the arrow back has to be there after each move.
        foreach ((int side, int expected) in new[] { (1, 1), (1, 2), (-1, 1) })
        {
            // Each array is what arrives within one frame, so the number of arrays sets how fast a
            // gesture is.
            foreach (InputEvent[] frame in Move(device, side))
                _game.Feel(frame);
            _game.Feel();
            _game.Run(1);
            Assert.Equal((expected, true), (Selector.SelectedPhase!.phaseIndexInArray, IsThere("Previous hero")));
        }
    }

    [Theory]
    [InlineData(5, HeroesType.Morty)]
    [InlineData(19, HeroesType.Morty)]
    [InlineData(20, HeroesType.EmoNemo)]
    public void Enough_shards_win_a_hero_who_plays_at_once(int shards, HeroesType plays)
    {
        Heroes.AddHeroShards(HeroesType.EmoNemo, shards);
        Open();
        _game.Tap("Let's see");
        _game.Run(1);
        _game.Tap("Win with shards");
        _game.Run(6);
        // The greeting comes only when the hero was won; with too few shards the tap on "Win with
        // shards" changes nothing.
        if (IsThere("Hello!"))
            _game.Tap("Hello!");
        _game.Run(1);
        // Winning costs 20 shards, so the remainder is what should be left: 5 stays 5, 19 stays
        // 19, and 20 becomes 0 with EmoNemo playing.
        Assert.Equal((plays, shards % 20), (Heroes.ActiveHeroType, Heroes.HeroShardsAmount(HeroesType.EmoNemo)));
        _game.Restart();
        Assert.Equal((plays, shards % 20), (Heroes.ActiveHeroType, Heroes.HeroShardsAmount(HeroesType.EmoNemo)));
        Show(MainMenu.HeroSelect);
        // The tab opens on the hero who plays. If that is still Morty, EmoNemo is one step
        // further.
        if (plays != HeroesType.EmoNemo)
            Step("Next hero");
        // The count is shown while shards are missing, as "5/20" or "19/20"; once the hero is won,
        // "20/20" must not appear.
        Assert.Equal(shards < 20, _game.Texts.Contains($"{shards}/20"));
    }

    [Fact]
    public void Who_would_like_to_join_is_looked_at_before_those_who_wait_already()
    {
        LookAtWhoAsks();
        Assert.Equal(HeroesType.Lago, Selector.SelectedPhase!.AssignedHero);
    }

    [Fact]
    public void The_lesson_helps_to_win_whoever_is_looked_at()
    {
        LookAtWhoAsks();
        // Taken out of the finished lessons so that it can start again for the hero now on view.
        _game.Player.tutorialsData.doneTutorials.Remove(TutorialScreen.Menu_FullShardsHero);
        _game.RunUntil(() => _game.Texts.Contains("Win your new hero"));
        _game.Run(1);
        Assert.Equal("ok", _game.Hand.Do("tap hint"));
        // The tap went to the hint and not to a named hero, so Lago being won shows that the
        // lesson points at whoever is looked at.
        Assert.True(Heroes.IsHeroUnlocked(HeroesType.Lago));
    }

    /// <summary>Another one has been waiting for long.</summary>
    private void LookAtWhoAsks()
    {
        Open();
        _game.Tap("Let's see");
        _game.Run(1);
        // No other news are due.
        _game.Player.LockedGameFunctions.Uncelebrated.Clear();
        DataPhaseMediator.Instance.StraelMaster.Save();
        _game.Reenter();
        // Marked before the shards are handed out, so that EmoNemo has enough of them but is no
        // news. Lago is then the one who asks to join.
        Heroes.SetHeroUnlockAsAnnounced(HeroesType.EmoNemo);
        foreach (HeroesType hero in (HeroesType[])[HeroesType.EmoNemo, HeroesType.Lago])
            Heroes.AddHeroShards(hero, Heroes.HeroShardsToUnlockAmount(hero));
        _game.RunUntil(() => UIEvents.IsWindowOpen(Screens3D.UnlockHero));
        _game.TapAll("Let's see");
        _game.Run(1);
    }

    /// <summary>What the device sends in each frame. The mouse drags slowly; a finger swipes, and is nowhere before it presses.</summary>
    private static IEnumerable<InputEvent[]> Move(string device, int side)
    {
        // The gesture runs against the side: for side 1 it goes from x 470 to x 70, pulling the
        // next hero in from the right; for side -1 it goes from 70 to 470.
        var from = new Vector2(270 + side * 200, 400);
        Vector2 to = from - new Vector2(side * 400, 0);
        // The mouse covers 400 pixels in 40 moves and the finger in 12. The flick covers just 60
        // in 2, so it has to succeed by its speed and not by its length.
        return device switch
        {
            "mouse" =>
            [
                [new(InputKind.PointerMove, from)],
                .. Swipe(from, to, 40),
            ],
            "finger" => Swipe(from, to, 12),
            "flick" => Swipe(from, from - new Vector2(side * 60, 0), 2),
            "key" => Press(InputKind.KeyDown, InputKind.KeyUp, side > 0 ? "Right" : "Left"),
            "pad button" => Press(InputKind.PadButtonDown, InputKind.PadButtonUp, side > 0 ? PadCodes.Right : PadCodes.Left),
            _ => throw new ArgumentException(device),
        };
    }

    /// <summary>
    /// The empty frame in the middle keeps the key held without any event, so press and release
    /// never fall into the same frame.
    /// </summary>
    private static IEnumerable<InputEvent[]> Press(InputKind down, InputKind up, string code) =>
        [
            [new(down, Code: code)],
            [],
            [new(up, Code: code)],
        ];

    /// <summary>
    /// The cast to float matters: with whole numbers i / frames would be 0 until the last move.
    /// That last move has the value 1 and lands on the spot where the release follows, so letting
    /// go adds no jump.
    /// </summary>
    private static IEnumerable<InputEvent[]> Swipe(Vector2 from, Vector2 to, int frames) =>
        [
            [new(InputKind.PointerDown, from)],
            .. Enumerable
                .Range(1, frames)
                .Select(i => new InputEvent[] { new(InputKind.PointerMove, Vector2.Lerp(from, to, i / (float)frames)) }),
            [new(InputKind.PointerUp, to)],
        ];

    /// <summary>
    /// The wins are set before Reenter so that the menu which comes up already counts them and the
    /// tab can be shown.
    /// </summary>
    private void Open()
    {
        _game.Player.ActWinLoseAmount.WinAmount = 10;
        _game.Reenter();
        Show(MainMenu.HeroSelect);
    }

    /// <summary>
    /// Sends the event of a chosen footer item directly, so it works even where the footer is
    /// hidden, as in the first look.
    /// </summary>
    private void Show(MainMenu tab)
    {
        UIEvents.SendData(MainMenu.DefaultOverlay, new OnFooterItemSelect(tab));
        _game.Run(0.3f);
    }

    /// <summary>
    /// The wait lets the row settle before the next tap or before the selected phase is read.
    /// </summary>
    private void Step(string arrow)
    {
        _game.Tap(arrow);
        _game.Run(0.6f);
    }

    /// <summary>
    /// Things without a footer button give null, which the pattern turns down along with the other
    /// tabs.
    /// </summary>
    private bool HasDot() =>
        _game
            .AllOnScreen.Select(thing => thing.Get<UIMenuFooterButton>())
            .Any(tab => tab is { ScreenType: MainMenu.HeroSelect, Notification.ActiveSelf: true });

    /// <summary>
    /// A name alone isn't enough, since things in closed windows are listed, too.
    /// </summary>
    private bool IsThere(string name) => _game.AllOnScreen.Any(thing => thing.Name == name && thing.ActiveInHierarchy);
}
