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

public static class TutorialPriorityEx
{
    /// <summary>Whether every bit of the flag is there.</summary>
    public static bool HasFlag(TutorialPriority value, TutorialPriority flag) => (value & flag) == flag;

    public static bool Intersect(this TutorialPriority value, TutorialPriority flag) => (value & flag) != 0;
}
