/*
 * Builds the battle pass from code: a row template for the steps, the board with its list, mark
 * and buttons, the panel of taken prizes, and the flag button. The builders create scene objects
 * and hand them to components such as UIBattlePassWindow and UIBattlePassItem, which do the work
 * later. Where tall and wide windows differ, Stand takes a placement for each. A row changes its
 * look through callbacks on its aggregator, keyed by RowLook.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Menu.Tapping;
using Game.Menu.Visuals;
using Game.Shell.Popups;
using Game.Shell.Tutorials;
using Toolkit.LocalEvents;
using static Game.Shell.FlatWindows;

namespace Game.Menu.Pass;

/// <summary>The window of the battle pass, its steps, and the flag that leads there.</summary>
internal static class BattlePassLayout
{
    /// <summary>
    /// The list is laid out from this too, 24 wider than a row: 880 + 24 = 904.
    /// </summary>
    private const float RowWidth = 880;
    private const float RowHeight = 150;

    private static readonly PanelLook s_locked = Style.Pill with { Radius = 38, Border = 5, Lip = 8 };
    private static readonly PanelLook s_ready = Style.Main with { Radius = 38, Border = 6, Lip = 12 };
    private static readonly PanelLook s_claimed = new(0x79A890, 0x5C8F80, 0x35594F)
    {
        Radius = 38,
        Border = 5,
        Lip = 6,
        Gloss = 0,
    };

    /// <summary>
    /// Keys for the callbacks of a row's aggregator. Claimed and ClaimedNow paint the row alike,
    /// yet they are separate keys, so that a claim by the player raises an event of its own.
    /// </summary>
    private enum RowLook
    {
        Locked,
        Ready,
        Claimed,
        ClaimedNow,
    }

    /// <summary>
    /// One step: its picture, name and cost, and at the right edge a button, a tick or a padlock.
    /// The children are made first, because the row component at the end is wired to them.
    /// </summary>
    private static readonly Template s_row = new(
        "Step",
        root =>
        {
            root.Add<Rect>().Sized(RowWidth, RowHeight);
            root.Add<Panel>().Look = s_locked;
            // The row's single icon shows no amount: without a value label its ValueText stays
            // null.
            UIBattlePassRewardIco icon = AddReward(root, 112, hasValue: false);
            icon.Object.Require<Rect>().PinTo(0, 0.5f).At(26, 4);
            Label name = root.AddLabel("", Style.Number);
            name.Object.Require<Rect>().Stretch(160, 270, 18, 74);
            Label cost = root.AddLabel("", Style.Small with { Size = 38 });
            // Both together stand below the middle of the name.
            cost.Object.Require<Rect>().PinTo(0, 0).At(287, 22).Sized(140, 48);
            Image sign = cost.Object.AddImage(Icons.Star, 56);
            UIAlignToText_TempSolution costSign = sign.Object.Add<UIAlignToText_TempSolution>(behind =>
                (behind.Image, behind.AddtionalOffset) = (sign, new(4, 5))
            );
            Button take = root.AddTextButton("Take", Style.Good, Style.Caption, 220, 104);
            take.Object.Require<Rect>().PinTo(1, 0.5f).At(-24, 4);
            SceneObject tick = AddSign(root, Icons.Check);
            SceneObject padlock = AddSign(root, Icons.Lock);
            // A point of no size at the row's upper edge, which the row hands out as
            // CurrentProgressAnchor.
            Rect anchor = root.AddArea("Progress anchor", 0, 0).PinTo(0.5f, 1).At(0, 10);
            root.Add<UIBattlePassItem>(row =>
            {
                (row.ClaimButton, row.Breath, row.CurrentProgressAnchor) = (take, take.Object.AddBreath(), anchor);
                (row.CostText, row.CostSign, row.NameText, row.Icons) = (cost, costSign, name, [icon]);
                // Must be set before the four calls of On, since each of them registers its
                // callback on row.Aggregator.
                row.Aggregator = root.Add<LESAggregator>();
                row._itemLockedEvent = On(RowLook.Locked, s_locked, padlock);
                row._itemReadyToClaimEvent = On(RowLook.Ready, s_ready, take.Object);
                row._itemClaimedItemEvent = On(RowLook.Claimed, s_claimed, tick);
                row._itemOnClaimByUserEvent = On(RowLook.ClaimedNow, s_claimed, tick);

                // Registers what a look does to the row and returns the selector that the row
                // keeps as its event. The callback sets all three objects each time, so the result
                // doesn't depend on the look before: for Ready the button is active while tick and
                // padlock are not.
                LESDoEventSelector On(RowLook look, PanelLook panel, SceneObject shown)
                {
                    row.Aggregator.AddCallback(
                        look,
                        () =>
                        {
                            root.Require<Panel>().Look = panel;
                            foreach (SceneObject sign in (SceneObject[])[take.Object, tick, padlock])
                                sign.ActiveSelf = sign == shown;
                        }
                    );
                    return new LESDoEventSelector(look);
                }
            });
        }
    );

    /// <summary>
    /// Puts the board together and fills in the window's fields. No rows are made here: the window
    /// gets s_row as its RowTemplate and the list's LineLayout as its RowsContainer.
    /// </summary>
    public static readonly Template Window = Window<UIBattlePassWindow>(
        (root, window) =>
        {
            root.AddShade();
            SceneObject body = root.AddChild("Body").Add<Rect>().Stretch().Object;
            window.Pop(body);
            SceneObject board = body.AddPanel("Battle pass", Style.Board, 1000, 1640)
                .Stand(tall => tall.Sized(1000, 1640), wide => wide.Sized(1500, 970))
                .Object;
            AddHead(board, window);
            window.Scroll = board.AddList("Ladder", RowWidth + 24, 1240, 22);
            // A list of another size could lose the place it was scrolled to, so both shapes are
            // applied through Keep.
            window
                .Scroll.Object.Require<Rect>()
                .Stand(
                    tall => Keep(window.Scroll, () => tall.PinTo(0.5f, 1).At(0, -130).Sized(RowWidth + 24, 1290)),
                    wide => Keep(window.Scroll, () => wide.PinTo(1, 0.5f).At(-36, -14).Sized(RowWidth + 24, 850))
                );
            window.RowsContainer = window.Scroll.Content!.Object.Require<LineLayout>();
            // The mark of progress sits on the upper edge of its step, also of the last.
            window.RowsContainer.Padding = new(12, 24, 12, 44);
            window.RowTemplate = s_row;
            Rect mark = root.AddPanel("Progress", Style.Badge with { Radius = 24 }, 300, 50);
            window.Progress = mark.Object.Add<UIBattlePassCurrProgress>(progress =>
                progress.ProgressText = mark.Object.AddLabel("", Style.Small with { Size = 30 })
            );
            // Starts hidden, for there are no rows yet on whose anchor it could stand.
            mark.Object.ActiveSelf = false;
            // A child of the body and not of the board, so that it stretches over the whole body.
            window.Collected = AddCollected(body);
        }
    );

    /// <summary>A flag in a corner of the hero's side; in a tall window it lies flat there, across from the better taps.</summary>
    public static void AddPassButton(this SceneObject root)
    {
        SceneObject button = root.AddButton("Battle pass flag", Style.Side with { Radius = 34, Lip = 10 }, 132, 140).Object;
        button.Require<Rect>().Stand(tall => tall.PinTo(1, 1).At(-18, -136).Sized(272, 72), WideMenu.PlaceInHeroCorner);
        button.AddAnchor(TutorialConstants.Names.InMenuBattlePass);
        Image flag = button.AddImage(TapIcons.Flag, 78);
        // In a tall window the button is a strip only 72 high, so the flag shrinks from 78 to 54
        // and moves to the left of the bar.
        flag.Object.Require<Rect>().Stand(tall => tall.At(-86, 5).Sized(54, 54), wide => wide.At(0, 18).Sized(78, 78));
        flag.Outline = 4;
        Slider bar = button.AddProgressBar("Next prize", 108, 32);
        bar.Object.Require<Rect>()
            .Stand(tall => tall.PinTo(1, 0.5f).At(-26, 5).Sized(156, 36), wide => wide.PinTo(0.5f, 0).At(0, 16).Sized(108, 32));
        Label ready = bar.Object.AddLabel("Prize!", Style.Small with { Size = 24 });
        // Pinned to the upper right corner and pushed 12 outward, so it overlaps the edge of the
        // button.
        SceneObject dot = button.AddPanel("Ready", Style.Bad with { Radius = 24, Lip = 4 }, 48, 50).PinTo(1, 1).At(12, 12).Object;
        // Gives the opener all that it steers. ProgressText is the scene object of the "Prize!"
        // label, whose words are already set, and not the label itself.
        button.Add<UIOpenBattlePassButton>(opener =>
        {
            (opener.Button, opener.Indicator, opener.IndicatorText) = (
                button.Require<Button>(),
                dot,
                dot.AddLabel("", Style.Small)
            );
            (opener.ProgressText, opener.ProgressSlider) = (ready.Object, bar);
        });
    }

    /// <summary>The same steps stay in sight while the list takes another shape.</summary>
    private static void Keep(ScrollView list, Action reshape)
    {
        // The order matters: the place is read while the old shape still holds, and put back once
        // reshape has changed it.
        Vector2 place = list.Place;
        reshape();
        list.Place = place;
    }

    /// <summary>
    /// Adds the ribbon, the trophy and the two buttons to the board, and sets CountText,
    /// ClaimAllButton and CloseButton on the window.
    /// </summary>
    private static void AddHead(SceneObject board, UIBattlePassWindow window)
    {
        SceneObject ribbon = board.AddPanel("Ribbon", Style.Side with { Radius = 48, Lip = 16 }, 700, 150).Object;
        ribbon
            .Require<Rect>()
            .Stand(tall => tall.PinTo(0.5f, 1).At(0, 62).Sized(700, 150), wide => wide.PinTo(0, 1).At(36, 30).Sized(500, 130));
        ribbon.AddLabel("Monster hunter", Style.Title).Object.Require<Rect>().Stretch(36, 36, 8, 24);
        // There is room for a trophy beside the ladder.
        SceneObject trophy = board.AddArea("Trophy", 400, 420).Object;
        trophy.AddModel("cup", 300).At(0, 60);
        window.CountText = trophy.AddLabel("", Style.Title);
        window.CountText.Object.Require<Rect>().Stretch(0, 0, 300, 50);
        trophy.AddLabel("monsters beaten", Style.Small).Object.Require<Rect>().Stretch(0, 0, 370, 0);
        // A tall window hides the trophy by a scale of zero and leaves its object active. The wide
        // placement must therefore set the scale back to one, or the trophy would stay invisible
        // after a change of shape.
        trophy
            .Require<Rect>()
            .Stand(
                tall => tall.Transform.LocalScale = Vector3.Zero,
                wide =>
                {
                    wide.PinTo(0, 0.5f).At(86, 40);
                    wide.Transform.LocalScale = Vector3.One;
                }
            );
        window.ClaimAllButton = board.AddTextButton("Take all", Style.Main, Style.Title, 520, 150);
        window
            .ClaimAllButton.Object.Require<Rect>()
            .Stand(tall => tall.PinTo(0.5f, 0).At(0, 36).Sized(520, 150), wide => wide.PinTo(0, 0).At(56, 60).Sized(460, 150));
        window.CloseButton = board.AddIconButton("Close battle pass", Icons.Close, Style.Bad, 112);
        // The confirm key goes to "Take all" and the back key to the close button. The panel of
        // taken prizes has a single button, which carries both.
        window.ClaimAllButton.Object.Add<ConfirmKey>();
        window.ClaimAllButton.Object.AddAnchor(TutorialConstants.Names.InMenuTakeRewards);
        window.CloseButton.Object.AddAnchor(TutorialConstants.Names.InMenuCloseBattlePass);
        window.CloseButton.Object.Add<BackKey>();
        window.CloseButton.Object.Require<Rect>().PinTo(1, 1).At(22, 22);
    }

    /// <summary>
    /// Builds the panel that shows what was just taken. Its icons are made up front, one for each
    /// reward type, so the panel needs no template or pool for them.
    /// </summary>
    private static UIBattlePassRewardWindow AddCollected(SceneObject body)
    {
        SceneObject content = body.AddArea("Taken", 0, 0).Stretch().Object;
        content.AddShade();
        SceneObject board = content.AddPanel("Taken prizes", Style.Board, 900, 560).Object;
        board.Add<PointerBlocker>();
        board.AddLabel("All yours!", Style.Title, 800, 100).Object.Require<Rect>().PinTo(0.5f, 1).At(0, -34);
        SceneObject row = board.AddArea("Prizes", 840, 230).At(0, 30).Object;
        row.Add<LineLayout>(line => line.Spacing = new(18));
        Button close = board.AddTextButton("Great!", Style.Good, Style.Title, 360, 130);
        close.Object.Require<Rect>().PinTo(0.5f, 0).At(0, 30);
        close.Object.Add<BackKey>();
        close.Object.Add<ConfirmKey>();
        // Enum.GetValues sorts by number, and the types run from 0 to 6 without a gap, so an
        // icon's index equals its type: None is at 0, BodySkin at 2. A gap in the enum would end
        // that.
        UIBattlePassRewardIco[] icons =
        [
            .. Enum.GetValues<BattlePassRewardType>()
                .Select(type =>
                {
                    UIBattlePassRewardIco icon = AddReward(row, 120, hasValue: true);
                    icon.Object.AddLabel(type.Describe(), Style.Small with { Size = 30 })
                        .Object.Require<Rect>()
                        .PinTo(0.5f, 0)
                        .At(0, -76)
                        .Sized(168, 70);
                    return icon;
                }),
        ];
        // The component sits on the body beside its Content, so switching the content off leaves
        // the component itself active.
        return body.Add<UIBattlePassRewardWindow>(panel =>
            (panel.Content, panel.CloseButton, panel.Icons) = (content, close, icons)
        );
    }

    /// <summary>
    /// Serves both the rows and the panel of taken prizes. With an amount the area is 36 wider than
    /// the picture, so size 120 gives 156 by 120; without one it is a square and ValueText is null.
    /// </summary>
    private static UIBattlePassRewardIco AddReward(SceneObject root, float size, bool hasValue)
    {
        SceneObject reward = root.AddArea("Prize", size + (hasValue ? 36 : 0), size).Object;
        Image picture = reward.AddImage(Icons.Star, size);
        Label? value = hasValue ? reward.AddLabel("", Style.Number) : null;
        value?.Object.Require<Rect>().PinTo(0.5f, 0).At(0, -10).Sized(170, 56);
        return reward.Add<UIBattlePassRewardIco>(icon => (icon.Icon, icon.ValueText) = (picture, value));
    }

    /// <summary>
    /// Tick and padlock get the same place at the right edge, which works because a row's look
    /// shows only one of them at a time.
    /// </summary>
    private static SceneObject AddSign(SceneObject row, Icon sign)
    {
        Image image = row.AddImage(sign, 76);
        image.Outline = 4;
        image.Object.Require<Rect>().PinTo(1, 0.5f).At(-96, 4);
        return image.Object;
    }
}
