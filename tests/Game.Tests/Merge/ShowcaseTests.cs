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
        BodyPartNewLevel3DWindow window = _game
            .AllOnScreen.Select(thing => thing.Get<BodyPartNewLevel3DWindow>())
            .First(found => found is not null)!;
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
        Assert.Contains(hero.BodyConstructor!.BodyItems, item => (item.Type, item.Level) == (PartType.Hands_Hander, 4));
        Assert.False(window.NewPart!.Object.ActiveSelf);

        _game.Tap("Great!");
        _game.Run(1);
        Assert.False(UIEvents.IsWindowOpen(Screens3D.NewLevelBodyPart));
        Merge();
        Assert.False(UIEvents.IsWindowOpen(Screens3D.NewLevelBodyPart));
    }

    private void Merge()
    {
        MergeController board = _game.Find<MergeController>();
        foreach (int cell in (int[])[0, 1])
        {
            board.Grid.Cells[cell].DestroyItem();
            board.ItemsPool.CreateItem(PartType.Hands_Hander, 3, board.Grid.Cells[cell], playFX: false, showDelay: 0);
        }
        Assert.True(board.DragAndDropController.Rule.TryMergeItems(board.Grid.Cells[0], board.Grid.Cells[1]));
    }
}
