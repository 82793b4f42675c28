using Engine.Scenes;
using Engine.Storage;
using Game.Kinds;

namespace Game.Shell.Tutorials;

/// <summary>The lessons of the menu in the order in which a player meets them. Written in content/tutorials.json.</summary>
public sealed record TutorialsSequenceAsset(TutorialsSequenceAsset.Tutorial[] tutorials)
{
    private const string File = "tutorials";

    /// <param name="conditions">All must hold.</param>
    /// <param name="dependencies">All must be done.</param>
    /// <param name="topic">Lessons of one topic may follow one another in the same visit.</param>
    /// <param name="isBasic">Whoever has won floors before there were lessons knows it.</param>
    /// <param name="isStanding">Never done: it helps whenever it can, and is in nobody's way.</param>
    public sealed record Tutorial(
        TutorialScreen tutorialType,
        TutorialPriority priority,
        ATutorCondition[] conditions,
        TutorialScreen[]? dependencies = null,
        string? topic = null,
        bool isBasic = false,
        bool isStanding = false
    );

    /// <param name="windows">Lessons that have one.</param>
    public static void Declare(ContentFolder content, IReadOnlyCollection<TutorialScreen> windows) =>
        content.Declare<TutorialsSequenceAsset>(File, sequence => sequence.Check(windows));

    public static TutorialsSequenceAsset Of(GameLoop loop) => GameContent.Of(loop).Read<TutorialsSequenceAsset>(File);

    /// <summary>Each of these would be a lesson that nobody ever gets to see.</summary>
    private void Check(IReadOnlyCollection<TutorialScreen> windows)
    {
        for (int i = 0; i < tutorials.Length; i++)
        {
            Tutorial lesson = tutorials[i];
            string place = $".tutorials[{i}]";
            if (!windows.Contains(lesson.tutorialType))
                throw new NestedJsonException($"{place}.tutorialType", $"{lesson.tutorialType} has no window.");
            if (!ReferenceEquals(Find(lesson.tutorialType), lesson))
                throw new NestedJsonException($"{place}.tutorialType", $"{lesson.tutorialType} is listed twice.");
            for (int j = 0; j < lesson.dependencies?.Length; j++)
            {
                TutorialScreen needed = lesson.dependencies[j];
                if (Find(needed) is not { isStanding: false })
                    throw new NestedJsonException($"{place}.dependencies[{j}]", $"{needed} is no lesson that can be done.");
                if (Needs(needed, lesson.tutorialType, []))
                    throw new NestedJsonException(
                        $"{place}.dependencies[{j}]",
                        $"{lesson.tutorialType} and {needed} wait for one another."
                    );
            }
        }
    }

    private Tutorial? Find(TutorialScreen lesson) => Array.Find(tutorials, listed => listed.tutorialType == lesson);

    private bool Needs(TutorialScreen lesson, TutorialScreen wanted, HashSet<TutorialScreen> seen) =>
        lesson == wanted
        || (seen.Add(lesson) && Find(lesson)?.dependencies is { } more && Array.Exists(more, next => Needs(next, wanted, seen)));
}
