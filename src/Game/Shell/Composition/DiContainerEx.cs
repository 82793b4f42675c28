using Engine.Composition;
using Engine.Scenes;

namespace Game.Shell.Composition;

/// <summary>How this game binds: one instance, found under its own type and its interfaces, and made at once.</summary>
public static class DiContainerEx
{
    /// <summary>Found as a <typeparamref name="T"/>, whatever else the instance is.</summary>
    public static void BindFromInstance<T>(this Container container, T instance)
        where T : class => container.BindInstance(typeof(T), instance);

    public static void BindFromNew<T>(this Container container)
        where T : class => container.Bind<T>();

    public static void BindFromNewPrefab<T>(this Container container, Template template)
        where T : class => container.BindTemplate<T>(template);
}
