using Engine.Diagnostics;

namespace Toolkit.States.Triggers;

/// <summary>
/// A state machine whose states are the values of an enumeration. It does what was declared with
/// <see cref="FSMBuilder"/> when its owner fires a trigger, and has no clock of its own.
/// </summary>
public sealed class FSMStateless<TState>
    where TState : struct, Enum
{
    private readonly Dictionary<TState, State<TState>> _states;

    /// <summary>The first state is entered here, before anyone else holds the machine.</summary>
    public FSMStateless(Dictionary<TState, State<TState>> states, TState initialState)
    {
        _states = states;
        PreviosState = initialState;
        EnterToState(initialState);
    }

    public TState CurrentState { get; set; }
    public TState PreviosState { get; set; }

    /// <summary>How many jumps are under way, each made while the one before it entered its state.</summary>
    public int JumpDepth { get; private set; }
    public bool IsInTransition => JumpDepth > 0;

    /// <summary>A state is being left; until it is, nothing else can be gone to.</summary>
    public bool IsInTransitionFromExit { get; private set; }

    /// <summary>How deep jumps may nest before they count as an endless loop.</summary>
    public int JumpsLoopDetection { get; set; } = 20;

    public void Trigger<TTrigger>(TTrigger trigger)
        where TTrigger : notnull => Fire<int>(CurrentState, FSMStatelessUtils.GetTriggerHash(trigger), default);

    public void Trigger<TTrigger, TArgument>(TTrigger trigger, TArgument argument)
        where TTrigger : notnull => Fire(CurrentState, FSMStatelessUtils.GetTriggerHash(trigger), Given(argument));

    /// <summary>Fires what was declared for the type of the trigger alone.</summary>
    public void Trigger<TTrigger>()
        where TTrigger : notnull => Fire<int>(CurrentState, FSMStatelessUtils.GetTriggerHash<TTrigger>(), default);

    public void Trigger<TTrigger, TArgument>(TArgument argument)
        where TTrigger : notnull => Fire(CurrentState, FSMStatelessUtils.GetTriggerHash<TTrigger>(), Given(argument));

    /// <summary>Leaves the current state for another, or for itself. States that were never declared are not gone to.</summary>
    public void JumpTo(TState state)
    {
        if (IsInTransitionFromExit)
        {
            Log.Error("Call JumpTo() inside OnExit() is not allowed");
            return;
        }
        if (IsInTransition && JumpDepth > JumpsLoopDetection)
        {
            Log.Error("JumpTo() loop detected! Return");
            return;
        }
        if (!_states.ContainsKey(state))
            return;
        JumpDepth++;
        ExitFromState(CurrentState);
        EnterToState(state);
        JumpDepth--;
    }

    public void ExitFromState(TState state)
    {
        PreviosState = state;
        IsInTransitionFromExit = true;
        Fire<int>(state, FSMStatelessUtils.GetTriggerHash(DefaultTriggers.Exit), default);
        IsInTransitionFromExit = false;
    }

    public void EnterToState(TState state)
    {
        CurrentState = state;
        Fire<int>(state, FSMStatelessUtils.GetTriggerHash(DefaultTriggers.Enter), default);
    }

    private static Fired<TArgument> Given<TArgument>(TArgument argument) => new(true, argument);

    private void Fire<TArgument>(TState state, long key, Fired<TArgument> fired)
    {
        if (!_states.TryGetValue(state, out State<TState>? declared) || declared.TriggersMap is not { } map)
            return;
        if (!map.TryGetValue(key, out List<Trigger<TState>>? triggers))
            return;
        foreach (Trigger<TState> trigger in triggers)
            if (Execute(trigger, fired) == TriggerExecutionResult.Break)
                return;
    }

    private TriggerExecutionResult Execute<TArgument>(in Trigger<TState> trigger, Fired<TArgument> fired)
    {
        if (trigger.Condition1.IsValid && !trigger.Condition1.Holds(this, fired))
            return TriggerExecutionResult.Continue;
        trigger.Execute.Run(this, fired);
        if (trigger.Condition2.IsValid && !trigger.Condition2.Holds(this, fired))
            return TriggerExecutionResult.Continue;
        if (trigger.JumpTo is not { } next)
            return TriggerExecutionResult.Ok;
        JumpTo(next);
        return TriggerExecutionResult.Break;
    }
}
