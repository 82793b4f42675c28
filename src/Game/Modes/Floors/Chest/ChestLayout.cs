/*
 * Builds the casino chest window and hands its working parts to the states that run it. The Window
 * builder lays a sky and a body, then four helpers each build one block and return its manager,
 * which goes into the window's context: reward text with stars, tap dots, the chest button and the
 * two-button offer. The chest states reach the interface through these context fields, so all four
 * must be filled before a state is entered. The chest button and the offer stand on the same spot,
 * and the states show one at a time.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Profile.Streak;
using Game.Shell.Popups;
using Toolkit.LocalEvents;
using static Game.Shell.FlatWindows;

namespace Game.Modes.Floors.Chest;

/// <summary>The chest in the round, its stars above and the one button below; the words stand beside it in a wide window.</summary>
internal static class ChestLayout
{
    /// <summary>
    /// Equals the highest ChestMagnitudeType, Stars_4; a chest with more stars would need more
    /// images here.
    /// </summary>
    private const int MostStars = 4;
    private const float StarStep = 150;

    private static readonly Colour[] s_skies =
    [
        Colour.FromRgb(0x0E5A66),
        Colour.FromRgb(0x4A2A9C),
        Colour.FromRgb(0xB4521A),
        Colour.FromRgb(0xC98A10),
    ];

    /// <summary>
    /// The builder reads s_tap, which is initialised after this field, so it must not run before
    /// the class is initialised, or AddTaps would pass on null.
    /// </summary>
    public static readonly Template Window = Window<CasinoChestWindow>(
        (root, window) =>
        {
            Image sky = root.AddShade(1);
            window.Sky = root.Add<BgUpgrChanges>(made => (made.BgBase, made.UpgradeColor) = (sky, s_skies));
            SceneObject body = root.AddChild("Body").Add<Rect>().Stretch().Object;
            window.Pop(body);
            body.AddArea("Rays", 0, 0)
                .StandWithThing(0, -70)
                .Object.Add<SunRays>(rays => rays.Tint = Colour.White.WithOpacity(0.16f));
            CasChestWindowContext context = window.Context;
            context.RewardManagerInfo = AddInfo(body);
            context.TapsManager = AddTaps(body);
            context.MagicTapButton = AddButton(body);
            context.AdOfferBtnsManager = AddOffer(body);
        }
    );

    /// <summary>
    /// One dot in the row of taps. Its look changes only through the aggregator: TapItem gets the
    /// two events to raise, Free on reset and Used on use, and the callbacks swap the panel's
    /// style.
    /// </summary>
    private static readonly Template s_tap = new(
        "Tap",
        root =>
        {
            root.Add<Rect>().Sized(64, 64);
            root.Add<LayoutElement>(wish => wish.PreferredWidth = 64);
            Panel dot = root.Add<Panel>();
            LESAggregator events = root.Add<LESAggregator>();
            events.AddCallback(TapLook.Free, () => dot.Look = Style.Badge with { Radius = 32 });
            events.AddCallback(TapLook.Used, () => dot.Look = Style.Groove with { Radius = 32 });
            root.Add<TapItem>(tap => (tap.EventOnReset, tap.EventOnUse) = (new(TapLook.Free), new(TapLook.Used)));
        }
    );

    private enum TapLook
    {
        Free,
        Used,
    }

    private static RewardInfoManager AddInfo(SceneObject body)
    {
        SceneObject row = body.AddArea("Stars", 620, 150).StandBeside(640, 380).Object;
        var stars = new SceneObject[MostStars];
        // Places are counted from the middle: with four stars, (i - 1.5) * 150 gives x = -225,
        // -75, 75 and 225.
        for (int i = 0; i < MostStars; i++)
        {
            // What could still come stays in sight.
            float x = (i - (MostStars - 1) / 2f) * StarStep;
            // The dark star stays out of the stars array, so StarsViewer never switches it off.
            // The bright one stands at the same place and is larger, 140 to 124, so it covers the
            // dark one once lit.
            Image empty = row.AddImage(Icons.Star, 124);
            (empty.Tint, empty.Object.Name) = (Colour.Black.WithOpacity(0.35f), "Empty star");
            empty.Object.Require<Rect>().At(x, 0);
            Image star = row.AddImage(Icons.Star, 140);
            (star.Tint, star.TintBelow, star.Outline) = (Colour.FromRgb(Palette.Sun), Colour.FromRgb(Palette.Orange), 7);
            star.Object.Require<Rect>().At(x, 0);
            stars[i] = star.Object;
        }
        // In a tall window below what came out: a tall friend covers all above himself.
        Label name = body.AddLabel("", Style.Shout, 1000, 150);
        name.Object.Require<Rect>().StandBeside(-405, 210);
        Label level = body.AddLabel("", Style.Title with { Colour = Colour.FromRgb(Palette.Sun) }, 900, 100);
        level.Object.Require<Rect>().StandBeside(-515, 90);
        // Level and value stand almost on the same spot. That works because no reward shows both:
        // gold passes level 0, a part passes value 0, and either is hidden at 0.
        Label value = body.AddLabel("", Style.Shout with { Colour = Colour.FromRgb(Palette.Sun) }, 900, 150);
        value.Object.Require<Rect>().StandBeside(-520, 70);
        return row.Add<RewardInfoManager>(info =>
        {
            info.StarsViewer = row.Add<StarsViewer>(viewer => viewer.Stars = stars);
            (info.RewardName, info.RewardLevel, info.RewardValue) = (name, level, value);
        });
    }

    private static TapsViewerManager AddTaps(SceneObject body)
    {
        // Also the container for the dots, so switching the manager's object off hides the whole
        // row.
        SceneObject row = body.AddArea("Taps", 500, 64).StandBeside(-500, -60).Object;
        row.Add<LineLayout>(line => line.Spacing = new(26));
        return row.Add<TapsViewerManager>(taps => (taps.TapItem, taps.Container) = (s_tap, row));
    }

    private static AdOfferButtonsManager AddOffer(SceneObject body)
    {
        // Shares its place with the chest button, which has to be hidden while the offer is open.
        // Two buttons of 480 at -250 and 250 leave a gap of 20 and fill 980 of the 1000.
        SceneObject row = body.AddArea("Offer", 1000, 180).StandBeside(-700, -260).Object;
        Button accept = row.AddTextButton("", Style.Main, Style.Title, 480, 170);
        accept.Object.Name = "More of it";
        accept.Object.Add<ConfirmKey>();
        accept.Object.Require<Rect>().At(250, 0);
        Button decline = row.AddTextButton("", Style.Tool, Style.Title, 480, 170);
        decline.Object.Name = "As it is";
        decline.Object.Require<Rect>().At(-250, 0);
        decline.Object.Add<BackKey>();
        return row.Add<AdOfferButtonsManager>(offer =>
        {
            offer.Accept = accept.Object.Add<AdOffer>(more =>
                (more.OfferBtn, more.OfferLabel) = (accept, accept.Object.GetInChildren<Label>()!)
            );
            (offer.DeclineBtn, offer.DeclineField) = (decline, decline.Object.GetInChildren<Label>()!);
        });
    }

    private static MagicButton AddButton(SceneObject body)
    {
        Button button = body.AddTextButton("Click!", Style.Main, Style.Shout with { Size = 96 }, 640, 200);
        button.Object.Name = "Chest button";
        button.Object.Require<Rect>().StandBeside(-700, -260);
        button.Object.Add<BackKey>();
        button.Object.Add<ConfirmKey>();
        button.Object.AddBreath();
        // The component sits on the body and not on the button, because ShowStateName switches the
        // button's object off. On the button itself it would be disabled along with it and lose
        // its lock and any waiting tap.
        return body.Add<MagicButton>(magic =>
        {
            (magic.ClickBtn, magic.StateName) = (button, button.Object.GetInChildren<Label>()!);
            // NoMagicButton has no entry on purpose of its state: ShowStateName then hides the
            // button and leaves the text as it was.
            magic.StatesName[MagicButtonStates.FortuneTap] = "Click!";
            magic.StatesName[MagicButtonStates.OpenChest] = "Open!";
            magic.StatesName[MagicButtonStates.CloseWindow] = "Great!";
        });
    }
}
