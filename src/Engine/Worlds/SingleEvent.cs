namespace Engine.Worlds;

/// <summary>An event that is either raised or not.</summary>
public sealed class SingleEvent<T> : IEventStore
    where T : struct
{
    private T _value;

    internal SingleEvent() { }

    public bool IsRaised { get; private set; }

    /// <summary>What the event says. Only meaningful while it is raised.</summary>
    public ref T Value
    {
        get
        {
            if (!IsRaised)
                throw new InvalidOperationException($"{typeof(T).Name} is not raised.");
            return ref _value;
        }
    }

    /// <summary>Raises the event for the caller to fill in. One that is already raised keeps its values.</summary>
    public ref T Raise()
    {
        IsRaised = true;
        return ref _value;
    }

    public void Clear()
    {
        IsRaised = false;
        _value = default;
    }
}
