/*
 * Holds one ObjectPool per template for a single component class and hands out its scene objects
 * as that class. GetItem and the filling methods go through PoolOf, which makes a template's pool
 * on first use; the counting and releasing methods only look for one that exists. An item's
 * OnCreated runs when its copy is made and OnActivated at each take, while going back is left to
 * the item's own ReturnToPool. The static ItemsPool class forwards to the instance for the
 * template's type.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Toolkit.Utils;

namespace Orix.Pool;

/// <summary>Lends out copies of every template that carries a <typeparamref name="T"/>. They outlive scene changes.</summary>
public sealed class ItemsPool<T> : SingletonClass<ItemsPool<T>>, IItemsPool, IDebuggablePool
    where T : PoolableComponent<T>
{
    /// <summary>
    /// The key is the template's id. A copy's RuntimeID is that same id, so a template and its
    /// copies lead to one entry.
    /// </summary>
    private readonly Dictionary<int, ObjectPool> _prefabsPool = [];

    public ItemsPool() => PoolsMaster.Instance.RegisterPool(this);

    public Type ClassType => typeof(T);

    /// <summary>
    /// A free copy, or a new one, at a place in the world. Below a parent it stays there, or with
    /// <paramref name="instantiateInWorldSpace"/> off takes the same place seen from the parent.
    /// </summary>
    public T? GetItem(
        T? template,
        Vector3 position = default,
        Quaternion? rotation = null,
        SceneObject? parent = null,
        bool instantiateInWorldSpace = true
    )
    {
        if (template is null)
        {
            Log.Error($"Pool {typeof(T).FullName} can't instantiate prefab from null object reference.");
            return null;
        }
        if (!template.IsPrefab)
        {
            Log.Error($"Pool {typeof(T).FullName} - Can't instantiate not prefab; Instance name: {template.Object.Name}");
            return null;
        }
        // The copy is in place before OnActivated runs. Run reports an exception from that hook
        // instead of passing it on, so the caller still gets the item.
        T item = PoolOf(template).TakeAt(position, rotation ?? Quaternion.Identity, parent, instantiateInWorldSpace).Require<T>();
        item.Run(static taken => taken.OnActivated());
        return item;
    }

    public T? GetItem(T? template, SceneObject? parent, bool instantiateInWorldSpace) =>
        GetItem(template, Vector3.Zero, null, parent, instantiateInWorldSpace);

    IPoolableItem? IItemsPool.GetItem(IPoolableItem template, Vector3 position, Quaternion rotation)
    {
        if (template is T own)
            return GetItem(own, position, rotation);
        Log.Warning($"Can't cteate {template.ClassType.FullName} in {typeof(T).FullName} pool.");
        return null;
    }

    /// <summary>Makes copies until there are so many, in use or not.</summary>
    public void Prewarm(T? template, int maxCount)
    {
        // The limit includes copies in use, while the pool's own Prewarm is given a number of idle
        // ones: for a maxCount of 10 with 4 out, it is asked for 6.
        if (CanFill(template))
            PoolOf(template!).Prewarm(maxCount - PoolOf(template!).ActiveCount);
    }

    /// <summary>Makes so many more copies.</summary>
    public void PreCreateItems(T? template, int count)
    {
        if (CanFill(template))
            PoolOf(template!).Prewarm(PoolOf(template!).IdleCount + count);
    }

    void IItemsPool.PreCreateItems(IPoolableItem? template, int count)
    {
        // Null is let through so that CanFill logs it; a template of another class is passed over
        // silently.
        if (template is null or T)
            PreCreateItems(template as T, count);
    }

    /// <summary>The template of that id, if its copies are pooled here.</summary>
    public T? GetPrefabRefByID(int prefabID)
    {
        // Zero is what RuntimeID gives for an object without a template, so it can't name a pool.
        if (prefabID <= 0)
            Log.Warning("Prefab ID can't be less than or equal zero.");
        else if (_prefabsPool.TryGetValue(prefabID, out ObjectPool? pool))
            return pool.Template.Prototype.Require<T>();
        else
            Log.Warning($"Prefab by {prefabID}ID not founded in ItemsPool<{typeof(T).Name}>");
        return null;
    }

    public int GetRuntimeID(T instance) => instance.Object.Id;

    /// <summary>The template's id, by which it can be found here from now on.</summary>
    public int GetRuntimeIDAndSaveRef(T template) => PoolOf(template).Template.Id;

    public int GetActiveItemsOnScene(IPoolableItem? template) =>
        template is not null && _prefabsPool.TryGetValue(template.RuntimeID, out ObjectPool? pool) ? pool.ActiveCount : 0;

    public void ReturnAllToPool()
    {
        // Both collections are copied first, because a return changes which objects are taken, and
        // the hooks it runs may take items or make new pools.
        foreach (ObjectPool pool in _prefabsPool.Values.ToArray())
        foreach (SceneObject taken in pool.Taken.ToArray())
            taken.Get<T>()?.ReturnToPool();
    }

    /// <summary>Destroys a template's copies, those in use too.</summary>
    public void ReleaseAllInstancesByRef(T template)
    {
        // The entry is removed along with its copies, so a later GetItem with this template starts
        // a new pool.
        if (_prefabsPool.Remove(template.RuntimeID, out ObjectPool? pool))
            pool.Release();
    }

    public void ReleaseAllInstances()
    {
        foreach (ObjectPool pool in _prefabsPool.Values)
            pool.Release();
        _prefabsPool.Clear();
    }

    public PoolDebugInfo GetDebugInfo() =>
        new(typeof(T).Name, _prefabsPool.Values.Sum(pool => pool.ActiveCount), _prefabsPool.Values.Sum(pool => pool.IdleCount));

    /// <summary>
    /// Null is logged, while a template that is not a prefab is refused without a message.
    /// </summary>
    private static bool CanFill(T? template)
    {
        if (template is null)
            Log.Warning("Pool - You can't PreCreateItems of null object");
        return template is { IsPrefab: true };
    }

    /// <summary>
    /// The object must have a Template, or this throws. Each new copy's OnCreated goes through Run,
    /// so a failing hook is reported and doesn't break the making of the copy.
    /// </summary>
    private ObjectPool PoolOf(T template)
    {
        if (_prefabsPool.TryGetValue(template.RuntimeID, out ObjectPool? known))
            return known;
        Template recipe =
            template.Object.Template
            ?? throw new ArgumentException(
                $"{typeof(T).Name} must stand on the root of its template, not on '{template.Object.Name}'."
            );
        return _prefabsPool[recipe.Id] = new ObjectPool(
            recipe,
            GameLoop.Current.Lasting,
            static copy => copy.Require<T>().Run(static item => item.OnCreated())
        );
    }
}

/// <summary>The same by the template's class, without naming it.</summary>
public static class ItemsPool
{
    /// <summary>
    /// T is inferred from the argument's declared type and must be the class that derives from
    /// PoolableComponent of itself; for a subclass of that class, T has to be written out.
    /// </summary>
    public static T? GetItem<T>(
        T? template,
        Vector3 position = default,
        Quaternion? rotation = null,
        SceneObject? parent = null,
        bool instantiateInWorldSpace = true
    )
        where T : PoolableComponent<T> =>
        ItemsPool<T>.Instance.GetItem(template, position, rotation, parent, instantiateInWorldSpace);

    public static T? GetItem<T>(T? template, SceneObject? parent, bool instantiateInWorldSpace)
        where T : PoolableComponent<T> => ItemsPool<T>.Instance.GetItem(template, parent, instantiateInWorldSpace);

    public static void Prewarm<T>(T? template, int maxCount)
        where T : PoolableComponent<T> => ItemsPool<T>.Instance.Prewarm(template, maxCount);

    public static void ReleaseAllInstancesByRef<T>(T template)
        where T : PoolableComponent<T> => ItemsPool<T>.Instance.ReleaseAllInstancesByRef(template);
}
