using Toolkit.Lists;

namespace Toolkit.LocalEvents;

/// <summary>Fires its event after a while; each call sends one of its own on its way.</summary>
public sealed class LESDoDelayedEventSelector(Enum? enumValue = null) : LESDoEventSelector(enumValue)
{
    public const UpdateMethod UPDATE_METHOD = UpdateMethod.FixedUpdate;

    /// <summary>Seconds of game time; 0 fires at once.</summary>
    public float WaitTime { get; set; }

    public void RunDelayedCall(LESAggregator? aggregator) =>
        LES_DataSystems.DelayedSystem.Add(new LES_DelayedEventCall(this, aggregator), UPDATE_METHOD);

    private protected override void Send(LESAggregator? aggregator)
    {
        if (WaitTime <= 0)
            DoEventInternal(aggregator);
        else
            RunDelayedCall(aggregator);
    }
}
