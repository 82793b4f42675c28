/*
 * Adds or removes the two tags that stop movement and attacks; they don't count, so a single
 * Enable undoes however many Disable calls came before.
 */
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Space;

namespace Game.Battle.Units;

/// <summary>Freezes a unit and lets it go on.</summary>
public sealed class UnitBehaviorAspect(World world)
{
    public Pool<DisableMovementTag> DisableMovement { get; } = world.Pool<DisableMovementTag>();
    public Pool<DisableAttackTag> DisableAttack { get; } = world.Pool<DisableAttackTag>();

    public void Disable(int entity)
    {
        DisableMovement.GetOrAdd(entity);
        DisableAttack.GetOrAdd(entity);
    }

    public void Enable(int entity)
    {
        DisableMovement.Remove(entity);
        DisableAttack.Remove(entity);
    }
}
