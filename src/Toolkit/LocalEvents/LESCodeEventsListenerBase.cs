namespace Toolkit.LocalEvents;

/// <summary>A component that belongs to an aggregator and is set up with it.</summary>
public abstract class LESCodeEventsListenerBase : LESLeaf, ILESRawListener
{
    private bool _isInited;

    public LESAggregator? CurrEventService { get; private set; }

    public virtual int InitializeOrder { get; set; }

    protected virtual void OnConnected() { }

    /// <summary>The old aggregator can still be asked.</summary>
    protected virtual void OnDisconnected() { }

    /// <summary>Once, when the aggregator's whole tree stands.</summary>
    protected virtual void OnInitialize() { }

    public void SetCurrentLocalEventsService(LESAggregator? aggregator)
    {
        if (aggregator is null)
            OnLocalServiceConnectChanged(false);
        CurrEventService = aggregator;
        if (aggregator is not null)
            OnLocalServiceConnectChanged(true);
    }

    public void Initialize()
    {
        if (_isInited)
            return;
        _isInited = true;
        OnInitialize();
    }

    public void OnLocalServiceConnectChanged(bool isConnected)
    {
        if (isConnected)
            OnConnected();
        else
            OnDisconnected();
    }
}
