using Engine.Composition;
using Engine.Scenes;

namespace Game.Shell.Composition;

/// <summary>Puts services into a container. What it binds is found under its own type and its interfaces, and made at once.</summary>
public abstract class SerializedSceneInstaller
{
    protected Container Container { get; private set; } = null!;

    public void InstallInto(Container container)
    {
        Container = container;
        InstallBindings();
    }

    protected virtual void InstallBindings() { }

    protected void BindFromInstance<T>(T instance)
        where T : class => Container.BindFromInstance(instance);

    protected void BindFromNew<T>()
        where T : class => Container.BindFromNew<T>();

    protected void BindFromNewPrefab<T>(Template template)
        where T : class => Container.BindFromNewPrefab<T>(template);

    protected void InitOrder<T>(int order) => Container.Order<T>(initialize: order);

    protected void UpdateOrder<T>(int order) => Container.Order<T>(tick: order);

    protected void FixedUpdateOrder<T>(int order) => Container.Order<T>(fixedTick: order);
}

public static class SceneComposition
{
    /// <summary>
    /// Gives a scene its container: all installers bind, then what stands in the scene gets its services, then the rest is made.
    /// The game's own container, if there is one, stands behind it.
    /// </summary>
    public static Container Compose(this Scene scene, params IReadOnlyList<SerializedSceneInstaller> installers)
    {
        var container = new Container(scene, scene.Loop.TryGet<Container>());
        foreach (SerializedSceneInstaller installer in installers)
            installer.InstallInto(container);
        foreach (SceneObject root in scene.Roots.ToArray())
            container.InjectTree(root);
        container.Build();
        return container;
    }
}
