using System.Numerics;
using Engine.Devices;
using Engine.Diagnostics;
using Engine.Driving;
using Engine.Input;

namespace Desktop;

/// <summary>Runs the game for a playthrough: steps come in line by line, each gets one line in answer. The end of the input closes the game.</summary>
internal static class StepLoop
{
    public static void Run(GameRun run, Display? display, (int Width, int Height) size, string pictures, TextWriter answers)
    {
        Action<string>? save = display is null ? null : name => display.Save(run, Path.Combine(pictures, $"{name}.png"));
        Action? watch = display is { Window.IsOffscreen: false } ? Watch(run, display) : null;
        var driver = new Driver(run, save, watch);
        Action<LogLine> log = Log.Sink;
        Log.Sink = line =>
        {
            driver.Hear(line);
            log(line);
        };

        run.Frame([new InputEvent(InputKind.Resized, new Vector2(size.Width, size.Height))], 0);
        while (Console.In.ReadLine() is { } line)
        {
            answers.WriteLine(driver.Do(line));
            answers.Flush();
        }
        run.Frame([new InputEvent(InputKind.CloseRequested)], 0);
    }

    /// <summary>In a window the game runs at a speed one can follow, and the window takes the sizes that steps give it. Its own events are read, so that the desktop doesn't call it hung, and dropped.</summary>
    private static Action Watch(GameRun run, Display display)
    {
        var pacer = new FramePacer(60);
        var ignored = new List<InputEvent>();
        InputState input = run.Loop.Get<InputState>();
        Vector2 size = input.Size;
        return () =>
        {
            pacer.NextFrame();
            ignored.Clear();
            display.Window.Poll(ignored);
            if (input.Size != size)
            {
                size = input.Size;
                Vector2 units = size / display.Window.Density;
                display.Window.Place = display.Window.Place with { Width = (int)units.X, Height = (int)units.Y };
            }
            display.Show(run);
        };
    }
}
