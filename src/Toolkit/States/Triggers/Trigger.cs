namespace Toolkit.States.Triggers;

/// <summary>What a state does when a trigger is fired: only if, then do, only if, then go on to another state. Each part may be missing.</summary>
public struct Trigger<TState>
    where TState : struct, Enum
{
    public DelegateInfo<TState> Condition1;
    public DelegateInfo<TState> Condition2;
    public DelegateInfo<TState> Execute;
    public TState? JumpTo;

    public readonly bool IsEmpty => !Condition1.IsValid && !Condition2.IsValid && !Execute.IsValid && JumpTo is null;
}

/// <summary>The triggers of one state by their key, in the order they were declared.</summary>
public sealed class State<TState>
    where TState : struct, Enum
{
    public Dictionary<long, List<Trigger<TState>>>? TriggersMap { get; private set; }

    internal void Add(long key, Trigger<TState> trigger)
    {
        TriggersMap ??= [];
        if (!TriggersMap.TryGetValue(key, out List<Trigger<TState>>? triggers))
            TriggersMap[key] = triggers = [];
        triggers.Add(trigger);
    }
}

public enum TriggerExecutionResult : byte
{
    Undefined = 0,
    Ok = 1,

    /// <summary>A condition held it back; the next trigger has its turn.</summary>
    Continue = 2,

    /// <summary>The state was left; the triggers after this one are not asked.</summary>
    Break = 3,
}
