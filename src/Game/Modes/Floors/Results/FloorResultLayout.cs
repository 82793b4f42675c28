/*
 * Builds the window at the end of a floor in code. The Window template makes the tree of objects
 * and, on the way, hands WinLose3D the parts it has to show, hide or fill later. Outcomes, streak,
 * rewards and claims lie under Result, while the chest and the offers lie beside it, so Result can
 * be hidden without them. Prefabs for the stage and for single rewards are templates of their own,
 * built from the same helpers.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Looks;
using Game.Menu;
using Game.Modes.EndGame;
using Game.Shell.Effects;
using Game.Shell.Indicators;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using static Game.Shell.FlatWindows;

namespace Game.Modes.Floors.Results;

/// <summary>The end of a floor: the hero in the middle, what it has earned at its feet, and a single button.</summary>
internal static class FloorResultLayout
{
    /// <summary>When the first of them lands.</summary>
    private const float CoinsFly = 0.6f;

    private const float PodiumHeight = 0.78f;
    private const float PetSize = 0.39f;
    private const float SkinSize = 0.67f;

    private static readonly PanelLook s_coins = Card(0xFFE680, 0xF7A92B, 0x96530D);
    private static readonly PanelLook s_tokens = Card(0x8CF0E6, 0x23B3B0, 0x0F6466);
    private static readonly PanelLook s_streak = Card(0xFF9CC8, Palette.Rose, 0x7A1747);

    /// <summary>
    /// Adds nothing of its own to the window; the visible result is built by the template below.
    /// </summary>
    public static readonly Template Bridge = Window<UI_WinLoseWindow>(static (_, _) => { });

    /// <summary>
    /// The function uses static fields that are declared further down, such as s_stage. Fields are
    /// set in the order they are written, so it must not run before the class is fully initialised.
    /// </summary>
    public static readonly Template Window = Window<WinLose3D>(
        (root, window) =>
        {
            root.AddSky();
            SceneObject body = root.AddChild("Body").Add<Rect>().Stretch().Object;

            window.Pop(body);
            window.WorldContainerPrefab = s_stage;
            SceneObject result = window.Result = body.AddChild("Result").Add<Rect>().Stretch().Object;
            AddOutcomes(result, window);
            AddStreak(result, window);
            AddRewards(result, window);
            // Needs the root as well, as the coins fly outside the body.
            AddClaims(root, result, window);
            FloorOffersLayout.AddChest(body, window);
            FloorOffersLayout.AddOffers(body, window);
        }
    );

    /// <summary>Has places of their own for what is offered: a pet on the second, a skin on the third.</summary>
    private static readonly Template s_stage = new(
        "Result stage",
        root =>
            root.Add<WorldUIComponentsContainer>(stage =>
            {
                // The order is a rule: index 0 is full size, 1 is for a pet at 0.39 and 2 for a
                // skin at 0.67. BodySkinOffer picks its place by index 2, so a size put in between
                // would shift it.
                foreach (float size in (float[])[1, PetSize, SkinSize])
                {
                    // All places lie on the same spot on top of the podium and differ in scale
                    // alone.
                    Transform place = root.AddChild("Place").Transform;
                    (place.LocalPosition, place.LocalScale) = (new Vector3(0, PodiumHeight, 0), new Vector3(size));
                    stage.CustomContentAnchors.Add(place);
                }
            })
    );

    private static readonly Template s_item = new(nameof(RewardItem), root => BuildItem(root));

    private static readonly Template s_streakItem = new(
        "Streak reward",
        root =>
        {
            // Starts as an ordinary item, so the list can fill both kinds through the same
            // RewardItem; only the name tag is extra.
            BuildItem(root);
            SceneObject name = root.AddPanel("Name", Style.Side with { Radius = 26, Lip = 5 }, 200, 54)
                .PinTo(0.5f, 1)
                .At(0, 30)
                .Object;
            name.AddLabel("Win streak", Style.Small);
        }
    );

    private static void BuildItem(SceneObject root)
    {
        root.Add<Rect>().Sized(212, 228);
        // This panel becomes the item's Border below, so the look of the card can be set for each
        // reward.
        root.Add<Panel>();
        Image icon = root.AddImage(Icons.Star, 136);
        icon.Object.Require<Rect>().At(0, 34);
        Label amount = root.AddLabel("", Style.Caption, 200, 70);
        amount.Object.Require<Rect>().At(0, -66);
        root.Add<RewardItem>(item => (item.Border, item.Icon, item.Amount) = (root.Require<Panel>(), icon, amount));
    }

    /// <summary>
    /// Makes both outcomes side by side and leaves it to the window which one to show.
    /// </summary>
    private static void AddOutcomes(SceneObject body, WinLose3D window)
    {
        SceneObject won = window.ShownOnWin = body.AddArea("Won", 0, 0).Object;
        won.AddArea("Rays", 0, 0).StandWithThing(190, 110).Object.Add<SunRays>();
        won.AddArea("Confetti", 0, 0).Object.Add<Confetti>();
        Label more = won.AddLabel("The end of the road! Back it goes, all turned round.", Style.Number, 1000, 80);
        more.Object.Require<Rect>().StandBeside(-208, 230);
        window.EndOfRoad = more.Object;
        // The title of a victory is kept so that its words can be changed; that of a loss stays as
        // written.
        window.WinTitle = AddTitle(won, "Victory!", Palette.Sun);
        SceneObject lost = window.ShownOnLoss = body.AddArea("Lost", 0, 0).Object;
        lost.AddArea("Stars", 0, 0).StandWithThing(215, 160).Object.Add<DizzyStars>();
        AddTitle(lost, "Squashed!", Palette.Pink);
        // Hangs on the body and not on one of the outcomes, so the level is named after a loss
        // too.
        window.LevelCompleteNr = body.AddLabel("", Style.Caption, 400, 80);
        window.LevelCompleteNr.Object.Require<Rect>().StandBeside(778, 456);
    }

    /// <summary>
    /// Used for the offers as well, so that their titles lie where the result's do.
    /// </summary>
    public static Label AddTitle(SceneObject to, string text, int colour)
    {
        Label title = to.AddLabel(text, new TextLook(156, colour) { Thickness = 6, Shadow = 0.35f }, 1040, 200);
        title.Object.Require<Rect>().StandBeside(650, 330);
        return title;
    }

    private static void AddStreak(SceneObject body, WinLose3D window)
    {
        // In the upper right corner on a tall screen, in the upper left on a wide one.
        SceneObject corner = body.AddArea("Streak corner", 340, 92)
            .Stand(tall => tall.PinTo(1, 1).At(-42, -38), wide => wide.PinTo(0, 1).At(42, -38))
            .Object;
        SceneObject block = corner.AddPanel("Streak", Style.Side, 340, 92).Object;
        block.AddLabel("Win streak", Style.Small, 200, 60).Object.Require<Rect>().At(-48, 6);
        Label old = block.AddLabel("", Style.Title, 90, 80);
        old.Object.Require<Rect>().At(106, 6);
        // Lies exactly on the old number, so that one can take the place of the other without a
        // jump.
        Label now = block.AddLabel("", Style.Title, 90, 80);
        now.Object.Require<Rect>().At(106, 6);
        // Grows from nothing to 1.1 and settles at 1. It sits on the corner, so the badge and the
        // hint below it grow together.
        window.WinStreakAnimation = corner.AddSpring(0.3f, (0, 0), (0.7f, 1.1f), (1, 1));
        window.WinStreakIndicator = StreakBadge.Add(block, old, now);
        SceneObject hint = corner.AddLabel("Tougher foes, fatter rewards!", Style.Small, 340, 100).Object;
        hint.Require<Rect>().At(0, -100);
        window.WinStreakInformer = hint.Add<WinStreakInform>();
    }

    private static void AddRewards(SceneObject body, WinLose3D window) =>
        window.Rewards = body.AddArea("Rewards", 960, 500)
            .StandBeside(-430, 10)
            .Object.Add<RewardList>(list =>
            {
                list.RewardStreakItem = s_streakItem;
                (list.RewardItem, list.DefaultCurrencyBorder, list.BorderStreak) = (s_item, s_coins, s_streak);
                list.DefaultShardsBorder = StyleCards.Of(ItemComplectType.Secret);
                // Chosen by IsToken and not by name, so a new kind of token gets this card without
                // a change here. Currencies left out have the default border to fall back on.
                list.CurrencyBorders =
                [
                    .. Enum.GetValues<CurrencyType>()
                        .Where(type => type.IsToken())
                        .Select(type => new RewardList.GenericBorder<CurrencyType>(type, s_tokens)),
                ];
            });

    private static void AddClaims(SceneObject root, SceneObject body, WinLose3D window)
    {
        // Comes first because the flying coins further down need this rectangle as the place that
        // draws them in.
        root.AddCoins(out Rect coin).Delay = CoinsFly;

        SceneObject row = body.AddChild("Claims").Add<Rect>().StandOver().Object;
        // Built as it looks when it stands alone. ClaimButtons.Show sets look, width and place
        // anew from the two layouts below.
        ButtonInfo plain = AddClaim(row, "Claim", Style.Main, 700, 0);
        plain.Btn.Object.Add<ConfirmKey>();
        // Both are 490 wide when side by side, with their middles at 255 and -255. Half the width
        // is 245, so each ends 10 from the centre and 20 stay free between them.
        ButtonInfo raised = AddClaim(row, "Claim more", Style.Good, 490, 255);
        SceneObject mark = raised.Btn.Object.AddPanel("Mark", Style.Badge, 110, 70).PinTo(1, 1).At(10, 20).Object;
        mark.AddLabel("Ad", Style.Number);
        window.Claims = row.Add<ClaimButtons>(claims =>
        {
            (claims.X1ClaimBtn, claims.XADClaimBtn) = (plain, raised);
            (claims.Alone, claims.Beside) = ((Style.Main, 700, 0), (Style.Main, 490, -255));
        });
        window.ItemsViewDelayedByScreen = [row];
        // The height of 205 is the 110 at which the claim buttons lie plus half of their 190, so
        // the coins rise from the middle of the button.
        window.FxTransfer = root.AddArea("Flying coins", 0, 0)
            .Stand(tall => tall.PinTo(0.5f, 0).At(0, 205), wide => wide.PinTo(0.5f, 0).At(Standings.Aside, 205))
            .Object.Add<UIParticle>(coins =>
            {
                (coins.Count, coins.Size, coins.Reach, coins.Lifetime) = (16, 92, 260, (0.65f, 1.05f));
                coins.Attractor = coin;
            });
    }

    private static ButtonInfo AddClaim(SceneObject row, string name, PanelLook look, float width, float x)
    {
        Button button = row.AddTextButton(name, look, Style.Shout with { Size = 88 }, width, 190);
        button.Object.Require<Rect>().PinTo(0.5f, 0).At(x, 110);
        Label caption = button.Object.GetInChildren<Label>()!;
        caption.Wraps = false;
        // The right side keeps 172 free for the coin: it is 120 wide and lies 50 from the edge,
        // which makes 170. A larger coin needs a larger margin here.
        caption.Object.Require<Rect>().Stretch(40, 172, 8, 28);
        button.Object.AddModel("coin", 120).PinTo(1, 0.5f).At(-50, 8);
        // The text holds a place for the amount, which ClaimButtons passes with Say.
        return new ButtonInfo(button, caption, "Claim {#}", button.Object.AddBreath());
    }

    /// <summary>
    /// Only the three colours differ from the monster card; shape and the rest follow it when that
    /// style changes.
    /// </summary>
    private static PanelLook Card(int top, int bottom, int edge) =>
        Style.MonsterCard with
        {
            Top = Colour.FromRgb(top),
            Bottom = Colour.FromRgb(bottom),
            Edge = Colour.FromRgb(edge),
        };
}
