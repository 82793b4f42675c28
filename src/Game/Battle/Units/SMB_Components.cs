namespace Game.Battle.Units;

/// <summary>Starts a behaviour.</summary>
public struct SMB_CreateRequest
{
    public SMB_EntityData? data;
}

/// <summary>The behaviour that runs.</summary>
public struct SMB_Entity
{
    public SMB_EntityData smb;
    public ulong stateID;

    /// <summary>-1 while it waits for a signal.</summary>
    public int stepIndex;

    /// <summary>A transition is due when the step ends.</summary>
    public bool waitForTransition;
    public ulong transitionStateID;
}

public struct SMB_SetState
{
    public ulong stateID;
    public int stepIndex;
}

/// <summary>The step is over.</summary>
public struct SMB_SetNextStepTag;

/// <summary>The step is over after a while.</summary>
public struct SMB_NextStepByTime
{
    public float timeLeft;

    /// <summary>Up to so much more, by chance: those who came together don't shoot together.</summary>
    public float spread;
}

public static class SMB_SetStateExtentions
{
    public static void Set(this ref SMB_SetState request, ulong stateID, int stepIndex) =>
        (request.stateID, request.stepIndex) = (stateID, stepIndex);
}
