/*
 * Tests small pieces of the merge screen singly, on objects built by hand: a pointer mask with
 * holes, a currency view that counts income, a level's row of text and a countdown pill. Most need
 * just the lasting scene of a bare GameLoop; the income test takes a BoardGame for its currencies
 * and its frames.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Menu;
using Game.Merge.Shows;
using Game.Tests.Merge;
using Toolkit.Windows;

namespace Game.Tests.Menu;

public sealed class MergeScreenPieceTests
{
    private readonly GameLoop _loop = new();

    [Fact]
    public void A_blocker_leaves_only_its_active_holes_to_the_pointer()
    {
        SceneObject root = _loop.Lasting.Create("Window");
        root.Add<Rect>().Sized(400, 400);
        SceneObject hole = root.AddChild("Hole");
        hole.Add<Rect>().Sized(100, 100).At(50, 0);
        hole.Add<RaycastsAllowRect>();
        // Inactive while the holes are collected, so the mask has to gather sleeping holes as
        // well.
        hole.ActiveSelf = false;
        RaycastsBlockerMask mask = root.Add<RaycastsBlockerMask>();
        mask.CollectHoles(root);
        PointerBlocker sheet = root.Require<PointerBlocker>();

        Assert.True(sheet.IsHit(new Vector2(50, 0)));
        // Nothing is collected again: the mask heeds the hole's state at the time of the hit. The
        // hole spans 0 to 100 across and -50 to 50 upwards, so (0, -50) passes through, while
        // (100, 0) and (50, 50) are blocked.
        hole.ActiveSelf = true;
        // The lower edges belong to the hole, the upper ones don't.
        Assert.Equal(
            [false, false, true, true],
            new[] { new Vector2(50, 0), new(0, -50), new(100, 0), new(50, 50) }.Select(sheet.IsHit)
        );
        mask.Enabled = false;
        Assert.False(sheet.Enabled);
    }

    [Fact]
    public void An_income_counts_from_the_opening_of_its_window()
    {
        using var game = new BoardGame();
        // Earned before the window opens, so it must not be counted.
        game.Currencies.Transfer(CurrencyType.GameSoft, 50);
        SceneObject root = game.Loop.Lasting.Create("Window");
        Label text = root.AddChild("Text").Add<Label>();
        root.Add<UICurrencyView>(view =>
            {
                (view.ValueText, view.Type, view.OnlyIncome, view.RoundNumbers) = (text, CurrencyType.GameSoft, true, false);
            })
            .Construct(game.Currencies);
        Window window = root.Add<Window>();
        window.Init();
        window.Open();
        Assert.Equal("0", text.Text);
        game.Currencies.Transfer(CurrencyType.GameSoft, 2.5);
        // Another currency, which must leave the sum at 2,5.
        game.Currencies.Transfer(CurrencyType.TechToken, 9);
        game.Run(1);
        Assert.Equal("2,5", text.Text);
        window.CloseWindow();
        // With the window closed the count stands still; otherwise it would read 3,5.
        game.Currencies.Transfer(CurrencyType.GameSoft, 1);
        game.Run(1);
        Assert.Equal("2,5", text.Text);
    }

    [Fact]
    public void What_a_level_brings_stays_out_of_sight_until_it_is_shown()
    {
        SceneObject row = _loop.Lasting.Create("Row");
        SpecialProgressionInfo info = row.Add<SpecialProgressionInfo>(made =>
        {
            made.CanvasGroup = row.Add<CanvasGroup>(group => group.Alpha = 0);
            (made.LevelNumText, made.DescriptionText) = (row.AddChild("Level").Add<Label>(), row.AddChild("Text").Add<Label>());
        });
        // Init fills in the texts but must leave the group at the alpha of 0 it was made with.
        info.Init(5, "Two more fists", 0);
        Assert.Equal(("5", 0), (info.LevelNumText.Text, info.CanvasGroup.Alpha));
    }

    [Theory]
    [InlineData(65, true, "0:01:05")]
    [InlineData(3700, true, "1:01:40")]
    [InlineData(-1, false, "")]
    public void A_break_from_advertisements_is_counted_down(int seconds, bool isShown, string expected)
    {
        SceneObject pill = _loop.Lasting.Create("Break");
        IntsPauseTimer timer = pill.Add<IntsPauseTimer>(made => made.Timer = pill.AddChild("Text").Add<Label>());
        Assert.False(pill.ActiveSelf);
        // 3700 seconds are 3600 + 60 + 40, hence 1:01:40. A negative number leaves the pill hidden
        // and its text empty.
        timer.UpdateData(seconds);
        Assert.Equal((isShown, expected), (pill.ActiveSelf, timer.Timer.Text));
    }

    private sealed class Window : UIWindowBase;
}
