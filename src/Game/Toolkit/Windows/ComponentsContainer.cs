using Engine.Diagnostics;
using Engine.Scenes;

namespace Game.Toolkit.Windows;

/// <summary>
/// The parts of a window that share one interface, in the order they came. They may come, go and call each other
/// while they are being called: newcomers have their turn too.
/// </summary>
public sealed class ComponentsContainer<T>
    where T : class, IWindowComponent
{
    private readonly List<T?> _components = [];
    private int _runs;

    public void Add(T component) => _components.Add(component);

    /// <summary>Leaves a gap, for a call under way counts its steps; the gaps close after it.</summary>
    public void Remove(T component)
    {
        int index = _components.IndexOf(component);
        if (index < 0)
            return;
        _components[index] = null;
        CloseGaps();
    }

    /// <summary>
    /// Calls each part. One that fails is logged once and stops no other. What <paramref name="moment"/> answers
    /// tells when the call is out of date: the rest is spared it.
    /// </summary>
    public void Execute(Action<T> call, Func<int>? moment = null)
    {
        int begun = moment?.Invoke() ?? 0;
        _runs++;
        for (int i = 0; i < _components.Count && (moment?.Invoke() ?? 0) == begun; i++)
        {
            if (_components[i] is not { } component)
                continue;
            if (component is Component { IsDestroyed: true })
            {
                _components[i] = null;
                continue;
            }
            try
            {
                call(component);
            }
            catch (Exception e)
            {
                Faults.Report(component, $"{component.GetType().Name} failed as {typeof(T).Name}.", e);
            }
        }
        _runs--;
        CloseGaps();
    }

    private void CloseGaps()
    {
        if (_runs == 0)
            _components.RemoveAll(static component => component is null);
    }
}
