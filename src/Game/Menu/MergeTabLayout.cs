/*
 * Lays out the merge tab as two templates: Info for the plate about one part, and Main for the
 * buttons, stats and coins around the board. Each template's callback gets a root and a window
 * component, builds objects under the root and stores in the window those it has to drive later.
 * Most pieces carry two placings, one for a tall window and one for a wide one, where the row of
 * buttons moves below the board. The private helpers build a piece each and either return it or
 * put it in the window themselves.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Kinds;
using Game.Looks;
using Game.Menu.Arena;
using Game.Menu.Footer;
using Game.Menu.Pass;
using Game.Menu.Tapping;
using Game.Menu.Torso;
using Game.Menu.Visuals;
using Game.Merge.Board;
using Game.Merge.Controls;
using Game.Merge.Purchase;
using Game.Merge.Table;
using Game.Shell.Indicators;
using Game.Shell.Texts;
using Game.Shell.Tutorials;
using Game.Shell.WorldWindows;
using Toolkit.Animations;
using static Game.Shell.FlatWindows;

namespace Game.Menu;

/// <summary>The two windows of the merge tab: the frame of the board, and what is pressed around it.</summary>
internal static class MergeTabLayout
{
    // The row of buttons between the footer and the board.
    public const float RowBottom = FooterLayout.Height + 16;
    public const float RowHeight = 138;

    private const float RowDrop = 144;
    private const float RowGrowth = 24;

    /// <summary>
    /// Its plate comes from the same helper as the stats of Main and so lands on the same spot;
    /// MenuMode lists this window with 230 against 220 for Main, which puts it on top.
    /// </summary>
    public static readonly Template Info = Window<UIMergeWindow>(
        (root, window) =>
        {
            window.TabType = MainMenu.SelectedItemInfo;
            PanelLook golden = Style.Groove with { Border = 5, Edge = Colour.FromRgb(Palette.Sun), Radius = 40 };
            SceneObject plate = AddPlate(root, "Part info", golden, 128);
            window.ItemIcon = plate.AddImage(Icons.Star, 108);
            window.ItemIcon.Object.Require<Rect>().PinTo(0, 0.5f).At(12, 2);
            window.SelectedItemInfo = plate;
            window.ItemName = plate.AddLabel("", Style.Small with { Size = 38 });
            // Insets go left, right, top, bottom. On a plate 520 wide the icon ends at 12 + 108 =
            // 120, the name runs from 126 to 306 and the stats start at 316, so a new width or
            // icon size touches all three.
            window.ItemName.Object.Require<Rect>().Stretch(126, 214, 6, 62);
            window.ItemName.SmallestSize = 24;
            window.ItemStats = plate.AddLabel("", Style.Small with { Size = 38 });
            window.ItemStats.Object.Require<Rect>().Stretch(316, 14, 6, 62);
            window.ItemStats.SmallestSize = 24;
            window.ItemStats.Object.Add<StatSymbols>();
            window.ItemDescription = plate.AddLabel("", Style.Small with { Size = 30, Colour = Colour.FromRgb(0xD9CCF5) });
            window.ItemDescription.Object.Require<Rect>().Stretch(126, 18, 64, 12);
            window.ItemDescription.SmallestSize = 20;
            window.SelectorBody = Selector("merge-rim");
            window.SlotSelectorBody = Selector("merge-round-rim");
        }
    );

    public static readonly Template Main = Window<UIMainMerge>(
        (root, window) =>
        {
            root.AddTapArea();
            // A sheet of its own: the button comes and goes with what the player carries.
            SceneObject shop = root.AddArea("Shop", 0, 0).Stretch().Object;
            AddPurchaseButton(shop, window);
            SceneObject merge = AddToolButton(root, "Merge all", texts => texts.MergeAll, Icons.Plus, 344, 412);
            merge.Add<UIAutoMergeButton>();
            SceneObject wear = AddToolButton(root, "Wear the best", texts => texts.Wear, Icons.Star, 498, 612);
            wear.Add<EquipBestButton>();
            window.FightButton = root.AddTextButton("FIGHT!", Style.Main, Style.Shout with { Size = 84 }, 404, RowHeight);
            window.FightButton.Object.Require<Rect>().StandInRow(PlaceFight, WideMenu.PlaceFight);
            // Looked up while the button has just the label it was made with; the streak added
            // below brings more children.
            window.FightCaption = window.FightButton.Object.GetInChildren<Label>()!;
            window.FightButton.Object.AddAnchor(TutorialConstants.Names.InMenuFightButton);
            // Needs window.FightButton, which is set above, because the door keeps that button's
            // rect.
            SceneObject arena = AddArenaDoor(root, window);
            // A child of the fight button, so it moves and hides with it. In a tall window 54 of
            // its 70 units stand out above the button and 16 lie on it.
            window.WinStreakIndicator = window.FightButton.Object.AddStreak();
            window
                .WinStreakIndicator.Object.Require<Rect>()
                .Stand(
                    tall => tall.PinTo(1, 1).Sized(140, 70).At(8, 54),
                    // Right above stand the hero's slots.
                    wide => wide.PinTo(1, 0).Sized(140, 70).At(58, -26)
                );
            window.WinStreakIndicator.Object.ActiveSelf = false;

            root.AddTapping(window);
            root.AddPassButton();
            TorsoLayout.AddHanger(root, window.ShowTorsoMenu);

            SceneObject pill = root.AddCoins(out Rect coin).Object;
            coin.Object.Add<UIParticlesAttactor>();
            window.PlayerStats = AddStats(root);
            window.RaycastBlocker = root.AddArea("Blocker", 0, 0).Stretch().Object.Add<RaycastsBlockerMask>();
            window.IntsPauseTimer = AddPauseTimer(root);
            (window.AutoMergeButton, window.EquipBestButton) = (merge, wear);
            window.HideAutoMergeAndEquipButtons = false;
            window.FloatingTextContainer = window.UserTapsContainer = root.Require<Rect>();

            // Lists what each state governs as a group. For the purchase button and the arena door
            // the sheet is listed, not the button: each of those also comes and goes by itself,
            // and the two reasons must not overwrite each other.
            window.StateToObjs[SetMenuUIState.State.Currencies] = [pill];
            window.StateToObjs[SetMenuUIState.State.BuyButton] = [shop];
            window.StateToObjs[SetMenuUIState.State.BattleButton] = [window.FightButton.Object, arena];
            window.StateToObjs[SetMenuUIState.State.Other] = [merge, wear, window.PlayerStats.Object];
        }
    );

    /// <summary>
    /// Pinned to the lower right corner, so a negative x leads inwards: the button spans 24 to 428
    /// units from the right edge.
    /// </summary>
    public static void PlaceFight(Rect tall) => tall.PinTo(1, 0).At(-24, RowBottom).Sized(404, RowHeight);

    /// <summary>Belongs to the row of buttons, which goes down and grows while there is no footer.</summary>
    public static void StandInRow(this Rect button, Action<Rect> tall, Action<Rect> wide) =>
        button.Stand(tall, wide, RowDrop, RowGrowth);

    /// <summary>The same below the board of a wide window, from its left edge.</summary>
    public static Rect StandBelowBoard(this Rect button, float x, float width) =>
        button
            .PinTo(1, 0)
            .At(x + width - WideMenu.BoardWidth - WideMenu.Margin, WideMenu.Margin)
            .Sized(width, WideMenu.RowHeight);

    /// <summary>What the hero has in all stands there, and for a moment what one part brings.</summary>
    private static SceneObject AddPlate(SceneObject root, string name, PanelLook look, float height = 78) =>
        root.AddPanel(name, look, 520, height)
            .Stand(
                tall => tall.PinTo(0.5f, 1).At(92, -44).Sized(520, height),
                wide => wide.PinTo(1, 1).At(-WideMenu.Margin - 280, -WideMenu.Margin).Sized(520, height)
            )
            .Object;

    /// <summary>Between the board and the fight in a tall window, beside the fight in a wide one.</summary>
    private static SceneObject AddArenaDoor(SceneObject root, UIMainMerge window)
    {
        // Whoever hides the fight hides this sheet; the door on it knows by itself whether it is there.
        SceneObject sheet = root.AddArea("Arena", 0, 0).Stretch().Object;
        SceneObject door = sheet.AddButton("ARENA", Style.Bad with { Radius = 34, Lip = 12 }, 250, 88).Object;
        door.AddAnchor(TutorialConstants.Names.InMenuArenaButton);
        // Stands 8 above the row and goes down with it when there is no footer. On its right 196
        // units stay free, enough for the streak, which reaches 24 - 8 + 140 = 156 in from the
        // edge.
        door.Require<Rect>()
            .StandInRow(tall => tall.PinTo(1, 0).At(-196, RowBottom + RowHeight + 8).Sized(386, 88), WideMenu.PlaceDoor);
        Label name = door.AddLabel("ARENA", Style.Caption with { Size = 50 });
        name.SmallestSize = 20;
        name.Object.Require<Rect>().Stand(tall => tall.Stretch(24, 196, 8, 20), wide => wide.Stretch(16, 16, 0, 68));
        Slider bar = door.AddProgressBar("Best wave", 0, 34);
        Rect place = bar.Object.Require<Rect>();
        // Keeps the bar at the 34 it was made with: 88 - 36 - 18 = 34 in a tall window, and in a
        // wide one, for a door as high as the row, RowHeight - (RowHeight - 52) - 18 = 34 too.
        place.Stand(tall => tall.Stretch(204, 20, 36, 18), wide => wide.Stretch(18, 18, WideMenu.RowHeight - 52, 18));
        Label waves = bar.Object.AddLabel("", Style.Small with { Size = 26 });
        // Not on the bar: so many words would hide how far it is.
        bar.Object.AddLabel("This hero", Style.Small with { Size = 26, Thickness = 3 })
            .Object.Require<Rect>()
            .Stretch(0, 0, -32, 30);
        SceneObject prize = bar.Object.AddModel("skull-head", 60).PinTo(1, 0.5f).At(8, 4).Object;
        // The viewer's Hero_icon slot is filled with the skull model here, not with a picture of
        // the hero.
        bar.Object.Add<BattleChunkViewer>(made => (made.Info_tField, made.ProgessBar, made.Hero_icon) = (waves, bar, prize));
        door.Add<ArenaButton>(made =>
            (made.Fight, made.IsHeroReady) = (window.FightButton.Object.Require<Rect>(), window.IsHeroReady)
        );
        return sheet;
    }

    private static Template Selector(string rim) =>
        new("Selector", root => root.Add<Furnishing>(frame => frame.Model = new ModelKey(rim)).View.Look.CastsShadow = false);

    private static IntsPauseTimer AddPauseTimer(SceneObject root)
    {
        SceneObject pill = root.AddPanel("Break from advertisements", Style.Pill, 210, 60)
            .Stand(tall => tall.PinTo(0.5f, 1).At(0, -130), wide => wide.PinTo(0, 1).At(50, -134))
            .Object;
        Label timer = pill.AddLabel("", Style.Small);
        return pill.Add<IntsPauseTimer>(shown => shown.Timer = timer);
    }

    private static UIPlayerStats AddStats(SceneObject root)
    {
        SceneObject plate = AddPlate(root, "Stats", Style.Pill);
        Label health = plate.AddLabel("", Style.Small with { Size = 40 });
        // Health takes 20 to 258 of the plate's 520 units and damage 262 to 500, so the halves
        // mirror each other with 4 between them.
        health.Object.Require<Rect>().Stretch(20, 262, 0, 4);
        Label damage = plate.AddLabel("", Style.Small with { Size = 40 });
        damage.Object.Require<Rect>().Stretch(262, 20, 0, 4);
        // The initialiser runs before the outer Add, so the plate has its CanvasGroup and both
        // texts by the time the stats component joins it.
        return plate.Add(
            new UIPlayerStats
            {
                CanvasGroup = plate.Add<CanvasGroup>(),
                HealthText = health,
                DamageText = damage,
            }
        );
    }

    private static void AddPurchaseButton(SceneObject root, UIMainMerge window)
    {
        SceneObject part = root.AddButton("Part", Style.Action, 304, RowHeight).Object;
        part.Require<Rect>()
            .StandInRow(tall => tall.PinTo(0, 0).At(24, RowBottom).Sized(304, RowHeight), wide => wide.StandBelowBoard(0, 400));
        part.AddAnchor(TutorialConstants.Names.InMenuBodyPartBuyButton);
        part.Add<HeldButton>();
        Image pattern = part.AddPattern(Icons.Star, 46);
        pattern.Object.Add<BackgroundTextureAnimator>(drift => drift.RawImage = pattern);
        part.AddLabel("", Style.Caption with { Size = 46 })
            .Says(texts => texts.BuyPart)
            .Object.Require<Rect>()
            .Stretch(16, 16, 6, 74);
        SceneObject dice = part.AddModel("dice", 62).PinTo(0, 0).At(30, 20).Object;
        dice.Add<UIDice>();
        // Stands in the same corner as the dice. The wider of the two ends at 26 + 70 = 96, which
        // is where the price starts.
        SceneObject gift = part.AddModel("gift", 70).PinTo(0, 0).At(26, 18).Object;
        Label cost = part.AddLabel("", Style.Price);
        cost.Object.Require<Rect>().Stretch(96, 24, 64, 22);
        cost.Object.Add<CoinSymbol>();
        PanelLook plain = Style.Pill with { Radius = 18 };
        Button tagButton = part.AddButton("Stronger style", plain, 290, 44);
        SceneObject tag = tagButton.Object;
        // Pinned to the top edge and lifted by 24, a tag 44 high stands out 24 above the button
        // and covers 20 of it.
        tag.Require<Rect>().PinTo(0.5f, 1).At(0, 24);
        tag.AddAnchor(TutorialConstants.Names.InMenuStrongerParts);
        // PlainTag is the look the tag was made with, so going back to it restores the start.
        // DefaultButton and LockButton get the same look, which leaves the two lock colours to
        // mark a locked button.
        window.PurchaseButton = part.Add<TentaclesPurchaseButton>(button =>
        {
            (button.Button, button.ButtonImage) = (part.Require<Button>(), part.Require<Panel>());
            button.PatternButtonImage = pattern;
            (button.CostText, button.LevelText) = (cost, tag.AddLabel("", Style.Small with { Size = 28 }));
            button.TagButton = tagButton;
            button.LevelText.Object.Add<StatSymbols>();
            (button.Tag, button.PlainTag, button.BetterTag) = (
                tag.Require<Panel>(),
                plain,
                Style.Side with
                {
                    Radius = 18,
                    Lip = 4,
                }
            );
            (button.Dice, button.AdIcon) = (dice.Require<Image>(), gift);
            (button.DefaultButton, button.LockButton, button.RewardButton) = (Style.Action, Style.Action, Style.Good);
            (button.LockColor, button.LockLevelColor) = (Colour.FromRgb(0xD9CCF5), Colour.FromRgb(0xA79BC4));
            button.DiceAnimation = Wobble(dice);
            button.Bubble = Bounce(cost.Object);
        });
    }

    private static CoroutineAnimation Wobble(SceneObject thing) =>
        thing.Add<CoroutineAnimation>(wobble =>
        {
            wobble.DefaultDuration = 0.5f;
            // Keys pair a share of the duration with an angle: at 0.25, or 0.125 seconds in, the
            // turn is 14, and it swings through -10 and 5 back to 0. Ending where it began lets it
            // run again without a jump.
            wobble.RotationCurves = new AnimateCurves(CurveZ: Curve.Smooth((0, 0), (0.25f, 14), (0.55f, -10), (0.8f, 5), (1, 0)));
        });

    private static CoroutineAnimation Bounce(SceneObject thing) =>
        thing.Add<CoroutineAnimation>(bounce =>
        {
            bounce.DefaultDuration = 0.3f;
            // One curve for all three axes keeps the shape: the size peaks at 1.16 after 0.4 * 0.3
            // = 0.12 seconds and is back at 1 at the end.
            var size = Curve.Smooth((0, 1), (0.4f, 1.16f), (1, 1));
            bounce.ScaleCurves = new AnimateCurves(size, size, size);
        });

    private static SceneObject AddToolButton(
        SceneObject root,
        string name,
        Func<MenuTexts, string> caption,
        Icon sign,
        float x,
        float wideX
    )
    {
        Button button = root.AddButton(name, Style.Good with { Radius = 40 }, RowHeight, RowHeight);
        Image image = button.Object.AddImage(sign, 62);
        // Centred and lifted by 26, the icon spans 12 to 74 from the top of a button 138 high,
        // clear of the caption that starts at 76.
        image.Object.Require<Rect>().At(0, 26);
        image.Outline = 4;
        button.Object.AddLabel("", Style.Small).Says(caption).Object.Require<Rect>().Stretch(6, 6, 76, 20);
        // In a tall window the purchase button spans 24 to 328 from the left and the tools 344 to
        // 482 and 498 to 636, with 16 between. In a wide one x counts from the board's left edge:
        // 0 to 400, 412 to 600 and 612 to 800, with 12 between.
        button
            .Object.Require<Rect>()
            .StandInRow(
                tall => tall.PinTo(0, 0).At(x, RowBottom).Sized(RowHeight, RowHeight),
                wide => wide.StandBelowBoard(wideX, 188)
            );
        return button.Object;
    }
}
