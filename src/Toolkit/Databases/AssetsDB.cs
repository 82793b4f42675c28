using Engine.Scenes;

namespace Orix.Addressed;

/// <summary>The way to the game's one database of loaded assets.</summary>
public static class AssetsDB
{
    public static AssetReferenceEqualityComparer AssetReferenceEqualityComparer { get; } = new();

    public static IPrefabsDB Manager
    {
        get
        {
            Initialize();
            return GameLoop.Current.Get<IPrefabsDB>();
        }
    }

    /// <summary>Only the first call counts.</summary>
    public static void Initialize(IPrefabsDB? instance = null)
    {
        GameLoop loop = GameLoop.Current;
        if (loop.TryGet<IPrefabsDB>() is null)
            loop.Install(instance ?? new MainPrefabsDB());
    }
}
