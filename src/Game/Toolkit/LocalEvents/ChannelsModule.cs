/*
 * Keeps the channels of one aggregator and subscribes it to them, all together or one by one.
 * Unsubscribe leaves the list as it is, so a later Subscribe joins the same channels again;
 * RemoveChannel is what takes one off.
 */
namespace Game.Toolkit.LocalEvents;

/// <summary>The channels that an aggregator hears besides its parent.</summary>
public sealed class ChannelsModule
{
    private readonly LESAggregator _aggregator;
    private readonly List<LESEventsChannel> _channels = [];
    private bool _canRecieveEventsWhenDisabled;

    internal ChannelsModule(LESAggregator aggregator) => _aggregator = aggregator;

    public int Count => _channels.Count;

    public bool CanRecieveEvents { get; set; } = true;

    public bool CanRecieveEventsWhenDisabled
    {
        get => _canRecieveEventsWhenDisabled;
        set
        {
            _canRecieveEventsWhenDisabled = value;
            // An aggregator that is already disabled must join its channels now to hear them; one
            // not yet inited is left alone.
            if (value && _aggregator is { IsInited: true, IsEnabled: false })
                Subscribe();
        }
    }

    public void Subscribe()
    {
        foreach (LESEventsChannel channel in _channels)
            channel.Subscribe(_aggregator);
    }

    public void Unsubscribe()
    {
        foreach (LESEventsChannel channel in _channels)
            channel.Unsubscribe(_aggregator);
    }

    public void AddChannel(LESEventsChannel? channel)
    {
        // A channel is held once, however often it is added, so one RemoveChannel undoes it.
        if (channel is null || _aggregator.IsDestroyed || _channels.Contains(channel))
            return;
        _channels.Add(channel);
        channel.Subscribe(_aggregator);
    }

    public void RemoveChannel(LESEventsChannel? channel)
    {
        if (channel is not null && _channels.Remove(channel))
            channel.Unsubscribe(_aggregator);
    }
}
