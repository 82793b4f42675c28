/*
 * Passes declaring calls on to the machine's builder after first closing the trigger that is still
 * pending. They run through Continue(), which lets the subclass add its trigger in OnFSMBindCall()
 * and then returns the machine's builder for the call itself. A trigger followed by State()
 * therefore lands in the state chosen before, and Build() still takes in the last one.
 */
namespace Toolkit.States.Triggers;

/// <summary>Lets a declaration go on from a pending trigger as if from the machine's builder, once that trigger is added.</summary>
public abstract class StatesBuilder<TState> : IFSMBuilder<TState>
    where TState : struct, Enum
{
    protected abstract IFSMBuilder<TState> Builder { get; }

    public IFSMBuilder<TState> State(TState state) => Continue().State(state);

    public ITriggerExecuteBound<TState> OnEnter(Action action) => Continue().OnEnter(action);

    public ITriggerBuilder<TState, DefaultTriggers> OnEnter() => Continue().OnEnter();

    public ITriggerExecuteBound<TState> OnExit(Action action) => Continue().OnExit(action);

    public ITriggerBuilder<TState, DefaultTriggers> OnExit() => Continue().OnExit();

    public ITriggerBuilder<TState, TTrigger> On<TTrigger>(TTrigger trigger)
        where TTrigger : notnull => Continue().On(trigger);

    public ITriggerBuilder<TState, TTrigger> On<TTrigger>()
        where TTrigger : notnull => Continue().On<TTrigger>();

    public IFSMBuilder<TState> AddTrigger<TTrigger>(ITriggerBuilder<TState, TTrigger> pending)
        where TTrigger : notnull => Continue().AddTrigger(pending);

    public FSMStateless<TState> Build() => Continue().Build();

    public abstract void ReturnToPool();

    protected virtual void OnFSMBindCall() { }

    private IFSMBuilder<TState> Continue()
    {
        // Read before the hook, since adding the trigger sends this object back to its pool and
        // wipes the context Builder comes from.
        IFSMBuilder<TState> builder = Builder;
        OnFSMBindCall();
        return builder;
    }
}
