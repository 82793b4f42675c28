using System.Xml;
using System.Xml.Serialization;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Toolkit.Utils;

namespace Orix.Addressed;

public enum ResourceType
{
    Prefab = 0,
    Xml = 1,
    Texture2D = 2,
}

/// <summary>Something that was loaded by its path, for callers who know what kind of thing lies there.</summary>
public abstract class AResource<T>(string path)
    where T : class
{
    /// <summary>None if there is no such thing.</summary>
    public T? MilledResource { get; set; }

    protected TAsset? Load<TAsset>()
        where TAsset : class => AssetsDB.Manager.Load(new ObjectReference<TAsset>(path));
}

/// <summary>A template, or a component that it carries.</summary>
public sealed class PrefabResource<T> : AResource<T>
    where T : class
{
    public PrefabResource(string path)
        : base(path) => MilledResource = AssetCatalogue.As<T>(Load<Template>());
}

public sealed class Texture2dResource<T> : AResource<T>
    where T : class
{
    public Texture2dResource(string path)
        : base(path) => MilledResource = Load<Surface>() as T;
}

/// <summary>A record written as XML. The game's own tables are JSON; this is for tables that other tools write.</summary>
public sealed class XmlResource<T> : AResource<T>
    where T : class
{
    /// <exception cref="InvalidOperationException">The text is no such record.</exception>
    public XmlResource(string path)
        : base(path)
    {
        if (Load<string>() is not { } text)
            return;
        using var reader = XmlReader.Create(new StringReader(text));
        MilledResource = new XmlSerializer(typeof(T)).Deserialize(reader) as T;
    }
}

public sealed class ResourceFactory : SingletonClass<ResourceFactory>
{
    public AResource<T>? LoadResource<T>(string path, ResourceType type)
        where T : class
    {
        switch (type)
        {
            case ResourceType.Prefab:
                return new PrefabResource<T>(path);
            case ResourceType.Texture2D:
                return new Texture2dResource<T>(path);
            case ResourceType.Xml:
                return new XmlResource<T>(path);
            default:
                Log.Error($"Please, created handler for type: {type}");
                return null;
        }
    }
}
