/*
 * Runs the real Master over scenes that hold nothing but a test module, with its data in a
 * temporary folder. Start fills the loop with services, registers the scenes, creates the Master
 * with its GameData and runs until the first phase stands. Tests then act through Playing or
 * Master, let time pass with Run, and read Seen and Saves. Restart builds a new loop and Master
 * over the same folder, so what was saved carries over.
 */
using Engine.Composition;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Sound;
using Engine.Storage;
using Game.Hero.Roster;
using Game.Looks.Sounds;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell;
using Game.Shell.Composition;
using Game.Shell.Covers;
using Game.Shell.Phases;
using Game.Start;
using Gloomhold;

namespace Game.Tests.Shell.Phases;

/// <summary>Empty phases A, B and C round the real framework, and a diary of what it does.</summary>
internal sealed class PhaseGame : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("gloomhold-").FullName;
    private readonly ABasePhaseData _last;
    private readonly bool _greets;
    private readonly bool _hasMenu;
    private DataFolder _data;

    /// <param name="last">Played in place of C.</param>
    /// <param name="hasMenu">The game's menu comes behind them all. It is never played, but tells of the heroes.</param>
    public PhaseGame(bool manualSaveOnly = false, ABasePhaseData? last = null, bool greets = false, bool hasMenu = false)
    {
        (_greets, _hasMenu) = (greets, hasMenu);
        // Has to be set, like the two switches above, before Start puts the list of phases
        // together.
        _last = last ?? new Entry("C");
        _data = new DataFolder(_folder);
        Start(manualSaveOnly);
    }

    public GameLoop Loop { get; private set; } = null!;
    public Master Master { get; private set; } = null!;
    /// <summary>
    /// Replaced whenever a scene makes its module, so ask for it anew after a change of phase.
    /// </summary>
    public Module Playing { get; private set; } = null!;

    /// <summary>Scenes and end screens as they came.</summary>
    public List<string> Seen { get; } = [];
    /// <summary>
    /// Neither this nor Seen is reset by Restart, so both go on from the first launch.
    /// </summary>
    public int Saves { get; set; }
    /// <summary>
    /// Read when a module is created, so it affects the phases that come after it is set, not the
    /// one being played.
    /// </summary>
    public bool BreaksNext { get; set; }

    /// <summary>As if the player closed the window.</summary>
    public void Close() => Loop.Quit();

    public void Restart()
    {
        // Quits first, while the old data folder is still open, so that saves put off until
        // closing can be written. The new launch always saves by itself, whatever the constructor
        // was told.
        Close();
        _data.Dispose();
        _data = new DataFolder(_folder);
        Start(false);
    }

    /// <summary>What the file of the framework's switches says.</summary>
    public SettingsData ReadSettings()
    {
        // Writes still in the queue have to be done before a second DataManager reads the folder.
        _data.Queue.Finish();
        return new DataManager(_data, new UserData(), false, "").SettingsData;
    }

    public void Run(float seconds)
    {
        // Frames last 0.05 s, so Run(3) makes 60 of them. A part of a frame counts as a whole one.
        for (int i = 0; i < seconds * 20; i++)
            Loop.RunFrame(0.05f);
    }

    public void Dispose()
    {
        Loop.Quit();
        _data.Dispose();
        // Comes last, once the loop has quit and the data folder is closed.
        Directory.Delete(_folder, recursive: true);
    }

    private void Start(bool manualSaveOnly)
    {
        Loop = new GameLoop();
        Loop.Install(ContentFiles.Open());
        Loop.Install(_data);
        Loop.Install(new ModelLibrary([]));
        Tweens.Install(Loop);
        Loop.Install(new AudioManager(new GameSounds(new SoundMixer()), new Preferences(_data)));
        Loop.Hook(GameLoop.Phase.EndOfFrame, 100, _data.Queue.HandOutResults);
        // A attaches its module through its container, the others wait to be asked for theirs.
        Loop.Scenes.Register("A", scene => scene.Compose(new InitStraelSceneCtrlWithInjectInstaller(AddModule(scene))));
        Loop.Scenes.Register("B", scene => AddModule(scene));
        Loop.Scenes.Register("C", scene => AddModule(scene));
        Loop.Scenes.Register("between", _ => { });
        // Hooked up before the Master exists, so the first scene is in the diary too.
        Loop.Scenes.Loaded += scene => Seen.Add(scene.Name);
        // The first launch begins at index 1, which is B, and later ones at index 2, which is C or
        // what was given in its place.
        var data = new GameData
        {
            TransitionScene = "between",
            ManualSaveOnly = manualSaveOnly,
            UseIntroScreen = _greets,
            Phases = new Game.Shell.Phases.Phases
            {
                AppFirstLaunchIndex = 1,
                AppNextLaunchIndex = 2,
                Levels = [new Entry("A"), new Entry("B"), _last, .. _hasMenu ? [MakeMenu()] : Array.Empty<ABasePhaseData>()],
            },
            WinScr = Screen("win"),
            LoseScr = Screen("lose"),
        };
        // The data is handed over while the component is being added, before the frames below run.
        Master = Loop.Lasting.Create("Master").Add<Master>(master => master.GameData = data);
        Container services = Loop.Install(new Container(Loop.Lasting));
        services.BindInstance(Master, Contracts.Self);
        Master.OnUserDataSaved += () => Saves++;
        if (_greets)
        {
            Run(0.3f);
            // An empty entry stands for a greeting that did not show, so a test that compares the
            // diary fails on it.
            Seen.Add(new ScreenReader(Stage.Of(Loop)).Shows("Gloomhold") ? "greeting" : "");
        }
        Run(3);
    }

    /// <summary>
    /// Reads the prices from the loop's content, so ContentFiles must be installed by then.
    /// </summary>
    private MainMenuOneHeroGridsData MakeMenu() =>
        new() { unlockMessage = "Win {n} floors with {$}", heroes = HeroContent.ReadPrices(GameContent.Of(Loop)) };

    public Module AddModule(Scene scene) => Playing = scene.Create("Module").Add<Module>(module => module.IsBroken = BreaksNext);

    /// <summary>
    /// The name goes into the diary when the screen is activated, not when it is built.
    /// </summary>
    private Template Screen(string name) => new(name, root => root.Add<EndScreen>(screen => screen.Shown = () => Seen.Add(name)));

    private sealed class Entry(string scene) : ABasePhaseData
    {
        public override string __GameScene => scene;
    }

    /// <summary>The player leaves it at once.</summary>
    private sealed class EndScreen : AGameScreen
    {
        public Action Shown { get; set; } = null!;

        public override void Activate(object?[] data)
        {
            Shown();
            OnDeactivate();
        }
    }

    internal sealed class Module : ASceneModule
    {
        public int Level { get; private set; }
        public bool IsBroken { get; set; }

        protected override void InitModule(int levelIndex, ABasePhaseData phase, UserCustomData userData)
        {
            // Set before the throw, so a broken module still tells its level, though it never
            // reports itself ready.
            Level = levelIndex;
            if (IsBroken)
                throw new InvalidOperationException("broken");
            OnReady();
        }
    }
}
