using Engine.Drawing;
using Engine.Scenes;
using Game.Kinds;
using Game.Shell.Phases;
using Toolkit.Features;
using Toolkit.Utils;

namespace Game.Shell.Composition;

/// <summary>Attaches the scene's module to the phase framework; it starts after all other services of the scene.</summary>
/// <param name="setInitOrder">Off: it starts in its turn among the others.</param>
public sealed class InitStraelSceneCtrlWithInjectInstaller(
    ASceneModule sceneCtrInstance,
    bool setInitOrder = true,
    int initOrder = 1000
) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        BindFromInstance(sceneCtrInstance);
        BindFromNew<StraelSceneModuleRunner>();
        if (setInitOrder)
            InitOrder<StraelSceneModuleRunner>(initOrder);
    }
}

public sealed class SetCurrentGamemodeInstaller(Gamemode gamemode) : SerializedSceneInstaller
{
    protected override void InstallBindings() =>
        BindFromInstance(new CurrentGamemode(gamemode, Container.TryResolve<DataProvider<CurrentGamemode>>()));
}

/// <summary>Shares the scene's camera, also with those outside the scene.</summary>
/// <param name="camera">None: the one that shows the world.</param>
/// <param name="menuCameraController">Moves the camera, in scenes where windows ask for that.</param>
public sealed class MainCameraInstaller(Camera? camera = null, MenuCameraController? menuCameraController = null)
    : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        Camera shared =
            camera
            ?? Visuals.Of(Container.Resolve<GameLoop>()).MainCamera
            ?? throw new InvalidOperationException("The scene has no camera.");
        BindFromInstance(shared);
        Container.TryResolve<DataProvider<Camera>>()?.SetValue(shared);
        Container.TryResolve<DataProvider<MenuCameraController>>()?.SetValue(menuCameraController);
    }
}

/// <summary>Says how carefully the game is drawn from here on.</summary>
public sealed class QualityLevelInstaller(int qualityLevel) : SerializedSceneInstaller
{
    protected override void InstallBindings() =>
        Visuals.Of(Container.Resolve<GameLoop>()).Quality = GraphicsQuality.OfLevel(qualityLevel);
}

public sealed class FeatureSettingsInstaller(FeaturesCollection settings) : SerializedSceneInstaller
{
    protected override void InstallBindings() => BindFromInstance(new FeaturesService(settings, new InjectDiProvider(Container)));
}

public sealed class CleanupPoolsOnSceneExitInstaller : SerializedSceneInstaller
{
    protected override void InstallBindings() => BindFromNew<CleanupPoolsOnSceneExit>();
}
