namespace Toolkit.Lists;

/// <summary>When something is ticked, and by which clock.</summary>
public enum UpdateMethod
{
    /// <summary>Every frame, in game time.</summary>
    Update = 0,

    /// <summary>Every frame after all others, in game time.</summary>
    LateUpdate = 1,

    /// <summary>Every physics step.</summary>
    FixedUpdate = 2,

    /// <summary>Every frame, in real time: it runs on while the game is paused.</summary>
    RealtimeUpdate = 3,
}
