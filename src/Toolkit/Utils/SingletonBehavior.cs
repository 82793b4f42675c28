using Engine.Diagnostics;
using Engine.Scenes;

namespace Toolkit.Utils;

/// <summary>
/// A component of which a game has one: placed in a scene, or made when it is first asked for. It outlives scene changes.
/// A second one that a scene brings along is destroyed with its whole object.
/// </summary>
public abstract class SingletonBehavior<T> : Component
    where T : SingletonBehavior<T>, new()
{
    public static bool HasInstance => GameLoop.Current.TryGet<T>().Exists();

    public static T Instance
    {
        get
        {
            GameLoop loop = GameLoop.Current;
            if (loop.TryGet<T>() is { IsDestroyed: false } existing)
                return existing;
            T created = loop.Lasting.Create(typeof(T).Name).Add<T>();
            loop.Install(created);
            Log.Info($"Singleton with {created.Object.Name} created.");
            return created;
        }
        set => GameLoop.Current.Install(value);
    }

    protected virtual bool KeepsAcrossScenes => true;

    /// <summary>False for a second one, which is on its way out.</summary>
    protected bool IsTheInstance => Loop.TryGet<T>() == this;

    protected override void WhenCreated()
    {
        if (Loop.TryGet<T>() is { IsDestroyed: false } existing)
        {
            if (existing.Object == Object)
                return;
            Log.Info($"Singleton {typeof(T).FullName} already exist. This gameobject {Object.Name} will destroyed.");
            Object.Destroy();
            return;
        }
        Loop.Install((T)this);
        if (KeepsAcrossScenes && Object.Scene != Loop.Lasting)
            Object.MoveTo(Loop.Lasting);
    }
}
