using System.Numerics;
using Engine.Composition;
using Engine.Devices;
using Engine.Devices.Graphics;
using Engine.Drawing;
using Engine.Driving;
using Engine.Input;
using Engine.Storage;
using Engine.Worlds;
using Game.Battle.Stats;
using Game.Modes.Floors;
using Game.Profile.Saves;
using Game.Start;

namespace Benchmarks;

/// <summary>Whole frames of the real game, from input to the finished picture; only the drawing itself is left out.</summary>
internal sealed class Frames : IBenchmark
{
    private const int CrowdedFloor = 12;
    private const float FrameSeconds = 1 / 60f;
    private static readonly Vector2 s_screen = new(1080, 1920);

    public string Name => "frames";

    public IEnumerable<Case> Prepare()
    {
        yield return Measure("menu", StartGame());

        GameRun battle = StartGame();
        DataPhaseMediator.Instance.SurvivorDataSaved.Heroes.SetNextFloorIndex(CrowdedFloor - 1, affectAllHeroes: true);
        Play(battle, "tap FIGHT!", "wait GameFloors 10", "run 1", "stick 0 1 3", "run 3");
        MakeFightLast();
        yield return Measure("battle", battle);
    }

    private static GameRun StartGame()
    {
        string folder = Directory.CreateTempSubdirectory("gloomhold-").FullName;
        var data = new DataFolder(folder);
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            data.Dispose();
            Directory.Delete(folder, recursive: true);
        };
        GameRun game = GameStart.Begin(data, seed: 1);
        game.Frame([new InputEvent(InputKind.Resized, s_screen)], 0);
        Play(game, "wait MainMenu 10", "run 2");
        return game;
    }

    private static void Play(GameRun game, params string[] steps)
    {
        var driver = new Driver(game, save: null);
        foreach (string step in steps)
            if (driver.Do(step) is var answer && !answer.StartsWith("ok", StringComparison.Ordinal))
                throw new InvalidOperationException($"{step}: {answer}");
    }

    /// <summary>Nobody may win before the measurement is over.</summary>
    private static void MakeFightLast()
    {
        World world = ((FloorsSceneCtrl)DataPhaseMediator.Instance.Module!).ModuleDiContainer.Resolve<World>();
        foreach (int fighter in world.Filter<StatsBase>().With<StatsCurr>().Build())
        {
            world.Pool<StatsBase>().Get(fighter).hp = 1e9f;
            world.Pool<StatsCurr>().Get(fighter).hp = 1e9f;
        }
    }

    private static Case Measure(string name, GameRun game)
    {
        var picture = new Picture();
        // Whatever is shown for the first time asks for its model.
        game.Show(picture);
        game.Settle();
        return new Case(name, Run, GoalMilliseconds: 16, Remark: () => CountDrawCalls(picture));

        void Run()
        {
            game.Frame([], FrameSeconds);
            game.Show(picture);
        }
    }

    private static string CountDrawCalls(Picture picture)
    {
        using Window window = Window.OpenOffscreen(64, 64);
        using var graphics = new OpenGlGraphics(window.Gl);
        graphics.Draw(picture);
        return $"{graphics.Cost.DrawCalls} draw calls, {graphics.Cost.Triangles:N0} triangles";
    }
}
