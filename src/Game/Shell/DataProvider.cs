namespace Game.Shell;

/// <summary>A slot that one part of the game fills and others watch.</summary>
public sealed class DataProvider<T>
    where T : class
{
    /// <summary>Raised after each change; not for a value that is there already.</summary>
    public event Action<T?>? OnValueChanged;

    public T? Value { get; private set; }
    public bool HasValue => Value is not null;

    public void SetValue(T? value)
    {
        Value = value;
        OnValueChanged?.Invoke(value);
    }
}
