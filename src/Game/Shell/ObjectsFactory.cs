using Engine.Scenes;
using Orix.Addressed;
using Toolkit.Utils;

namespace Game.Shell;

/// <summary>Gets objects, pictures and settings by their paths; none, and a line in the log, for what isn't there.</summary>
public sealed class ObjectsFactory : SingletonClass<ObjectsFactory>
{
    /// <returns>A new object of the running scene, or the template's own, which is only there to be read.</returns>
    public SceneObject? GetObjectFromResources(string path, bool makeInstance)
    {
        if (ResourceFactory.Instance.LoadResource<Template>(path, ResourceType.Prefab)?.MilledResource is not { } template)
            return null;
        GameLoop loop = GameLoop.Current;
        return makeInstance ? template.Create(loop.Scenes.Open.FirstOrDefault(loop.Lasting)) : template.Prototype;
    }

    public T? GetGraphicFromResources<T>(string path)
        where T : class => ResourceFactory.Instance.LoadResource<T>(path, ResourceType.Texture2D)?.MilledResource;

    public T? GetGraphicObjectFromResources<T>(string path)
        where T : class => GetGraphicFromResources<T>(path);

    public T? GetSOFromResource<T>(string path)
        where T : class => AssetsDB.Manager.Load(new ObjectReference<T>(path));
}
