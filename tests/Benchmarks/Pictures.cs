/*
 * Times the drawing of a still picture, while the game itself stands. Look takes the picture from
 * a prepared game, and Measure draws it again and again at each entry of QualityKeeper.Limits. All
 * cases share one offscreen window, but each quality has graphics of its own, so the costs in a
 * remark belong to that quality.
 */
using System.Numerics;
using Engine.Devices;
using Engine.Devices.Graphics;
using Engine.Drawing;
using Engine.Driving;
using Silk.NET.OpenGL;

namespace Benchmarks;

/// <summary>What drawing costs: the same moment of a fight, and the same with 300 more enemies, at each quality the keeper may choose.</summary>
internal sealed class Pictures : IBenchmark
{
    private const int Rehearsals = 20;
    private static readonly Vector2 s_screen = new(1280, 720);

    public string Name => "pictures";

    public IEnumerable<Case> Prepare()
    {
        Window window = Window.OpenOffscreen((int)s_screen.X, (int)s_screen.Y);
        GameRun game = PlayedGame.StartFight(s_screen);
        foreach (Case one in Measure("floor", window, Look(game)))
            yield return one;

        game = PlayedGame.StartFight(s_screen);
        // Shown once only to learn where the camera looks, so that the crowd is put into view.
        Picture before = Look(game);
        PlayedGame.AddCrowd(300, before.Views[0].Lens.Focus);
        PlayedGame.MakeFightLast();
        PlayedGame.Play(game, "run 0.5");
        foreach (Case one in Measure("300 creatures", window, Look(game)))
            yield return one;

        foreach (Case one in Measure("arena of 300", window, Look(PlayedGame.StartHorde(s_screen, 300))))
            yield return one;
    }

    private static Picture Look(GameRun game)
    {
        var picture = new Picture();
        // Whatever is shown for the first time asks for its model.
        game.Show(picture);
        game.Settle();
        // The first Show came before the models were there; this one fills the picture with them.
        game.Show(picture);
        return picture;
    }

    private static IEnumerable<Case> Measure(string name, Window window, Picture picture)
    {
        for (int limit = 0; limit < QualityKeeper.Limits.Length; limit++)
        {
            GraphicsQuality quality = QualityKeeper.Limits[limit];
            var graphics = new OpenGlGraphics(window.Gl) { KeepsPicture = false };
            // Each kind of drawing is rehearsed first, one a picture.
            for (int i = 0; i < Rehearsals; i++)
                Run();
            yield return new Case(
                $"{name}, {(limit == 0 ? "best" : $"lighter by {limit}")}",
                Run,
                Remark: () => $"{graphics.Cost.DrawCalls} draw calls, {graphics.Cost.Triangles:N0} triangles"
            );

            void Run()
            {
                // The picture is shared by all qualities, so each run has to set its own again
                // before drawing.
                picture.Quality = quality;
                graphics.Draw(picture);
                // Waits until the commands are carried out; otherwise the time would cover little
                // more than handing them over.
                window.Gl.Finish();
            }
        }
    }
}
