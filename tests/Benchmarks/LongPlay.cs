using System.Globalization;
using System.Numerics;
using Engine.Devices;
using Engine.Devices.Graphics;
using Engine.Drawing;
using Engine.Driving;
using Engine.Input;

namespace Benchmarks;

/// <summary>
/// Minutes of a fight that swells and ebbs, drawn as a player would see it: how the quality follows, and which frames stand
/// out. A frame counts as long as two cores need for its work, so that others on the machine don't disturb the result.
/// </summary>
internal static class LongPlay
{
    private const int Cores = 2;
    private const int Around = 15;
    private const float ShortestFrame = 1 / 60f;
    private static readonly Vector2 s_screen = new(1280, 720);

    /// <param name="every">Only one of so many frames is drawn; the others count as long as it took.</param>
    public static void Run(float minutes, int every)
    {
        using Window window = Window.OpenOffscreen((int)s_screen.X, (int)s_screen.Y);
        using var graphics = new OpenGlGraphics(window.Gl) { KeepsPicture = false };
        var keeper = new QualityKeeper(graphics.IsSoftware);
        var picture = new Picture();
        var frames = new List<(double Time, double Seconds, int Limit)>();
        double time = 0;
        Console.WriteLine($"begins lighter by {keeper.Limit}");
        // The loading and the menu are drawn, too: there the game prepares what the fight needs.
        int loading = 0;
        GameRun game = PlayedGame.StartFight(
            s_screen,
            run =>
            {
                if (loading++ % every == 0)
                    Draw(run);
            }
        );
        time = 0;
        frames.Clear();
        double ownWork = 0;
        while (time < minutes * 60)
        {
            (float x, float y) = MathF.SinCos((float)time);
            PlayedGame.KeepFighting(40 + (int)(40 * Math.Sin(time / 20)));
            float seconds = (float)Math.Max(Draw(game) + ownWork, ShortestFrame);
            for (int i = 0; i < every; i++)
            {
                TimeSpan before = Environment.CpuUsage.TotalTime;
                game.Frame([new InputEvent(InputKind.PadAxis, new Vector2(x, y), PadCodes.LeftStick)], seconds);
                // All of it runs on one core, and nothing else on the other meanwhile.
                ownWork = (Environment.CpuUsage.TotalTime - before).TotalSeconds;
                frames.Add((time, seconds, keeper.Limit));
                time += seconds;
                if (keeper.Note(seconds, hasFocus: true))
                    Console.WriteLine($"{time, 6:F1} s: lighter by {keeper.Limit}");
            }
        }
        Report(frames);

        double Draw(GameRun run)
        {
            run.Show(picture);
            run.Settle();
            picture.Quality = keeper.Allow(picture.Quality);
            TimeSpan before = Environment.CpuUsage.TotalTime;
            graphics.Draw(picture);
            window.Gl.Finish();
            return (Environment.CpuUsage.TotalTime - before).TotalSeconds / Cores;
        }
    }

    private static void Report(List<(double Time, double Seconds, int Limit)> frames)
    {
        foreach (IGrouping<int, (double Time, double Seconds, int Limit)> same in frames.GroupBy(frame => frame.Limit))
        {
            double[] seconds = [.. same.Select(frame => frame.Seconds)];
            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"lighter by {same.Key}: {seconds.Length} frames, median {Median(seconds) * 1000:F0} ms"
                )
            );
            // More enemies cost more; what stands out from the frames around it is something else.
            for (int i = 0; i < seconds.Length; i++)
            {
                double usual = Median(seconds.AsSpan()[Math.Max(i - Around, 0)..Math.Min(i + Around, seconds.Length)].ToArray());
                if (seconds[i] > 1.6 * usual)
                    Console.WriteLine(
                        string.Create(
                            CultureInfo.InvariantCulture,
                            $"  at {same.ElementAt(i).Time:F1} s one of {seconds[i] / usual:F1} times the frames around it"
                        )
                    );
            }
        }
    }

    private static double Median(double[] values) => values.Order().ElementAt(values.Length / 2);
}
