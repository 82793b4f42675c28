using Engine.Scenes;
using Toolkit.Observer;
using Toolkit.States;

namespace Toolkit.Utils;

/// <summary>A value that several may change.</summary>
public sealed class MutableWrapper<T>(T value)
{
    public T Value { get; set; } = value;
}

/// <summary>A component that has a body and is in one state at a time.</summary>
public abstract class AsmBehaviour<TBody, TState> : Component, IStateObject<TState>
    where TState : class, IBaseState
{
    public TBody Body { get; set; } = default!;
    public TState? CurrentState { get; set; }
    public TState? PreviousState { get; set; }

    public void SetAsFirstState(TState state)
    {
        CurrentState = state;
        state.Enable();
    }
}

/// <summary>The same outside of the scenes.</summary>
public abstract class AsmObj<TBody, TState> : IStateObject<TState>
    where TState : class, IBaseState
{
    public TBody Body { get; set; } = default!;
    public TState? CurrentState { get; set; }
    public TState? PreviousState { get; set; }

    public void SetAsFirstState(TState state)
    {
        CurrentState = state;
        state.Enable();
    }
}

/// <summary>A component that tells what happens to it, and of which a scene may have one. Nobody makes it: there is none until it is placed.</summary>
public abstract class SingletonEBehaviour<T> : EBehaviour
    where T : SingletonEBehaviour<T>
{
    public static T? Instance
    {
        get
        {
            GameLoop loop = GameLoop.Current;
            if (loop.TryGet<T>() is { IsDestroyed: false } known)
                return known;
            foreach (Scene scene in loop.Scenes.Open.Append(loop.Lasting))
            foreach (SceneObject root in scene.Roots)
                if (root.GetInChildren<T>() is { } found)
                    return loop.Install(found);
            return null;
        }
    }
}

/// <summary>Something outside of the scenes that tells what happens to it, and of which a game has one.</summary>
public abstract class SingletonEObject<T> : EObject
    where T : SingletonEObject<T>, new()
{
    public static T Instance => GameLoop.Current.GetOrCreate<T>();
}
