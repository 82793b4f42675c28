using Engine.Scenes;
using Engine.Storage;

namespace Orix.Addressed;

/// <summary>
/// Where assets come from: made by code that was entered here, or read from the content files, whose keys are their paths.
/// </summary>
public sealed class AssetCatalogue
{
    private readonly Dictionary<string, Func<object>> _makers = [];

    public void Add(string key, Func<object> make)
    {
        if (!_makers.TryAdd(key, make))
            throw new ArgumentException($"There are two assets called '{key}'.", nameof(key));
    }

    /// <exception cref="KeyNotFoundException">There is none of that name and class.</exception>
    public T Make<T>(string key)
        where T : class
    {
        if (!_makers.TryGetValue(key, out Func<object>? make))
            return GameLoop.Current.TryGet<ContentFolder>() is { } content && content.Has(key)
                ? content.Read<T>(key)
                : throw new KeyNotFoundException($"There is no asset '{key}'.");
        return As<T>(make()) ?? throw new KeyNotFoundException($"The asset '{key}' is no {typeof(T).Name}.");
    }

    /// <summary>The thing itself, or the component of that class on a template.</summary>
    public static T? As<T>(object? asset)
        where T : class => asset as T ?? (asset as Template)?.Prototype.Get<T>();
}
