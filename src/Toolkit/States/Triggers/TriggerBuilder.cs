/*
 * Declares one trigger step by step, with room for a condition, an action, a second condition and
 * a jump, all written into one context struct. The steps return this same object under different
 * interfaces, so the interface in hand decides which calls can follow. The trigger reaches the
 * machine's builder through AddTrigger(), either at once in JumpTo() or when a later call
 * inherited from StatesBuilder runs OnFSMBindCall(). AddTrigger() returns this object to the pool,
 * so a reference to it must not be used afterwards.
 */
using Orix.ClassicPool;

namespace Toolkit.States.Triggers;

/// <summary>One object behind all the steps in which a trigger is declared.</summary>
public sealed class TriggerBuilder<TState, TTrigger>
    : StatesBuilder<TState>,
        ITriggerBuilder<TState, TTrigger>,
        ITriggerFirstConditionBound<TState>,
        ITriggerExecuteBound<TState>,
        ITriggerSecondConditionBound<TState>
    where TState : struct, Enum
    where TTrigger : notnull
{
    /// <summary>
    /// Must not be readonly: the With methods change this struct in place, and on a readonly field
    /// they would change a copy.
    /// </summary>
    private TriggerBuildContext<TState, TTrigger> _context;

    protected override IFSMBuilder<TState> Builder => _context.Builder;

    public ITriggerExecuteBound<TState> Do(Action action) => Execute(action);

    public ITriggerExecuteBound<TState> Do(Action<FSMStateless<TState>> action) => Execute(action);

    public ITriggerExecuteBound<TState> Do<TArgument>(Action<TArgument> action) => Execute(action);

    public ITriggerExecuteBound<TState> Do<TArgument>(Action<FSMStateless<TState>, TArgument> action) => Execute(action);

    public IFSMBuilder<TState> JumpTo(TState state)
    {
        _context.WithJumpTo(state);
        // The jump completes the trigger, so it is added without waiting for another call, and the
        // chain goes on from the machine's builder.
        return Builder.AddTrigger(this);
    }

    public override void ReturnToPool()
    {
        _context = default;
        ClassicPool<TriggerBuilder<TState, TTrigger>>.Instance.ReturnObject(this);
    }

    /// <summary>
    /// Explicit, because the inherited public Build() makes the whole machine. The struct is
    /// returned by value, so the caller's copy outlives ReturnToPool().
    /// </summary>
    TriggerBuildContext<TState, TTrigger> ITriggerResultBuilder<TState, TTrigger>.Build() => _context;

    ITriggerFirstConditionBound<TState> ITriggerConditionFirstBinder<TState>.If(Func<bool> condition) =>
        Condition(condition, isFirst: true);

    ITriggerFirstConditionBound<TState> ITriggerConditionFirstBinder<TState>.If(Func<FSMStateless<TState>, bool> condition) =>
        Condition(condition, isFirst: true);

    ITriggerFirstConditionBound<TState> ITriggerConditionFirstBinder<TState>.If<TArgument>(Func<TArgument, bool> condition) =>
        Condition(condition, isFirst: true);

    ITriggerFirstConditionBound<TState> ITriggerConditionFirstBinder<TState>.If<TArgument>(
        Func<FSMStateless<TState>, TArgument, bool> condition
    ) => Condition(condition, isFirst: true);

    /// <summary>
    /// The parameters match those of the first binder; the static type of the step selects this one
    /// and so fills Condition2.
    /// </summary>
    ITriggerSecondConditionBound<TState> ITriggerConditionSecondBinder<TState>.If(Func<bool> condition) =>
        Condition(condition, isFirst: false);

    ITriggerSecondConditionBound<TState> ITriggerConditionSecondBinder<TState>.If(Func<FSMStateless<TState>, bool> condition) =>
        Condition(condition, isFirst: false);

    ITriggerSecondConditionBound<TState> ITriggerConditionSecondBinder<TState>.If<TArgument>(Func<TArgument, bool> condition) =>
        Condition(condition, isFirst: false);

    ITriggerSecondConditionBound<TState> ITriggerConditionSecondBinder<TState>.If<TArgument>(
        Func<FSMStateless<TState>, TArgument, bool> condition
    ) => Condition(condition, isFirst: false);

    internal void Begin(TriggerBuildContext<TState, TTrigger> context) => _context = context;

    protected override void OnFSMBindCall() => Builder.AddTrigger(this);

    private TriggerBuilder<TState, TTrigger> Condition(Delegate condition, bool isFirst)
    {
        _context.WithCondition(condition, isFirst);
        return this;
    }

    private TriggerBuilder<TState, TTrigger> Execute(Delegate action)
    {
        _context.WithExecute(action);
        return this;
    }
}
