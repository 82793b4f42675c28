namespace Toolkit.Debugging;

/// <summary>A value that a debug panel shows and edits. It can be bound to a getter and a setter of one's own.</summary>
public sealed class FieldRef<T>
{
    private T _value;

    public FieldRef(T defaultValue)
    {
        _value = defaultValue;
        GetAction = GetValue;
        SetAction = SetValue;
    }

    public Func<T> GetAction { get; set; }
    public Action<T> SetAction { get; set; }

    /// <summary>Told of every edit, also of one that changes nothing.</summary>
    public Action<T>? OnValueChanged { get; set; }

    public T Value
    {
        get => _value;
        set => SetValue(value);
    }

    public static implicit operator T(FieldRef<T> field) => field._value;

    public T GetValue() => _value;

    public void SetValue(T value)
    {
        _value = value;
        OnValueChanged?.Invoke(value);
    }
}
