/*
 * Each Run takes T off the entities in a filter built on T itself, so the loop relies on Filter
 * allowing removal during iteration.
 */
using Engine.Worlds;

namespace Game.Battle.Running;

public sealed class DelComponentsHereSystem<T>(World world) : ISystem
    where T : struct
{
    private readonly Pool<T> _pool = world.Pool<T>();
    private readonly Filter _entities = world.Filter<T>().Build();

    public void Run()
    {
        foreach (int entity in _entities)
            _pool.Remove(entity);
    }
}
