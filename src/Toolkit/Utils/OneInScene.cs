using Engine.Scenes;

namespace Toolkit.Utils;

/// <summary>A component of which a scene has one. Nobody makes it: until one is placed there is none.</summary>
public abstract class OneInScene<T> : Component
    where T : OneInScene<T>
{
    /// <summary>That of the newest scene, if it has one.</summary>
    public static T? Instance => GameLoop.Current.TryGet<T>() is { IsDestroyed: false } standing ? standing : null;

    protected override void WhenCreated() => Loop.Install((T)this);
}
