using Engine.Scenes;
using Orix.Addressed;

namespace Orix.Pool;

/// <summary>An object that comes from a pool and goes back there, whatever its class.</summary>
public interface IPoolableItem
{
    SceneObject EngineObject { get; }
    Transform Transform { get; }

    /// <summary>The class whose pool it belongs to.</summary>
    Type ClassType { get; }

    /// <summary>The id of the template it was made from; a template's own.</summary>
    int RuntimeID { get; }

    /// <summary>It rests, and is free to be taken.</summary>
    bool IsInPool { get; }

    /// <summary>It is the dormant part of a template, to be copied but not used.</summary>
    bool IsPrefab { get; }

    /// <summary>The pool of its class, made if there is none yet.</summary>
    IItemsPool ItemsPool { get; }

    /// <summary>The asset its template was loaded as, if it was. The pool keeps the template even when the asset is unloaded.</summary>
    AssetReference? AssetReference { get; }

    void SetAssetReference(AssetReference? reference);

    void ReturnToPool();
}
