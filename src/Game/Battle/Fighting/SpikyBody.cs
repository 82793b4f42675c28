/*
 * Hurts players who touch spiky enemies or objects. Run refreshes each player's stored contact set
 * in every step in which time moves, while a timer on the player decides when those contacts do
 * damage. On such a tick DoTickDamage checks each contact and raises one AttackSingleTargetEvent
 * per spiky body, so the health itself isn't changed here.
 */
using System.Numerics;
using Engine.Crowds;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Stats;
using Toolkit.Utils;

namespace Game.Battle.Fighting;

/// <summary>Touching it hurts the player.</summary>
public struct SpikyBody
{
    public float damage;

    /// <summary>A share of the player's full health that comes on top.</summary>
    public float damageInHpPercents;
}

/// <summary>How often, and from how close, spiky bodies hurt this player.</summary>
public struct PlayerGetDamageFromSpiky
{
    /// <summary>
    /// Added to the countdown at each tick, so it is in the same unit as deltaTime.
    /// </summary>
    public float damageDelay;
    public float radius;
    /// <summary>
    /// Runs on even while nothing touches the player, so a new contact may hurt at once or only
    /// after nearly a full delay.
    /// </summary>
    public float nextDamageTimeLeft;
}

public sealed class PlayerDamageByUnitBodiesSystem(
    World world,
    EventBus events,
    EcsPhysics physics,
    TimeService time,
    StatsAspect stats
) : ISystem
{
    private readonly Pool<PlayerGetDamageFromSpiky> _touchables = world.Pool<PlayerGetDamageFromSpiky>();
    private readonly Pool<CollisionsHashset> _contacts = world.Pool<CollisionsHashset>();
    private readonly Pool<RaycastCollider> _colliders = world.Pool<RaycastCollider>();
    private readonly Pool<SpikyBody> _spikes = world.Pool<SpikyBody>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Filter _players = world
        .Filter<PlayerGetDamageFromSpiky>()
        .With<PlayerMarker>()
        .With<TRS>()
        .With<StatsCurr>()
        .With<CollisionsHashset>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        // While time stands still neither contacts nor timers move on. The negated comparison
        // stops a NaN as well.
        if (!(time.deltaTime > 0))
            return;
        foreach (int player in _players)
        {
            // A player whose set is null is skipped before the countdown is touched.
            if (_contacts.Get(player).value is not { } contacts)
                continue;
            ref PlayerGetDamageFromSpiky touchable = ref _touchables.Get(player);
            contacts.Refresh(FindContacts(_places.Get(player), touchable.radius), out _);
            touchable.nextDamageTimeLeft -= time.deltaTime;
            if (touchable.nextDamageTimeLeft > 0)
                continue;
            // Adding instead of assigning keeps the overshoot: with a delay of 0.5, a timer at
            // -0.1 goes on from 0.4. One step gives at most one tick, however long it was.
            touchable.nextDamageTimeLeft += touchable.damageDelay;
            DoTickDamage(contacts, player);
        }
    }

    private HashSet<int> FindContacts(in TRS place, float radius)
    {
        // The reach follows the larger horizontal scale: a radius of 2 with scales X = 1 and Z = 3
        // becomes 6. The vertical scale has no say.
        radius *= MathF.Max(place.scale.X, place.scale.Z);
        HashSet<int> found = physics.OverlapCircle(PhysicsLayer.Enemy, place.pos, radius);
        physics.OverlapBox(PhysicsLayer.SpikyObject, FlatBox.Around(place.pos.ToVector2XZ(), new Vector2(radius)), found);
        return found;
    }

    private void DoTickDamage(EntitiesHashset contacts, int player)
    {
        // A player without MaxHealth takes only the flat damage, as the share is then taken of 0.
        float maxHealth = stats.MaxHealth.Has(player) ? stats.MaxHealth.Get(player).value : 0;
        float height = _places.Get(player).pos.Y;
        foreach (Entity packed in contacts)
        {
            // The set holds packed entities, which may no longer exist, and the overlap also finds
            // bodies without spikes.
            if (!world.TryUnpack(packed, out int unit) || !_colliders.Has(unit) || !_spikes.Has(unit))
                continue;
            // Contacts too far above or below are dropped here. One without a place can't be
            // compared and still hurts.
            if (_places.Has(unit) && MathF.Abs(_places.Get(unit).pos.Y - height) > EcsPhysicsConstants.BODY_DAMAGE_MAX_Y_DIFF)
                continue;
            SpikyBody spikes = _spikes.Get(unit);
            if (!(spikes.damage + spikes.damageInHpPercents > 0))
                continue;
            // Flat damage and share add up: damage 5 and a share of 0.1 against a full health of
            // 200 make 25.
            events.New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
            {
                atkData = new AttackData { from = packed, damage = spikes.damage + maxHealth * spikes.damageInHpPercents },
                target = world.Pack(player),
            };
        }
    }
}
