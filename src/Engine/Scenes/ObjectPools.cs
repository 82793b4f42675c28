using System.Numerics;

namespace Engine.Scenes;

/// <summary>The pools of a scene, one for each template that was ever asked for.</summary>
public sealed class ObjectPools(Scene scene)
{
    private readonly Dictionary<Template, ObjectPool> _pools = [];

    /// <summary>How many copies there are, in use or not.</summary>
    public int Count => _pools.Values.Sum(pool => pool.ActiveCount + pool.IdleCount);

    public ObjectPool Of(Template template)
    {
        if (!_pools.TryGetValue(template, out ObjectPool? pool))
            _pools[template] = pool = new ObjectPool(template, scene);
        return pool;
    }

    public SceneObject Take(
        Template template,
        SceneObject? parent = null,
        Vector3 position = default,
        Quaternion? rotation = null
    ) => Of(template).Take(parent, position, rotation);

    /// <summary>Gives an object back to the pool it came from.</summary>
    public static void Return(SceneObject taken)
    {
        if (taken.Pool is not { } pool)
            throw new InvalidOperationException($"'{taken.Name}' came from no pool.");
        pool.Return(taken);
    }
}
