/*
 * Builds the arena's prize window in code: a shade, a board with a scrolling list, and an overlay
 * for what was just taken. The objects are made first and then handed to the properties of the
 * window, line and overlay components, which do the work at run time. No lines are made here: the
 * window gets the line template and adds copies of it as its data asks for them.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Shell.Popups;
using static Game.Shell.FlatWindows;

namespace Game.Menu.QuestRewards;

internal static class QuestRewardsLayout
{
    private const float Width = 860;

    private static readonly Template s_line = new(
        "Prize line",
        root =>
        {
            // The line is 860 - 60 = 800 wide, 20 less than the list that holds it.
            root.Add<Rect>().Sized(Width - 60, 176);
            root.Add<Panel>().Look = Style.Tool with { Radius = 36 };
            SceneObject light = root.AddPanel("Light", Style.Main with { Radius = 36 }, 0, 0).Stretch().Object;
            Label wave = root.AddLabel("", Style.Number);
            // Of the 800, 30 and 500 are kept free, which leaves the caption 270 for its words.
            wave.Object.Require<Rect>().Stretch(30, 500, 14, 26);
            SceneObject things = root.AddArea("Things", 200, 150).At(30, 8).Object;
            things.Add<LineLayout>();
            SceneObject done = root.AddImage(Icons.Check, 96).Object;
            // Tick and button share the right end of the line. RewardLine shows the tick only once
            // the prize is claimed, and hides the button then.
            done.Require<Rect>().PinTo(1, 0.5f).At(-90, 6);
            // ClaimX2Btn is left null here, and RewardLine skips it wherever it would use it.
            root.Add<RewardLine>(line =>
            {
                (line.ViewStateActive, line.WaveNrTField, line.DoneGo) = (light, wave, done);
                line.ContentContainer = things.Require<Rect>();
                line.ClaimBtn = root.AddTextButton("Take it", Style.Good, Style.Caption, 250, 116);
                line.ClaimBtn.Object.Require<Rect>().PinTo(1, 0.5f).At(-26, 6);
            });
        }
    );

    public static readonly Template Window = Window<UIQuestRewards>(
        (root, window) =>
        {
            window.BtnBackFon = root.AddShade().Object.Add<Button>();
            SceneObject body = root.AddArea("Body", 0, 0).Stretch().Object;
            window.Pop(body);
            SceneObject board = body.AddPanel("Prizes", Style.Board, Width, 1000).StandSmaller().Object;
            // Keeps a tap on the board from reaching the shade behind it, whose button closes the
            // window.
            board.Add<PointerBlocker>();
            board.AddLabel("Arena prizes", Style.Title, 700, 100).Object.Require<Rect>().PinTo(0.5f, 1).At(0, -24);
            window.List = board.AddList("Waves", Width - 40, 820);
            window.List.Object.Require<Rect>().At(0, -50);
            window.OriginLineItem = s_line;
            window.BtnClose = board.AddIconButton("Close prizes", Icons.Close, Style.Bad, 108);
            window.BtnClose.Object.Require<Rect>().PinTo(1, 1).At(24, 24);
            window.BtnClose.Object.Add<BackKey>();
            // Added after the board, so that it lies over it. The window hides it when it is
            // created.
            window.ClaimedRewards = AddClaimed(body);
        }
    );

    private static ClaimedRewards AddClaimed(SceneObject body)
    {
        SceneObject panel = body.AddArea("Claimed", 0, 0).Stretch().Object;
        panel.Add<PointerBlocker>();
        panel.AddShade(0.9f);
        panel.AddArea("Rays", 0, 0).Object.Add<SunRays>(rays => rays.Tint = Colour.FromRgb(Palette.Violet, 0.4f));
        SceneObject things = panel.AddArea("Things", 600, 150).At(0, 40).Object;
        // Enlarges the cards together with their numbers: one of 150 shows at 285.
        things.Transform.LocalScale = new Vector3(1.9f);
        things.Add<LineLayout>();
        Label way = panel.AddLabel("", Style.Number, 900, 80);
        way.Object.Require<Rect>().At(0, -190);
        Label tap = panel.AddLabel("Click to go on", Style.Caption, 800, 100);
        tap.Object.Require<Rect>().At(0, -300);
        // The button is on the stretched panel itself, so a tap anywhere goes on, not just one on
        // the words.
        Button close = panel.Add<Button>();
        panel.Add<BackKey>();
        panel.Add<ConfirmKey>();
        return panel.Add<ClaimedRewards>(claimed =>
        {
            (claimed.CloseBtn, claimed.ContentContainer, claimed.TapToCloseMessGO) = (close, things.Require<Rect>(), tap.Object);
            claimed.WayOfParts = way;
            claimed.TapToClosePulse = tap.Object.AddBreath();
        });
    }
}
