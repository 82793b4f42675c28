/*
 * Turns one received event into several. The container hashes all its Callbacks in
 * OnHashEventCode, which has to come first, because the listener raises them by hash code, in
 * array order; an empty array raises nothing.
 */
namespace Toolkit.LocalEvents.Reactions;

/// <summary>Answers an event with others, each in its own place and time.</summary>
public sealed class LES_EventsTransmitter : LESListenerBase<TransmitterEventContainer>
{
    protected override void OnLocalEventRecieved(TransmitterEventContainer container)
    {
        foreach (LESDoDelayedEventSelector selector in container.Callbacks)
            selector.DoEventByHashCode(CurrEventService);
    }
}

public sealed class TransmitterEventContainer : LESContainerBase
{
    public LESDoDelayedEventSelector[] Callbacks { get; set; } = [];

    protected override void OnHashEventCode()
    {
        foreach (LESDoDelayedEventSelector selector in Callbacks)
            selector.HashEventCode();
    }
}
