using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Storage;
using Game.Shell.Covers;
using Orix.Addressed;

namespace Game.Start;

/// <summary>Stands in the loop of a game that never came to its first phase.</summary>
public sealed class StartFailure;

/// <summary>
/// Brings everything up behind the first load screen: the mediation, the models that are always needed, the initial scene.
/// That one comes to life last, so that it finds the tunable records final.
/// </summary>
public sealed class Bootstrap : Component
{
    private const int PatienceMilliseconds = 10_000;

    /// <summary>Starts the mediation.</summary>
    public Func<Task> SdkInstaller { get; set; } = () => Task.CompletedTask;
    public string InitialScene { get; set; } = "";
    public ObjectReference<FirstLoadScreen>? FirstLoadSceenRef { get; set; }
    public IReadOnlyList<ModelKey> PermanentResources { get; set; } = [];

    /// <summary>The next scene waits for these; they are made while the game comes up.</summary>
    public IReadOnlyList<ModelKey> NextResources { get; set; } = [];

    protected override void WhenStarted() => FrameTasks.Forget(Boot(Loop));

    // This object goes with its scene before the boot has ended.
    private async Task Boot(GameLoop loop)
    {
        try
        {
            FirstLoadScreen screen = ShowFirstLoadScreen(loop);
            ModelLibrary models = loop.Get<ModelLibrary>();
            foreach (ModelKey model in (IEnumerable<ModelKey>)[.. PermanentResources, .. NextResources])
                models.Ask(model, Urgency.Now);
            // First of all the player sees the screen; what comes now takes longer.
            await loop.Tasks.NextFrame();
            Task mediation = Contain(loop, SdkInstaller);
            await loop.Tasks.NextFrame();
            if (mediation.IsFaulted)
                await mediation;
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
            loop.Install(new StartFailure());
            if (e is ContentException damaged)
                Trouble.Show(loop, $"A file of the game is damaged: {damaged.File}.", "Please install the game again.");
            else
                Trouble.Show(loop, "The game could not start.");
        }
    }

    private FirstLoadScreen ShowFirstLoadScreen(GameLoop loop)
    {
        Template template =
            AssetsDB.Manager.Load(FirstLoadSceenRef)?.Object.Template
            ?? throw new InvalidOperationException($"There is no first load screen '{FirstLoadSceenRef?.AssetGUID}'.");
        FirstLoadScreen screen = template.Create(loop.Lasting).Require<FirstLoadScreen>();
        FirstLoadScreen.OnDestroyed += () => AssetsDB.Manager.Unload(FirstLoadSceenRef);
        return screen;
    }

    /// <summary>
    /// The game can be played without this step, so neither a failure nor silence may hold it up. Damaged files are another
    /// matter: everything else needs them too.
    /// </summary>
    private static async Task Contain(GameLoop loop, Func<Task> start)
    {
        try
        {
            if (!await loop.Tasks.EndsWithin(PatienceMilliseconds, start()))
                Log.Error($"The mediation has not answered within {PatienceMilliseconds / 1000} s; the game starts without it.");
        }
        catch (Exception e) when (e is not ContentException)
        {
            Log.Error("The mediation could not start; the game goes on without it.", e);
        }
    }
}
