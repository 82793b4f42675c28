/*
 * Wraps a plain delegate in one object that is component, listener and its own single container,
 * so that an aggregator treats it like its other listeners. AddCallback builds it and adds it as a
 * component; AddListener then sets the aggregator, has the hash computed and files the delegate
 * under it. The caller keeps the returned handle to remove the callback or add it again.
 */
namespace Toolkit.LocalEvents;

/// <summary>Lets code listen to one event without a component of its own.</summary>
public sealed class LESCodeCallback(Enum? enumValue, Action callback)
    : ILESComponent,
        ILESRawListener,
        ILESListener,
        ILESContainer,
        ILESCallback
{
    public bool IsComposite => false;
    public string name => nameof(LESCodeCallback);
    public int InitializeOrder => 0;
    public int ContainersCount => 1;
    public Action? Callback { get; private set; } = callback;
    public Type? EnumType => enumValue?.GetType();
    public Enum? EnumValue => enumValue;
    public long EventHashCode { get; private set; }
    public LESAggregator? CurrAggregator { get; private set; }

    public ILESContainer GetContainer(int index) => this;

    /// <summary>
    /// Call this only while the callback isn't added: the aggregator has combined the old delegate
    /// into its own, and removal subtracts whatever Callback holds by then.
    /// </summary>
    public void SetCallback(Action callback) => Callback = callback;

    /// <summary>
    /// EventHashCode is 0 until this runs, so AddListener calls HashCallbacks before it reads the
    /// code. Without an event both arguments are null, and AddListener skips the container
    /// afterwards.
    /// </summary>
    public void HashEventCode() => EventHashCode = LESUtils.GetHashCode(EnumType, EnumValue);

    public void HashCallbacks() => HashEventCode();

    public void SetCurrentLocalEventsService(LESAggregator? aggregator) => CurrAggregator = aggregator;

    public void Initialize() { }
}

/// <summary>Callbacks on an aggregator, by event.</summary>
public static class LESAggregatorCallbackEx
{
    public static ILESCallback AddCallback<T>(this LESAggregator aggregator, T value, Action callback)
        where T : struct, Enum => aggregator.Add(new LESCodeCallback(value, callback));

    /// <summary>Without an event the callback is kept but never runs.</summary>
    public static ILESCallback AddCallback(this LESAggregator aggregator, LESEventSelector? selector, Action callback) =>
        aggregator.Add(new LESCodeCallback(selector?.EnumValue, callback));

    /// <summary>Adds one again that was removed.</summary>
    public static void AddCallback(this LESAggregator aggregator, ILESCallback? callback) =>
        aggregator.AddComponent(callback as ILESComponent);

    public static void RemoveCallback(this LESAggregator aggregator, ILESCallback? callback) =>
        aggregator.RemoveComponent(callback as ILESComponent);

    /// <summary>
    /// Hands back the very object that was added, since RemoveCallback needs that same component.
    /// </summary>
    private static LESCodeCallback Add(this LESAggregator aggregator, LESCodeCallback callback)
    {
        aggregator.AddComponent(callback);
        return callback;
    }
}
