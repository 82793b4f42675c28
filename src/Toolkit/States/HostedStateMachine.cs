namespace Toolkit.States;

/// <summary>The state machine inside a component. It is made at the first call, for the component that it belongs to.</summary>
internal sealed class HostedStateMachine<TOwner, TContext>(object host) : IDisposable
    where TOwner : class
    where TContext : class
{
    private StateMachineClass<TOwner, TContext>? _machine;

    public bool EnableLog
    {
        get;
        set
        {
            field = value;
            if (_machine is not null)
                _machine.EnableLog = value;
        }
    }

    public bool IsInited => _machine is not null;

    public StateMachineClass<TOwner, TContext> Machine =>
        _machine ?? throw new InvalidOperationException($"{host.GetType().Name} uses its state machine before it has one.");

    public void Initialize(TContext? defaultContext, bool enableLog)
    {
        _machine = new StateMachineClass<TOwner, TContext>((host as TOwner)!, defaultContext);
        EnableLog |= enableLog;
    }

    public void Dispose() => _machine?.Dispose();
}
