using System.Reflection;

namespace Engine.Scenes;

/// <summary>The running components that override one per-frame hook, in the order they were enabled.</summary>
internal sealed class HookList(MethodInfo hook)
{
    private readonly Dictionary<Type, bool> _overrides = [];
    private readonly List<Component?> _members = [];
    private readonly Dictionary<Component, int> _places = [];
    private int _running;

    public void Add(Component component)
    {
        Type type = component.GetType();
        if (!_overrides.TryGetValue(type, out bool wanted))
        {
            MethodInfo own = type.GetMethod(hook.Name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!;
            _overrides[type] = wanted = own.DeclaringType != typeof(Component);
        }
        if (!wanted)
            return;
        _places[component] = _members.Count;
        _members.Add(component);
    }

    public void Remove(Component component)
    {
        if (_places.Remove(component, out int place))
            _members[place] = null;
    }

    /// <summary>Components that join while this runs wait for the next time; those that leave are skipped.</summary>
    public void Run(GameLoop loop, Action<Component> call)
    {
        int count = _members.Count;
        _running++;
        for (int i = 0; i < count; i++)
            if (_members[i] is { } component)
                loop.Guard(component, call);
        if (--_running == 0 && _places.Count < _members.Count)
            CloseGaps();
    }

    private void CloseGaps()
    {
        _members.RemoveAll(m => m is null);
        for (int i = 0; i < _members.Count; i++)
            _places[_members[i]!] = i;
    }
}
