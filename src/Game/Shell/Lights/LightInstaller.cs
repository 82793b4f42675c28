using Engine.Scenes;
using Game.Kinds;
using Game.Shell.Composition;
using Gloomhold;

namespace Game.Shell.Lights;

/// <summary>Gives a scene its light, and keeps whoever changes it from knowing whether this is the menu.</summary>
internal sealed class LightInstaller(bool isMainMenu, EnvType surroundings) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        GameLoop loop = Container.Resolve<GameLoop>();
        LightManager light = loop.Install(new LightManager(loop, EnvironmentLights.All, new(isMainMenu)));
        light.SetLightSetting(surroundings);
        BindFromInstance(light);
    }
}
