namespace Toolkit.States;

/// <summary>Goes from state to state, each named by its class.</summary>
public interface IStateMachine<TOwner, TContext>
    where TContext : class
{
    bool EnableLog { get; set; }
    TContext? DefaultContext { get; }

    /// <summary>One tick of the current state.</summary>
    void DoUpdate();

    /// <summary>Also true for a base class of the current state.</summary>
    bool IsCurrentState<T>();

    bool IsPreviosState<T>();

    bool HasState<T>();

    void GotoState<T>()
        where T : class, IStateBase<TOwner, TContext>;

    IStateMachine<TOwner, TContext> AddState<T>(TContext? context = null)
        where T : class, IStateBase<TOwner, TContext>, new();

    IStateMachine<TOwner, TContext> AddState<T>(T instance, TContext? context = null)
        where T : class, IStateBase<TOwner, TContext>;

    TContext? GetStateContext<T>();
}
