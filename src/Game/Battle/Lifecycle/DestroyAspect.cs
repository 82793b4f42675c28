/*
 * Gathers the pools that take part in ending an entity. Both methods only place a DestroyRequest,
 * which the destroy systems later turn into a DestroyTag and then into removal, so callers can
 * still read the entity's components after the call.
 */
using Engine.Worlds;
using Game.Battle.Loot;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Battle.Lifecycle;

/// <summary>The two ways to end an entity.</summary>
public sealed class DestroyAspect(World world)
{
    public Pool<DestroyRequest> DestroyRequest { get; } = world.Pool<DestroyRequest>();
    public Pool<DestroyTag> DestroyTag { get; } = world.Pool<DestroyTag>();
    public Pool<DropCollectableOnDeadTag> DropCollectableOnDeadTag { get; } = world.Pool<DropCollectableOnDeadTag>();
    public Pool<SimplifyDeadEffect> SimplifyDeadEffect { get; } = world.Pool<SimplifyDeadEffect>();
    public Pool<DivideOnDeathTag> DivideOnDeathTag { get; } = world.Pool<DivideOnDeathTag>();
    public Pool<AddCompsOnDeath> AddCompsOnDeath { get; } = world.Pool<AddCompsOnDeath>();

    /// <summary>
    /// Asking twice changes nothing, as an existing request is kept.
    /// </summary>
    public void SoftKill(int entity) => DestroyRequest.GetOrAdd(entity);

    /// <summary>A quick end without loot, offspring or last words.</summary>
    public void ForceKill(int entity)
    {
        // Also works on an entity that was already soft-killed: the request stays and the marks
        // below are taken off it.
        DestroyRequest.GetOrAdd(entity);
        SimplifyDeadEffect.GetOrAdd(entity);
        DropCollectableOnDeadTag.Remove(entity);
        DivideOnDeathTag.Remove(entity);
        AddCompsOnDeath.Remove(entity);
    }
}
