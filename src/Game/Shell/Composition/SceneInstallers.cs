using Engine.Drawing;
using Game.Shell.Phases;
using Game.Toolkit.Features;

namespace Game.Shell.Composition;

/// <summary>Attaches the scene's module to the phase framework; it starts after all other services of the scene.</summary>
public sealed class InitStraelSceneCtrlWithInjectInstaller(ASceneModule sceneCtrInstance, int initOrder = 1000)
    : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        BindFromInstance(sceneCtrInstance);
        BindFromNew<StraelSceneModuleRunner>();
        InitOrder<StraelSceneModuleRunner>(initOrder);
    }
}

public sealed class SetCurrentGamemodeInstaller(Gamemode gamemode) : SerializedSceneInstaller
{
    protected override void InstallBindings() =>
        BindFromInstance(new CurrentGamemode(gamemode, Container.TryResolve<DataProvider<CurrentGamemode>>()));
}

/// <summary>Shares the scene's camera, also with those outside the scene.</summary>
public sealed class MainCameraInstaller(Camera camera) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        BindFromInstance(camera);
        Container.TryResolve<DataProvider<Camera>>()?.SetValue(camera);
    }
}

public sealed class FeatureSettingsInstaller(FeaturesCollection settings) : SerializedSceneInstaller
{
    protected override void InstallBindings() => BindFromInstance(new FeaturesService(settings, new InjectDiProvider(Container)));
}

public sealed class CleanupPoolsOnSceneExitInstaller : SerializedSceneInstaller
{
    protected override void InstallBindings() => BindFromNew<CleanupPoolsOnSceneExit>();
}
