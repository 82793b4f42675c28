/*
 * Puts bonuses on the battlefield from two sources: a roster worked through on a countdown, and
 * single events that name a type and a place. Each Run first serves the roster in force, then
 * takes over a newly raised one, then answers the events, so a new roster first takes effect in
 * the next Run. Both ways end in Spawn, which raises a collectable event for a boxed bonus and
 * otherwise lets the bonus spawn itself. While the field is full, the countdown rests and far
 * bonuses are destroyed to make room.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Running;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Spawning;

namespace Game.Battle.Bonuses;

/// <summary>Leaves a bonus where its sender stands.</summary>
public struct SpawnBonusEvent : IEventReplicant, IEventWithCreatorPos
{
    public BonusType bonusType;
    public bool isInBox;

    public Vector3 CreatorPos { get; set; }
}

/// <summary>From now on bonuses come as this list says; none ends them.</summary>
public struct SetBonusRosterEvent
{
    public BonusesRoster? Roster;
}

/// <summary>Brings bonuses: those of a wave one after the other, at places near the hero, and those that others leave.</summary>
public sealed class SpawnBonusSystem(
    World world,
    EventBus events,
    CollectableData data,
    LevelBoundsService levelBounds,
    TimeService time,
    EcsPhysics physics,
    DestroyAspect destroy,
    Chance chance
) : ISystem
{
    private const int RetryAttempts = 30;
    private const float FromWall = 2.5f;
    private static readonly Vector2 s_range = new(30, 50);

    private readonly SingleEvent<SetBonusRosterEvent> _newRoster = events.Single<SetBonusRosterEvent>();
    private readonly PointsGenerator _places = new(chance);
    private readonly Pool<TRS> _spots = world.Pool<TRS>();
    /// <summary>
    /// What carries a DestroyTag no longer counts against the limit, here and for boxes.
    /// </summary>
    private readonly Filter _lying = world.Filter<MarkerBonus>().With<CollectableItem>().Without<DestroyTag>().Build();
    private readonly Filter _boxes = world.Filter<CollectableContainer<BoxContainer>>().Without<DestroyTag>().Build();
    private Vector3[] _posSpawn = new Vector3[1];
    private BonusesRoster? _roster;
    private float _timeLeft;
    private int _index;

    public void Run()
    {
        if (_roster is { Bonuses.Length: > 0 } roster)
        {
            if (_lying.Count + _boxes.Count < roster.MaxAmountOnField)
            {
                _timeLeft -= time.deltaTime;
                if (_timeLeft <= 0)
                    SpawnNext(roster);
            }
            else
            {
                // Only a full field is cleared, and the countdown is left alone: with 0.4 seconds
                // to go when it fills up, there are still 0.4 to go when room is made.
                GiveUpFarOnes(_lying);
                GiveUpFarOnes(_boxes);
            }
        }
        if (_newRoster.IsRaised)
        {
            _roster = _newRoster.Value.Roster;
            (_timeLeft, _index) = (_roster?.DelayStartSpawn ?? 0, 0);
            _newRoster.Clear();
        }
        // These pass by the limit, the countdown and the index, yet what they leave counts towards
        // the limit once it lies there.
        foreach (ref SpawnBonusEvent wanted in events.Take<SpawnBonusEvent>())
            Spawn(new BonusData(wanted.bonusType, wanted.isInBox), wanted.CreatorPos);
    }

    /// <summary>
    /// Whoever runs on and on would find no more: those left behind would fill the field for ever. So would those outside for
    /// whoever is shut in with a boss.
    /// </summary>
    private void GiveUpFarOnes(Filter bonuses)
    {
        foreach (int bonus in bonuses)
            if (
                _spots.Has(bonus)
                && (
                    Vector3.Distance(_spots.Get(bonus).pos, levelBounds.SpawnCenterWithPredict)
                        > levelBounds.TeleportMinMaxSpawnRange.Y
                    || !levelBounds.ArenaPhysicsBounds.Contains(_spots.Get(bonus).pos)
                )
            )
                destroy.ForceKill(bonus);
    }

    private void SpawnNext(BonusesRoster roster)
    {
        // Added rather than set, so that time overshot isn't lost: at -0.02 a delay of 5 gives
        // 4.98. It is spent before a place is sought, so a failed search also waits a full delay,
        // and the same bonus is tried again because the index moves only on success.
        _timeLeft += MathF.Max(roster.DelaySpawn, 1);
        if (TryFindPlace(out Vector3 place) && Spawn(roster.Bonuses[_index], place))
            _index = (_index + 1) % roster.Bonuses.Length;
    }

    private bool TryFindPlace(out Vector3 place)
    {
        // A boss's ring, while the hero is shut in.
        Bounds bounds = levelBounds.ArenaPhysicsBounds;
        var args = new PointsGenerator.SpawnArgs
        {
            count = 1,
            center = levelBounds.SpawnCenterWithPredict,
            minMaxRange = s_range,
            bounds = bounds with { Extents = bounds.Extents - new Vector3(FromWall, 0, FromWall) },
        };
        // The array is kept between searches and passed by reference. When nothing is found, place
        // is just what the array held, so the result has to be checked first.
        bool isFound = _places.GetPoints(args, ref _posSpawn, RetryAttempts, physics) > 0;
        place = _posSpawn[0];
        return isFound;
    }

    private bool Spawn(in BonusData wanted, Vector3 place)
    {
        // Looked up even if the wanted bonus brings data of its own, because the prefab of an
        // unboxed one comes from the usual entry. A type without an entry therefore spawns
        // nothing.
        if (!data.TryGetBonus(wanted.Type, out IBonus? usual))
        {
            Log.Error($"SPAWN BONUS: {wanted.Type} not found or null");
            return false;
        }
        if (wanted.IsBoxed)
            events.New<SpawnCollectableEvent<BoxContainer>>() = new SpawnCollectableEvent<BoxContainer>
            {
                prefab = data.BoxBonusPref,
                spawnPos = place,
                data = new BoxContainer { BonusData = wanted.OverridedData ?? usual },
                isContainer = true,
            };
        else
            (wanted.OverridedData ?? usual).Spawn(usual.Prefab, place, events);
        return true;
    }
}
