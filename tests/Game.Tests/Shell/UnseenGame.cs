using Engine.Driving;
using Engine.Sculpting;
using Engine.Storage;
using Game.Start;

namespace Game.Tests.Shell;

internal static class UnseenGame
{
    /// <summary>The real game without its models: making them takes longer than most tests, and nobody looks.</summary>
    public static GameRun Begin(DataFolder data, int seed = 1)
    {
        GameRun run = GameStart.Begin(data, seed);
        run.Loop.Get<ModelLibrary>().Dispose();
        run.Loop.Install(new ModelLibrary([])).DeliverIn(run.Loop);
        return run;
    }
}
