using Engine.Scenes;

namespace Toolkit.LocalEvents;

/// <summary>Carries events to whoever subscribed.</summary>
public interface ILESEventsChannel
{
    void Subscribe(LESAggregator aggregator);

    void Unsubscribe(LESAggregator aggregator);

    void Invoke<T>(T value);

    void Invoke(long hash);
}

/// <summary>
/// Carries events to every aggregator that subscribed, across objects and scenes. Who comes or goes while an event is
/// under way counts from the next one on.
/// </summary>
public sealed class LESEventsChannel : ILESEventsChannel
{
    private readonly HashSet<LESAggregator> _aggregators = new(64);
    private readonly Dictionary<LESAggregator, bool> _comingAndGoing = new(64);
    private int _depth;

    /// <summary>In game time.</summary>
    public double LastInvokeTime { get; private set; }

    public void Subscribe(LESAggregator aggregator) => Change(aggregator, comes: true);

    public void Unsubscribe(LESAggregator aggregator) => Change(aggregator, comes: false);

    /// <summary>An enumeration's value reaches the listeners of that event, any other value the code that asked for its type.</summary>
    public void Invoke<T>(T value)
    {
        if (LESUtils.IsEnumEvent(value, out long hash))
            Invoke(hash);
        else
            Send(value, static (aggregator, sent) => aggregator.InvokeOnlyCodeEvents(sent));
    }

    /// <summary>Raises the event that has this number.</summary>
    public void Invoke(long hash) => Send(hash, static (aggregator, sent) => aggregator.InvokeEnumEventRecurcive(sent));

    private void Send<T>(T value, Action<LESAggregator, T> send)
    {
        LastInvokeTime = GameLoop.Current.Clock.Now;
        _depth++;
        try
        {
            foreach (LESAggregator aggregator in _aggregators)
                if (aggregator is { IsDestroyed: false, CanRecieveChannelEvent: true })
                    send(aggregator, value);
        }
        finally
        {
            // An event may raise another one here; the outermost still walks through the set.
            if (--_depth == 0)
                ResolveAddRemoveBuffer();
        }
    }

    private void Change(LESAggregator aggregator, bool comes)
    {
        if (_depth > 0)
            _comingAndGoing[aggregator] = comes;
        else if (comes)
            _aggregators.Add(aggregator);
        else
            _aggregators.Remove(aggregator);
    }

    private void ResolveAddRemoveBuffer()
    {
        foreach ((LESAggregator aggregator, bool comes) in _comingAndGoing)
            Change(aggregator, comes);
        _comingAndGoing.Clear();
        _aggregators.RemoveWhere(static aggregator => aggregator.IsDestroyed);
    }
}
