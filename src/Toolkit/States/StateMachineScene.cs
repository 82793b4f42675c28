using Engine.Scenes;

namespace Toolkit.States;

/// <summary>A component that is its own state machine's owner. It still has to tick the machine itself.</summary>
public abstract class StateMachineScene<TOwner, TContext> : Component, IStateMachineHost<TOwner, TContext>, IDisposable
    where TOwner : class
    where TContext : class
{
    private readonly HostedStateMachine<TOwner, TContext> _hosted;

    protected StateMachineScene() => _hosted = new HostedStateMachine<TOwner, TContext>(this);

    /// <summary>For states that are added without a context. The machine keeps the one it began with.</summary>
    public TContext? DefaultContext { get; set; }

    public bool EnableLog
    {
        get => _hosted.EnableLog;
        set => _hosted.EnableLog = value;
    }

    public bool IsStateMachineInited => _hosted.IsInited;
    public StateMachineClass<TOwner, TContext> StateMachine => _hosted.Machine;

    /// <summary>Only the first call counts.</summary>
    public void InitializeStateMachine(TContext? defaultContext, bool enableLog = false)
    {
        if (IsStateMachineInited)
            return;
        DefaultContext = defaultContext;
        _hosted.Initialize(defaultContext, enableLog);
    }

    public virtual void Dispose()
    {
        _hosted.Dispose();
        GC.SuppressFinalize(this);
    }

    protected override void WhenDestroyed() => Dispose();
}
