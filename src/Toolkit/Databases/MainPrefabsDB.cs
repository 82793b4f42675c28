/*
 * Sends each request to the container for the asset class in question. GetContainer makes a
 * container at the first valid request and keeps it, while references that name nothing are
 * dropped before that.
 */
namespace Orix.Addressed;

/// <summary>Has a container for each class of assets that was ever asked for.</summary>
public sealed class MainPrefabsDB : IPrefabsDB
{
    private readonly Dictionary<Type, IPrefabsContainer> _typeToContainer = [];

    public T? Load<T>(ObjectReference<T>? reference)
        where T : class => reference is { IsValid: true } ? GetContainer<T>().Load(reference) : null;

    public void LoadAsync<T>(ObjectReference<T>? reference, Action<T?>? callback)
        where T : class
    {
        if (reference is { IsValid: true })
            GetContainer<T>().LoadAsync(reference, callback);
    }

    public void InstantiateAsync<T>(ObjectReference<T>? reference, Action<T?>? callback)
        where T : class
    {
        if (reference is { IsValid: true })
            GetContainer<T>().InstantiateAsync(reference, callback);
    }

    /// <summary>
    /// Goes by the class in the reference, so the same key loaded as another class stays loaded. A
    /// class without a container is ignored.
    /// </summary>
    public void Unload(AssetReference? reference)
    {
        if (reference is not null && _typeToContainer.TryGetValue(reference.AssetType, out IPrefabsContainer? container))
            container.Unload(reference);
    }

    public void UnloadAllResources()
    {
        foreach (IPrefabsContainer container in _typeToContainer.Values)
            container.UnloadAllResources();
    }

    private IPrefabsContainer<T> GetContainer<T>()
        where T : class
    {
        if (!_typeToContainer.TryGetValue(typeof(T), out IPrefabsContainer? container))
            _typeToContainer[typeof(T)] = container = new PrefabsContainer<T>();
        // The cast holds because containers are added only here, under the type they are made for.
        return (IPrefabsContainer<T>)container;
    }
}
