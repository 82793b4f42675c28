/*
 * Measures the arena with 300, 600 and 1000 monsters, first the battle step alone, then a frame
 * that also fills the picture. Both cases of a size share one game, so the second goes on from
 * where the first left it.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Driving;

namespace Benchmarks;

/// <summary>The arena at its fullest: a battle step, and a whole frame with its picture.</summary>
internal sealed class Horde : IBenchmark
{
    private const float FrameSeconds = 1 / 60f;
    private static readonly Vector2 s_screen = new(1280, 720);

    public string Name => "horde";

    public IEnumerable<Case> Prepare()
    {
        foreach (int monsters in (int[])[300, 600, 1000])
        {
            GameRun game = PlayedGame.StartHorde(s_screen, monsters);
            var picture = new Picture();
            game.Show(picture);
            game.Settle();
            // WatchBattle is called while the case is built, since it looks up the battle that is
            // on at that moment; its answer comes later.
            yield return new Case(
                $"{monsters}, a step",
                () => game.Loop.RunFrame(game.Loop.Clock.FixedDelta),
                GoalMilliseconds: monsters == 300 ? 4 : null,
                Remark: PlayedGame.WatchBattle()
            );
            yield return new Case(
                $"{monsters}, a frame",
                () =>
                {
                    game.Frame([], FrameSeconds);
                    game.Show(picture);
                },
                GoalMilliseconds: 16,
                Remark: () => Frames.CountDrawCalls(picture)
            );
        }
    }
}
