using Game.Kinds;

namespace Game.Merge.Board;

/// <summary>Another tab has become the active one.</summary>
public readonly record struct OnTabChanged(MainMenu activeScreen);

/// <summary>From the merge board: a part was picked up, or put down again.</summary>
public readonly record struct MergeData(bool ItemRelease, BodyItem SelectedBodyItem);

/// <summary>What takes the menu over for a while, all by itself.</summary>
public enum ProcessFunctionType
{
    LockedItem = 0,

    /// <summary>Tokens on their way to the tabs of their styles.</summary>
    Tokens = 1,
}

/// <summary>Such a thing has begun, with status 0, or is over, with status 1.</summary>
public readonly record struct ProcessFunction(ProcessFunctionType ProcType, int Status)
{
    public const int Begun = 0;
    public const int Over = 1;

    /// <summary>Keeps a list of what is going on.</summary>
    public void Track(List<ProcessFunctionType> running)
    {
        if (Status == Over)
            running.Remove(ProcType);
        else if (Status == Begun && !running.Contains(ProcType))
            running.Add(ProcType);
    }
}
