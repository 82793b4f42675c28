/*
 * Shows exhibits in three ways: saved as pictures, measured, or live in a window. In each, an
 * exhibit sets up a fresh Room, whose loop runs a frame; then the room's visuals and after them
 * its stage are composed into a Picture, which the graphics draw. SavePictures and Measure step by
 * a fixed frame time, so their runs do not hang on the machine's speed, while Open goes by the
 * real clock. One graphics device serves the exhibits of a call, and in Open one sound mixer does
 * as well.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Engine.Devices;
using Engine.Devices.Graphics;
using Engine.Drawing;
using Engine.Input;
using Engine.Interface;
using Engine.Sound;

namespace Gallery;

/// <summary>Runs exhibits: one after another into picture files, or in a window to walk through.</summary>
internal static class Showroom
{
    private const float FrameTime = 1 / 60f;

    public static void SavePictures(IReadOnlyList<Exhibit> exhibits, string folder)
    {
        using Window window = Window.OpenOffscreen(64, 64);
        // The small window lends its graphics context; the size of a picture comes from the
        // exhibit.
        using var graphics = new OpenGlGraphics(window.Gl);
        foreach (Exhibit exhibit in exhibits)
        {
            var room = new Room();
            var picture = new Picture { Width = exhibit.Width, Height = exhibit.Height };
            // Set before SetUp, so that an exhibit can already arrange itself by the size of the
            // screen.
            room.Visuals.ScreenSize = new(exhibit.Width, exhibit.Height);
            exhibit.SetUp(room);
            // Moments are seconds since the start and should ascend, for the room never runs
            // backwards: an earlier one would show the same state again. Without any, one picture
            // is taken at 0.1.
            float[] moments = exhibit.Moments is [] ? [0.1f] : exhibit.Moments;
            double passed = 0;
            for (int i = 0; i < moments.Length; i++)
            {
                // Half a frame of tolerance keeps rounding from adding a frame. For 0.1 the limit
                // is about 0.0917: five frames make 0.0833, so a sixth runs, and then it stops.
                for (; passed < moments[i] - FrameTime / 2; passed += FrameTime)
                    room.Loop.RunFrame(FrameTime);
                room.Visuals.Compose(picture);
                Stage.Of(room.Loop).Compose(picture);
                long start = Stopwatch.GetTimestamp();
                graphics.Draw(picture);
                // A slash would lead into another folder. With two moments "a/b" becomes "a-b-1"
                // and "a-b-2"; with a single one it stays "a-b".
                string name = exhibit.Name.Replace('/', '-') + (moments.Length > 1 ? $"-{i + 1}" : "");
                graphics.Save(Path.Combine(folder, name + ".png"));
                Console.WriteLine(
                    $"{name}: {graphics.Cost.DrawCalls} draw calls, {graphics.Cost.Triangles:N0} triangles, "
                        + $"{Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms with saving"
                );
            }
        }
    }

    /// <summary>Prints what a steady frame costs: composing it, drawing it to the end, and the garbage it leaves.</summary>
    public static void Measure(IReadOnlyList<Exhibit> exhibits)
    {
        const int Frames = 30;
        using Window window = Window.OpenOffscreen(64, 64);
        using var graphics = new OpenGlGraphics(window.Gl);
        foreach (Exhibit exhibit in exhibits)
        {
            var room = new Room();
            var picture = new Picture { Width = exhibit.Width, Height = exhibit.Height };
            exhibit.SetUp(room);
            var composing = new double[Frames];
            var drawing = new double[Frames];
            long garbage = 0;
            // Negative frames are the warm-up, so that the counted ones, 0 to 29, serve directly
            // as indices into the arrays.
            for (int frame = -Frames; frame < Frames; frame++)
            {
                // Runs before the readings start, so the exhibit's own logic counts neither as
                // time nor as garbage.
                room.Loop.RunFrame(FrameTime);
                long before = GC.GetAllocatedBytesForCurrentThread();
                long start = Stopwatch.GetTimestamp();
                room.Visuals.Compose(picture);
                Stage.Of(room.Loop).Compose(picture);
                long composed = Stopwatch.GetTimestamp();
                graphics.Draw(picture);
                // Drawing commands may return before the graphics card has carried them out.
                // Waiting here puts its work into the drawing time.
                window.Gl.Finish();
                // The first round warms everything up.
                if (frame < 0)
                    continue;
                // Taken after drawing, so it covers composing and drawing together, but just what
                // this thread allocates.
                garbage += GC.GetAllocatedBytesForCurrentThread() - before;
                composing[frame] = Stopwatch.GetElapsedTime(start, composed).TotalMilliseconds;
                drawing[frame] = Stopwatch.GetElapsedTime(composed).TotalMilliseconds;
            }
            // Sorted for the median, which a few slow frames hardly move; of 30 values the one at
            // index 15 is taken.
            Array.Sort(composing);
            Array.Sort(drawing);
            Console.WriteLine(
                $"{exhibit.Name}: compose {composing[Frames / 2]:0.00} ms, draw {drawing[Frames / 2]:0.0} ms (median), "
                    + $"{garbage / Frames:N0} bytes a frame, {graphics.Cost.DrawCalls} draw calls, {graphics.Cost.Triangles:N0} triangles"
            );
        }
    }

    /// <summary>
    /// Needs at least one exhibit, as the first is set up before the loop begins. Returning from
    /// the loop disposes of the speakers, the graphics and the window, in that order.
    /// </summary>
    public static void Open(IReadOnlyList<Exhibit> exhibits)
    {
        using Window window = Window.OpenOnDesktop("Gloomhold gallery", 900, 900);
        using var graphics = new OpenGlGraphics(window.Gl);
        using var speakers = new SoundDevice();
        var sound = new SoundMixer();
        sound.Start(speakers);
        var events = new List<InputEvent>();
        var picture = new Picture();
        int shown = 0;
        Room room = SetUp();
        long last = Stopwatch.GetTimestamp();
        while (true)
        {
            events.Clear();
            window.Poll(events);
            foreach (InputEvent happened in events)
            {
                // Left goes forward by one less than the count, so the remainder below never turns
                // negative: of five exhibits, 0 leads to (0 + 4) % 5 = 4, and 2 to 1.
                int step = (happened.Kind, happened.Code) switch
                {
                    (InputKind.KeyDown, "Right") => 1,
                    (InputKind.KeyDown, "Left") => exhibits.Count - 1,
                    _ => 0,
                };
                if (happened.Kind == InputKind.CloseRequested || happened is { Kind: InputKind.KeyDown, Code: "Escape" })
                    return;
                if (happened is { Kind: InputKind.KeyDown, Code: "F5" })
                {
                    // The copy must come first, since reloading reads the shaders beside the
                    // program.
                    FetchShaders();
                    graphics.ReloadShaders();
                }
                if (step == 0)
                    continue;
                shown = (shown + step) % exhibits.Count;
                // The old room is replaced as a whole, so an exhibit starts anew whenever one
                // comes back to it.
                room = SetUp();
            }
            room.Loop.Get<InputState>().BeginFrame(events);
            room.Loop.RunFrame((float)Stopwatch.GetElapsedTime(last).TotalSeconds);
            last = Stopwatch.GetTimestamp();
            (picture.Width, picture.Height) = (window.Width, window.Height);
            room.Visuals.Compose(picture);
            Stage.Of(room.Loop).Compose(picture);
            graphics.Draw(picture);
            window.Swap();
        }

        Room SetUp()
        {
            Console.WriteLine(exhibits[shown].Name);
            var fresh = new Room();
            fresh.Loop.Install(sound);
            // A window reports its size when it changes, which may be long past, so a new room is
            // told at once, before the exhibit sets itself up.
            fresh.Loop.Install(new InputState()).BeginFrame([new(InputKind.Resized, new(window.Width, window.Height))]);
            exhibits[shown].SetUp(fresh);
            return fresh;
        }
    }

    /// <summary>The program reads those beside it, which are as old as the last build.</summary>
    private static void FetchShaders([CallerFilePath] string here = "")
    {
        // The compiler fills in the path of this source, so the shaders are found only where the
        // source tree still lies where it was built.
        string shaders = Path.Combine(Path.GetDirectoryName(here)!, "../../src/Engine/Devices/shaders");
        // Without the hidden ones: an editor's lock is a link to nothing.
        foreach (string file in Directory.EnumerateFiles(shaders, "*", new EnumerationOptions()))
            File.Copy(file, Path.Combine(AppContext.BaseDirectory, "shaders", Path.GetFileName(file)), overwrite: true);
    }
}
