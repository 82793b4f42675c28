/*
 * Checks the window that announces a new part level, inside a complete menu game. Merge makes the
 * part by joining two equal ones on cells 0 and 1, which opens the window at once if the level is
 * news. The tests then look at what the window tells, when it can be closed and whether it opens
 * again. Levels are counted from 0 in the code and from 1 on the screen, so the default merge of
 * two level 3 parts is announced as "Level 5".
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Hero;
using Game.Kinds;
using Game.Merge.Board;
using Game.Merge.Shows;
using Game.Shell.WorldWindows;
using Game.Tests.Menu;
using Toolkit.Windows;

namespace Game.Tests.Merge;

public sealed class ShowcaseTests : IDisposable
{
    private readonly MenuGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_hero_tries_a_new_level_on_and_nobody_can_close_it_unseen()
    {
        Merge();
        _game.Run(0.6f);
        BodyPartNewLevel3DWindow window = FindWindow();
        // After 0.6 seconds the show is still running, so the button must not take a tap yet.
        Assert.False(window.CloseWindowButton.Object.Require<Rect>().IsInReach());
        // The fifth level brings a crown; more is still to come.
        Assert.Equal(
            [true, false, false],
            _game
                .AllOnScreen.Select(thing => thing.Get<ItemUpgradeView>())
                .OfType<ItemUpgradeView>()
                .Distinct()
                .Select(row => row.CanvasGroup.Alpha == row.ActiveAlpha)
        );
        // Another one like it is no news.
        Merge();
        _game.Run(2.5f);
        PlayerHero hero = Assert
            .Single(window.WorldContainer!.ContentAnchor.Object.Children, child => child.Get<PlayerHero>() is not null)
            .Require<PlayerHero>();
        // Two parts of level 3 have become one of level 4, and the hero in the window wears it by
        // the end of the show.
        Assert.Contains(hero.BodyConstructor!.BodyItems, item => (item.Type, item.Level) == (PartType.Hands_Hander, 4));
        Assert.False(window.NewPart!.Object.ActiveSelf);

        _game.Tap("Great!");
        _game.Run(1);
        Assert.False(UIEvents.IsWindowOpen(Screens3D.NewLevelBodyPart));
        Merge();
        // This level has been announced already, so reaching it once more opens nothing.
        Assert.False(UIEvents.IsWindowOpen(Screens3D.NewLevelBodyPart));
    }

    /// <summary>One press of a button can bring many.</summary>
    [Fact]
    public void Of_all_new_levels_the_greatest_is_told()
    {
        foreach (
            (PartType part, int level, string told) in (ReadOnlySpan<(PartType, int, string)>)
                [
                    (PartType.Legs_Spider, 2, "Level 2"),
                    // It brings a crown.
                    (PartType.Hands_Hander, 5, "Level 5"),
                    (PartType.Head_Wazowski, 6, "Level 5"),
                    (PartType.Back_Tentacle, 3, "Level 5"),
                    (PartType.Hands_Hander, 6, "Level 6"),
                    (PartType.Head_Wazowski, 7, "Level 7"),
                ]
        )
        {
            // The level in the row is the one shown, so the merge starts two lower: for "Level 2",
            // two parts of level 0 become one of level 1. No frames run between rows, so all of
            // them compete for the same window, and their order matters. The head of level 6 does
            // not replace the hands of level 5, so the number alone does not decide.
            Merge(part, level - 2);
            Assert.Equal(told, FindWindow().ItemLvlText.Text);
        }
        // The next press is another matter.
        _game.Run(2.5f);
        _game.Tap("Great!");
        _game.Run(1);
        // Level 3 is lower than the 7 told before, yet it is announced, since closing the window
        // ended that comparison.
        Merge(PartType.Legs_Spider, 1);
        Assert.Equal("Level 3", FindWindow().ItemLvlText.Text);
    }

    /// <summary>
    /// First throws when no such window is on the screen, so finding it is a check in itself.
    /// </summary>
    private BodyPartNewLevel3DWindow FindWindow() =>
        _game.AllOnScreen.Select(thing => thing.Get<BodyPartNewLevel3DWindow>()).First(found => found is not null)!;

    private void Merge(PartType part = PartType.Hands_Hander, int level = 3)
    {
        MergeController board = _game.Find<MergeController>();
        foreach (int cell in (int[])[0, 1])
        {
            // Both cells are cleared first, because the result of an earlier merge may still lie
            // on one of them.
            board.Grid.Cells[cell].DestroyItem();
            board.ItemsPool.CreateItem(part, level, board.Grid.Cells[cell], playFX: false, showDelay: 0);
        }
        Assert.True(board.DragAndDropController.Rule.TryMergeItems(board.Grid.Cells[0], board.Grid.Cells[1]));
    }
}
