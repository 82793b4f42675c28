/*
 * Sorts window parts into one ComponentsContainer per interface, made when the first part of that
 * kind arrives. AddComponent tests a part against the known interfaces and passes each match to
 * Add, which also stores the container's handler; Execute later looks that handler up by type.
 */
namespace Toolkit.Windows;

/// <summary>Files the parts of one window under each interface they have, and calls all of one kind.</summary>
/// <inheritdoc cref="ComponentsContainer{T}" path="/param"/>
public sealed class ComponentsExecuter(IUIWindow ownerWindow, Func<int>? moment = null)
{
    /// <summary>
    /// The value under a type is the ComponentsContainer of that same type, which the cast in Find
    /// relies on.
    /// </summary>
    private readonly Dictionary<Type, object> _typeToContainer = [];
    private readonly Dictionary<Type, Action> _typeToExecuteAction = [];

    public void AddComponent(IWindowComponent component)
    {
        AddIf<IWindowDataListener>(component);
        AddIf<IWindowCreatedHandler>(component);
        AddIf<IWindowOpeningHandler>(component);
        AddIf<IWindowOpenedHandler>(component);
        AddIf<IWindowClosingHandler>(component);
        AddIf<IWindowClosedHandler>(component);
        AddIf<IWindowUpdateHandler>(component);
        AddIf<IWindowLateUpdateHandler>(component);
        AddIf<IWindowFixedUpdateHandler>(component);
    }

    public void Add<T>(T component)
        where T : class, IWindowComponent
    {
        if (Find<T>() is not { } container)
        {
            _typeToContainer[typeof(T)] = container = new ComponentsContainer<T>(ownerWindow, moment);
            // Stored together with the container, so Execute needs no type switch of its own.
            _typeToExecuteAction[typeof(T)] = container.GetExecuteHandler();
        }
        container.Add(component);
    }

    /// <summary>
    /// Takes the part out of T's container alone; one filed under three interfaces needs three
    /// calls.
    /// </summary>
    public void Remove<T>(T component)
        where T : class, IWindowComponent => Find<T>()?.Remove(component);

    /// <summary>
    /// Does nothing if no part of this kind was ever added.
    /// </summary>
    public void Execute<T>()
        where T : class, IWindowComponent => _typeToExecuteAction.GetValueOrDefault(typeof(T))?.Invoke();

    private void AddIf<T>(IWindowComponent component)
        where T : class, IWindowComponent
    {
        if (component is T wanted)
            Add(wanted);
    }

    private ComponentsContainer<T>? Find<T>()
        where T : class, IWindowComponent =>
        _typeToContainer.TryGetValue(typeof(T), out object? found) ? (ComponentsContainer<T>)found : null;
}
