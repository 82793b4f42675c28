/*
 * Lists the menu's lesson windows and builds each from the same parts. Lesson ties a screen id to
 * a window type and a callback that sets up the sheet, light, plates, hand and line and stores
 * them in the window's context, where the steps find them. AddPlate and AddHand make the pieces. A
 * lesson's words become entries in the context's states, in the order given here.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks;
using Game.Menu.Lessons.Tapping;
using Game.Shell;
using Game.Shell.Tutorials;
using Toolkit.Windows;

namespace Game.Menu.Lessons;

/// <summary>All lessons of the menu look alike: one hand, and a few words to each step. Nothing of it meets the pointer.</summary>
public static class LessonLayouts
{
    private const int AboveMenu = 296;

    /// <summary>
    /// The place of each text has to match the StepIndex of its step, not the order in which steps
    /// are declared or reached. In FirstMergeAndEquip2_Window, GoToBattle has index 4 and SellPart
    /// 5, so "Now fight!" stands fifth and "Make room: sell a part" sixth. Moving a text here means
    /// changing the step too.
    /// </summary>
    public static readonly WindowPrefab<TutorialScreen>[] All =
    [
        Lesson<UI_FirstEnter_1>(TutorialScreen.Menu_FirstEnter, "", "Buy a part", "Drag it onto your monster", "Now fight!"),
        Lesson<FirstMetaItemPurchase_Window>(TutorialScreen.Menu_FirstPurchase, "This part is free"),
        Lesson<UI_FirstEnter_2>(
            TutorialScreen.Menu_FirstEnter_2,
            "Drag equal parts together",
            "Drag it onto your monster",
            "Buy one more"
        ),
        Lesson<UI_MenuGoToSecondBattle>(TutorialScreen.Menu_GoToSecondBattle, "Off to the next fight!"),
        Lesson<UI_EquipPartToEmptySlot>(TutorialScreen.Menu_EquipEmptySlots),
        Lesson<MergeEquipEmptySlots_Window>(TutorialScreen.Menu_FillSlots, "One part for each spot"),
        Lesson<UnlockGridTutorialWindow>(TutorialScreen.Menu_UnlockGrid, "", "New parts!", "Open the box"),
        Lesson<ClickerFirstLaunchTutorial_Window>(
            TutorialScreen.Clicker_FirstTaps,
            "Buy a part",
            "Click your monster: every click pays",
            "Drag equal parts together"
        ),
        Lesson<ClickToEarnMoneyTutorial>(TutorialScreen.Clicker_TapHint),
        Lesson<ClickerRewards_Window>(TutorialScreen.Clicker_Bonuses, "Faster clicks for a while", "Double coins for a while"),
        Lesson<FirstMergeAndEquip_Window>(
            TutorialScreen.Clicker_FullRound,
            "Click for the next part",
            "Buy it",
            "Drag equal parts together",
            "Drag it onto your monster",
            "Now fight!"
        ),
        // In its window the hand says enough.
        Lesson<BattlePassTutorial_Window>(TutorialScreen.Menu_BattlePass, "A reward is waiting"),
        Lesson<UI_HeroShardsFullSet>(TutorialScreen.Menu_FullShardsHero, "Somebody wants to join you", "Win your new hero"),
        Lesson<GoToFirstBattle_Window>(TutorialScreen.Menu_GoWithHero, "Take your new hero along"),
        Lesson<FirstMergeAndEquip2_Window>(
            TutorialScreen.Menu_DressHero,
            "Dress your new hero",
            "Drag equal parts together",
            "Floors bring coins for parts",
            "Buy a part",
            "Now fight!",
            "Make room: sell a part"
        ),
    ];

    /// <param name="words">What each step says; nothing for one without words.</param>
    public static WindowPrefab<TutorialScreen> Lesson<T>(TutorialScreen id, params string[] words)
        where T : MenuLesson, new() =>
        new(
            id,
            FlatWindows.Window<T>(
                typeof(T).Name,
                (root, window) =>
                {
                    // The buttons that the hand points at lie in the menu below, so clicks and
                    // drags have to get through to them.
                    root.Require<Canvas>().MeetsPointer = false;
                    root.Add<CanvasGroup>();
                    SceneObject sheet = root.AddArea("Lesson", 0, 0).Stretch().Object;
                    // A second group besides the one on the root, so the content can be faded
                    // apart from the window as a whole.
                    window.Context.Sheet = sheet.Add<CanvasGroup>();
                    window.Context.Light = sheet.AddArea("Light", 0, 0).Object.Add<LessonLight>();
                    SceneObject plates = sheet.AddArea("Words", 0, 0).Object;
                    window.Context.Hand = AddHand(sheet);
                    // Hangs on the root and not on the sheet, so the sheet's group doesn't cover
                    // it; the steps show and hide it themselves.
                    window.Context.Line = root.AddChild("Line").Add<TutorialLine>();
                    // Added only after AddHand, since it needs the finished hand and the sheet's
                    // group.
                    plates.Add<LessonPlace>(place => (place.Hand, place.Sheet) = (window.Context.Hand, window.Context.Sheet));
                    // An empty text still adds an entry, with null for its plate, so that later
                    // texts keep their index: "", "New parts!", "Open the box" puts the plates at
                    // 1 and 2. Leaving the entry out would shift each of them by one.
                    foreach (string said in words)
                        window.Context.states.Add(
                            new SharedContextWithStates.StateData(said == "" ? null : AddPlate(plates, said))
                        );
                }
            ),
            AboveMenu
        );

    private static SceneObject AddPlate(SceneObject parent, string words)
    {
        SceneObject plate = parent.AddPanel("Hint", Style.Pill with { Radius = 52 }, 700, 112).Object;
        plate.AddLabel(words, Style.Number).Object.Require<Rect>().Stretch(36, 36, 8, 12);
        // Starts switched off, as the plates of a lesson share one parent and would otherwise all
        // show at once.
        plate.ActiveSelf = false;
        return plate;
    }

    private static HandTutorial AddHand(SceneObject sheet)
    {
        SceneObject hand = sheet.AddArea("Hand", 0, 0).Object;
        // The tip of the finger is where the hand is.
        hand.AddModel("pointing-hand", 190).PinTo(0.5f, 0.5f).At(28, -74);
        // The group is handed over inside the callback because HandTutorial hides itself in
        // WhenCreated, and Hide writes to Group.Alpha; set after Add, it would come too late.
        return hand.Add<HandTutorial>(made => made.Group = hand.Add<CanvasGroup>());
    }
}
