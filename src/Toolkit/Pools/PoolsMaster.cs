using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Orix.Pool.Data;
using Toolkit.Utils;

namespace Orix.Pool;

/// <summary>Knows every pool, so that a scene can fill them when it begins and call everything back when it ends.</summary>
public sealed class PoolsMaster : SingletonBehavior<PoolsMaster>
{
    public const string RawFXName = "ParticleSystem (Raw)";

    private readonly Dictionary<Type, IItemsPool> _pools = [];

    /// <summary>What to make ready at the start, and how many: pooled objects and plain particle effects.</summary>
    public IReadOnlyList<PrefabData> Prefabs { get; set; } = [];

    public Transform SpawnTransform => Transform;

    public RawFXPool FxPool => RawFXPool.Instance;

    public IItemsPool GetPool(IPoolableItem item) => _pools.GetValueOrDefault(item.ClassType) ?? item.ItemsPool;

    public void RegisterPool(IItemsPool pool)
    {
        if (!_pools.TryAdd(pool.ClassType, pool))
            Log.Warning($"Pool {pool.ClassType.FullName} already registered in PoolsMaster.");
    }

    public void PrespawnPoolledItem(IPoolableItem item, int count) => GetPool(item).PreCreateItems(item, count);

    public void PrespawnPoolledRawParticle(Template particle, int count) => FxPool.PrespawnParticles(particle, count);

    /// <summary>How many copies of a template are out.</summary>
    public int GetActiveItemsOnScene(IPoolableItem? item) =>
        item is not null && _pools.TryGetValue(item.ClassType, out IItemsPool? pool) ? pool.GetActiveItemsOnScene(item) : 0;

    public void ReturnAllToPool()
    {
        FxPool.ReturnAllToPool();
        foreach (IItemsPool pool in _pools.Values.ToArray())
            pool.ReturnAllToPool();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (!IsTheInstance)
            return;
        foreach ((Template prefab, int count) in Prefabs)
        {
            if (prefab.Prototype.Get<IPoolableItem>() is { } item)
                PrespawnPoolledItem(item, count);
            else if (prefab.Prototype.Get<Particles>() is not null)
                PrespawnPoolledRawParticle(prefab, count);
        }
    }
}
