using Engine.Diagnostics;
using Toolkit.Observer;

namespace Toolkit.States;

/// <summary>A state that knows where it may go from here. It is entered within the call that asks for it.</summary>
/// <typeparam name="TOwner">Who is in this state.</typeparam>
/// <typeparam name="TBase">What all states of the owner extend.</typeparam>
/// <typeparam name="TState">What the owner calls on its current state.</typeparam>
public abstract class ABaseState<TOwner, TBase, TState>(TOwner owner) : IBaseState
    where TOwner : class, IStateObject<TState>
    where TBase : ABaseState<TOwner, TBase, TState>, TState
    where TState : class, IBaseState
{
    public TOwner StateOwner => owner;

    public TBase[] AvailableStates { get; set; } = [];

    void IBaseState.Enable() => Enabled();

    void IBaseState.Enable(Pack pack) => Enabled(pack);

    void IBaseState.Disable() => Disabled();

    protected abstract void Enabled();

    protected abstract void Enabled(Pack pack);

    protected abstract void Disabled();

    public virtual void SetAsFirstState() =>
        throw new NotImplementedException($"{GetType().Name} is not made to be the first state.");

    public void GotoState<T>()
        where T : TBase => GotoState(Find<T>());

    public void GotoState<T>(Pack pack)
        where T : TBase => GotoState(Find<T>(), pack);

    /// <summary>Goes there whether it is among the available states or not.</summary>
    public void GotoState(TBase state)
    {
        Leave(state);
        ((IBaseState)state).Enable();
    }

    public void GotoState(TBase state, Pack pack)
    {
        Leave(state);
        ((IBaseState)state).Enable(pack);
    }

    /// <summary>Says in the log that a state was asked for something it mustn't do.</summary>
    protected void LogException(string methodName) => Log.Error(ProtocolCorruptedMess(methodName));

    protected string ProtocolCorruptedMess(string methodName) =>
        $">> State protocol error: Is forbidden to call {methodName} from {GetType().Name}";

    // The target is looked up before anything is left, so that a wrong one leaves the owner where it was.
    protected TBase Find<T>()
        where T : TBase =>
        Array.Find(AvailableStates, state => state.GetType() == typeof(T))
        ?? throw new InvalidOperationException($"{typeof(T).FullName} was't assigned as a GotoState in {owner.CurrentState}");

    protected void Leave(TBase next)
    {
        if (owner.CurrentState is { } current)
        {
            owner.PreviousState = current;
            current.Disable();
        }
        owner.CurrentState = next;
    }
}

/// <summary>A state that is entered with typed data instead of a list of values.</summary>
public abstract class ABaseStateTypal<TOwner, TBase, TState>(TOwner owner)
    : ABaseState<TOwner, TBase, TState>(owner),
        IBaseStateTypal
    where TOwner : class, IStateObject<TState>
    where TBase : ABaseState<TOwner, TBase, TState>, TState
    where TState : class, IBaseState
{
    public virtual void Enable(IPack pack) { }

    public void GotoState<T>(IPack pack)
        where T : TBase, IBaseStateTypal
    {
        TBase next = Find<T>();
        Leave(next);
        ((IBaseStateTypal)next).Enable(pack);
    }

    protected override void Enabled() { }

    protected override void Enabled(Pack pack) { }

    protected override void Disabled() { }
}
