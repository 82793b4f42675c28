/*
 * Counts down delayed events and fires each through its selector. A record takes its wait and
 * aggregator when it is made, but the selector is shared, so its event number, level and channel
 * are read only on firing.
 */
using Engine.Diagnostics;
using Toolkit.Lists;

namespace Toolkit.LocalEvents;

/// <summary>An event on its way.</summary>
public record struct LES_DelayedEventCall(
    float TimeLeft,
    LESDoDelayedEventSelector EventSelector,
    LESAggregator? TargetAggregator
)
{
    public LES_DelayedEventCall(LESDoDelayedEventSelector selector, LESAggregator? target)
        : this(selector.WaitTime, selector, target) { }
}

/// <summary>Fires events when their delay is over. Delays stand still while the game does.</summary>
public sealed class LES_DelayedEventsSystem : DataSystemBase<LES_DelayedEventCall>
{
    protected override void Update(StructsList<LES_DelayedEventCall> list, float deltaTime)
    {
        list.Lock();
        try
        {
            // With a wait of 0.05 and steps of 0.02, the time left goes 0.03, 0.01, -0.01: the
            // event fires on the third step.
            for (int i = 0; i < list.Count; i++)
                if ((list.GetRaw(i).TimeLeft -= deltaTime) <= 0)
                {
                    LES_DelayedEventCall due = list.GetRaw(i);
                    list.RemoveRaw(i);
                    Fire(due);
                }
        }
        finally
        {
            list.Unlock();
        }
    }

    private static void Fire(in LES_DelayedEventCall due)
    {
        try
        {
            due.EventSelector.DoEventInternal(due.TargetAggregator);
        }
        catch (Exception e)
        {
            // Caught here so that one failing event doesn't keep the rest of the list from its
            // countdown in this step.
            Faults.Report(due.EventSelector, $"The delayed event {due.EventSelector.EnumValue} failed.", e);
        }
    }
}
