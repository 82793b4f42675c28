/*
 * Wraps a pooled EntitiesHashset as a component: Init borrows it, Dispose returns it. Copies of
 * the struct share the same set.
 */
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Orix.ClassicPool;

namespace Game.Battle.Space;

/// <summary>Whom a shot or a body has touched already.</summary>
public struct CollisionsHashset : IDisposeableComponent
{
    public EntitiesHashset? value;

    public void Init(World world)
    {
        if (value is not null)
            return;
        value = ClassicPool<EntitiesHashset>.Instance.GetItem();
        value.Init(world);
    }

    public readonly bool Contains(Entity entity) => value?.Contains(entity) == true;

    /// <summary>
    /// True only for an entity not yet held. Without Init nothing is stored and the answer is
    /// false.
    /// </summary>
    public readonly bool Add(Entity entity) => value?.Add(entity) == true;

    public readonly bool Remove(Entity entity) => value?.Remove(entity) == true;

    public void Dispose()
    {
        value?.Forget();
        ClassicPool<EntitiesHashset>.Instance.ReturnObject(value);
        value = null;
    }
}
