namespace Orix.Addressed;

/// <summary>Keeps what was loaded, so that everyone who asks gets the same, until it is unloaded.</summary>
public interface IPrefabsDB
{
    /// <summary>None, and a line in the log, if it can't be had.</summary>
    T? Load<T>(ObjectReference<T>? reference)
        where T : class;

    /// <summary>Answers with none if it can't be had, and not at all if the reference names nothing.</summary>
    void LoadAsync<T>(ObjectReference<T>? reference, Action<T?>? callback)
        where T : class;

    /// <summary>As <see cref="LoadAsync"/>, but the caller gets an object of their own in the running scene.</summary>
    void InstantiateAsync<T>(ObjectReference<T>? reference, Action<T?>? callback)
        where T : class;

    void Unload(AssetReference? reference);

    void UnloadAllResources();
}
