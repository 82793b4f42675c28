using Orix.Pool;

namespace Toolkit.States;

/// <summary>The same as <see cref="StateMachineScene{TOwner, TContext}"/> for objects that are lent out by a pool.</summary>
public abstract class StateMachinePoolable<TOwner, TContext>
    : PoolableComponent<StateMachinePoolable<TOwner, TContext>>,
        IStateMachineHost<TOwner, TContext>,
        IDisposable
    where TOwner : class
    where TContext : class
{
    private StateMachineClass<TOwner, TContext>? _stateMachine;

    /// <summary>For states that are added without a context. The machine keeps the one it began with.</summary>
    public TContext? DefaultContext { get; set; }

    public bool EnableLog
    {
        get;
        set
        {
            field = value;
            if (_stateMachine is not null)
                _stateMachine.EnableLog = value;
        }
    }

    public bool IsStateMachineInited => _stateMachine is not null;

    public StateMachineClass<TOwner, TContext> StateMachine =>
        _stateMachine ?? throw new InvalidOperationException($"{GetType().Name} uses its state machine before it has one.");

    /// <summary>Only the first call counts.</summary>
    public void InitializeStateMachine(TContext? defaultContext, bool enableLog = false)
    {
        if (IsStateMachineInited)
            return;
        DefaultContext = defaultContext;
        _stateMachine = new StateMachineClass<TOwner, TContext>((this as TOwner)!, defaultContext);
        EnableLog |= enableLog;
    }

    public virtual void Dispose()
    {
        _stateMachine?.Dispose();
        GC.SuppressFinalize(this);
    }
}
