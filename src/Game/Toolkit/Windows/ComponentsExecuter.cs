/*
 * Keeps one ComponentsContainer for each window interface, found by the interface's type.
 * AddComponent tests a part against the known interfaces and files it in the container of each
 * that it has; Execute then calls the parts of one kind.
 */
namespace Game.Toolkit.Windows;

/// <summary>Files the parts of one window under each interface they have, and calls all of one kind.</summary>
public sealed class ComponentsExecuter
{
    private readonly Dictionary<Type, object> _typeToContainer = [];

    public void AddComponent(IWindowComponent component)
    {
        // A new handler interface needs its own line here, or AddComponent will pass over it.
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
            _typeToContainer[typeof(T)] = container = new ComponentsContainer<T>();
        container.Add(component);
    }

    /// <summary>
    /// Takes the part out of the list for T alone; under its other interfaces it stays filed.
    /// </summary>
    public void Remove<T>(T component)
        where T : class, IWindowComponent => Find<T>()?.Remove(component);

    /// <inheritdoc cref="ComponentsContainer{T}.Execute"/>
    public void Execute<T>(Action<T> call, Func<int>? moment = null)
        where T : class, IWindowComponent => Find<T>()?.Execute(call, moment);

    private void AddIf<T>(IWindowComponent component)
        where T : class, IWindowComponent
    {
        if (component is T wanted)
            Add(wanted);
    }

    /// <summary>
    /// The cast holds because Add is the one writer, and it stores a ComponentsContainer of T under
    /// the type T.
    /// </summary>
    private ComponentsContainer<T>? Find<T>()
        where T : class, IWindowComponent =>
        _typeToContainer.TryGetValue(typeof(T), out object? found) ? (ComponentsContainer<T>)found : null;
}
