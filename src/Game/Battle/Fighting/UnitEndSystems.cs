/*
 * Handles what happens to units round their end. One system counts those whose health ran out and
 * drives the wave's part drops, one takes dying units out of navigation and collision, and one
 * gives up tagged units too far from the predicted spawn centre. They work on DestroyRequest: the
 * last sets it through DestroyAspect and the first two react to it. The kill counter skips units
 * with a DestroyTag, so it has to see the request before the tag follows.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Waves;

namespace Game.Battle.Fighting;

/// <summary>
/// Counts the kills: units whose health ran out in this step, not those that were swept away. The last of them leaves the
/// parts that the wave owes by now.
/// </summary>
public sealed class OnUnitKilledByDamageSystem(
    World world,
    EventBus events,
    TimeService time,
    StatsAspect stats,
    BattleStatisticsService statistics,
    WaveBodyPartsDropService drops,
    IWaveLoop? loop = null
) : ISystem
{
    private const int Nobody = -1;

    private readonly SingleEvent<SubWaveStartEvent> _start = events.Single<SubWaveStartEvent>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Filter _dying = world
        .Filter<UnitMarker>()
        .With<HealthChangedTag>()
        .With<DestroyRequest>()
        .With<StatsCurr>()
        .With<TRS>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        int lastDead = Nobody;
        foreach (int unit in _dying)
        {
            // A request alone doesn't make a kill, since units are also ended with health left.
            if (stats.Curr.Get(unit).hp > 0)
                continue;
            statistics.Player_TotalKills++;
            lastDead = unit;
        }
        // Without a wave loop the kills are still counted; only the drops fall away.
        if (loop is null)
            return;
        // Comes before the tick and the drop below, so both already use the new wave's figures in
        // its first step. Later sub-waves keep them.
        if (_start is { IsRaised: true, Value: { isFirstSubWave: true, wave: { } wave } })
            drops.RecalculateData(wave.PartsDrop, wave.TotalTimeInSeconds);
        // Only the ticking stops when the sub-wave's time is up; a kill after that can still try
        // for a drop.
        if (loop.SubWaveTimeLeft > 0)
            drops.Tick(time.deltaTime);
        // One attempt a step, however many died, at the place of the unit that came last in the
        // filter's order.
        if (lastDead != Nobody)
            drops.TrySpawnBodyItems(_places.Get(lastDead).pos);
    }
}

/// <summary>Takes a dying unit out of everyone's way while its death is still shown.</summary>
public sealed class UnitDestroySystem(World world, UnitPhysicsAspect physics) : ISystem
{
    /// <summary>Enough to be there in the next step, when its loot falls out.</summary>
    private const float LeastTimeToDrop = 0.001f;

    private readonly Pool<HasCollectableContainerTag> _carriers = world.Pool<HasCollectableContainerTag>();
    private readonly Pool<DropCollectableOnDeadTag> _droppers = world.Pool<DropCollectableOnDeadTag>();
    private readonly Pool<HasDestroyAnimationTimer> _timers = world.Pool<HasDestroyAnimationTimer>();
    /// <summary>
    /// A unit that lacks the agent or the collider doesn't match, and so gets no drop timer here
    /// either.
    /// </summary>
    private readonly Filter _dying = world
        .Filter<UnitMarker>()
        .With<NavAgent>()
        .With<RaycastCollider>()
        .With<DestroyRequest>()
        .Build();

    public void Run()
    {
        foreach (int unit in _dying)
        {
            physics.RemoveAgent(unit);
            physics.Collider.Remove(unit);
            // DestroySystem passes over entities with this timer, which buys the loot its time. A
            // timer already there does the same job and keeps its own length.
            if (_carriers.Has(unit) && _droppers.Has(unit) && !_timers.Has(unit))
                _timers.Add(unit).timeLeft = LeastTimeToDrop;
        }
    }
}

/// <summary>Gives up units that the player has left far behind.</summary>
public sealed class DestroyIfOutOfArenaTagSystem(
    World world,
    LevelBoundsService levelBounds,
    TimeService time,
    DestroyAspect destroy
) : ISystem
{
    private const float SecondsBetweenChecks = 0.5f;

    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Filter _units = world
        .Filter<UnitMarker>()
        .With<DestroyIfOutOfArenaTag>()
        .With<TRS>()
        .Without<DestroyTag>()
        .Without<DestroyRequest>()
        .Build();
    /// <summary>
    /// Starts at 0, so the first Run already checks.
    /// </summary>
    private float _runTimeLeft;

    public void Run()
    {
        if (!CanRun())
            return;
        foreach (int unit in _units)
        {
            float distance = Vector3.Distance(_places.Get(unit).pos, levelBounds.SpawnCenterWithPredict);
            // Y is the far end of the range, and a unit exactly at that distance is given up too.
            // Height counts in the distance.
            if (distance < levelBounds.TeleportMinMaxSpawnRange.Y)
                continue;
            // Unlike ForceKill this leaves the marks for loot, division and added components in
            // place; only the death effect is simplified.
            destroy.SoftKill(unit);
            destroy.SimplifyDeadEffect.GetOrAdd(unit);
        }
    }

    private bool CanRun()
    {
        _runTimeLeft -= time.deltaTime;
        if (_runTimeLeft > 0)
            return false;
        // Keeps the overshoot: from -0.1 it goes on at 0.4. After a step of 2 seconds from 0 it
        // stands at -1.5, so the next steps check one after another until it is positive again.
        _runTimeLeft += SecondsBetweenChecks;
        return true;
    }
}
