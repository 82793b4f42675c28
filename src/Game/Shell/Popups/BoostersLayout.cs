/*
 * Builds the board on which boosters are offered before a fight. AddTo lays out the ribbon, the
 * row, the button and the stakes, then hands them to a BoostersManager, together with the template
 * for a card. No card is made here: the row starts empty, and the manager holds both the template
 * and the container. Titles and texts start empty as well.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Shell.Indicators;
using Game.Shell.Popups.Rewards;

namespace Game.Shell.Popups;

/// <summary>Cards on the table before a hard fight.</summary>
internal static class BoostersLayout
{
    private const float CardWidth = 300;
    private const float CardHeight = 500;

    /// <summary>
    /// A card carries both looks, so BoosterItem can change its panel without building it anew.
    /// </summary>
    private static readonly PanelLook s_free = Style.Main with { Radius = 44, Lip = 14 };
    private static readonly PanelLook s_other = Style.Tool with { Radius = 44, Border = 7, Lip = 14 };

    private static readonly Template s_card = new(
        "Booster",
        root =>
        {
            root.Add<Rect>().Sized(CardWidth, CardHeight);
            // Tells the row's layout how wide the card wants to be; keep it equal to the width set
            // above.
            root.Add<LayoutElement>(wish => wish.PreferredWidth = CardWidth);
            Panel panel = root.Add<Panel>();
            Image picture = root.AddImage(Icons.Star, 200);
            picture.Object.Require<Rect>().PinTo(0.5f, 1).At(0, -28);
            Label name = root.AddLabel("", Style.Number);
            // The name gets the strip between picture and text. The picture ends at 28 + 200 = 228
            // from the top and the text at 40 + 150 = 190 from the bottom, so insets of 236 and
            // 200 leave 64 of the 500.
            name.Object.Require<Rect>().Stretch(16, 16, 236, CardHeight - 300);
            Label text = root.AddLabel("", Style.Small, CardWidth - 44, 150);
            text.Object.Require<Rect>().PinTo(0.5f, 0).At(0, 40);
            // Pinned to the upper right corner and pushed past it, so it sticks out over the
            // card's edge.
            SceneObject bow = root.AddModel("gift", 110).PinTo(1, 1).At(26, 30).Object;
            Image tick = root.AddImage(Icons.Check, 170);
            (tick.Tint, tick.Outline) = (Colour.FromRgb(Palette.Lime), 9);
            tick.Object.Require<Rect>().At(0, 110);
            // Every part that BoosterItem changes is handed over here; a new part needs a line
            // here as well as above.
            root.Add<BoosterItem>(item =>
            {
                (item.Card, item.Button, item.Group) = (panel, root.Add<Button>(), root.Add<CanvasGroup>());
                (item.BoosterIcon, item.Title, item.Description) = (picture, name, text);
                (item.Bow, item.Tick) = (bow, tick.Object);
                (item.FreeLook, item.OtherLook) = (s_free, s_other);
            });
        }
    );

    public static BoostersManager AddTo(SceneObject body)
    {
        SceneObject board = body.AddPanel("Boosters", Style.Board, 1010, 880).StandSmaller().Object;
        SceneObject band = board.AddPanel("Ribbon", Style.Good, 780, 150).PinTo(0.5f, 1).At(0, 62).Object;
        Label title = band.AddLabel("", Style.Title);
        title.Object.Require<Rect>().Stretch(40, 40, 8, 8 + Style.Good.Lip);
        // Three cards of 300 with two gaps of 22 take 944 of the 960; a wider card or gap needs a
        // wider row.
        SceneObject row = board.AddArea("Cards", 960, CardHeight).At(0, 62).Object;
        row.Add<LineLayout>(line => (line.Spacing, line.FillsAcross) = (new(22), true));
        Button fight = board.AddTextButton("", Style.Main, Style.Title, 480, 156);
        fight.Object.Name = "To the fight";
        fight.Object.Require<Rect>().PinTo(0.5f, 0).At(0, 40);
        // The back key and, further down, the confirm key both sit on this button, so either leads
        // into the fight.
        fight.Object.Add<BackKey>();
        // What is at stake stands at both sides of the way into it.
        UIWinStreakIndicator streak = board.AddStreak();
        streak.Object.Require<Rect>().PinTo(0, 0).At(62, 76);
        Label reward = board.AddLabel("", Style.Number, 210, 84);
        reward.Object.Require<Rect>().PinTo(1, 0).At(-30, 76);
        fight.Object.Add<ConfirmKey>();
        // The button's label is looked up among its children, so AddTextButton has to have made
        // one.
        return board.Add<BoostersManager>(view =>
        {
            (view.WinStreakIndicator, view.StreakReward) = (streak, reward);
            (view.TitleField, view.BoosterItemPrefab, view.ItemsContainer) = (title, s_card, row);
            (view.StartBattleBtn, view.StartBattleField) = (fight, fight.Object.GetInChildren<Label>()!);
        });
    }
}
