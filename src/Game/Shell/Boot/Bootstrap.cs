using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;
using Game.Shell.Covers;

namespace Game.Shell.Boot;

/// <summary>
/// Brings everything up behind the first load screen: the mediation, the models that are always needed, the initial scene.
/// That one comes to life last, so that it finds the tunable records final.
/// </summary>
public sealed class Bootstrap : Component
{
    private const int PatienceMilliseconds = 10_000;

    public Func<Task> StartMediation { get; set; } = () => Task.CompletedTask;
    public IReadOnlyList<ModelKey> PermanentResources { get; set; } = [];
    public string InitialScene { get; set; } = "";

    protected override void WhenStarted() => FrameTasks.Forget(Boot(Loop));

    // This object goes with its scene before the boot has ended.
    private async Task Boot(GameLoop loop)
    {
        try
        {
            FirstLoadScreen screen = LoadScreens.ShowFirst(loop);
            Task mediation = Contain(loop, StartMediation);
            await loop.Tasks.NextFrame();
            foreach (float progress in Preparation.Of(loop, PermanentResources))
            {
                screen.OnPercentLoad(LoadSceneEx.ConvertValue(progress), FirstLoadScreen.Permanent);
                await loop.Tasks.NextFrame();
            }
            SceneLoad load = loop.Scenes.Load(InitialScene);
            load.MayActivate = false;
            while (load is { IsReady: false, IsDone: false })
            {
                screen.OnPercentLoad(LoadSceneEx.ConvertValue(load.Progress), FirstLoadScreen.InitialScene);
                await loop.Tasks.NextFrame();
            }
            await mediation;
            screen.OnPercentLoad(1, FirstLoadScreen.InitialScene);
            load.MayActivate = true;
            await load;
        }
        catch (Exception e)
        {
            Log.Error("The game could not start.", e);
            Trouble.Show(loop, "The game could not start.");
        }
    }

    /// <summary>The game can be played without this step, so neither a failure nor silence may hold it up.</summary>
    private static async Task Contain(GameLoop loop, Func<Task> start)
    {
        try
        {
            if (!await loop.Tasks.EndsWithin(PatienceMilliseconds, start()))
                Log.Error($"The mediation has not answered within {PatienceMilliseconds / 1000} s; the game starts without it.");
        }
        catch (Exception e)
        {
            Log.Error("The mediation could not start; the game goes on without it.", e);
        }
    }
}
