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

    public static void Declare(ContentFolder content) => content.Declare<TutorialsSequenceAsset>(File);

    public static TutorialsSequenceAsset Of(GameLoop loop) => GameContent.Of(loop).Read<TutorialsSequenceAsset>(File);
}
