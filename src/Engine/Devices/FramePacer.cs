using System.Diagnostics;
using static SDL.SDL3;

namespace Engine.Devices;

/// <summary>
/// Measures frames and keeps them from coming faster than the screen can show. Where swapping waits for the screen
/// there is nothing left to wait for here; where it doesn't, the machine would otherwise spin at full load.
/// </summary>
public sealed class FramePacer
{
    private readonly double _shortestFrame;
    private long _start = Stopwatch.GetTimestamp();

    /// <param name="refreshRate">Of the screen; the limit lies a little above, so as never to miss its beat.</param>
    public FramePacer(float refreshRate) => _shortestFrame = 0.9 / refreshRate;

    /// <summary>Waits until the next frame is due and answers how many seconds the last one took.</summary>
    public float NextFrame()
    {
        double left = _shortestFrame - Stopwatch.GetElapsedTime(_start).TotalSeconds;
        if (left > 0)
            SDL_DelayNS((ulong)(left * 1e9));
        long now = Stopwatch.GetTimestamp();
        double seconds = Stopwatch.GetElapsedTime(_start, now).TotalSeconds;
        _start = now;
        return (float)seconds;
    }
}
