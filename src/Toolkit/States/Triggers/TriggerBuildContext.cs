/*
 * Holds the parts of one trigger while its builder fills them in, along with the machine's builder
 * they are meant for.
 */
namespace Toolkit.States.Triggers;

/// <summary>A trigger while it is being declared.</summary>
public struct TriggerBuildContext<TState, TTrigger>
    where TState : struct, Enum
    where TTrigger : notnull
{
    public IFSMBuilder<TState> Builder;
    public TTrigger TriggerValue;

    /// <summary>False: it answers to its type alone.</summary>
    public bool UseValue;
    public Trigger<TState> ResultTrigger;

    public void WithCondition(Delegate condition, bool isFirst)
    {
        // Condition1 is asked before the action runs and Condition2 after it, so the slot decides
        // when the check happens. A second call for the same slot replaces the first.
        if (isFirst)
            ResultTrigger.Condition1 = new DelegateInfo<TState>(condition);
        else
            ResultTrigger.Condition2 = new DelegateInfo<TState>(condition);
    }

    public void WithExecute(Delegate action) => ResultTrigger.Execute = new DelegateInfo<TState>(action);

    public void WithJumpTo(TState state) => ResultTrigger.JumpTo = state;

    public readonly Trigger<TState> Build() => ResultTrigger;
}
