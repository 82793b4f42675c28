/*
 * Builds the template of the duel tab and hands its labels and its button to the UIPvPMenu of the
 * same window. The labels made here start empty, because the menu fills them when its texts and
 * the hero's rating arrive. Title, description, rating plate and launch button each go through
 * Place, which gives them one spot for a tall window and another for a wide one.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks;
using Game.Menu;
using Game.Menu.Footer;
using static Game.Shell.FlatWindows;

namespace Game.Modes.PvP.Search;

/// <summary>The tab of duels: around the hero in a tall window, in the board's place in a wide one.</summary>
internal static class DuelTabLayout
{
    public static readonly Template Tab = Window<UIPvPMenu>(
        (root, window) =>
        {
            window.TabType = MainMenu.PVP;
            window.Title = root.AddLabel("", new TextLook(150) { Thickness = 6, Shadow = 0.35f }, 900, 180);
            Place(window.Title, 1, -130, 330);
            window.Description = root.AddLabel("", Style.Number, 900, 130);
            Place(window.Description, 1, -250, 200);
            SceneObject plate = root.AddPanel("Rating", Style.Board, 520, 250).Object;
            Place(plate.Require<Rect>(), 0, FooterLayout.Height + 370, -10);
            plate.AddModel("cup", 190).PinTo(0, 0.5f).At(-40, 12);
            window.RatingTitle = plate.AddLabel("", Style.Small with { Size = 42 });
            // The cup is 190 wide and starts at -40, so it ends at 150, where both labels begin.
            window.RatingTitle.Object.Require<Rect>().Stretch(150, 30, 30, 150);
            window.RatingContent = plate.AddLabel("", Style.Shout with { Colour = Colour.FromRgb(Palette.Sun) });
            window.RatingContent.Object.Require<Rect>().Stretch(150, 30, 90, 34);
            window.LaunchButton = root.AddTextButton("Find a rival", Style.Main, Style.Title, 620, 190);
            window.LaunchTitle = window.LaunchButton.Object.GetInChildren<Label>()!;
            Place(window.LaunchButton.Object.Require<Rect>(), 0, FooterLayout.Height + 120, -290);
            window.LaunchButton.Object.AddBreath().PlayOnEnable = true;
        }
    );

    private static void Place(Label label, float edge, float tall, float wide) =>
        Place(label.Object.Require<Rect>(), edge, tall, wide);

    /// <summary>
    /// The edge counts only in a tall window: 1 hangs the part from the top, 0 stands it on the
    /// bottom. In a wide one the part is pinned by its right side, so half its width is added to
    /// bring its middle to BoardX.
    /// </summary>
    private static void Place(Rect rect, float edge, float tall, float wide) =>
        rect.Stand(
            stage => stage.PinTo(0.5f, edge).At(0, tall),
            stage => stage.PinTo(1, 0.5f).At(WideMenu.BoardX + rect.Size.X / 2, wide)
        );
}
