using System.Numerics;
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Battle.Shots;

/// <summary>What all projectiles have in common, however they fly.</summary>
public sealed class BulletAspect(World world, WorldObjectAspect objects, StatsAspect stats)
{
    private const float ShortestLife = 1.1920929e-7f;

    private readonly Pool<PlayerMarker> _players = world.Pool<PlayerMarker>();

    public Pool<Lifetime> Lifetime { get; } = world.Pool<Lifetime>();
    public Pool<TRS> TRS { get; } = world.Pool<TRS>();
    public Pool<ProjectileMarker> ProjectileMarker { get; } = world.Pool<ProjectileMarker>();
    public Pool<Owner> Owner { get; } = world.Pool<Owner>();
    public Pool<DefaultAttackLayer> DefaultAttackLayer { get; } = world.Pool<DefaultAttackLayer>();
    public Pool<NotPenetratableTag> NotPenetratableTag { get; } = world.Pool<NotPenetratableTag>();
    public Pool<CollisionsHashset> CollisionsHashset { get; } = world.Pool<CollisionsHashset>();
    public Pool<PenetratingBullet> Penetrating { get; } = world.Pool<PenetratingBullet>();
    public Pool<ShieldProjectileReflect> ShieldProjectileReflect { get; } = world.Pool<ShieldProjectileReflect>();

    /// <summary>
    /// Makes a projectile of a new entity. Without a template the entity is gone, and null says so.
    /// </summary>
    /// <param name="flyDuration">None: it lives until something ends it.</param>
    /// <param name="muzzle">Where it is seen to leave; none: where it begins.</param>
    public IEntityView? CreateBullet(
        int entity,
        IEntityView? template,
        Vector3 startPos,
        Quaternion rotation,
        float? flyDuration,
        Entity fromEntity,
        float scale,
        Vector3? muzzle = null
    )
    {
        ProjectileMarker.GetOrAdd(entity);
        if (objects.CreateView(entity, template, startPos, rotation) is not { } view)
            return null;
        Owner.GetOrAdd(entity).value = fromEntity;
        bool isKnown = world.TryUnpack(fromEntity, out int shooter);
        if (isKnown)
            DefaultAttackLayer.GetOrAdd(entity).value = DefaultAttackLayer.GetAttackLayerOrDefault(shooter);
        if (view is BulletView bullet)
            bullet.IsRivals = isKnown && _players.Has(shooter) && _players.Get(shooter).isAI;
        if (flyDuration is { } duration)
            Lifetime.GetOrAdd(entity).value = MathF.Abs(duration) > ShortestLife ? MathF.Abs(duration) : ShortestLife;
        TRS.Get(entity).scale = new Vector3(scale);
        if (muzzle is { } seen)
            (view as BulletView)?.Leave(seen);
        return view;
    }

    /// <summary>They hold from the projectile's first step on.</summary>
    public void ApplyStats(int entity, StatsBase given) => stats.ApplyTo(entity, ref given);

    public static float FlyDistToDuration(float speed, float distance) => speed > 0 && distance > 0 ? distance / speed : 0;

    /// <summary>Whom its hits count for.</summary>
    public Entity GetOwnerOrSelf(int entity) => Owner.Has(entity) ? Owner.Get(entity).value : world.Pack(entity);

    public bool IsHeightDiffOk(int bulletEntity, int targetEntity, float? bulletY)
    {
        if (!TRS.Has(bulletEntity) || !TRS.Has(targetEntity))
            return false;
        float height = bulletY ?? TRS.Get(bulletEntity).pos.Y;
        return MathF.Abs(TRS.Get(targetEntity).pos.Y - height) <= EcsPhysicsConstants.BULLET_DAMAGE_MAX_Y_DIFF;
    }

    /// <summary>Keeps count for projectiles that go through several targets, and through each only once.</summary>
    public void TryPenetrate(int bulletEntity, Entity target, out bool isAlreadyDamaged, out bool isPenetrated)
    {
        (isAlreadyDamaged, isPenetrated) = (false, false);
        if (!Penetrating.Has(bulletEntity))
            return;
        ref int left = ref Penetrating.Get(bulletEntity).penetrationsCount;
        CollisionsHashset touched = GetOrCreateCollisionsHashset(bulletEntity);
        if (touched.Contains(target))
        {
            isAlreadyDamaged = true;
        }
        else if (world.TryUnpack(target, out int hit))
        {
            touched.Add(target);
            left = NotPenetratableTag.Has(hit) ? 0 : left - 1;
        }
        isPenetrated = left > 0;
    }

    public CollisionsHashset GetOrCreateCollisionsHashset(int bulletEntity) =>
        CollisionsHashset.Has(bulletEntity) ? CollisionsHashset.Get(bulletEntity) : CreateCollisionsHashset(bulletEntity);

    /// <summary>The projectile itself and its creator are in it from the start, so that it never hits them.</summary>
    public CollisionsHashset CreateCollisionsHashset(int bulletEntity, Entity? creatorEntity = null)
    {
        ref CollisionsHashset touched = ref CollisionsHashset.GetOrAdd(bulletEntity);
        touched.Init(world);
        touched.Add(world.Pack(bulletEntity));
        Entity? creator = creatorEntity ?? (Owner.Has(bulletEntity) ? Owner.Get(bulletEntity).value : null);
        if (creator is { } packed && world.TryUnpack(packed, out _))
            touched.Add(packed);
        return touched;
    }
}
