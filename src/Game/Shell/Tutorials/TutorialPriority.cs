namespace Game.Shell.Tutorials;

/// <summary>How much a tutorial wants the player to itself.</summary>
[Flags]
public enum TutorialPriority
{
    Undefined = 0,
    Low = 1,
    Medium = 2,
    High = 4,
    Critical = 8,
}
