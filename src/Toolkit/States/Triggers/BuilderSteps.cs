/*
 * Splits the declaration of a state machine into small interfaces, so that the compiler lets
 * through only a call that may come next. Each step returns the interface that holds the calls
 * allowed after it, and JumpTo leads back to IFSMBuilder, where the next trigger or state can
 * begin. IFSMBuilder and ITriggerBuilder combine the narrow interfaces and can be returned to a
 * pool.
 */
namespace Toolkit.States.Triggers;

// What may follow what when a machine is declared:
// State, then On, OnEnter or OnExit, then perhaps If, then JumpTo or Do; after Do perhaps another If and JumpTo.

public interface IPoolable
{
    void ReturnToPool();
}

public interface IFSMStateBinder<TState>
    where TState : struct, Enum
{
    /// <summary>Names the state that the following triggers belong to.</summary>
    IFSMBuilder<TState> State(TState state);
}

public interface IFSMEnterTriggerBinder<TState>
    where TState : struct, Enum
{
    /// <summary>
    /// Returns what Do returns, so the action counts as given and a condition can now guard only a
    /// jump. The overload without an action lets a condition come first.
    /// </summary>
    ITriggerExecuteBound<TState> OnEnter(Action action);

    ITriggerBuilder<TState, DefaultTriggers> OnEnter();
}

public interface IFSMExitTriggerBinder<TState>
    where TState : struct, Enum
{
    ITriggerExecuteBound<TState> OnExit(Action action);

    ITriggerBuilder<TState, DefaultTriggers> OnExit();
}

public interface IFSMTriggerBinder<TState>
    where TState : struct, Enum
{
    ITriggerBuilder<TState, TTrigger> On<TTrigger>(TTrigger trigger)
        where TTrigger : notnull;

    /// <summary>Answers when the type alone is fired, without a value.</summary>
    ITriggerBuilder<TState, TTrigger> On<TTrigger>()
        where TTrigger : notnull;
}

public interface IFSMResultBuilder<TState>
    where TState : struct, Enum
{
    /// <summary>Once; nothing can be declared afterwards.</summary>
    FSMStateless<TState> Build();
}

public interface IFSMBuilder<TState>
    : IFSMStateBinder<TState>,
        IFSMEnterTriggerBinder<TState>,
        IFSMExitTriggerBinder<TState>,
        IFSMTriggerBinder<TState>,
        IFSMResultBuilder<TState>,
        IPoolable
    where TState : struct, Enum
{
    IFSMBuilder<TState> AddTrigger<TTrigger>(ITriggerBuilder<TState, TTrigger> pending)
        where TTrigger : notnull;
}

public interface ITriggerConditionFirstBinder<TState>
    where TState : struct, Enum
{
    ITriggerFirstConditionBound<TState> If(Func<bool> condition);

    ITriggerFirstConditionBound<TState> If(Func<FSMStateless<TState>, bool> condition);

    /// <summary>
    /// DelegateInfo asks such a condition only when the trigger carries an argument that its
    /// parameter can take; otherwise it doesn't hold. A condition on a string is thus false for a
    /// trigger fired with the number 5.
    /// </summary>
    ITriggerFirstConditionBound<TState> If<TArgument>(Func<TArgument, bool> condition);

    ITriggerFirstConditionBound<TState> If<TArgument>(Func<FSMStateless<TState>, TArgument, bool> condition);
}

public interface ITriggerConditionSecondBinder<TState>
    where TState : struct, Enum
{
    ITriggerSecondConditionBound<TState> If(Func<bool> condition);

    ITriggerSecondConditionBound<TState> If(Func<FSMStateless<TState>, bool> condition);

    ITriggerSecondConditionBound<TState> If<TArgument>(Func<TArgument, bool> condition);

    ITriggerSecondConditionBound<TState> If<TArgument>(Func<FSMStateless<TState>, TArgument, bool> condition);
}

public interface ITriggerExecuteBinder<TState>
    where TState : struct, Enum
{
    ITriggerExecuteBound<TState> Do(Action action);

    ITriggerExecuteBound<TState> Do(Action<FSMStateless<TState>> action);

    /// <summary>
    /// With no argument, or one of an unfitting type, DelegateInfo skips the action without a log
    /// entry. The compiler can't warn of it, as TArgument isn't tied to TTrigger.
    /// </summary>
    ITriggerExecuteBound<TState> Do<TArgument>(Action<TArgument> action);

    ITriggerExecuteBound<TState> Do<TArgument>(Action<FSMStateless<TState>, TArgument> action);
}

public interface ITriggerJumpToBinder<TState>
    where TState : struct, Enum
{
    IFSMBuilder<TState> JumpTo(TState state);
}

public interface ITriggerResultBuilder<TState, TTrigger>
    where TState : struct, Enum
    where TTrigger : notnull
{
    TriggerBuildContext<TState, TTrigger> Build();
}

public interface ITriggerBuilder<TState, TTrigger>
    : ITriggerConditionFirstBinder<TState>,
        ITriggerExecuteBinder<TState>,
        ITriggerResultBuilder<TState, TTrigger>,
        ITriggerJumpToBinder<TState>,
        IPoolable
    where TState : struct, Enum
    where TTrigger : notnull;

/// <summary>
/// Has no If, so one condition is all that can precede Do or JumpTo; several must be joined inside
/// one delegate.
/// </summary>
public interface ITriggerFirstConditionBound<TState> : ITriggerExecuteBinder<TState>, ITriggerJumpToBinder<TState>
    where TState : struct, Enum;

/// <summary>
/// Being an IFSMBuilder too, it makes the jump optional: after Do the next On, State or Build may
/// follow at once.
/// </summary>
public interface ITriggerExecuteBound<TState>
    : ITriggerConditionSecondBinder<TState>,
        ITriggerJumpToBinder<TState>,
        IFSMBuilder<TState>
    where TState : struct, Enum;

/// <summary>
/// Offers JumpTo alone, so a chain can't go on from a second condition without the jump it guards.
/// </summary>
public interface ITriggerSecondConditionBound<TState> : ITriggerJumpToBinder<TState>
    where TState : struct, Enum;
