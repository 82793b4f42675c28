/*
 * Times the game's own work for a frame: Frame advances it without input and Show fills a picture,
 * which is not drawn within the timed action. Prepare brings the game to the menu, a fight and a
 * crowded fight, and Measure turns each into a case. Drawing happens only in the remark, to count
 * what the picture would cost.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Devices;
using Engine.Devices.Graphics;
using Engine.Drawing;
using Engine.Driving;

namespace Benchmarks;

/// <summary>Whole frames of the real game, from input to the finished picture; only the drawing itself is left out.</summary>
internal sealed class Frames : IBenchmark
{
    private const float FrameSeconds = 1 / 60f;
    private const int Crowd = 60;
    private static readonly Vector2 s_screen = new(1080, 1920);
    private static readonly Vector2 s_wide = new(1920, 1080);

    public string Name => "frames";

    public IEnumerable<Case> Prepare()
    {
        yield return Measure("menu", PlayedGame.Start(s_screen), goal: 1);

        yield return Measure("battle", PlayedGame.StartFight(s_screen), goal: 1);

        GameRun crowded = PlayedGame.StartFight(s_wide);
        // Tops the enemies up to 60 first, because MakeFightLast raises the health only of those
        // who exist when it is called.
        PlayedGame.KeepFighting(Crowd);
        PlayedGame.MakeFightLast();
        yield return Measure($"{Crowd} enemies", crowded, goal: 2);
    }

    private static Case Measure(string name, GameRun game, double goal)
    {
        var picture = new Picture();
        // Whatever is shown for the first time asks for its model.
        game.Show(picture);
        game.Settle();
        return new Case(name, Run, goal, Remark: () => CountDrawCalls(picture));

        void Run()
        {
            game.Frame([], FrameSeconds);
            game.Show(picture);
        }
    }

    /// <summary>
    /// Opens a small offscreen window just for counting and closes it again, so callers need no
    /// graphics of their own.
    /// </summary>
    internal static string CountDrawCalls(Picture picture)
    {
        using Window window = Window.OpenOffscreen(64, 64);
        using var graphics = new OpenGlGraphics(window.Gl);
        graphics.Draw(picture);
        return $"{graphics.Cost.DrawCalls} draw calls, {graphics.Cost.Triangles:N0} triangles";
    }
}
