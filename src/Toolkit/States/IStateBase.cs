/*
 * StateMachineClass drives a state through Init and the Internal methods; in StateBase these keep
 * its bookkeeping and call Enter, Execute and Exit.
 */
namespace Toolkit.States;

/// <summary>What a state machine calls on its states.</summary>
public interface IStateBase<TOwner, TContext> : IDisposable
    where TContext : class
{
    TContext ContextInternal { get; }

    void Init(StateMachineClass<TOwner, TContext> machine, TOwner owner, TContext context);

    void EnterInternal();

    void ExecuteInternal();

    void ExitInternal();

    void Enter();

    void Execute();

    void Exit();
}
