/*
 * Gives a pooled component a state machine that it owns. InitializeStateMachine builds it, callers
 * then work with it through StateMachine, and Dispose passes on to it. The deriving class has to
 * be a TOwner itself, because the machine is handed this very object cast to that type.
 */
using Orix.Pool;

namespace Game.Toolkit.States;

/// <summary>The same as <see cref="StateMachineScene{TOwner, TContext}"/> for objects that are lent out by a pool.</summary>
public abstract class StateMachinePoolable<TOwner, TContext>
    : PoolableComponent<StateMachinePoolable<TOwner, TContext>>,
        IStateMachineHost<TOwner, TContext>,
        IDisposable
    where TOwner : class
    where TContext : class
{
    private StateMachineClass<TOwner, TContext>? _stateMachine;

    public bool IsStateMachineInited => _stateMachine is not null;

    /// <summary>
    /// Throws until InitializeStateMachine has run; ask IsStateMachineInited where the order is
    /// uncertain.
    /// </summary>
    public StateMachineClass<TOwner, TContext> StateMachine =>
        _stateMachine ?? throw new InvalidOperationException($"{GetType().Name} uses its state machine before it has one.");

    /// <summary>Only the first call counts.</summary>
    public void InitializeStateMachine(TContext? defaultContext, bool enableLog = false) =>
        _stateMachine ??= new StateMachineClass<TOwner, TContext>((this as TOwner)!, defaultContext, enableLog);

    public virtual void Dispose()
    {
        _stateMachine?.Dispose();
        GC.SuppressFinalize(this);
    }
}
