/*
 * Counts down the charges of two kinds of shield that sit as components on an entity. The pool
 * extensions are called for an incoming hit or projectile, and their result says whether the
 * shield took it. A shield is removed with its last charge; the explosive one first raises an
 * AttackCircleEvent at its bearer's place.
 */
using Engine.Worlds;
using Game.Battle.Places;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Kinds;

namespace Game.Battle.Fighting;

/// <summary>Takes a number of hits, and bursts with the last.</summary>
public struct ShieldExplosive
{
    public int hitsAbsorbCount;
    public float explosionRadius;
    public float explosionDamage;
    public float explosionDamageInHpPercents;
    public DamageType damageType;
}

public static class ShieldExplosiveExtensions
{
    /// <summary>One without hits left bursts and lets this one through.</summary>
    /// <param name="growth">How much tougher monsters are by now: like a bomb, it must go on clearing the ground.</param>
    public static bool TryAbsorbHit(this Pool<ShieldExplosive> pool, int entity, World world, EventBus events, float growth = 0)
    {
        if (!pool.Has(entity))
            return false;
        ref ShieldExplosive shield = ref pool.Get(entity);
        // Holds the count before this hit. From 2 the hit is absorbed and 1 is left; from 1 it is
        // absorbed and the shield bursts; from 0 the shield bursts but the result is false.
        int hits = shield.hitsAbsorbCount--;
        if (hits <= 1)
        {
            // Growth is written into the stored shield just before the burst, so it counts once.
            // The pool entry has to stay until EmitExplosion has read it, since shield refers into
            // it.
            shield.explosionDamage = MathUtils.ApplyPosOrNegModifier(shield.explosionDamage, growth);
            shield.EmitExplosion(entity, world, events);
            pool.Remove(entity);
        }
        return hits > 0;
    }

    public static void EmitExplosion(this in ShieldExplosive shield, int entity, World world, EventBus events)
    {
        Pool<TRS> places = world.Pool<TRS>();
        // Without a place the blast has no centre, so no event is raised; TryAbsorbHit removes the
        // shield all the same.
        if (!places.Has(entity))
            return;
        events.New<AttackCircleEvent>() = new AttackCircleEvent
        {
            atkData = new AttackData
            {
                from = world.Pack(entity),
                damageType = shield.damageType,
                damage = shield.explosionDamage,
                damageInPercents = shield.explosionDamageInHpPercents,
                deadAnimType = UnitDeadAnimPreset.Type.Directional,
            },
            layer = world.Pool<DefaultAttackLayer>().GetAttackLayerOrDefault(entity),
            pos = places.Get(entity).pos,
            radius = shield.explosionRadius,
        };
    }
}

/// <summary>Turns a number of shots away.</summary>
public struct ShieldProjectileReflect
{
    public int reflectCount;
}

public static class ShieldProjectileReflectExtensions
{
    public static bool TryReflectProjectile(this Pool<ShieldProjectileReflect> pool, int entity)
    {
        if (!pool.Has(entity))
            return false;
        // Again the count before this shot: 1 reflects and removes the shield, 0 removes it and
        // reflects nothing.
        int left = pool.Get(entity).reflectCount--;
        if (left <= 1)
            pool.Remove(entity);
        return left > 0;
    }
}
