/*
 * Builds the menu's scene in one pass through Build: a stage for the hero and a pet under one
 * camera, and the merge table a thousand units below under another. The helpers return what later
 * steps need, so the order matters: board, shop, frame, stage, tabs, module, views, and Compose at
 * the end to hand the finished objects to the installers. The board's controller links the two
 * halves, since BuildStage leaves the hero's anchor there. Shots come in threes: a tall window
 * with the footer, one without it, and a wide window.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Cameras;
using Game.Hero;
using Game.Hero.Stats;
using Game.Kinds;
using Game.Looks;
using Game.Looks.Sounds;
using Game.Menu.Backdrop;
using Game.Menu.Customize;
using Game.Menu.Heroes;
using Game.Menu.Lessons;
using Game.Menu.Pass;
using Game.Menu.Station;
using Game.Menu.Tabs;
using Game.Menu.Tapping;
using Game.Menu.Torso;
using Game.Merge;
using Game.Merge.Board;
using Game.Merge.Offers;
using Game.Merge.Purchase;
using Game.Merge.Table;
using Game.Shell.Composition;
using Game.Shell.DebugTools;
using Game.Shell.Lights;
using Game.Shell.Pads;
using Game.Shell.Tutorials;
using Gloomhold;
using Roguelike.MergingConsrtuction;

namespace Game.Menu;

/// <summary>The hero on its stage and the merge board before it. The windows over them belong to the game, not to this scene.</summary>
internal static class MenuScene
{
    public const string Name = "MainMenu";

    /// <summary>The first hero and its stage. What else is worn comes in as it is baked.</summary>
    public static readonly ModelKey[] Models =
    [
        new("monster-body"),
        new("monster-head"),
        new("monster-hands"),
        new("monster-legs"),
        new("stage-floor"),
        new("podium"),
        .. TableLook.Models,
    ];

    private const float ScrollSpeed = 6;
    /// <summary>
    /// One more than 295, the largest number a window gets in MenuMode, so what uses it lies over
    /// them all; a window listed there with a higher one needs this raised too.
    /// </summary>
    private const int AboveWindows = 296;

    /// <summary>From the hero's feet to the bars above him, less the air under those who float.</summary>
    private const float HeroHeight = 2.15f;

    /// <summary>Beside a hero on the stage, as a share of how large pets are in a battle.</summary>
    private const float PetSize = 0.25f;

    /// <summary>The table stands where the stage's camera doesn't see it. Its own one shows it below the hero.</summary>
    private static readonly Vector3 s_tablePlace = new(0, -1000, 0);

    /// <summary>
    /// Paired with the next shot in the Default and Hanger views: with the footer the lens opens to
    /// 53, without it to 40, and the second point rises from -2.5 to -1.35.
    /// </summary>
    private static readonly Shot s_aboveBoard = new(new Vector3(0, 1.35f, 12), new Vector3(0, -2.5f, 0), 53);
    private static readonly Shot s_aboveLowBoard = new(new Vector3(0, 1.85f, 12), new Vector3(0, -1.35f, 0), 40);

    // Nearer to the hero, and with room for a companion at its side.
    private static readonly Shot s_closeUp = new(new Vector3(0, 1.4f, 9), new Vector3(0, -0.7f, 0), 45);
    private static readonly Shot s_alone = new(new Vector3(0, 1.5f, 12), new Vector3(0, 0.25f, 0), 38);
    private static readonly Shot s_besideHero = new(new Vector3(0.6f, 1.4f, 11), new Vector3(0.6f, -0.65f, 0), 39);

    public static void Build(Scene scene)
    {
        GameLoop loop = scene.Loop;
        AudioManager.Instance.PlayMusic(play: true, Tune.Menu);

        scene.Create("Gamepad").Add<StickPoints>().Object.Add<KeysPoint>();
        Camera stageCamera = scene.Create("Stage camera").Add<Camera>();
        stageCamera.Object.Add<CameraRig>(rig => rig.UsesRealTime = true);
        stageCamera.Object.Add<MainBarinCamera>(blends => blends.Default = (0.5f, Ease.InOutSine));
        Camera tableCamera = scene.Create("Table camera").Add<Camera>();
        // Both shots written out here are offsets from s_tablePlace, so they move along with the
        // table. The first eye stands 58.5 above and 24.27 + 1.73 = 26 behind the point it looks
        // at, about 66 degrees down; without the footer it is 60.8 and 19.8, about 72 degrees.
        Fit(
            tableCamera,
            new Shot(s_tablePlace + new Vector3(0, 58.5f, 24.27f), s_tablePlace + new Vector3(0, 0, -1.73f), 17.2f)
            {
                // Leaves the door of the arena its own place below.
                Place = new(0, 25),
            },
            new Shot(s_tablePlace + new Vector3(0, 60.8f, 17.1f), s_tablePlace + new Vector3(0, 0, -2.7f), 16),
            WideMenu.Table
        );
        tableCamera.Object.Add<MergeCamera>();
        (tableCamera.Order, tableCamera.Ground, tableCamera.Atmosphere) = (1, Ground.ViewsBelow, Atmosphere.Stage);

        var board = new MergeBoard(scene.Create("Table"), tableCamera);
        board.Root.Transform.Position = s_tablePlace;
        TableLook.AddTo(board);
        board.Root.AddChild("Foresight").Add<MergeForesight>(foresight => foresight.Grid = board.Grid);
        MergePurchaseController shop = board
            .Root.AddChild("Shop")
            .Add<MergePurchaseController>(made => made.Board = board.Controller);
        board
            .Root.AddChild("Effects")
            .Add<TableEffects>(effects =>
                (effects.Counter, effects.Shop, effects.Reveal, effects.Camera) = (board.Sales, shop, board.Reveal, tableCamera)
            );
        board.Controller.PlayerStats = board.Root.AddChild("Stats").Add<PlayerStatsManager>();
        Camera carried = CarriedView.AddTo(scene, board.Controller.DragAndDropController, tableCamera);
        SceneObject[] frame = TableFrame.Build(scene, board, tableCamera, stageCamera, carried);
        SceneObject offers = OffersLayout.Build(scene, board, tableCamera);
        // The last sheet of the frame carries both messages, so TableFrame.Build has to keep it
        // last. They are set this late because the frame itself is built from the finished board.
        shop.ClearGridMessage = frame[^1].GetInChildren<ClearGridMessage>();
        board.Controller.DragAndDropController.LockCellMessage = frame[^1].GetInChildren<LockCellMessage>();
        // Has to run before the comparison below is added: it sets the controller's PlayerAnchor,
        // which is read there.
        ParallaxBGCtrl background = BuildStage(scene, board);
        frame[^1]
            .Add<WornCompared>(worn =>
                (worn.Slots, worn.Hero, worn.Camera) = (board.Slots, board.Controller.PlayerAnchor!, stageCamera)
            );
        MergeManager station = scene
            .Create("Station")
            .Add<MergeManager>(manager =>
                (manager.MergeController, manager.ItemsToActivate) = (board.Controller, [board.Root, offers])
            );

        board.Root.AddChild("Visits").Add<DynamicTutorial>();
        // Made before the tabs, because the second tab looks through this row's camera.
        LevelsScrollView3D heroes = HeroesRow.AddTo(scene, stageCamera);
        TabManager tabs = AddTabs(scene, board.Controller.DragAndDropController, tableCamera, frame, heroes.TargetCamera);
        MainMenuSceneCtrl module = scene
            .Create("Module")
            .Add<MainMenuSceneCtrl>(made => (made.ParallaxBGCtrl, made.ArrivalBlock) = (background, AddArrivalBlock(scene)));
        // The module gets these keys only when the loop holds a switch that is on; a missing
        // switch counts as off.
        if (loop.TryGet<PhaseEndKeys.Switch>() is { IsOn: true })
            module.Object.Add<PhaseEndKeys>(keys => keys.Module = module);
        MenuCameraController views = AddStageViews(scene);
        // Comes last, because the installers take objects made above. The one for the torso also
        // counts on the controller having its Hero by now.
        scene.Compose(
            new SetCurrentGamemodeInstaller(Gamemode.Menu),
            // Windows lie over the table as well, so they go with its camera.
            new MainCameraInstaller(tableCamera, views),
            new ClickerMainMenuCameraInstaller(new ClickerMainMenuCamera(TappingViews(views), views)),
            new ParalaxBGInstaller(background),
            new LightInstaller(isMainMenu: true, EnvType.OutdoorLab),
            new CleanupPoolsOnSceneExitInstaller(),
            new MergeBoardInstaller(board),
            new MergeGridInstaller(station),
            new TabsInstaller(tabs),
            new TorsoSelectorInstaller(board.Controller.Hero!),
            new SetupMenuInstaller(),
            new BattlePassInstaller(BattlePassContent.Read(loop)),
            new SetupOrderInstaller(),
            new InitStraelSceneCtrlWithInjectInstaller(module)
        );
    }

    /// <summary>
    /// Makes a sheet that spans the window, lies over the game's windows and stops the pointer. The
    /// module keeps the reference, as nothing here switches it on.
    /// </summary>
    private static SceneObject AddArrivalBlock(Scene scene)
    {
        SceneObject block = scene.Create("Arrival");
        block.Add<Rect>().Stretch();
        block.Add<Canvas>().Order = AboveWindows;
        block.AddArea("Block", 0, 0).Stretch().Object.Add<PointerBlocker>();
        // Left on, it would stand in the way of every press from the start.
        block.ActiveSelf = false;
        return block;
    }

    /// <summary>What the player sees behind each tab. The game begins at the board.</summary>
    private static TabManager AddTabs(Scene scene, MergeLobbyManager hand, Camera table, SceneObject[] frame, Camera heroes)
    {
        TabManager tabs = scene.Create("Tabs").Add<TabManager>();
        tabs.Tabs.Add(
            tabs.Object.Add<MergeTab>(tab =>
            {
                (tab.Type, tab.Camera, tab.LobbyManager) = (TabType.MergeLobby, table, hand);
                tab.Canvases = [.. frame.Select(sheet => sheet.Require<Canvas>())];
            })
        );
        tabs.Tabs.Add(tabs.Object.Add<LevelSelectorTab>(tab => (tab.Type, tab.Camera) = (TabType.RoadMap, heroes)));
        tabs.Switch(TabType.MergeLobby);
        return tabs;
    }

    /// <summary>
    /// Sets the stage and, on the way, gives the board's controller the hero's transform as its
    /// PlayerAnchor. The background it returns is shared by the hero, the module and an installer.
    /// </summary>
    private static ParallaxBGCtrl BuildStage(Scene scene, MergeBoard board)
    {
        SceneObject stage = scene.Create("Stage");
        Furnishing ground = stage
            .AddChild("Floor")
            .Add<Furnishing>(floor => (floor.Model, floor.IsGround) = (new ModelKey("stage-floor"), true));
        SceneObject podium = stage.AddChild("Podium");
        podium.Add<Furnishing>(stone => stone.Model = new ModelKey("podium"));
        stage.Add<WidePodium>(wide => (wide.Podium, wide.Floor) = (podium, ground.Transform));
        SceneObject hero = stage.AddChild("Hero");
        hero.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, BGTapFeedbacksModule.AtRest);
        board.Controller.PlayerAnchor = hero.Transform;
        hero.Add<TapSquash>();
        hero.Add<StageHero>(shown => (shown.Slots, shown.Board) = (board.Slots, board.Controller));
        // Endless width leaves the height as the only bound, so a hero may be as broad as it likes
        // within 2.15 units.
        hero.Add<RoomForHero>(room => (room.Width, room.Height, room.HasGround) = (float.PositiveInfinity, HeroHeight, true));
        SceneObject pet = stage.AddChild("Pet spot");
        pet.Add<PetSpot>();
        pet = pet.AddChild("Pet");
        // The pet lies at zero within its spot, so moving the spot moves it, while turn and size
        // stay its own; -0.35 radians is about 20 degrees.
        pet.Transform.SetLocal(Vector3.Zero, Quaternion.CreateFromAxisAngle(Vector3.UnitY, -0.35f), new Vector3(PetSize));
        pet.Add<TutorialWorldObject>(anchor => anchor.id = PetsService.MenuAnchor);
        // With the floor, which lies lower in a wide window.
        Transform[] lines = [.. Enumerable.Range(0, 3).Select(line => ground.Object.AddChild($"Line {line}").Transform)];
        ParallaxBGCtrl background = stage.Add<ParallaxBGCtrl>(made =>
            (made.Floor, made.LinePivots, made.GlobalScrollSpeedMult) = (ground.View, lines, ScrollSpeed)
        );
        // The hero was made before there was a background, which in turn needs the floor, so this
        // link is closed at the end.
        hero.Require<StageHero>().Background = background;
        return background;
    }

    /// <summary>
    /// Picks three views by type and lists them as Default, Tapping, Hanger, which is not the order
    /// they are made in. First throws if one is missing, so AddStageViews has to keep all three.
    /// The switcher sits on the same object as the controller.
    /// </summary>
    private static CameraSwitcher TappingViews(MenuCameraController views) =>
        views.Object.Add<CameraSwitcher>(switcher =>
            switcher.CameraPresets = [
                .. new[] { CameraSetupType.Default, CameraSetupType.Tapping, CameraSetupType.Hanger }.Select(type =>
                    views.CameraSetups.First(view => view.Type == type).VirtualCamera.Object
                ),
            ]
        );

    private static MenuCameraController AddStageViews(Scene scene)
    {
        // The last three pass one shot twice, so in a tall window they look the same with the
        // footer as without. Tapping is a slightly tighter Default: 51 against 53 with the footer,
        // 38 against 40 without.
        CameraSetup[] views =
        [
            View(CameraSetupType.Default, s_aboveBoard, s_aboveLowBoard, WideMenu.Hero),
            View(CameraSetupType.Hanger, s_aboveBoard, s_aboveLowBoard, WideMenu.Hero),
            View(
                CameraSetupType.Tapping,
                new Shot(new Vector3(0, 1.35f, 12), new Vector3(0, -2.4f, 0), 51),
                new Shot(new Vector3(0, 1.85f, 12), new Vector3(0, -1.35f, 0), 38),
                WideMenu.Hero with
                {
                    FieldOfView = 22.2f,
                }
            ),
            View(CameraSetupType.BodyCustom, s_closeUp, s_closeUp, WideMenu.Hero),
            View(CameraSetupType.Duel, s_alone, s_alone, WideMenu.Hero),
            View(CameraSetupType.PetsCustom, s_besideHero, s_besideHero, WideMenu.Hero),
        ];
        return scene.Create("Stage views").Add<MenuCameraController>(made => made.CameraSetups = views);

        CameraSetup View(CameraSetupType type, Shot aboveFooter, Shot withoutFooter, Shot wide)
        {
            VirtualCamera view = scene.Create($"{type} view").Add<VirtualCamera>();
            Fit(view, aboveFooter, withoutFooter, wide);
            return new CameraSetup(type, view);
        }
    }

    /// <summary>
    /// Takes any component, so a Camera and a VirtualCamera can both be fitted; the lens goes onto
    /// the object that carries it. Which of the three shots holds is left to StageLens.
    /// </summary>
    private static void Fit(Component camera, Shot aboveFooter, Shot withoutFooter, Shot wide) =>
        camera.Object.Add<StageLens>(lens =>
            (lens.AboveFooter, lens.WithoutFooter, lens.Wide) = (aboveFooter, withoutFooter, wide)
        );
}
