/*
 * Builds the heroes tab: an area that takes swipes, a strip of faces, and the words and buttons
 * about the hero in the middle. The Tab template creates these parts in turn and stores them in
 * the properties of UILevelsWindow and UIActiveLevelInfo, which work with them afterwards. Nothing
 * here decides what is visible when. Most positions are given twice, for a tall and a wide window,
 * largely through Place, so a change to one usually needs a look at the other.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks;
using Game.Menu.Footer;
using Game.Shell.Tutorials;
using static Game.Shell.FlatWindows;

namespace Game.Menu.Heroes;

/// <summary>
/// The tab of heroes: the words above and the button below the one in the middle. In a wide window he stands on the left, and
/// all that is said about him in a column on the right.
/// </summary>
public static class HeroesTabLayout
{
    /// <summary>The hero's middle in a wide window, from that of the stage.</summary>
    public const float WideHeroX = -290;

    /// <summary>
    /// Measured from the hero, not from the middle of the window: with WideHeroX at -290 the arrows
    /// stand at -710 and 130.
    /// </summary>
    private const float ArrowsAside = 420;
    private const float StripHeight = 150;

    /// <summary>Seven whole faces: with any other width the last one at an edge would be cut.</summary>
    private const float StripWidth = 7 * (UILevelItem.Size + UILevelItem.Gap);

    public static readonly Template Tab = Window<UILevelsWindow>(
        (root, window) =>
        {
            window.TabType = MainMenu.HeroSelect;
            SceneObject touch = root.AddArea("Row of heroes", 0, 0).Stretch().Object;
            touch.Add<PointerBlocker>();
            window.ViewInput = touch.Add<LevelsViewStateMachine>();
            // However short a flick is, it has gone further than a click may.
            window.ViewInput.Settings.fastSwipeMinTime = 0;
            window.Strip = AddStrip(root);
            window.SelectedItemView = root.AddArea("Hero info", 0, 0).Stretch().Object.Add<UIActiveLevelInfo>(Build);
            // Build makes no use of the strip, which reaches the info only here.
            window.SelectedItemView.Strip = window.Strip.Object;
        }
    );

    private static UILevelsScrollView AddStrip(SceneObject root)
    {
        // In a tall window the strip has to clear the footer, hence its height plus 14. In a wide
        // one it stands 14 from the bottom edge, below the hero.
        SceneObject strip = root.AddArea("Faces", 0, 0)
            .Stand(
                tall => tall.PinTo(0.5f, 0).At(0, FooterLayout.Height + 14).Sized(StripWidth, StripHeight),
                wide => wide.PinTo(0.5f, 0).At(WideHeroX, 14).Sized(StripWidth, StripHeight)
            )
            .Object;
        strip.Add<RectMask>();
        strip.Add<PointerBlocker>();
        return strip.Add<UILevelsScrollView>(list => list.ItemsContent = strip.AddArea("Row", 0, 0));
    }

    private static void Build(UIActiveLevelInfo info)
    {
        SceneObject root = info.Object;
        // What hangs under Words can be hidden or animated as one, as OnShowAnimation does below.
        // The buttons, the arrows and OverviewText hang under the root instead, and so are
        // untouched by that.
        SceneObject words = info.Words = root.AddArea("Words", 0, 0).Stretch().Object;
        info.NameText = words.AddLabel("", new TextLook(120) { Thickness = 6, Shadow = 0.35f }, 800, 150);
        Place(info.NameText, 1, -150, 330);
        info.ZoneLabel = words.AddLabel("", Style.Number, 760, 130);
        Place(info.ZoneLabel, 1, -270, 195);

        SceneObject favourite = words.AddPanel("Favourite", Style.Pill, 640, 84).Object;
        Place(favourite.Require<Rect>(), 1, -390, 75);
        // The star sits 20 beyond the left end of the pill and is 100 wide, so it reaches to 80;
        // the text starts at 86 to stay clear of it. Change these numbers together.
        info.FavouriteToken = favourite.AddImage(Icons.Star, 100);
        info.FavouriteToken.Object.Require<Rect>().PinTo(0, 0.5f).At(-20, 2);
        info.FavouriteText = favourite.AddLabel("", Style.Small with { Size = 38 });
        info.FavouriteText.Object.Require<Rect>().Stretch(86, 24, 0, 4);

        info.UnlockAtText = words.AddLabel("", Style.Number, 760, 70);
        Place(info.UnlockAtText, 0, FooterLayout.Height + 400, -60);

        // In a tall window this button, SelectPhaseType2Button and ShardHeroLockerButton share one
        // spot, so two of them shown at once would cover each other.
        info.StartPhaseButton = AddButton(root, "Play");
        info.StartPhaseButton.Object.AddAnchor(TutorialConstants.Names.InMenuPlayHero);
        info.SelectPhaseType2Button = AddButton(root, "Let's see");
        info.SelectPhaseType2Button.Object.Add<BackKey>();
        info.SelectPhaseType2Button.Object.AddAnchor(TutorialConstants.Names.InMenuLookCloser);
        // Takes the place of the position set by AddButton. The tall one is the same; in a wide
        // window this button goes to the bottom centre, away from the column on the right.
        info.SelectPhaseType2Button.Object.Require<Rect>()
            .Stand(
                tall => tall.PinTo(0.5f, 0).At(0, FooterLayout.Height + 180),
                wide => wide.PinTo(0.5f, 0).At(0, WideMenu.Margin + 20)
            );
        info.OverviewText = root.AddLabel("Who wants to join?", Style.Shout, 1000, 150);
        info.OverviewText.Object.Require<Rect>().PinTo(0.5f, 1).At(0, -90);
        info.ShardHeroLockerButton = AddShardButton(root);
        info.ShardHeroLockerButton.Object.AddAnchor(TutorialConstants.Names.InMenuWinHero);
        info.LeftActButton = AddArrow(root, "Previous hero", -1);
        info.LeftActButton.Object.AddAnchor(TutorialConstants.Names.InMenuPreviousHero);
        info.RightActButton = AddArrow(root, "Next hero", 1);
        info.RightActButton.Object.AddAnchor(TutorialConstants.Names.InMenuNextHero);
        // Swells the words from 0.94 of their size past full size, 1.02 at 0.6 of the time, and
        // settles at 1.
        info.OnShowAnimation = words.AddSpring(0.22f, (0, 0.94f), (0.6f, 1.02f), (1, 1));

        info.QuestRewardsClaimButton = root.AddButton("Arena rewards", Style.Tool, 132, 132);
        info.QuestRewardsClaimButton.Object.AddModel("chest", 110).At(0, 6);
        info.QuestRewardsClaimButton.Object.Require<Rect>()
            .Stand(tall => tall.PinTo(0, 1).At(36, -32), wide => wide.PinTo(0, 1).At(WideMenu.RailWidth + 24, -WideMenu.Margin));
        SceneObject dot = info
            .QuestRewardsClaimButton.Object.AddPanel("New", Style.Side with { Radius = 22, Lip = 4 }, 44, 46)
            .PinTo(1, 1)
            .At(8, 8)
            .Object;
        dot.AddLabel("!", Style.Small).Object.Require<Rect>().Stretch(0, 0, 0, 4);
        info.QuestRewardsSignClaim = dot;
    }

    /// <summary>
    /// Comes with the confirm key, so each button made here answers it while it can be pressed.
    /// </summary>
    private static Button AddButton(SceneObject root, string text)
    {
        Button button = root.AddTextButton(text, Style.Main, Style.Shout with { Size = 90 }, 560, 180);
        Place(button.Object.Require<Rect>(), 0, FooterLayout.Height + 180, -190);
        button.Object.Add<ConfirmKey>();
        return button;
    }

    /// <summary>
    /// Sets its own position, so the root passed in should fill the window, as the one in Build
    /// does. The tutorial anchor is added by Build, so another caller gets the button without it.
    /// </summary>
    public static UIShardsLockerButton AddShardButton(SceneObject root)
    {
        SceneObject body = root.AddButton("Win with shards", Style.Tool, 560, 180).Object;
        Place(body.Require<Rect>(), 0, FooterLayout.Height + 180, -190);
        Image face = body.AddImage(Icons.Star, 190);
        face.Object.Require<Rect>().PinTo(0, 0.5f).At(0, 16);
        Label count = body.AddLabel("", Style.Shout with { Size = 84 });
        count.Object.Require<Rect>().Stretch(180, 30, 10, 70);
        Slider bar = body.AddProgressBar("Shards", 330, 44);
        bar.Object.Require<Rect>().PinTo(1, 0).At(-34, 36);
        return body.Add<UIShardsLockerButton>(button =>
        {
            (button.ShardImg, button.ShardTField, button.Bar) = (face, count, bar);
            button.Breath = body.AddBreath();
        });
    }

    /// <summary>
    /// The side must be -1 or 1, as it is used as a sign throughout: for the steering key, for the
    /// offset, and as the horizontal scale that mirrors the play icon to point left. In a tall
    /// window the arrow stands 28 inside its edge.
    /// </summary>
    private static Button AddArrow(SceneObject root, string name, int side)
    {
        Button arrow = root.AddIconButton(name, Icons.Play, Style.Tool, 120);
        arrow.Object.Add<SteerKey>(key => key.Side = side);
        arrow.Object.GetInChildren<Image>()!.Transform.LocalScale = new Vector3(side, 1, 1);
        arrow
            .Object.Require<Rect>()
            .Stand(
                tall => tall.PinTo(side > 0 ? 1 : 0, 0.5f).At(-side * 28, 0),
                wide => wide.PinTo(0.5f, 0.5f).At(WideHeroX + side * ArrowsAside, 0)
            );
        return arrow;
    }

    private static void Place(Label label, float edge, float tall, float wide) =>
        Place(label.Object.Require<Rect>(), edge, tall, wide);

    /// <summary>
    /// The edge, 0 for the bottom and 1 for the top, counts only in a tall window; a wide one
    /// measures from the middle of the right side. Adding half the width keeps boxes of different
    /// widths in one column: 800 wide gives BoardX + 400, 560 wide gives BoardX + 280. The rect
    /// therefore needs its final size.
    /// </summary>
    private static void Place(Rect rect, float edge, float tall, float wide) =>
        rect.Stand(
            stage => stage.PinTo(0.5f, edge).At(0, tall),
            stage => stage.PinTo(1, 0.5f).At(WideMenu.BoardX + rect.Size.X / 2, wide)
        );
}
