namespace Toolkit.Debugging;

/// <summary>The groups of options that are there now. Only a game that was started with tools has one.</summary>
public sealed class DebugConsole
{
    private readonly List<DebugOptionsBuilder> _groups = [];

    public event Action? Changed;

    /// <summary>Somebody is writing a value, so keys mean nothing else.</summary>
    public bool IsTyping { get; set; }

    public IEnumerable<DebugOptionsBuilder> Groups => _groups.OrderBy(group => group.Order);

    public void Add(DebugOptionsBuilder group)
    {
        if (_groups.Contains(group))
            return;
        _groups.Add(group);
        Changed?.Invoke();
    }

    public void Remove(DebugOptionsBuilder group)
    {
        if (_groups.Remove(group))
            Changed?.Invoke();
    }
}
