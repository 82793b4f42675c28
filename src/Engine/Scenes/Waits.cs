namespace Engine.Scenes;

/// <summary>Anything below, for methods that are told how to wait. None stands for one frame.</summary>
public interface IWait;

/// <summary>Yielded by a routine: waits in game time, which stands still at time scale 0. Keep one to yield it again and again.</summary>
public sealed record WaitSeconds(float Seconds) : IWait;

/// <summary>Yielded by a routine: waits in real time, whatever the time scale.</summary>
public sealed record WaitRealSeconds(float Seconds) : IWait;

/// <summary>Yielded by a routine: goes on after the late hooks, just before the frame is drawn.</summary>
public sealed class WaitEndOfFrame : IWait
{
    public static readonly WaitEndOfFrame Once = new();
}

/// <summary>Yielded by a routine: goes on after the next physics step.</summary>
public sealed class WaitStep : IWait
{
    public static readonly WaitStep Once = new();
}
