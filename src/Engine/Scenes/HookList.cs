using System.Reflection;

namespace Engine.Scenes;

/// <summary>The running components that override one per-frame hook, in the order they were enabled.</summary>
internal sealed class HookList(string hook, params Type[] parameters)
{
    private readonly Dictionary<Type, bool> _overrides = [];
    private readonly List<Component?> _members = [];
    private readonly Dictionary<Component, int> _places = [];
    private bool _isRunning;

    public void Add(Component component)
    {
        if (!Overrides(component.GetType()))
            return;
        // Without steps nothing else closes gaps, and a paused game may still switch things on and off.
        if (!_isRunning && _members.Count > 32 && _places.Count < _members.Count / 2)
            CloseGaps();
        _places[component] = _members.Count;
        _members.Add(component);
    }

    public void Remove(Component component)
    {
        if (_places.Remove(component, out int place))
            _members[place] = null;
    }

    /// <summary>Components that join while this runs wait for the next time; those that leave or are destroyed are skipped.</summary>
    public void Run(Action<Component> call)
    {
        int count = _members.Count;
        _isRunning = true;
        for (int i = 0; i < count; i++)
            if (_members[i] is { IsDestroyed: false } component)
                GameLoop.Guard(component, call);
        _isRunning = false;
        if (_places.Count < _members.Count)
            CloseGaps();
    }

    private bool Overrides(Type type)
    {
        if (!_overrides.TryGetValue(type, out bool overrides))
        {
            const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
            overrides = type.GetMethod(hook, Any, parameters)!.DeclaringType != typeof(Component);
            _overrides[type] = overrides;
        }
        return overrides;
    }

    private void CloseGaps()
    {
        _members.RemoveAll(static m => m is null);
        for (int i = 0; i < _members.Count; i++)
            _places[_members[i]!] = i;
    }
}
