namespace Orix.Addressed;

/// <summary>Keeps what was loaded, so that everyone who asks gets the same, until it is unloaded.</summary>
public interface IPrefabsDB
{
    /// <summary>None, and a line in the log, if it can't be had.</summary>
    T? Load<T>(ObjectReference<T>? reference)
        where T : class;

    void Unload(AssetReference? reference);

    void UnloadAllResources();
}
