/*
 * Builds the controls around the menu's hero: the area that takes the taps, the button that raises
 * the income per tap, and two round bonus buttons with timers. AddTapArea stands apart from
 * AddTapping, so that it can be called first and lie under the rest. AddTapping adds the upgrade
 * button and the bonuses, and hands the bonuses to the window under one of its states. Each piece
 * gives one arrangement for a tall screen and one for a wide screen. The components receive their
 * labels, buttons and callbacks here and look nothing up themselves.
 */
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Game.Merge.Board;
using Game.Merge.Table;
using Game.Merge.Taps;
using Game.Shell.Effects;
using Game.Shell.Tutorials;
using Toolkit.Animations;
using Toolkit.LocalEvents;

namespace Game.Menu.Tapping;

/// <summary>Around the menu's hero: where he is tapped, and what makes tapping worth more.</summary>
internal static class TappingLayout
{
    private static readonly PanelLook s_round = new(0xFFE680, Palette.Orange, 0x6B3A10)
    {
        Radius = 48,
        Border = 6,
        Lip = 8,
        Gloss = 0.2f,
    };

    /// <summary>Comes first in its window: whatever else stands there lies over it.</summary>
    public static void AddTapArea(this SceneObject root)
    {
        SceneObject area = root.AddArea("Monster", 0, 0)
            .Stand(
                tall => tall.PinTo(0.5f, 1).At(0, -130).Sized(440, 470),
                wide =>
                {
                    (System.Numerics.Vector2 least, System.Numerics.Vector2 most) = WideMenu.TapArea;
                    // TapArea gives two corners, while the rect wants a centre and a size. Corners
                    // at (-100, -50) and (300, 150) give a size of 400 by 200 and a centre at
                    // (100, 50).
                    System.Numerics.Vector2 size = most - least;
                    wide.PinTo(0.5f, 0.5f).At(least.X + size.X / 2, least.Y + size.Y / 2).Sized(size.X, size.Y);
                }
            )
            .Object;
        area.Add<PointerBlocker>();
        area.Add<UIClickArea>();
        area.AddAnchor(TutorialConstants.Names.PlayerCenter);
    }

    public static void AddTapping(this SceneObject root, UIMainMerge window)
    {
        // The upgrade button hangs on the root and not in the bonuses' area, so it isn't among the
        // objects listed for the RewardButtons state below.
        AddUpgrade(root);
        // The area fills the root, so the bonuses can pin themselves to the root's edges and still
        // be handled as one object.
        SceneObject bonuses = root.AddArea("Bonuses", 0, 0).Stretch().Object;
        SceneObject flurry = AddBonus<AutoClicksRewardButton>(bonuses, "Flurry", 0).Object;
        flurry.AddImage(TapIcons.Hand, 62).Object.Require<Rect>().At(0, 12);
        flurry.AddAnchor(TutorialConstants.Names.InMenuFasterClicks);
        SceneObject twice = AddBonus<IncMultRewardButton>(bonuses, "Double coins", 1).Object;
        twice.AddAnchor(TutorialConstants.Names.InMenuDoubleCoins);
        twice.AddModel("coin", 58).At(-14, 16);
        twice.AddModel("coin", 58).At(14, 8);
        bonuses.Add<BonusesSheet>();
        window.StateToObjs[SetMenuUIState.State.RewardButtons] = [bonuses];
    }

