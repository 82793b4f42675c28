/*
 * Describes the interface layers as templates: one for the game, one for the main menu and one for
 * tutorials, each with a canvas order and a list of windows. Windows shared by all modes are named
 * here, and the rest are collected from GameModes.All. Layer turns such a list into a template
 * whose manager receives the windows. The fields are static and use one another, so their order in
 * the class matters.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Battle.Display;
using Game.Kinds;
using Game.Menu;
using Game.Menu.Lessons;
using Game.Merge.Purchase;
using Game.Merge.Shows;
using Game.Modes.EndGame;
using Game.Modes.Pause;
using Game.Modes.Survivor.Lessons;
using Game.Shell.Fades;
using Game.Shell.Tutorials;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Start;

/// <summary>
/// The layers of the interface, which live as long as the game. Windows of one mode are listed by that mode, the others
/// here. Popups have a layer of their own above these.
/// </summary>
public static class InterfaceRoots
{
    /// <summary>
    /// Must stand above Game: static fields are initialized from top to bottom, and Game passes
    /// this array to the won and lost windows.
    /// </summary>
    private static readonly Template[] s_endViews = [.. GameModes.All.SelectMany(static mode => mode.EndViews)];

    /// <summary>
    /// The last number of each window is its own order. Pause at 190 lies above the fades at 180 to
    /// 182, and the end windows at 195 above Pause.
    /// </summary>
    public static readonly Template Game = Layer<UIGameCtrl, GameScreen>(
        "UI - Game",
        100,
        [
            new(GameScreen.BossHealthBar, FightLayouts.BossHealthBar, 105),
            new(GameScreen.Default, PauseLayouts.Button, 120),
            new(GameScreen.Fade, FadeLayouts.Disc, 180),
            new(GameScreen.FadePureBlack, FadeLayouts.Black, 181),
            new(GameScreen.FadeWithAction, FadeLayouts.Change, 182),
            new(GameScreen.Pause, PauseLayouts.Board, 190),
            new(GameScreen.Win, EndScreens.WonWindow(s_endViews), 195),
            new(GameScreen.Lose, EndScreens.LostWindow(s_endViews), 195),
            // Over the menu's windows, where the merge shop is.
            new(GameScreen.RewardCurrencyFeedback, UIRewardCurrencyFeedback.Layout, 296),
            new(GameScreen.BattleShopItemsReward, ShopOfferLayouts.Items, 295),
            new(GameScreen.BattleShopCurrencyReward, ShopOfferLayouts.Currency, 295),
            .. GameModes.All.SelectMany(static mode => mode.Windows),
        ]
    );

    /// <summary>
    /// Holds only what the modes list as menu windows; its canvas order of 200 puts it between the
    /// game's 100 and the tutorials' 300.
    /// </summary>
    public static readonly Template Menu = Layer<UIMainMenuCtrl, MainMenu>(
        "UI - MainMenu",
        200,
        [.. GameModes.All.SelectMany(static mode => mode.MenuWindows)]
    );

    /// <summary>
    /// Must stand above Lessons and Tutorials, which both read it while the class is initialized.
    /// Lessons takes only the identifiers, so the two windows named directly in Tutorials are not
    /// among them.
    /// </summary>
    private static readonly WindowPrefab<TutorialScreen>[] s_lessons = [.. LessonLayouts.All, .. SurvivorLessons.All];

    /// <summary>All that can be taught.</summary>
    public static IReadOnlyCollection<TutorialScreen> Lessons { get; } = [.. s_lessons.Select(window => window.Type)];

    public static readonly Template Tutorials = Layer<UITutorialsCtrl, TutorialScreen>(
        "UI - Tutorials",
        300,
        [
            // Among the battle's displays: a pause dims it with them.
            new WindowPrefab<TutorialScreen>(TutorialScreen.Game_JoystickMove, TutorialLayouts.JoystickMove, 130),
            new WindowPrefab<TutorialScreen>(TutorialScreen.Game_MovementTip, TutorialLayouts.MovementTip, 130),
            .. s_lessons,
        ]
    );

    /// <summary>
    /// The enum TId ties a manager to its own windows, so a window of another layer does not
    /// compile here.
    /// </summary>
    private static Template Layer<TManager, TId>(string name, int order, params WindowPrefab<TId>[] windows)
        where TManager : UIManagerBase<TId>, new()
        where TId : struct, Enum =>
        new(
            name,
            root =>
            {
                root.Add<Rect>();
                root.Add<Canvas>().Order = order;
                root.Add<CanvasGroup>();
                // The windows are handed over as prefabs when a root is built from the template,
                // not when the template is declared.
                root.Add<TManager>(manager => manager.Prefabs.AddRange(windows));
            }
        );
}
