namespace Orix.Addressed;

/// <summary>The loaded assets of one class, for those who don't know which.</summary>
public interface IPrefabsContainer
{
    void Unload(AssetReference reference);

    void UnloadAllResources();
}

public interface IPrefabsContainer<T> : IPrefabsContainer
    where T : class
{
    T? Load(ObjectReference<T> reference);

    void LoadAsync(ObjectReference<T> reference, Action<T?>? callback);

    void InstantiateAsync(ObjectReference<T>? reference, Action<T?>? callback);
}
