using Toolkit.Lists;

namespace Toolkit.LocalEvents;

/// <summary>Names an event to wait for, and how long.</summary>
public sealed class LESOneShotCallbackSelector(Enum? enumValue = null) : LESEventSelector(enumValue)
{
    /// <summary>Seconds of game time.</summary>
    public float Timeout { get; set; }

    public PackedDataID AddTo(LESAggregator? aggregator, Action callback) =>
        aggregator?.AddOneShotCallback(EnumType, EnumValue, Timeout, callback) ?? default;
}
