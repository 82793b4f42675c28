/*
 * Caches assets by GUID and requested type, so one asset asked for as two types has two entries. A
 * failed load is logged but not remembered, so the next call tries again.
 */
using Engine.Diagnostics;
using Engine.Scenes;

namespace Orix.Addressed;

public sealed class MainPrefabsDB : IPrefabsDB
{
    private readonly Dictionary<(string Key, Type Type), object> _loaded = [];

    public T? Load<T>(ObjectReference<T>? reference)
        where T : class
    {
        if (reference is not { IsValid: true })
            return null;
        if (_loaded.TryGetValue((reference.AssetGUID, typeof(T)), out object? known))
            return (T)known;
        try
        {
            T loaded = GameLoop.Current.GetOrCreate<AssetCatalogue>().Make<T>(reference.AssetGUID);
            _loaded[(reference.AssetGUID, typeof(T))] = loaded;
            return loaded;
        }
        catch (Exception e)
        {
            Log.Error($"'{reference.AssetGUID}' could not be loaded.", e);
            return null;
        }
    }

    /// <summary>
    /// Drops only the cache entry, and only if AssetType is the very type it was loaded as.
    /// </summary>
    public void Unload(AssetReference? reference)
    {
        if (reference is not null)
            _loaded.Remove((reference.AssetGUID, reference.AssetType));
    }

    public void UnloadAllResources() => _loaded.Clear();
}
