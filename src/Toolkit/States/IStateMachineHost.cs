/*
 * Forwards the machine's calls to StateMachine through default implementations, so a component
 * supplies only that property, EnableLog and DefaultContext. The forwarded calls are reached
 * through the interface type, not through the component's own class.
 */
namespace Toolkit.States;

/// <summary>A component with a state machine inside. Seen as this it can be used like the machine itself.</summary>
public interface IStateMachineHost<TOwner, TContext> : IStateMachine<TOwner, TContext>
    where TContext : class
{
    StateMachineClass<TOwner, TContext> StateMachine { get; }

    void IStateMachine<TOwner, TContext>.DoUpdate() => StateMachine.DoUpdate();

    bool IStateMachine<TOwner, TContext>.IsCurrentState<T>() => StateMachine.IsCurrentState<T>();

    bool IStateMachine<TOwner, TContext>.IsPreviosState<T>() => StateMachine.IsPreviosState<T>();

    bool IStateMachine<TOwner, TContext>.HasState<T>() => StateMachine.HasState<T>();

    void IStateMachine<TOwner, TContext>.GotoState<T>() => StateMachine.GotoState<T>();

    /// <summary>
    /// Returns the machine, not the host, so chained calls go straight to it. A null context means
    /// the machine's default, even if the host's DefaultContext has changed since.
    /// </summary>
    IStateMachine<TOwner, TContext> IStateMachine<TOwner, TContext>.AddState<T>(TContext? context) =>
        StateMachine.AddState<T>(context);

    IStateMachine<TOwner, TContext> IStateMachine<TOwner, TContext>.AddState<T>(T instance, TContext? context) =>
        StateMachine.AddState(instance, context);

    TContext? IStateMachine<TOwner, TContext>.GetStateContext<T>() => StateMachine.GetStateContext<T>();
}
