using Game.Kinds;
using Game.Menu.Lessons;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Lessons;

public static class SurvivorLessons
{
    public static readonly WindowPrefab<TutorialScreen>[] All =
    [
        LessonLayouts.Lesson<FirstBattleAndMerge_Window>(TutorialScreen.Arena_FirstRun, "Into the arena!"),
        LessonLayouts.Lesson<FirstMergeAndEquip_Window>(
            TutorialScreen.Arena_FirstMerge,
            "Buy parts",
            "Merge them",
            "Put it on",
            "Back to the fight"
        ),
        LessonLayouts.Lesson<FirstMergeAndEquip_Part2_Window>(TutorialScreen.Arena_SpendAll, "Spend it all, it won't wait"),
    ];
}
