/*
 * Builds the flat labels and buttons that lie over the celebration and offer windows. Each
 * Template hands Show a headline, or null, and a callback; Show puts up the rays, then the
 * headline, then lets the callback add the rest through AddTitle, AddStats and AddClose. The
 * callbacks store what they make in the window's properties, which the window classes use without
 * null checks, some as early as OnCreated, so a property left out here fails there. In StandBeside
 * the first number is for a tall window and the second for a wide one, as the parameter names of
 * AddStats tell.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero.Stats;
using Game.Looks;
using Game.Shell.Audio;
using Game.Shell.Texts;
using Gloomhold;
using Toolkit.Windows;
using static Game.Shell.FlatWindows;

namespace Game.Merge.Shows;

/// <summary>The flat parts of the windows that celebrate what the merge board has brought.</summary>
internal static class PartShowLayouts
{
    public static readonly Template NewPart = Show<BodyPartUnlock3DWindow>(
        texts => texts.NewPart,
        (body, window) =>
        {
            // The texts stay empty here, because the window writes them when it knows which part
            // it shows.
            window.ItemNameText = AddTitle(body);
            window.ItemDescText = body.AddLabel("", Style.Small with { Size = 46 }, 900, 120);
            window.ItemDescText.Object.Require<Rect>().StandBeside(-350, 150);
            window.StatLabels = AddStats(body);
            window.CloseWindowButton = AddClose(body);
            body.Add<Fanfare>();
        }
    );

    public static readonly Template NewLevel = Show<BodyPartNewLevel3DWindow>(
        texts => texts.NewLevel,
        (body, window) =>
        {
            window.ItemNameText = AddTitle(body);
            window.ItemLvlText = body.AddLabel("", Style.Title with { Colour = Colour.FromRgb(Palette.Sun) }, 860, 100);
            window.ItemLvlText.Object.Require<Rect>().StandBeside(-325, 180);
            // One stretched object holds the progression, the MergeScreenInfo and its CanvasGroup,
            // so that fading this one group covers all the values together.
            SceneObject values = body.AddChild("Values").Add<Rect>().Stretch().Object;
            window.LevelUpProgression = LevelUpProgression.AddTo(values, -470, -30);
            // In a tall window the button stands at -755 instead of the usual -700, to leave 55
            // more for the values above it; in a wide one it keeps -360.
            window.CloseWindowButton = AddClose(body, tall: -755);
            window.CloseWindowButton.Object.Add<CanvasGroup>();
            MergeScreenInfo info = values.Add<MergeScreenInfo>(made => made.Values = values.Add<CanvasGroup>());
            // Comes last, since it is handed the window, the info and the button, which must all
            // exist by then.
            body.Add<MergeManager>(hero =>
                (hero.MergeScreen, hero.ScreenInfo, hero.Button) = (window, info, window.CloseWindowButton)
            );
            // There is no Fanfare in this layout: the song waits until the window calls OnNewPart.
            // The audio manager is looked up at that moment, not when the layout is built.
            window.OnNewPart = static () => AudioManager.Instance.PlaySong(SongType.OpenNewItem);
        }
    );

    public static readonly Template NewStyle = Show<UnlockGrid3DWindow>(
        texts => texts.NewStyle,
        (body, window) =>
        {
            window.ItemNameText = AddTitle(body);
            window.StrengthText = body.AddLabel("", Style.Title with { Colour = Colour.FromRgb(Palette.Sun) }, 1000, 100);
            window.StrengthText.Object.Require<Rect>().StandBeside(450, 150);
            window.CloseWindowButton = AddClose(body);
            body.Add<Fanfare>();
        }
    );

    /// <summary>
    /// Passes no headline, because UIRewardItem writes its own Header from the model it is given.
    /// </summary>
    public static readonly Template Offer = Show<UIRewardItem>(
        null,
        (body, window) =>
        {
            window.Header = AddTitle(body);
            window.Text = body.AddLabel("", Style.Title, 900, 120);
            window.Text.Object.Require<Rect>().StandBeside(-400, 100);
            // Has no Says, unlike the same button of CoinOffer: UIRewardItem.Follow writes this
            // label for each offer, with either the offer's own words or GiftYes.
            window.GetButton = body.AddTextButton("Take", Style.Main, Style.Title, 560, 170);
            window.GetButton.Object.Add<ConfirmKey>();
            window.GetButton.Object.Require<Rect>().StandBeside(-620, -170);
            window.GetButtonText = window.GetButton.Object.GetInChildren<Label>()!;
            window.CloseButton = body.AddTextButton("No thanks", Style.Side, Style.Caption, 400, 120).Says(texts => texts.GiftNo);
            window.CloseButton.Object.Add<BackKey>();
            window.CloseButton.Object.Require<Rect>().StandBeside(-800, -370);
            window.SkipButtonText = window.CloseButton.Object.GetInChildren<Label>()!;
            // UIRewardItem.Follow shows either this or CloseButton, never both, so each needs a
            // BackKey of its own.
            window.CloseButtonX = body.AddIconButton("Leave it", Icons.Close, Style.Side);
            window.CloseButtonX.Object.Add<BackKey>();
            window.CloseButtonX.Object.Require<Rect>().PinTo(1, 1).At(-40, -60);
        }
    );

    public static readonly Template CoinOffer = Show<UICurrencyReward>(
        null,
        (body, window) =>
        {
            Label title = AddTitle(body);
            // The title is fixed here, as UICurrencyReward writes only the amount, into Text.
            title.Text = "A chest!";
            window.Text = body.AddLabel("", Style.Shout with { Colour = Colour.FromRgb(Palette.Sun) }, 900, 150);
            window.Text.Object.Require<Rect>().StandBeside(-400, 100);
            window.GetButton = body.AddTextButton("Take", Style.Main, Style.Title, 560, 170).Says(texts => texts.GiftYes);
            window.GetButton.Object.Add<ConfirmKey>();
            window.GetButton.Object.Require<Rect>().StandBeside(-620, -170);
            window.CloseButton = body.AddTextButton("No thanks", Style.Side, Style.Caption, 400, 120).Says(texts => texts.GiftNo);
            window.CloseButton.Object.Add<BackKey>();
            window.CloseButton.Object.Require<Rect>().StandBeside(-800, -370);
            window.SkipButtonText = window.CloseButton.Object.GetInChildren<Label>()!;
        }
    );

    private static Template Show<T>(Func<MenuTexts, string>? headline, Action<SceneObject, T> build)
        where T : UIWindowBase, new() =>
        PopUp<T>(
            1,
            (body, window) =>
            {
                body.AddArea("Rays", 0, 0).StandWithThing(0, -70).Object.Add<SunRays>();
                if (headline is not null)
                    body.AddLabel("", Style.Title, 900, 110).Says(headline).Object.Require<Rect>().StandBeside(700, 400);
                build(body, window);
            }
        );

    private static Label AddTitle(SceneObject body)
    {
        Label title = body.AddLabel("", Style.Shout, 1000, 150);
        title.Object.Require<Rect>().StandBeside(580, 290);
        return title;
    }

    /// <summary>
    /// Carries both keys, since leaving is all there is to do. The offers split them instead:
    /// ConfirmKey takes and BackKey refuses.
    /// </summary>
    private static Button AddClose(SceneObject body, float tall = -700)
    {
        Button button = body.AddTextButton("Great!", Style.Main, Style.Title, 520, 170).Says(texts => texts.Great);
        button.Object.Add<BackKey>();
        button.Object.Add<ConfirmKey>();
        button.Object.Require<Rect>().StandBeside(tall, -360);
        return button;
    }

    private static UIStatsLabels AddStats(SceneObject body, float tall = -505, float wide = -40)
    {
        SceneObject lines = body.AddArea("Stats", 700, 170).StandBeside(tall, wide).Object;
        // Two lines of 76 and a gap of 8 make 160, which fits the area's 170. A third line, or a
        // larger gap, needs a taller area.
        lines.Add<LineLayout>(column => (column.IsColumn, column.Spacing) = (true, new(8)));
        return lines.Add<UIStatsLabels>(stats =>
        {
            for (int i = 0; i < 2; i++)
            {
                Label line = lines.AddLabel("", Style.Title, 700, 76);
                line.Object.Add<StatSymbols>();
                // The order of adding is the order in the column, so Texts[0] is the first line.
                stats.Texts.Add(line);
            }
        });
    }
}
