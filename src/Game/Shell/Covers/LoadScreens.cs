/*
 * Builds the templates for what is seen between scenes: the first load screen, the game's cover,
 * the intro, the spinner and the two results. Each pairs a name with a builder that puts the
 * widgets under a root and then adds the component that drives them, handing the widgets over in a
 * callback. AddCover serves both First and Cover, Result serves both Win and Lose, and AddBackdrop
 * lies behind them and the intro. The canvas orders keep intro and results below BlackCover and
 * the spinner above it.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Shell.Effects;
using Game.Shell.Indicators;
using Game.Shell.Phases;

namespace Game.Shell.Covers;

/// <summary>What the player sees between the scenes.</summary>
public static class LoadScreens
{
    /// <summary>
    /// Below the 2000 of Trouble, so that its board can still appear over the first load screen.
    /// </summary>
    private const int FirstLayer = 1000;

    /// <summary>Beside the mascot of a wide window. It is slender, so the words may come nearer than elsewhere.</summary>
    private const float WordsX = 330;

    /// <summary>
    /// The cover shows these in order, one each time it comes, and starts over after the last. It
    /// takes their count from the list, so lines may be added, as long as they fit the 900 by 140
    /// label.
    /// </summary>
    private static readonly string[] s_hints =
    [
        "Two equal parts make a better one",
        "Bats bite. Mushrooms only pretend not to",
        "A bigger head is not always a wiser head",
        "Walk up to a door: it may like you",
        "Keep some gold for the next pair of hands",
    ];

    /// <summary>Up at once, before anything else is there.</summary>
    public static Template First { get; } = new("FirstLoadScreen", AddFirst);

    /// <summary>
    /// AddCover brings no canvas, unlike First, whose builder adds one before calling it.
    /// </summary>
    public static Template Cover { get; } = new("SurvivorCover", root => AddCover(root, isFake: false));

    /// <summary>
    /// Draws nothing: CustomLoading only inherits the empty handlers of APhaseScreen.
    /// </summary>
    public static Template Loading { get; } = new("Loading", root => root.Add<CustomLoading>());

    /// <summary>
    /// Win and Lose have to stand above Defaults: static initialisers run from top to bottom, and
    /// Defaults would otherwise take in null.
    /// </summary>
    public static Template Win { get; } = Result<DefaultWinScreen>("Win", "Victory!", 0xFFC23A, 0xE8437F, Vector3.One);

    /// <summary>
    /// The mascot gets 1.35 of its width and 0.45 of its height, which makes it lie flat to suit
    /// the title.
    /// </summary>
    public static Template Lose { get; } =
        Result<DefaultLoseScreen>("Lose", "Squashed!", 0x3B2A6E, 0x7A1747, new Vector3(1.35f, 0.45f, 1));

    /// <summary>For phases that bring no screens of their own.</summary>
    public static DefaultScreensDatabase Defaults { get; } =
        new([
            new(new Template("Intro", AddIntro), PhaseScreenType.Intro),
            new(new Template("Spinner", AddSpinner), PhaseScreenType.Loading),
            new(Lose, PhaseScreenType.Lose),
            new(Win, PhaseScreenType.Win),
        ]);

    private static void AddFirst(SceneObject root)
    {
        root.Add<Rect>();
        root.Add<Canvas>().Order = FirstLayer;
        SurvivorCover cover = AddCover(root, isFake: true);
        root.Add<FirstLoadScreen>(screen =>
        {
            screen.SurvivorCover = cover;
            screen.TextLoadProjectContext = "Kneading monsters";
            screen.TextLoadInitScene = "Lighting the torches";
            screen.TextLoadTargetScene = "Opening the gates";
        });
    }

    /// <summary>
    /// Everything visible goes under "Items", so that it fades and switches off as one while the
    /// component on the root stays active. A fake cover belongs to the first load screen; the other
    /// one is shown and hidden between scenes.
    /// </summary>
    private static SurvivorCover AddCover(SceneObject root, bool isFake)
    {
        // AddFirst has given its root a rect already; only a bare root gets a stretched one.
        if (root.Get<Rect>() is null)
            root.Add<Rect>().Stretch();
        SceneObject items = root.AddChild("Items").Add<Rect>().Stretch().Object;
        CanvasGroup group = items.Add<CanvasGroup>();
        // The fake cover is fully there from the start. The other begins inactive at alpha 0,
        // which is where the fade in Show sets out from.
        group.Alpha = isFake ? 1 : 0;
        items.ActiveSelf = isFake;
        AddBackdrop(items, 0x8B62EE, 0x3A2288);

        items
            .AddLabel("Gloomhold", Style.Shout with { Size = 156 }, 1040, 200)
            .Object.Require<Rect>()
            .Stand(tall => tall.PinTo(0.5f, 1).At(0, -260), wide => wide.PinTo(0.5f, 0.5f).At(WordsX, 170));
        items
            .AddArea("Mascot", 640, 640)
            .Stand(
                tall =>
                {
                    // Both cases set the scale as well as the place, so that neither depends on
                    // what the other left.
                    tall.At(0, 60);
                    tall.Transform.LocalScale = Vector3.One;
                },
                wide =>
                {
                    wide.At(-Standings.Aside, 0);
                    wide.Transform.LocalScale = new Vector3(1.4f);
                }
            )
            .Object.Add<Mascot>();
        Slider bar = items.AddProgressBar("Progress", 760);
        // In a wide window title, bar and hint form a column at WordsX, at 170, -50 and -190 from
        // the middle. In a tall one bar and hint keep 330 and 150 from the lower edge.
        bar.Object.Require<Rect>().Stand(tall => tall.PinTo(0.5f, 0).At(0, 330), wide => wide.PinTo(0.5f, 0.5f).At(WordsX, -50));
        // A child of the bar, so it moves with it. It stays empty until the cover first writes a
        // share.
        Label percent = bar.Object.AddLabel("", Style.Number);
        Label hint = items.AddLabel("", Style.Number, 900, 140);
        hint.Object.Require<Rect>()
            .Stand(tall => tall.PinTo(0.5f, 0).At(0, 150), wide => wide.PinTo(0.5f, 0.5f).At(WordsX, -190));
        if (isFake)
            hint.Object.Add<Fader>(words => (words.Text, words.MinFadeValue) = (hint, 0.45f));
        return root.Add<SurvivorCover>(cover =>
        {
            (cover.Items, cover.IsFake) = (group, isFake);
            (cover.ProgressSlider, cover.ProgressText) = (bar, percent);
            // One label, two uses: the fake cover writes the current step of loading into it, the
            // other a hint from the list.
            if (isFake)
                cover.AddProgressText = hint;
            else
                (cover.UseInfoHints, cover.InfoHints_tField, cover.InfoHints) = (true, hint, s_hints);
        });
    }

    private static void AddIntro(SceneObject root)
    {
        root.Add<Rect>();
        // Below BlackCover, as the results are, so that the black lies over both.
        root.Add<Canvas>().Order = BlackCover.Layer - 100;
        AddBackdrop(root, 0x8B62EE, 0x3A2288);
        Image logo = root.AddImage(Icons.Star, 420);
        logo.Object.Require<Rect>().At(0, 230);
        Label name = root.AddLabel("Gloomhold", Style.Shout with { Size = 156 }, 1040, 200);
        name.Object.Require<Rect>().At(0, -110);
        root.Add<DefaultIntroScreen>(screen => (screen.Logo, screen.LogoPart) = (logo, name.Transform));
    }

    // Above the cover, which is on for as long as anything loads.
    private static void AddSpinner(SceneObject root)
    {
        root.Add<Rect>();
        root.Add<Canvas>().Order = BlackCover.Layer + 10;
        Image spinner = root.AddImage(Icons.Settings, 220);
        // The step is a float division, about -1.67; in whole numbers -5 / 3 would be -1.
        root.Add<DefaultLoadingScreen>(screen =>
            screen.Spinner = root.Add<LoadCircle>(circle => (circle.Circle, circle.Step) = (spinner.Object, -5 / 3f))
        );
    }

    /// <summary>
    /// Win and Lose share this layout and differ only in words, colours, mascot scale and T, which
    /// decides how the screen behaves.
    /// </summary>
    private static Template Result<T>(string name, string title, int top, int bottom, Vector3 mascot)
        where T : DefaultResultScreen, new() =>
        new(
            name,
            root =>
            {
                root.Add<Rect>();
                root.Add<Canvas>().Order = BlackCover.Layer - 100;
                AddBackdrop(root, top, bottom);
                Label words = root.AddLabel(title, Style.Shout, 1000, 180);
                words.Object.Require<Rect>().StandBeside(480, 170);
                root.AddArea("Mascot", 640, 640).StandWithThing(0, 0).Object.Add<Mascot>().Transform.LocalScale = mascot;
                Button button = root.AddButton("Continue", Style.Main, 640, 184);
                button
                    .Object.Require<Rect>()
                    .Stand(tall => tall.PinTo(0.5f, 0).At(0, 260), wide => wide.PinTo(0.5f, 0.5f).At(Standings.Aside, -130));
                button.Object.AddLabel("Continue", Style.Title).Object.Require<Rect>().Stretch(24, 24, 8, 28);
                root.Add<T>(screen => (screen.Title, screen.ContinueButton) = (words.Transform, button));
            }
        );

    /// <summary>Also covers the window's sides, beyond the stage.</summary>
    private static void AddBackdrop(SceneObject parent, int top, int bottom)
    {
        // Made 0 by 0, as its extent is left to Curtain. Callers add it before the widgets that
        // are to lie over it.
        SceneObject backdrop = parent.AddPanel("Backdrop", Flat(top, bottom), 0, 0).Object;
        backdrop.Add<Curtain>();
    }

    /// <summary>
    /// Takes away all that would betray a panel's edge, such as round corners, border and shadow,
    /// so that only the colours remain.
    /// </summary>
    private static PanelLook Flat(int top, int bottom) =>
        new(top, bottom, bottom)
        {
            Radius = 0,
            Border = 0,
            Lip = 0,
            Gloss = 0,
            Shadow = 0,
        };
}
