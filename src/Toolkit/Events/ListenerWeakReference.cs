using Engine.Scenes;

namespace Toolkit.Events;

/// <summary>A listener that may vanish, and what it wanted to be told.</summary>
public readonly record struct ListenerWeakReference<T>(WeakReference<object> weakListener, Action<T> eventHandler)
{
    /// <summary>Collected, or destroyed in the game while something still holds on to it.</summary>
    public bool IsDead =>
        !weakListener.TryGetTarget(out object? listener)
        || listener is Component { IsDestroyed: true } or SceneObject { IsDestroyed: true };

    public bool IsOf(object listener) => weakListener.TryGetTarget(out object? known) && ReferenceEquals(known, listener);
}
