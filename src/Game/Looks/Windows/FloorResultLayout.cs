/*
 * Builds the window that ends a floor, and a bare second one with only a rect, a canvas and its
 * component. The main builder makes a stretched body, then adds the window component, whose setup
 * runs the helpers for outcomes, streak, rewards and claim. They place their pieces under the body
 * or the root and store what the window needs in its properties. Nothing here chooses between win
 * and loss: both sets are built, and the window is handed the root of each.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Menu;
using Game.Merge;
using Game.Merge.Effects;
using Game.Modes.Floors;
using Game.Modes.Floors.Results;

namespace Game.Looks.Windows;

/// <summary>The end of a floor: the hero in the middle, what it has earned at its feet, and a single button.</summary>
internal static class FloorResultLayout
{
    /// <summary>When the first of them lands.</summary>
    private const float CoinsFly = 0.6f;

    private static readonly PanelLook s_coins = Card(0xFFE680, 0xF7A92B, 0x96530D);
    private static readonly PanelLook s_tokens = Card(0x8CF0E6, 0x23B3B0, 0x0F6466);
    private static readonly PanelLook s_streak = Card(0xFF9CC8, Palette.Rose, 0x7A1747);

    public static readonly Template Bridge = new(
        nameof(UI_WinLoseWindow),
        root =>
        {
            root.Add<Rect>().Stretch();
            root.Add<Canvas>();
            root.Add<UI_WinLoseWindow>();
        }
    );

    public static readonly Template Window = new(
        nameof(WinLose3D),
        root =>
        {
            root.Add<Rect>().Stretch();
            root.Add<Canvas>();
            root.AddShade(0.82f);
            SceneObject body = root.AddChild("Body").Add<Rect>().Stretch().Object;
            root.Add<WinLose3D>(window =>
            {
                // Only the body springs, while the fade sits on a canvas group at the root. What
                // AddClaim hangs on the root instead of the body therefore fades with the window
                // but isn't scaled.
                window.Pop(body);
                AddOutcomes(body, window);
                AddStreak(body, window);
                AddRewards(body, window);
                AddClaim(root, body, window);
            });
        }
    );

    /// <summary>
    /// Static fields are set from top to bottom, so this one is still null while Window is being
    /// constructed. That works because AddRewards reads it only when the builder runs.
    /// </summary>
    private static readonly Template s_item = new(
        nameof(RewardItem),
        root =>
        {
            root.Add<Rect>().Sized(212, 228);
            root.Add<Panel>();
            Image icon = root.AddImage(Icons.Star, 140);
            icon.Object.Require<Rect>().At(0, 28);
            Label amount = root.AddLabel("", Style.Number, 190, 60);
            amount.Object.Require<Rect>().At(0, -70);
            root.Add<RewardItem>(item => (item.Border, item.Icon, item.Amount) = (root.Require<Panel>(), icon, amount));
        }
    );

    private static void AddOutcomes(SceneObject body, WinLose3D window)
    {
        SceneObject won = window.ShownOnWin = body.AddArea("Won", 0, 0).Object;
        won.AddArea("Rays", 0, 0).At(0, 190).Object.Add<SunRays>();
        AddTitle(won, "Victory!", Palette.Sun);
        SceneObject lost = window.ShownOnLoss = body.AddArea("Lost", 0, 0).Object;
        lost.AddArea("Stars", 0, 0).At(0, 215).Object.Add<DizzyStars>();
        AddTitle(lost, "Squashed!", Palette.Pink);
        window.LevelCompleteNr = body.AddLabel("", Style.Caption, 400, 80);
        window.LevelCompleteNr.Object.Require<Rect>().At(0, 778);
    }

    private static void AddTitle(SceneObject to, string text, int colour) =>
        to.AddLabel(text, new TextLook(156, colour) { Thickness = 6, Shadow = 0.35f }, 1040, 200)
            .Object.Require<Rect>()
            .At(0, 650);

    private static void AddStreak(SceneObject body, WinLose3D window)
    {
        SceneObject block = body.AddPanel("Streak", Style.Side, 340, 92).PinTo(1, 1).At(-42, -38).Object;
        block.AddLabel("Win streak", Style.Small, 200, 60).Object.Require<Rect>().At(-48, 6);
        Label old = block.AddLabel("", Style.Title, 90, 80);
        old.Object.Require<Rect>().At(106, 6);
        Label now = block.AddLabel("", Style.Title, 90, 80);
        // Both numbers lie on exactly the same spot, so move them together. StreakBadge takes the
        // old one first, and as both are labels, a swap would still compile.
        now.Object.Require<Rect>().At(106, 6);
        window.StreakBlock = block;
        window.WinStreakIndicator = StreakBadge.Add(block, old, now);
        window.StreakHint = block.AddLabel("Tougher foes, fatter rewards!", Style.Small, 340, 100).Object;
        window.StreakHint.Require<Rect>().At(0, -100);
    }

    private static void AddRewards(SceneObject body, WinLose3D window) =>
        window.Rewards = body.AddArea("Rewards", 960, 500)
            .At(0, -430)
            .Object.Add<RewardList>(list =>
                (list.Item, list.CurrencyBorder, list.TokenBorder, list.StreakBorder) = (s_item, s_coins, s_tokens, s_streak)
            );

    private static void AddClaim(SceneObject root, SceneObject body, WinLose3D window)
    {
        // This has to come first: it yields the coin that the flying coins at the end of the
        // method are drawn to.
        root.AddCoins(out Rect coin).Delay = CoinsFly;

        window.ClaimButton = body.AddTextButton("Claim", Style.Main, Style.Shout with { Size = 88 }, 700, 190);
        window.ClaimButton.Object.Require<Rect>().PinTo(0.5f, 0).At(0, 110);
        window.ClaimCaption = window.ClaimButton.Object.GetInChildren<Label>()!;
        // The 170 kept free on the right is the coin's width of 120 plus its inset of 50, so a
        // bigger coin needs a bigger margin here.
        window.ClaimCaption.Object.Require<Rect>().Stretch(50, 170, 8, 28);
        window.ClaimButton.Object.AddModel("coin", 120).PinTo(1, 0.5f).At(-50, 8);
        // The coins start from the middle of the button: its bottom is at 110 and it is 190 high,
        // so 110 + 95 = 205. Move or resize the button and this has to follow.
        window.FxTransfer = root.AddArea("Flying coins", 0, 0)
            .PinTo(0.5f, 0)
            .At(0, 205)
            .Object.Add<UIParticle>(coins =>
            {
                (coins.Count, coins.Size, coins.Reach, coins.Lifetime) = (16, 92, 260, (0.65f, 1.05f));
                coins.Attractor = coin;
            });
    }

    /// <summary>
    /// Copies the monster card and swaps three colours, so any other change to that style shows up
    /// on the reward cards too.
    /// </summary>
    private static PanelLook Card(int top, int bottom, int edge) =>
        Style.MonsterCard with
        {
            Top = Colour.FromRgb(top),
            Bottom = Colour.FromRgb(bottom),
            Edge = Colour.FromRgb(edge),
        };
}