    private static void AddUpgrade(SceneObject root)
    {
        SceneObject button = root.AddButton("Better taps", Style.Good with { Radius = 34, Lip = 10 }, 236, 92).Object;
        // In the tall arrangement the button is 272 wide, and the two texts stand side by side:
        // the insets leave the gain 16 to 120 and the cost 136 to 250. In the wide one they share
        // the width and lie one over the other, so a change to one inset has to be matched in the
        // other label.
        button.Require<Rect>().Stand(tall => tall.PinTo(0, 1).At(18, -136).Sized(272, 72), WideMenu.PlaceUpgrade);
        Label gain = button.AddLabel("", Style.Small with { Size = 32 });
        gain.Object.Require<Rect>().Stand(tall => tall.Stretch(16, 152, 2, 12), wide => wide.Stretch(12, 12, 4, 48));
        gain.SmallestSize = 20;
        Label cost = button.AddLabel("", Style.Price with { Size = 38 });
        cost.Object.Require<Rect>().Stand(tall => tall.Stretch(136, 22, 2, 12), wide => wide.Stretch(12, 12, 38, 12));
        cost.SmallestSize = 20;
        cost.Object.Add<CoinSymbol>();
        SceneObject badge = button.AddPanel("Level", Style.Badge with { Radius = 20 }, 44, 42).PinTo(1, 1).At(12, 12).Object;
        Label level = badge.AddLabel("", Style.Small with { Size = 26 });
        // The component's OnCreated already uses BuyButton, and its updates write to all three
        // labels, so everything is handed over in this initializer.
        button.Add<UIUpgradeIncomeButton>(upgrade =>
        {
            upgrade.BuyButton = button.Require<Button>();
            (upgrade.GainText, upgrade.CostText, upgrade.LevelText) = (gain, cost, level);
            upgrade.TextPrefab = TapViews.Income.Prototype.Require<UIFloatingText>();
            upgrade.BubbleAnim = button.Add<CoroutineAnimation>(bubble =>
            {
                bubble.DefaultDuration = 0.35f;
                // The curve starts and ends at 1, so the button has its own size again after the
                // bubble. One curve serves all three axes, which keeps its proportions.
                var size = Curve.Smooth((0, 1), (0.4f, 1.12f), (1, 1));
                bubble.ScaleCurves = new AnimateCurves(size, size, size);
            });
        });
    }

    /// <summary>
    /// Index 0 goes to the left edge and any other index to the right, both for the button and for
    /// the side on which its time text reaches out.
    /// </summary>
    private static T AddBonus<T>(SceneObject root, string name, int index)
        where T : ClickerRewardWithTimerButtonBase, new()
    {
        SceneObject button = root.AddButton(name, s_round, 96, 96).Object;
        button
            .Require<Rect>()
            .Stand(
                // Out at the edges, where two round slots leave a gap: beside the hero his own parts need the room.
                tall => tall.PinTo(0.5f, 1).At(index == 0 ? -466 : 466, -342).Sized(88, 88),
                wide => WideMenu.PlaceBonus(wide, index)
            );
        // TimeRing takes half of this width as its radius: 54, just outside the half width of the
        // button, which is 48 here and 44 in the tall arrangement.
        SceneObject ring = button.AddArea("Ring", 108, 108).Object;
        Label time = button.AddLabel("", Style.Small with { Size = 28 });
        time.SmallestSize = 20;
        time.Object.Require<Rect>()
            .Stand(
                // Further out than the button, away from the slots.
                tall => tall.Stretch(index == 0 ? -20 : 4, index == 0 ? 4 : -20, 62, -4),
                wide => wide.Stretch(-24, -24, 62, -4)
            );
        return button.Add<T>(bonus =>
        {
            (bonus.Button, bonus.TimerText, bonus.Ring) = (button.Require<Button>(), time, ring.Add<TimeRing>());
            bonus.Aggregator = button.Add<LESAggregator>();
            bonus.onTimerActivate = On(ClickerRewardWithTimerButtonBase.State.IsActive, Style.Good);
            bonus.onReadyForFree = On(ClickerRewardWithTimerButtonBase.State.IsReadyToUseByFree, s_round);
            bonus.onReady = On(ClickerRewardWithTimerButtonBase.State.IsReadyToUse, Style.Action);

            // Ties one state to one look: the callback repaints the button when the aggregator
            // gets that state, and the returned selector is what the bonus keeps for it.
            // Aggregator must be set before the first call.
            LESDoEventSelector On(ClickerRewardWithTimerButtonBase.State state, PanelLook look)
            {
                // Only the colours and the gloss come from the given look. Radius, border and lip
                // stay those of the round button, so it keeps its shape in every state.
                PanelLook round = look with { Radius = s_round.Radius, Border = s_round.Border, Lip = s_round.Lip };
                bonus.Aggregator.AddCallback(state, () => button.Require<Panel>().Look = round);
                return new LESDoEventSelector(state);
            }
        });
    }
}
