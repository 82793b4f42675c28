using System.Collections;
using Engine.Diagnostics;

namespace Toolkit.States;

/// <summary>
/// One step of a behaviour: what happens when it begins, on every tick, and when it ends. Its routines end with it.
/// </summary>
public abstract class StateBase<TOwner, TContext> : IStateBase<TOwner, TContext>
    where TContext : class
{
    private readonly EnumeratorProcessorList _routines = new();
    private StateMachineClass<TOwner, TContext> _machine = null!;
    private Condition _condition;

    private enum Condition
    {
        Inactive = 0,
        Active = 1,
    }

    public TContext Context { get; set; } = null!;
    public TOwner Owner { get; set; } = default!;

    TContext IStateBase<TOwner, TContext>.ContextInternal => Context;

    /// <summary>Once, when the machine takes the state in.</summary>
    public virtual void OnCreated() { }

    public virtual void Dispose() => GC.SuppressFinalize(this);

    public virtual void Enter() { }

    public virtual void Execute() { }

    public virtual void Exit() { }

    void IStateBase<TOwner, TContext>.Init(StateMachineClass<TOwner, TContext> machine, TOwner owner, TContext context)
    {
        _routines.Clear();
        _condition = Condition.Inactive;
        (_machine, Owner, Context) = (machine, owner, context);
        OnCreated();
    }

    void IStateBase<TOwner, TContext>.EnterInternal()
    {
        _condition = Condition.Active;
        Enter();
    }

    void IStateBase<TOwner, TContext>.ExecuteInternal()
    {
        _routines.Execute();
        Execute();
    }

    void IStateBase<TOwner, TContext>.ExitInternal()
    {
        // One that the machine was led past before it had begun has nothing to end.
        if (_condition == Condition.Inactive)
            return;
        _condition = Condition.Inactive;
        _routines.Clear();
        Exit();
    }

    protected void GotoState<T>()
        where T : class, IStateBase<TOwner, TContext>
    {
        if (_condition == Condition.Active)
            _machine.GotoState<T>();
        else
            Log.Warning("StateMachine - You can't run StateBase.GotoState() while state is inactive.");
    }

    protected bool IsPreviosState<T>() => _machine.IsPreviosState<T>();

    /// <summary>
    /// Runs steps of this state, one a tick; the first runs inside this call. They may yield nothing, a wait in
    /// seconds of either clock, or further steps.
    /// </summary>
    protected EnumeratorProcessor? RunEnumerator(IEnumerator routine)
    {
        if (_condition == Condition.Active)
            return _routines.Add(routine);
        Log.Warning("StateMachine - You can't run StateBase.RunEnumerator() while state is inactive.");
        return null;
    }

    protected void StopEnumerator(EnumeratorProcessor? processor) => _routines.Remove(processor);
}
