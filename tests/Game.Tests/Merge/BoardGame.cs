/*
 * Builds the merge board with its services over a PhaseGame and lets tests play it as a player
 * would. The constructor and Restart both go through Open, which installs the input and
 * preferences, fills and builds the game's container, then makes the camera, the board and the
 * scene's own container. Tests act with Press, Move, Release and Drag, which turn a thing's place
 * in the world into pixels and run a frame for each event. They read the outcome through the
 * properties, which follow the present board and services.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Drawing;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Engine.Storage;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Merge;
using Game.Merge.Bar;
using Game.Merge.Board;
using Game.Merge.Grids;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell;
using Game.Shell.Composition;
using Game.Shell.Popups;
using Game.Start;
using Game.Tests.Shell.Phases;
using Toolkit.Utils;

namespace Game.Tests.Merge;

/// <summary>The real board on the real services and files, moved by a pointer.</summary>
internal sealed class BoardGame : IDisposable
{
    /// <summary>
    /// Seconds per frame, so twenty frames make one second of the game.
    /// </summary>
    private const float FrameTime = 0.05f;
    private readonly PhaseGame _game = new(hasMenu: true);
    private readonly InputState _input = new();
    private Scene _scene = null!;
    private Camera _camera = null!;

    public BoardGame() => Open();

    public GameLoop Loop => _game.Loop;
    /// <summary>
    /// Replaced by Restart, like Services, so cells, items and services taken before it belong to
    /// the board that is gone.
    /// </summary>
    public MergeBoard Board { get; private set; } = null!;
    public Container Services { get; private set; } = null!;
    public MergeController Controller => Board.Controller;
    public IReadOnlyList<Cell> Cells => Board.Grid.Cells;
    public SurvivorUserData Record => Services.Resolve<SavesService>().ActualData.SurvivorData;
    public CurrenciesService Currencies => Services.Resolve<CurrenciesService>();
    public GameEconomyService Economy => Services.Resolve<GameEconomyService>();
    public IPartsShopService Shop => Services.Resolve<IPartsShopService>();
    public MergeGridsService Grids => Services.Resolve<MergeGridsService>();
    public HeroesService Heroes => Services.Resolve<HeroesService>();
    public MergeGridProvider Provider => Services.Resolve<MergeGridProvider>();

    /// <summary>How often the record has been written.</summary>
    public int Saves => _game.Saves;

    public void Dispose() => _game.Dispose();

    /// <summary>As after a power cut, or after a proper end.</summary>
    public void Restart()
    {
        // The phase game has to be up again first, because Open works on its new loop and scene.
        _game.Restart();
        Open();
    }

    public void Frame(params IReadOnlyList<InputEvent> events)
    {
        // The input state learns of the events before the pointer acts on them and the frame runs,
        // so code that asks either one sees the same frame.
        _input.BeginFrame(events);
        foreach (InputEvent happened in events)
            Stage.Of(Loop).Pointer.Handle(happened);
        Loop.RunFrame(FrameTime);
    }

    public void Run(float seconds)
    {
        // Runs whole frames until the time is reached, so it rounds up: 0.12 gives three frames,
        // 0.15 seconds in all. Zero gives none.
        for (float passed = 0; passed < seconds; passed += FrameTime)
            Frame();
    }

    public void Press(SceneObject at) => Frame(new InputEvent(InputKind.PointerDown, ScreenOf(at)));

    public void Move(SceneObject to) => Frame(new InputEvent(InputKind.PointerMove, ScreenOf(to)));

    public void Release(SceneObject at) => Frame(new InputEvent(InputKind.PointerUp, ScreenOf(at)));

    /// <summary>
    /// Takes three frames, one for each event, so the board sees the item picked up, carried and
    /// let go one after the other.
    /// </summary>
    public void Drag(SceneObject from, SceneObject to)
    {
        Press(from);
        Move(to);
        Release(to);
    }

    /// <summary>
    /// Puts an item straight into a cell through the pool, without the shop or the pointer. The
    /// number is a place in Cells and has to be within it.
    /// </summary>
    public void Put(int cell, PartType part, int level) => Controller.ItemsPool.CreateItem(part, level, Cells[cell], false, 0);

    /// <summary>The items of the grid as cell:part:level.</summary>
    public string Grid => string.Join(' ', Cells.Where(c => c.Item is not null).Select(c => $"{c.Index}:{Name(c.Item!)}"));

    /// <summary>
    /// Empty slots show as a dash, unlike in Grid, so the position in the text still tells which
    /// slot is meant.
    /// </summary>
    public string Worn => string.Join(' ', Board.Slots.ItemCells.Select(c => c.Item is { } item ? Name(item) : "-"));

    private static string Name(BodyItem item) => $"{item.Type}:{item.Level}";

    private Vector2 ScreenOf(SceneObject thing)
    {
        // Worked out anew for each event, so a thing that has moved is met where it is now.
        Vector3 place = _camera.ToScreen(thing.Transform.Position);
        return new Vector2(place.X, place.Y);
    }

    private void Open()
    {
        Loop.Install(_input);
        Loop.Install(new Preferences(Loop.Get<DataFolder>()));
        // Fixed, so that places in the world come out at the same pixels on every machine.
        Visuals.Of(Loop).ScreenSize = new Vector2(540, 960);
        _scene = Loop.Scenes.Open[^1];
        Container game = Loop.Get<Container>();
        // All bindings and both installers have to come before Build, which closes the list of
        // what the container can give.
        game.Bind<SavesService>();
        game.Bind<DataProvider<CurrentGamemode>>();
        game.Bind<DataProvider<MergeGridsService>>();
        game.Bind<DataProvider<IPartsShopService>>();
        game.Bind<DataProvider<ItemComplectsService>>();
        game.Bind<BackpackTabs>();
        game.BindInstance(PopupsCollection.Of(GameContent.Of(Loop)));
        game.Bind<PopupsService>();
        new EconomyInstaller(Loop).InstallInto(game);
        new CoreProvidersInstaller().InstallInto(game);
        game.Build();

        _camera = _scene.Create("Camera").Add<Camera>();
        // High above the board and looking down at it; ScreenOf needs this view to be set before
        // the first event.
        _camera.Transform.Position = new Vector3(0, 40, 6);
        _camera.LookAt(new Vector3(0, 0, -2));
        Board = new MergeBoard(_scene.Create("Board"), _camera);
        // The scene's container is composed after the board exists, since the installer takes it,
        // and the game mode is set ahead of the board.
        Services = _scene.Compose(new SetCurrentGamemodeInstaller(Gamemode.Menu), new MergeBoardInstaller(Board));
        // One frame passes before the controller is activated, so the new objects have been
        // through their first update.
        Frame();
        Controller.OnActivate();
    }
}
