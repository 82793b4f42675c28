/*
 * Lays out the screen that shows how a duel ended: a title for each outcome, a card for each side,
 * the coins and the button that leads on. The template builds the objects and hands them to
 * UI_WinLoseWindow_2D through its properties, and that view fills in names, faces and ratings once
 * it has a result. AddTitle and AddPlayer make the parts that occur twice.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Merge.Table;
using Game.Modes.EndGame;
using Game.Modes.PvP.Search;
using Game.Shell.Popups;

namespace Game.Modes.PvP.Results;

/// <summary>How a duel ended, over the arena where the loser's parts still lie about.</summary>
internal static class DuelResultLayout
{
    public static readonly Template View = new(
        nameof(UI_WinLoseWindow_2D),
        root =>
        {
            root.Add<Rect>().Stretch();
            root.AddShade(0.5f);
            // Everything the view refers to has to be set in this callback, as the view hooks its
            // click to X1ClaimBtn when it is created.
            root.Add<UI_WinLoseWindow_2D>(view =>
            {
                view.WinChunk = AddTitle(root, "You win!", Palette.Sun);
                // Hangs on the winner's title, which is switched off after a defeat, and so goes
                // with it.
                view.WinChunk.Add<Confetti>();
                view.LoseChunk = AddTitle(root, "Knocked out!", Palette.Pink);
                view.MyPlayer = AddPlayer(root, "You", DuelSearchLayout.PlayerCard, -1);
                view.EnemyPlayer = AddPlayer(root, "Rival", DuelSearchLayout.RivalCard, 1);
                // Left empty here: Show writes the amount, and hides the label if there were no
                // coins.
                view.Coins = root.AddLabel("", Style.Title with { Colour = Colour.FromRgb(Palette.Sun) }, 440, 110);
                view.Coins.Object.Add<CoinSymbol>();
                view.Coins.Object.Require<Rect>().Stand(tall => tall.At(0, -370), wide => wide.At(0, -225));
                Button button = root.AddTextButton("Continue", Style.Main, Style.Title, 520, 170);
                button.Object.Add<BackKey>();
                button.Object.Add<ConfirmKey>();
                button.Object.Require<Rect>().Stand(tall => tall.At(0, -560), wide => wide.At(0, -390));
                view.X1ClaimBtn = new ButtonInfo(
                    button,
                    button.Object.GetInChildren<Label>()!,
                    "Continue",
                    button.Object.AddBreath()
                );
            });
        }
    );

    private static SceneObject AddTitle(SceneObject root, string text, int colour)
    {
        Label title = root.AddLabel(text, new TextLook(140, colour) { Thickness = 6, Shadow = 0.35f }, 1000, 180);
        title.Object.Require<Rect>().Stand(tall => tall.At(0, 520), wide => wide.At(0, 405));
        return title.Object;
    }

    /// <summary>
    /// The side is -1 for left and 1 for right. On a tall screen the cards, 460 wide, stand at -245
    /// and 245, which leaves 490 - 460 = 30 between them; on a wide one it is 540 - 460 = 80.
    /// </summary>
    private static PlayerInfo AddPlayer(SceneObject root, string name, PanelLook look, int side)
    {
        SceneObject card = root.AddPanel(name, look, 460, 480)
            .Stand(tall => tall.At(side * 245, 0), wide => wide.At(side * 270, 85))
            .Object;
        // The star stays if the view has no portrait to put in its place.
        Image face = card.AddImage(Icons.Star, 240);
        face.Object.Require<Rect>().At(0, 110);
        Label title = card.AddLabel("", Style.Number);
        title.Object.Require<Rect>().Stretch(24, 24, 250, 160);
        SceneObject pill = card.AddPanel("Rating", Style.Pill, 340, 100).PinTo(0.5f, 0).At(0, 44).Object;
        Label rating = pill.AddLabel("", Style.Title);
        rating.Object.Add<RatingSymbol>();
        rating.Object.Require<Rect>().Stretch(20, 20, 4, 8);
        return new PlayerInfo(face, title, rating, "{#} <sprite=0>");
    }
}
