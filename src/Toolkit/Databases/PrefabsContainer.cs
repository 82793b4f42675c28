using Engine.Diagnostics;
using Engine.Scenes;

namespace Orix.Addressed;

/// <summary>
/// The loaded assets of one class. All of them lie on the player's disk or in the program, so whoever asks is answered at once.
/// </summary>
public sealed class PrefabsContainer<T> : IPrefabsContainer<T>
    where T : class
{
    private readonly Dictionary<string, PrefabData> _keyToPrefabData = [];

    private enum Status
    {
        Undefined = 0,
        Successed = 1,
        Failed = 2,
        Loading = 3,
    }

    private readonly record struct PrefabData(T? Asset, Status Status);

    public T? Load(ObjectReference<T> reference)
    {
        string key = reference.AssetGUID;
        if (_keyToPrefabData.TryGetValue(key, out PrefabData known))
        {
            if (known.Status == Status.Loading)
                Log.Error($"'{key}' needs itself to be loaded.");
            return known.Asset;
        }
        _keyToPrefabData[key] = new PrefabData(null, Status.Loading);
        try
        {
            T loaded = GameLoop.Current.GetOrCreate<AssetCatalogue>().Make<T>(key);
            _keyToPrefabData[key] = new PrefabData(loaded, Status.Successed);
            return loaded;
        }
        catch (Exception e)
        {
            // It may be there the next time.
            _keyToPrefabData.Remove(key);
            Log.Error($"'{key}' could not be loaded.", e);
            return null;
        }
    }

    public void LoadAsync(ObjectReference<T> reference, Action<T?>? callback)
    {
        T? loaded = Load(reference);
        callback?.Invoke(loaded);
    }

    public void InstantiateAsync(ObjectReference<T>? reference, Action<T?>? callback)
    {
        T? loaded = reference is { IsValid: true } ? Load(reference) : null;
        callback?.Invoke(loaded is null ? null : CreateInstance(loaded));
    }

    public void Unload(AssetReference reference) => _keyToPrefabData.Remove(reference.AssetGUID);

    public void UnloadAllResources() => _keyToPrefabData.Clear();

    /// <summary>Data is only ever read, so it needs no copy.</summary>
    private static T CreateInstance(T asset)
    {
        GameLoop loop = GameLoop.Current;
        return asset is Component { Object.Template: { } template }
            ? template.Create(loop.Scenes.Open.FirstOrDefault(loop.Lasting)).Get<T>()!
            : asset;
    }
}
