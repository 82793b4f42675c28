namespace Toolkit.Utils;

/// <summary>A slot that one part of the game fills and others watch.</summary>
public sealed class DataProvider<T>
    where T : class
{
    /// <summary>Raised by each <see cref="SetValue"/>, with the same value again and with none too.</summary>
    public event Action<T?>? OnValueChanged;

    /// <summary>Writing it tells nobody.</summary>
    public T? Value { get; set; }
    public bool HasValue => Value is not null;

    public void SetValue(T? value)
    {
        Value = value;
        OnValueChanged?.Invoke(value);
    }
}
