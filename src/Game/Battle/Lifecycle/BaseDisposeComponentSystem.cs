/*
 * Releases a component's resources on entities tagged for destruction that have no destroy timer
 * left, then removes the component. The base class walks the entities, and the subclasses say how
 * to release. It has to run before DestroySystem, which destroys entities under the same
 * conditions.
 */
using Engine.Worlds;
using Game.Battle.Views;

namespace Game.Battle.Lifecycle;

/// <summary>Lets dying entities give back what a component borrowed, once nothing holds their end up any more.</summary>
public abstract class BaseDisposeComponentSystem<T>(World world) : ISystem
    where T : struct
{
    private readonly Pool<T> _pool = world.Pool<T>();
    private readonly Filter _dying = world.Filter<T>().With<DestroyTag>().Without<HasDestroyAnimationTimer>().Build();

    public void Run()
    {
        foreach (int entity in _dying)
        {
            // Passed by reference, so Dispose works on the stored component. The removal
            // afterwards keeps it from being released twice.
            Dispose(ref _pool.Get(entity));
            _pool.Remove(entity);
        }
    }

    protected abstract void Dispose(ref T component);
}

public sealed class AutoDisposeComponentSystem<T>(World world) : BaseDisposeComponentSystem<T>(world)
    where T : struct, IDisposeableComponent
{
    protected override void Dispose(ref T component) => component.Dispose();
}

public sealed class DisposePoolViewSystem(World world) : BaseDisposeComponentSystem<Ref<IEntityView>>(world)
{
    protected override void Dispose(ref Ref<IEntityView> component)
    {
        component.value?.ReturnToPool();
        // The view may be handed out again by its pool, so the dying entity must not keep hold of
        // it.
        component.value = null;
    }
}
