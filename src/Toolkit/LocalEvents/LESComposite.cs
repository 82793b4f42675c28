/*
 * Keeps a set of members, compared by reference, and lets a derived class act as one comes or
 * goes. AddComponent turns down null, the composite itself and a present member with a warning;
 * RemoveComponent passes over null and strangers in silence. The list versions send each entry
 * through those two.
 */
using Engine.Diagnostics;

namespace Toolkit.LocalEvents;

/// <summary>Holds other components, each once.</summary>
public abstract class LESComposite : LESComponent
{
    private readonly HashSet<ILESComponent> _components = new(ReferenceEqualityComparer.Instance);

    public override bool IsComposite => true;

    public int ComponentsCount => _components.Count;

    protected IReadOnlyCollection<ILESComponent> Members => _components;

    protected virtual void OnAddComponent(ILESComponent component) { }

    protected virtual void OnRemoveComponent(ILESComponent component) { }

    /// <summary>
    /// Empties the set without calling OnRemoveComponent; a derived class that needs the hook for
    /// each member has to override this.
    /// </summary>
    public virtual void RemoveAllComponents() => _components.Clear();

    public bool Has(ILESComponent component) => _components.Contains(component);

    public void AddComponent(ILESComponent? component)
    {
        if (component is null)
            Log.Warning($"Can't add null to {name}");
        else if (component == this)
            Log.Warning($"Can't add self to self {component.name} to {name}");
        else if (Has(component))
            Log.Warning($"Can't add same component twice {component.name} to {name}");
        else
        {
            // Runs before the set changes: Has(component) is still false in the hook, and a hook
            // that throws leaves the component out.
            OnAddComponent(component);
            _components.Add(component);
        }
    }

    public void RemoveComponent(ILESComponent? component)
    {
        if (component is null || !Has(component))
            return;
        // The component is still a member while the hook runs.
        OnRemoveComponent(component);
        _components.Remove(component);
    }

    public void AddComponents(IReadOnlyList<ILESComponent> components)
    {
        for (int i = 0; i < components.Count; i++)
            AddComponent(components[i]);
    }

    public void RemoveComponents(IReadOnlyList<ILESComponent> components)
    {
        for (int i = 0; i < components.Count; i++)
            RemoveComponent(components[i]);
    }
}
