/*
 * Builds the pop-up in which chests are opened and hands its parts to UIChestsView. The template's
 * callback lays out the board and sets the view's properties; AddKeys and AddChests return the
 * arrays that the view walks through. Pictures and texts that depend on the player's progress are
 * only placeholders here: the view fills them in when it opens and after each chest.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Menu.Visuals;
using static Game.Shell.FlatWindows;

namespace Game.Menu.BossChests;

internal static class ChestsLayout
{
    /// <summary>
    /// Side of a square chest button. The grid is sized from it too: four cells with three gaps of
    /// 18 need 918 of its 924 in width.
    /// </summary>
    private const float Cell = 216;

    private static readonly PanelLook s_cell = Style.Tool with { Radius = 36, Border = 5, Lip = 10 };

    public static readonly Template Window = PopUp<UIChestsView>(
        (body, window) =>
        {
            SceneObject board = body.AddPanel("Treasure", Style.Board, 1000, 1130).StandSmaller().Object;
            SceneObject band = board.AddPanel("Ribbon", Style.Good, 800, 150).PinTo(0.5f, 1).At(0, 62).Object;
            band.AddLabel("The boss's treasure", Style.Title).Object.Require<Rect>().Stretch(40, 40, 8, 24);
            window.PreviewMainReward = board.AddImage(Icons.Star, 150);
            Rect preview = window.PreviewMainReward.Object.Require<Rect>().PinTo(0, 1).At(64, -108);
            // Lies on the preview as its child. The view gives both the same picture and darkens
            // the one behind, so the prize seems to fill from the bottom as this one is uncovered.
            Image full = preview.Object.AddImage(Icons.Star, 150);
            full.FillMode = FillMode.BottomToTop;
            Label share = preview.Object.AddLabel("", Style.Number);
            share.Object.Require<Rect>().Stretch(0, 0, 100, -20);
            window.WayToMainReward = preview.Object.Add<GridProgressBar>(way =>
                (way.Back, way.Front, way.ProgressText) = (window.PreviewMainReward, full, share)
            );
            window.MainRewardText = board.AddLabel("", Style.Number, 660, 100);
            window.MainRewardText.Object.Require<Rect>().PinTo(0, 1).At(250, -134);
            window.KeysImageList = AddKeys(board);
            window.ChestsList = AddChests(board);
            window.RewardAddKeysBtn = board.AddTextButton(
                $"{BossChestData.KeysForBoss} more",
                Style.Main,
                Style.Caption,
                460,
                140
            );
            // The wide margin on the right keeps the caption clear of the key pinned there.
            window.RewardAddKeysBtn.Object.GetInChildren<Label>()!.Object.Require<Rect>().Stretch(30, 130, 8, 24);
            window.RewardAddKeysBtn.Object.Add<ConfirmKey>();
            window.RewardAddKeysBtn.Object.AddModel("key", 100).PinTo(1, 0.5f).At(-40, 8);
            window.RewardAddKeysBtn.Object.Require<Rect>().PinTo(1, 0).At(-40, 40);
            window.ExitBtn = board.AddTextButton("That's all", Style.Tool, Style.Caption, 380, 140);
            // Only a starting place: the view's Refresh moves this button to the middle when it
            // stands without the offer.
            window.ExitBtn.Object.Require<Rect>().PinTo(0, 0).At(40, 40);
            window.ExitBtn.Object.Add<BackKey>();
            // Refresh requires a ConfirmKey on this button and on each chest, and switches them so
            // that confirming does what fits the moment.
            window.ExitBtn.Object.Add<ConfirmKey>();
        }
    );

    /// <summary>
    /// One picture for each key that a boss leaves. A count above KeysForBoss would light the whole
    /// row and show no further.
    /// </summary>
    private static Image[] AddKeys(SceneObject board)
    {
        SceneObject row = board.AddArea("Keys", 500, 110).PinTo(0.5f, 0).At(0, 200).Object;
        row.Add<LineLayout>(line => line.Spacing = new(24));
        return
        [
            .. Enumerable
                .Range(0, BossChestData.KeysForBoss)
                .Select(_ =>
                    row.AddModel("key", 110).Object.Add<LayoutElement>(wish => wish.PreferredWidth = 110).Object.Require<Image>()
                ),
        ];
    }

    private static UIChestButton[] AddChests(SceneObject board)
    {
        SceneObject grid = board.AddArea("Chests", 4 * Cell + 60, 2 * Cell + 20).At(0, 36).Object;
        grid.Add<GridLayout>(cells => (cells.CellSize, cells.Columns, cells.Spacing) = (new(Cell), 4, new(18)));
        // Numbered from 1, as the number goes into the button's name and its NumberKey.
        return [.. Enumerable.Range(1, ChestShares.Chests).Select(number => AddChest(grid, number))];
    }

    private static UIChestButton AddChest(SceneObject grid, int number)
    {
        Button button = grid.AddButton($"Chest {number}", s_cell, Cell, Cell);
        Image picture = button.Object.AddImage(Icons.Star, 164);
        picture.Object.Require<Rect>().At(0, 16);
        Label text = button.Object.AddLabel("", Style.Number);
        text.Object.Require<Rect>().Stretch(8, 8, Cell - 74, 14);
        button.Object.Add(new NumberKey(number));
        button.Object.Add<ConfirmKey>();
        // UIChestButton subscribes to Button in WhenCreated, so the button is handed over while
        // the component is being added.
        return button.Object.Add<UIChestButton>(chest => (chest.Button, chest.Picture, chest.Text) = (button, picture, text));
    }
}
