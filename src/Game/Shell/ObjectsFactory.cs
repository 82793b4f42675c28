using Orix.Addressed;
using Toolkit.Utils;

namespace Game.Shell;

/// <summary>Gets pictures and settings by their paths; none, and a line in the log, for what isn't there.</summary>
public sealed class ObjectsFactory : SingletonClass<ObjectsFactory>
{
    public T? GetGraphicFromResources<T>(string path)
        where T : class => Load<T>(path);

    public T? GetGraphicObjectFromResources<T>(string path)
        where T : class => GetGraphicFromResources<T>(path);

    public T? GetSOFromResource<T>(string path)
        where T : class => Load<T>(path);

    private static T? Load<T>(string path)
        where T : class => AssetsDB.Manager.Load(new ObjectReference<T>(path));
}
