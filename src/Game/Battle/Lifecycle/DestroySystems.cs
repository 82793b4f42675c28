/*
 * Leads entities from a request to their removal. A DestroyRequest becomes a DestroyTag, and
 * DestroySystem destroys tagged entities once no HasDestroyAnimationTimer holds them. Lifetimes
 * that have run out and owners that are gone add further requests. The systems share nothing but
 * these components, so the schedule alone decides how many steps an end takes.
 */
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Running;

namespace Game.Battle.Lifecycle;

// The way out of the battle, in the order of the schedule. What asks for an end before DestroyRequestToDestroyTagSystem
// is gone in the same step, later ones in the next.

public sealed class DestroyAnimationTimerSystem(World world, TimeService time) : ISystem
{
    private readonly Pool<HasDestroyAnimationTimer> _timers = world.Pool<HasDestroyAnimationTimer>();
    /// <summary>
    /// The countdown needs the tag: a timer given to an entity that is only requested stands still
    /// until then.
    /// </summary>
    private readonly Filter _dying = world.Filter<HasDestroyAnimationTimer>().With<DestroyTag>().Build();

    public void Run()
    {
        // Subtracts and tests in one go. Removing the timer is what lets DestroySystem take the
        // entity.
        foreach (int entity in _dying)
            if (!((_timers.Get(entity).timeLeft -= time.deltaTime) > 0))
                _timers.Remove(entity);
    }
}

public sealed class DestroyRequestToDestroyTagSystem(World world) : ISystem
{
    private readonly Pool<DestroyTag> _tags = world.Pool<DestroyTag>();
    /// <summary>
    /// Leaving out tagged entities matters, because a request stays on while a timer runs and the
    /// tag would otherwise be added again.
    /// </summary>
    private readonly Filter _requested = world.Filter<DestroyRequest>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _requested)
            _tags.Add(entity);
    }
}

public sealed class DestroySystem(World world) : ISystem
{
    private readonly Filter _dying = world.Filter<DestroyTag>().Without<HasDestroyAnimationTimer>().Build();

    public void Run()
    {
        foreach (int entity in _dying)
            world.Destroy(entity);
    }
}

public sealed class DestroyIfOwnerDeadSystem(World world) : ISystem
{
    private readonly Pool<Owner> _owners = world.Pool<Owner>();
    private readonly Pool<DestroyTag> _tags = world.Pool<DestroyTag>();
    private readonly Pool<DestroyRequest> _requests = world.Pool<DestroyRequest>();
    private readonly Filter _owned = world.Filter<Owner>().With<DestroyIfOwnerDeadTag>().Without<DestroyTag>().Build();

    public void Run()
    {
        // An owner counts as dead when it no longer exists or is tagged; a mere request isn't
        // enough. In a chain of owners each level therefore waits for the tag of the one above.
        foreach (int entity in _owned)
            if (!world.TryUnpack(_owners.Get(entity).value, out int owner) || _tags.Has(owner))
                _requests.GetOrAdd(entity);
    }
}

public sealed class LifetimeSystem(World world, TimeService time) : ISystem
{
    private readonly Pool<Lifetime> _lifetimes = world.Pool<Lifetime>();
    private readonly Pool<DestroyRequest> _requests = world.Pool<DestroyRequest>();
    private readonly Filter _mortal = world.Filter<Lifetime>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _mortal)
        {
            // Tested before the subtraction: a lifetime of 0 ends in the first run, while 1 second
            // with steps of 0.5 ends in the third.
            ref float left = ref _lifetimes.Get(entity).value;
            if (left > 0)
                left -= time.deltaTime;
            else
                _requests.GetOrAdd(entity);
        }
    }
}
