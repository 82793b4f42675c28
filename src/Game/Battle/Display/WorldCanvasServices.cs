using Engine.Scenes;
using Game.Shell.Composition;

namespace Game.Battle.Display;

/// <summary>Where a battle hangs up what belongs to the screen but stands in the world, such as the bars over enemies.</summary>
public sealed class WorldCanvasServices(SceneObject worldCanvas)
{
    public SceneObject WorldCanvas => worldCanvas;
}

internal sealed class WorldCanvasInstaller(Template worldCanvasPrefab) : SerializedSceneInstaller
{
    protected override void InstallBindings() => BindFromInstance(new WorldCanvasServices(Container.Create(worldCanvasPrefab)));
}
