using Engine.Scenes;

namespace Toolkit.LocalEvents;

/// <summary>Where a selector sends its event.</summary>
public enum EventLevel
{
    OnlyChannel = -1,
    Current = 0,
    Parent = 1,
    Root = 2,
    Custom = 3,
}

/// <summary>Fires an event: on a channel, and on the aggregator at hand or one that stands in some relation to it.</summary>
public class LESDoEventSelector : LESEventSelector
{
    public LESDoEventSelector(Enum? enumValue = null)
        : base(enumValue) { }

    public EventLevel EventLevel { get; set; }

    /// <summary>For <see cref="EventLevel.Custom"/>.</summary>
    public LESAggregator? CustomLesAggreagator { get; set; }

    /// <summary>Gets every event too, if there is one.</summary>
    public LESEventsChannel? Channel { get; set; }

    public double LastCallTime { get; private set; } = -1;

    public virtual void DoEvent(LESAggregator? aggregator, bool oneCallPerFrame)
    {
        if (oneCallPerFrame && !CanCallEvent())
            return;
        EventHashCode = LESUtils.GetHashCode(EnumType, EnumValue);
        Send(aggregator);
    }

    /// <summary>Once a frame; for those who called <see cref="LESEventSelector.HashEventCode"/> before.</summary>
    public virtual void DoEventByHashCode(LESAggregator? aggregator)
    {
        if (CanCallEvent())
            Send(aggregator);
    }

    public void DoEventInternal(LESAggregator? aggregator)
    {
        Channel?.Invoke(EventHashCode);
        if (GetAggregatorByEventLevel(aggregator, EventLevel) is { IsDestroyed: false } target)
            target.InvokeEnumEventRecurcive(EventHashCode);
    }

    /// <summary>None where the aggregator is gone: what hung above it has no part in its events any more.</summary>
    public LESAggregator? GetAggregatorByEventLevel(LESAggregator? aggregator, EventLevel level)
    {
        if (level == EventLevel.Custom && CustomLesAggreagator.Exists())
            return CustomLesAggreagator;
        if (level == EventLevel.OnlyChannel || !aggregator.Exists())
            return null;
        return level switch
        {
            EventLevel.Parent => aggregator.ParentEventService ?? aggregator,
            EventLevel.Root => aggregator.RootEventService ?? aggregator,
            _ => aggregator,
        };
    }

    /// <summary>True once for every moment of game time.</summary>
    public bool CanCallEvent()
    {
        double now = GameLoop.Current.Clock.Now;
        if (now == LastCallTime)
            return false;
        LastCallTime = now;
        return true;
    }

    private protected virtual void Send(LESAggregator? aggregator) => DoEventInternal(aggregator);
}

/// <summary>For a tool that fires events by hand while the game runs.</summary>
public sealed class LESDoEventSelectorForRuntimeInspector(Enum? enumValue = null) : LESDoEventSelector(enumValue);
