using Engine.Composition;
using Engine.Driving;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Engine.Storage;
using Game.Kinds;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Game.Start;
using Game.Tests.Shell;
using Toolkit.Windows;

namespace Game.Tests.Menu;

/// <summary>The real game from its first scene on, without any models.</summary>
internal sealed class MenuGame : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("gloomhold-").FullName;
    private DataFolder _data = null!;

    private readonly int _seed;
    private readonly bool _hasLessons;
    private readonly bool _hasModels;

    /// <param name="hasLessons">Otherwise the player has had them all, and nothing is explained.</param>
    /// <param name="hasModels">For whoever looks at it.</param>
    public MenuGame(int seed = 1, bool hasLessons = false, bool hasModels = false)
    {
        (_seed, _hasLessons, _hasModels) = (seed, hasLessons, hasModels);
        Start();
    }

    /// <summary>Where the player's files are.</summary>
    public string Folder => _folder;
    public GameRun GameRun { get; private set; } = null!;
    public GameLoop Loop { get; private set; } = null!;

    /// <summary>Somebody who watches.</summary>
    public Action? AfterFrame { get; set; }

    /// <summary>Plays by steps, through made-up input alone.</summary>
    public Driver Hand => new(GameRun, save: null, AfterFrame);
    public SurvivorUserData Player => DataPhaseMediator.Instance.SurvivorDataSaved;
    public MainMenuOneHeroGridsData Phase =>
        Loop.Get<Container>().Resolve<Master>().GetAllPhasesByType<MainMenuOneHeroGridsData>()![0];

    /// <summary>All that stands anywhere on the screen.</summary>
    public IEnumerable<string> Texts =>
        AllOnScreen
            .Select(thing => thing.Get<Label>())
            .OfType<Label>()
            .Where(label => label.IsActiveAndEnabled)
            .Select(label => label.Text);

    public string Scene => Loop.Scenes.Open.Count > 0 ? Loop.Scenes.Open[0].Name : "none";

    /// <summary>Plays on until something has come about.</summary>
    public void RunUntil(Func<bool> hasCome, float atMost = 15)
    {
        for (float passed = 0; !hasCome(); passed += 0.05f)
        {
            Assert.True(passed < atMost, $"It has not come about; the game is in {Scene}.");
            Frame();
        }
    }

    public void Run(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += 0.05f)
            Frame();
    }

    public void WaitForMenu()
    {
        RunUntil(() => UIEvents.IsWindowOpen(MainMenu.DefaultOverlay));
        if (!_hasLessons)
            SkipLessons();
        Run(1);
    }

    /// <summary>Comes into the menu once more.</summary>
    public void Reenter()
    {
        DataPhaseMediator.Instance.Module!.EndModule(EndModuleType.Restart);
        RunUntil(() => !UIEvents.IsWindowOpen(MainMenu.DefaultOverlay));
        WaitForMenu();
    }

    /// <summary>One short frame with what comes from the player's devices.</summary>
    public void Feel(params InputEvent[] events)
    {
        GameRun.Settle();
        GameRun.Frame(events, 1 / 60f);
    }

    public void Tap(string name)
    {
        AllOnScreen.First(thing => thing.Name == name && thing.ActiveInHierarchy).Require<Button>().Click();
    }

    /// <summary>For buttons that several windows have; none may be there.</summary>
    public void TapAll(string name)
    {
        foreach (SceneObject thing in AllOnScreen.Where(thing => thing.Name == name && thing.ActiveInHierarchy).ToArray())
            thing.Require<Button>().Click();
    }

    /// <summary>The only one in the open scenes.</summary>
    public T Find<T>()
        where T : Component =>
        Loop.Scenes.Open.SelectMany(scene => scene.Roots).SelectMany(AllIn).Select(thing => thing.Get<T>()).OfType<T>().First();

    public void Restart()
    {
        Loop.Quit();
        _data.Dispose();
        Start();
    }

    /// <summary>Ends it without a word: what it hasn't given to the disk is lost.</summary>
    /// <param name="otherwise">Sees how it would have gone on.</param>
    public void Kill(Action? otherwise = null)
    {
        GameRun.Settle();
        string left = Directory.CreateTempSubdirectory("gloomhold-").FullName;
        KeepFiles(left);
        otherwise?.Invoke();
        Loop.Quit();
        _data.Dispose();
        Directory.Delete(_folder, recursive: true);
        Directory.Move(left, _folder);
        Start();
    }

    /// <summary>Copies the player's files, for a game that begins with them.</summary>
    public void KeepFiles(string to)
    {
        foreach (string file in Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories))
        {
            // A file that ends so is only just being written.
            if (Path.GetExtension(file) is ".lock" or ".new" or ".part")
                continue;
            string copy = Path.Combine(to, Path.GetRelativePath(Folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, overwrite: true);
        }
    }

    public void Dispose()
    {
        Loop.Quit();
        _data.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private void SkipLessons()
    {
        Player.tutorialsData.doneTutorials.UnionWith(Enum.GetValues<TutorialScreen>());
        foreach (ItemComplectType style in Enum.GetValues<ItemComplectType>())
            if (Player.Heroes.TryGetGridSaveForCurrentHero(style, out GridSave? grid))
                grid.isUnlockTutorialDone = true;
    }

    private void Start()
    {
        _data = new DataFolder(_folder);
        GameRun = _hasModels ? GameStart.Begin(_data, _seed) : UnseenGame.Begin(_data, _seed);
        Loop = GameRun.Loop;
        WaitForMenu();
    }

    /// <summary>Waits for what other threads still do: a busy machine must not make the game late.</summary>
    private void Frame()
    {
        GameRun.Settle();
        Loop.RunFrame(0.05f);
        AfterFrame?.Invoke();
    }

    public IEnumerable<SceneObject> AllOnScreen => Stage.Of(Loop).Canvases.SelectMany(canvas => AllIn(canvas.Object));

    private static IEnumerable<SceneObject> AllIn(SceneObject root) => root.Children.SelectMany(AllIn).Prepend(root);
}
