using System.Runtime.InteropServices;
using Engine.Devices;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Driving;
using Engine.Input;

namespace Desktop;

/// <summary>Runs the game for a player: their input, their screen, real time.</summary>
internal static class PlayerLoop
{
    /// <summary>Frames a second where there is no screen to keep up with.</summary>
    private const float UnseenRate = 60;

    private static volatile bool s_mustEnd;

    /// <summary>They stay until the process ends: such a signal seldom comes alone, and the next one must not cut off the saving.</summary>
    public static List<PosixSignalRegistration> Endings { get; } = [];

    public static void Run(GameRun run, Display? display)
    {
        // Ending the session, closing the terminal or pressing Ctrl+C saves just as the close button does.
        foreach (PosixSignal signal in (ReadOnlySpan<PosixSignal>)[PosixSignal.SIGTERM, PosixSignal.SIGHUP, PosixSignal.SIGINT])
            Endings.Add(PosixSignalRegistration.Create(signal, End));
        InputState input = run.Loop.Get<InputState>();
        var pacer = new FramePacer(display?.Window.RefreshRate ?? UnseenRate);
        var events = new List<InputEvent>();
        var keeper = new QualityKeeper(display?.IsSlow == true);
        while (!run.IsOver && !s_mustEnd)
        {
            float seconds = pacer.NextFrame();
            events.Clear();
            display?.Window.Poll(events);
            run.Frame(events, seconds);
            if (display is null)
                continue;
            if (input.Rumble > 0)
                display.Window.Rumble(input.Rumble);
            input.Rumble = 0;
            if (input.WasPressed(ActionMap.FullScreen))
                display.Window.IsFullScreen = !display.Window.IsFullScreen;
            if (display.Window.IsMinimised)
                continue;
            if (keeper.Note(seconds, input.HasFocus))
                Log.Info($"The picture is drawn {(keeper.Limit == 0 ? "at its best" : $"lighter by {keeper.Limit}")} now.");
            display.Show(run, keeper);
        }
    }

    private static void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        s_mustEnd = true;
        // But for Ctrl+C, Windows ends the process as soon as this returns. The game ends it by itself, once it has saved.
        if (OperatingSystem.IsWindows() && signal.Signal != PosixSignal.SIGINT)
            Thread.Sleep(Timeout.InfiniteTimeSpan);
    }
}
