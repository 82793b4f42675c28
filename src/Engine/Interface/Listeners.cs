namespace Engine.Interface;

/// <summary>A list of calls that may be changed while it is being called: a change holds from the next time on.</summary>
public sealed class Listeners
{
    private Action[] _calls = [];

    public int Count => _calls.Length;

    public void Add(Action call) => _calls = [.. _calls, call];

    public void Remove(Action call) => _calls = [.. _calls.Where(known => known != call)];

    public void Clear() => _calls = [];

    public void Call()
    {
        foreach (Action call in _calls)
            call();
    }
}

/// <inheritdoc cref="Listeners"/>
public sealed class Listeners<T>
{
    private Action<T>[] _calls = [];

    public void Add(Action<T> call) => _calls = [.. _calls, call];

    public void Call(T value)
    {
        foreach (Action<T> call in _calls)
            call(value);
    }
}
