using Game.Kinds;

namespace Game.Shell.Tutorials;

/// <summary>The tutorials that lead a new player through the game.</summary>
public sealed class TutorialsSequenceAsset
{
    public Tutorial[] tutorials = [];

    public record struct Tutorial(TutorialScreen tutorialType, TutorialPriority priority);
}
