/*
 * Lets a scene component stand in for a state machine: it holds one and passes the calls of the
 * machine's interface on to it. InitializeStateMachine has to come first, since the passed-on
 * calls go through Machine, which throws until then. EnableLog and DefaultContext can be used
 * earlier. The component must itself be a TOwner, because the machine receives this object cast to
 * that type.
 */
using Engine.Scenes;

namespace Game.Toolkit.States;

/// <summary>A component that is its own state machine's owner. It still has to tick the machine itself.</summary>
public abstract class StateMachineScene<TOwner, TContext> : Component, IStateMachine<TOwner, TContext>, IDisposable
    where TOwner : class
    where TContext : class
{
    private StateMachineClass<TOwner, TContext>? _stateMachine;
    private bool _enableLog;

    public bool IsStateMachineInited => _stateMachine is not null;
    public TContext? DefaultContext { get; set; }

    /// <summary>
    /// Held in a field as well, so that it can be read without a machine. A value set early is
    /// overwritten by the flag given to InitializeStateMachine; one set later reaches the machine
    /// at once.
    /// </summary>
    public bool EnableLog
    {
        get => _enableLog;
        set
        {
            _enableLog = value;
            if (_stateMachine is not null)
                _stateMachine.EnableLog = value;
        }
    }

    private StateMachineClass<TOwner, TContext> Machine =>
        _stateMachine ?? throw new InvalidOperationException($"{GetType().Name} uses its state machine before it has one.");

    /// <summary>Only the first call counts.</summary>
    public void InitializeStateMachine(TContext? defaultContext, bool enableLog = false)
    {
        if (IsStateMachineInited)
            return;
        (DefaultContext, _enableLog) = (defaultContext, enableLog);
        _stateMachine = new StateMachineClass<TOwner, TContext>((this as TOwner)!, defaultContext, enableLog);
    }

    public void DoUpdate() => Machine.DoUpdate();

    public bool IsCurrentState<T>() => Machine.IsCurrentState<T>();

    public bool IsPreviosState<T>() => Machine.IsPreviosState<T>();

    public bool HasState<T>() => Machine.HasState<T>();

    public void GotoState<T>()
        where T : class, IStateBase<TOwner, TContext> => Machine.GotoState<T>();

    public IStateMachine<TOwner, TContext> AddState<T>(TContext? context = null)
        where T : class, IStateBase<TOwner, TContext>, new() => Machine.AddState<T>(context);

    public IStateMachine<TOwner, TContext> AddState<T>(T instance, TContext? context = null)
        where T : class, IStateBase<TOwner, TContext> => Machine.AddState(instance, context);

    public TContext? GetStateContext<T>() => Machine.GetStateContext<T>();

    public virtual void Dispose()
    {
        // Goes to the field and not to Machine, which would throw for a component that was never
        // initialized.
        _stateMachine?.Dispose();
        GC.SuppressFinalize(this);
    }
}
