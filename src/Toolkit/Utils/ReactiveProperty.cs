/*
 * Holds a value together with the callbacks that want to hear of it. Plain setting only stores;
 * the forced way stores and then calls the listeners, without comparing old and new. Readers can
 * be given the narrower interface, which lets them read and subscribe but not set.
 */
using Engine.Diagnostics;

namespace Toolkit.Utils;

public interface IReadOnlyReactiveProperty<T>
{
    T Value { get; }

    void Subscribe(Action<T> action);

    void Unsubscribe(Action<T> action);
}

public interface IReactiveProperty<T> : IReadOnlyReactiveProperty<T>
{
    new T Value { get; set; }

    void SetValue(T value);

    void SetValueAndForceNotify(T value);
}

/// <summary>A value with listeners. They hear of it only when whoever sets it says so.</summary>
public class ReactiveProperty<T>(T value) : IReactiveProperty<T>, IDisposable
{
    private T _value = value;
    private Action<T>? _onPropertyChanged;

    public ReactiveProperty()
        : this(default!) { }

    /// <summary>Setting it tells nobody.</summary>
    public virtual T Value
    {
        get => _value;
        set => _value = value;
    }

    public virtual void SetValue(T value) => _value = value;

    public virtual void SetValueAndForceNotify(T value)
    {
        // Stored before the calls, so a listener that reads Value already sees the new one.
        _value = value;
        Faults.CallEach(_onPropertyChanged, value);
    }

    /// <summary>Who subscribes twice is told twice.</summary>
    public virtual void Subscribe(Action<T> action) => _onPropertyChanged += action;

    public virtual void Unsubscribe(Action<T> action) => _onPropertyChanged -= action;

    public virtual void Dispose()
    {
        // Drops the listeners but keeps the value, which stays readable.
        _onPropertyChanged = null;
        GC.SuppressFinalize(this);
    }
}
