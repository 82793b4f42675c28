using Engine.Diagnostics;

namespace Toolkit.States;

/// <summary>
/// Keeps one instance of each state class and knows which is current. The owner ticks it. States may go on to
/// others from wherever they are: the change they ask for is complete when the call returns.
/// </summary>
public sealed class StateMachineClass<TOwner, TContext>(TOwner owner, TContext? defaultContext, bool enableLog = false)
    : IStateMachine<TOwner, TContext>,
        IDisposable
    where TContext : class
{
    private readonly Dictionary<Type, IStateBase<TOwner, TContext>> _byType = [];
    private readonly List<IStateBase<TOwner, TContext>> _states = [];
    private IStateBase<TOwner, TContext>? _current;
    private IStateBase<TOwner, TContext>? _previous;
    private int _transitions;

    /// <summary>Whether states that were never added are made when they are first gone to.</summary>
    public bool AutoCreateStates { get; set; } = true;
    public bool EnableLog { get; set; } = enableLog;
    public TContext? DefaultContext => defaultContext;
    public Type? CurrentStateType => _current?.GetType();

    public void DoUpdate() => _current?.ExecuteInternal();

    public bool IsCurrentState<T>() => _current is T;

    public bool IsPreviosState<T>() => _previous is T;

    public bool HasState<T>() => _byType.ContainsKey(typeof(T));

    public TContext? GetStateContext<T>() => _byType.GetValueOrDefault(typeof(T))?.ContextInternal;

    public IStateMachine<TOwner, TContext> AddState<T>(TContext? context = null)
        where T : class, IStateBase<TOwner, TContext>, new() => AddState(new T(), context);

    public IStateMachine<TOwner, TContext> AddState<T>(T instance, TContext? context = null)
        where T : class, IStateBase<TOwner, TContext>
    {
        TContext known =
            context
            ?? defaultContext
            ?? throw new InvalidOperationException($"[{typeof(TOwner).Name}].CreateState() {typeof(TContext).Name} is null");
        instance.Init(this, owner, known);
        _byType.Add(typeof(T), instance);
        _states.Add(instance);
        return this;
    }

    public void GotoState<T>()
        where T : class, IStateBase<TOwner, TContext>
    {
        if (Find<T>() is not { } next)
        {
            string from = CurrentStateType?.Name ?? "None";
            Log.Warning($"[{typeof(TOwner).Name}] {from} -x-> {typeof(T).Name}. {typeof(T).Name} is null.");
            return;
        }
        int transition = ++_transitions;
        (_previous, _current) = (_current, next);
        _previous?.ExitInternal();
        // Someone may have led the machine on while the old state left; then that state has been entered already.
        if (transition == _transitions)
            next.EnterInternal();
    }

    /// <summary>Disposes the states, in the order they were added. The current one is not left.</summary>
    public void Dispose()
    {
        foreach (IStateBase<TOwner, TContext> state in _states)
            state.Dispose();
    }

    private IStateBase<TOwner, TContext>? Find<T>()
        where T : class, IStateBase<TOwner, TContext>
    {
        if (_byType.TryGetValue(typeof(T), out IStateBase<TOwner, TContext>? known))
            return known;
        if (AutoCreateStates)
        {
            AddState(Activator.CreateInstance<T>());
            return _byType[typeof(T)];
        }
        Log.Warning($"[{typeof(TOwner).Name}] Can't create {typeof(T).Name}, because AutoCreateStates is disabled.");
        return null;
    }
}
