/*
 * Collects states and their triggers through chained calls and turns them into a running machine.
 * State() picks the state that later triggers go to. Each On call takes a pooled trigger builder
 * that points back here, and that builder comes in through AddTrigger() when the chain moves on.
 * Build() hands the gathered dictionary to the machine and closes this builder until
 * ReturnToPool() resets it.
 */
using Orix.ClassicPool;

namespace Toolkit.States.Triggers;

/// <summary>Where the declaration of a state machine begins.</summary>
public static class FSMBuilder
{
    public static IFSMBuilder<TState> GetNew<TState>(TState initialState)
        where TState : struct, Enum
    {
        FSMBuilder<TState> builder = ClassicPool<FSMBuilder<TState>>.Instance.GetItem();
        builder.Begin(initialState);
        return builder;
    }
}

/// <summary>Gathers the states of one machine. <see cref="FSMBuilder.GetNew"/> hands it out.</summary>
public sealed class FSMBuilder<TState> : IFSMBuilder<TState>
    where TState : struct, Enum
{
    private Dictionary<TState, State<TState>> _states = [];
    private State<TState>? _currentStateData;
    private TState _initialState;
    private bool _isBuilt;

    public IFSMBuilder<TState> State(TState state)
    {
        RequireOpen();
        // Naming a state again reopens it, so its new triggers join the earlier ones. On a miss
        // the field is null until the assignment below fills it.
        if (!_states.TryGetValue(state, out _currentStateData))
            _states[state] = _currentStateData = new State<TState>();
        return this;
    }

    public ITriggerExecuteBound<TState> OnEnter(Action action) => OnEnter().Do(action);

    public ITriggerBuilder<TState, DefaultTriggers> OnEnter() => On(DefaultTriggers.Enter);

    public ITriggerExecuteBound<TState> OnExit(Action action) => OnExit().Do(action);

    public ITriggerBuilder<TState, DefaultTriggers> OnExit() => On(DefaultTriggers.Exit);

    public ITriggerBuilder<TState, TTrigger> On<TTrigger>(TTrigger trigger)
        where TTrigger : notnull => GetTriggerBuilder(trigger, useValue: true);

    /// <summary>
    /// The default value is only a filler: with useValue false, AddTrigger() makes the key from the
    /// type alone.
    /// </summary>
    public ITriggerBuilder<TState, TTrigger> On<TTrigger>()
        where TTrigger : notnull => GetTriggerBuilder<TTrigger>(default!, useValue: false);

    /// <summary>Takes in a finished trigger and its builder back. One that says nothing, or belongs to no state, is dropped.</summary>
    public IFSMBuilder<TState> AddTrigger<TTrigger>(ITriggerBuilder<TState, TTrigger> pending)
        where TTrigger : notnull
    {
        RequireOpen();
        // The context is copied out before the pending builder goes back, because its
        // ReturnToPool() wipes what it holds.
        TriggerBuildContext<TState, TTrigger> context = pending.Build();
        pending.ReturnToPool();
        Trigger<TState> trigger = context.Build();
        if (!trigger.IsEmpty)
            _currentStateData?.Add(
                context.UseValue
                    ? FSMStatelessUtils.GetTriggerHash(context.TriggerValue)
                    : FSMStatelessUtils.GetTriggerHash<TTrigger>(),
                trigger
            );
        return this;
    }

    public FSMStateless<TState> Build()
    {
        RequireOpen();
        // Set before the constructor runs, as that enters the initial state and may call Enter
        // actions, which then find this builder closed.
        _isBuilt = true;
        return new FSMStateless<TState>(_states, _initialState);
    }

    public void ReturnToPool()
    {
        _currentStateData = null;
        _initialState = default;
        _isBuilt = false;
        // The machine keeps the very dictionary it got from Build(), so clearing it here would
        // empty a live machine; the next user needs a new one.
        _states = [];
        ClassicPool<FSMBuilder<TState>>.Instance.ReturnObject(this);
    }

    internal void Begin(TState initialState) => _initialState = initialState;

    private TriggerBuilder<TState, TTrigger> GetTriggerBuilder<TTrigger>(TTrigger trigger, bool useValue)
        where TTrigger : notnull
    {
        TriggerBuilder<TState, TTrigger> builder = ClassicPool<TriggerBuilder<TState, TTrigger>>.Instance.GetItem();
        builder.Begin(
            new TriggerBuildContext<TState, TTrigger>
            {
                Builder = this,
                TriggerValue = trigger,
                UseValue = useValue,
            }
        );
        return builder;
    }

    private void RequireOpen()
    {
        if (_isBuilt)
            throw new InvalidOperationException("State machine already built");
    }
}
