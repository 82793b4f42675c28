namespace Engine.Scenes;

/// <summary>Yielded by a routine: waits in game time, which stands still at time scale 0. Keep one to yield it again and again.</summary>
public sealed record WaitSeconds(float Seconds);

/// <summary>Yielded by a routine: waits in real time, whatever the time scale.</summary>
public sealed record WaitRealSeconds(float Seconds);

/// <summary>Yielded by a routine: goes on after the late hooks, just before the frame is drawn.</summary>
public sealed class WaitEndOfFrame
{
    public static readonly WaitEndOfFrame Once = new();
}

/// <summary>Yielded by a routine: goes on after the next physics step.</summary>
public sealed class WaitStep
{
    public static readonly WaitStep Once = new();
}
