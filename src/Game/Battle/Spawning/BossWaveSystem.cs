/*
 * Builds an arena when a part of a wave with bossWaveSettings starts, and requests its destruction
 * when a part ends. On a start the view is created first, because the plan is read from the entity
 * that carries it; the plan then gives the place, the area to clear, the walkable area and the
 * walls, and the player is moved in last. _bossArena links the start to the later end. It is kept
 * packed, so an arena that has died in between simply fails to unpack.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Lifecycle;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Battle.Waves;
using Game.Hero;

namespace Game.Battle.Spawning;

/// <summary>Shuts the hero in with the boss, between walls that hurt, and lets it out again.</summary>
public sealed class BossWaveSystem(
    World world,
    EventBus events,
    WorldObjectAspect objects,
    NavObstacleAspect obstacles,
    LevelBoundsService levelBounds,
    EcsPhysics physics,
    EntityTemplates templates,
    HeroBuilderService heroBuilder,
    IWaveLoop? loop = null
) : ISystem
{
    private const float WallHalfWidth = 2.5f;

    private readonly SingleEvent<SubWaveStartEvent> _start = events.Single<SubWaveStartEvent>();
    private readonly SingleEvent<SubWaveEndEvent> _end = events.Single<SubWaveEndEvent>();
    private readonly Pool<SpawnBossAreaRequest> _plans = world.Pool<SpawnBossAreaRequest>();
    private readonly Pool<BossArenaMarker> _arenas = world.Pool<BossArenaMarker>();
    private readonly Pool<DestroyRequest> _requests = world.Pool<DestroyRequest>();
    private readonly Pool<Owner> _owners = world.Pool<Owner>();
    private readonly Pool<DestroyIfOwnerDeadTag> _mortal = world.Pool<DestroyIfOwnerDeadTag>();
    private readonly Pool<SpikyBody> _spikes = world.Pool<SpikyBody>();
    private readonly Pool<RaycastCollider> _colliders = world.Pool<RaycastCollider>();
    private Entity _bossArena;

    /// <summary>One part of a wave ends in the same step in which the next begins.</summary>
    public void Run()
    {
        // The end is handled before the start: with both raised in one step, the other order would
        // request the destruction of the arena just built.
        if (_end.IsRaised)
        {
            if (world.TryUnpack(_bossArena, out int arena))
                _requests.GetOrAdd(arena);
            _bossArena = default;
        }
        if (_start.IsRaised && loop?.CurrSubWave?.bossWaveSettings is { } settings)
            OnStartBossWave(settings);
    }

    private void OnStartBossWave(BossWaveSettings settings)
    {
        // Checked before anything is created, because the arena's place is worked out from the
        // hero's and there would be nothing to build round.
        if (!world.TryUnpack(heroBuilder.ActiveHero?.Value.Entity ?? default, out int player) || !objects.TRS.Has(player))
            return;
        int arena = world.Create();
        if (objects.CreateView(arena, templates.Find(settings.border), Vector3.Zero, Quaternion.Identity) is null)
            return;
        // Remembered before the plan is checked, so that an arena found to have no plan is still
        // removed when this part of the wave ends.
        _bossArena = world.Pack(arena);
        if (!_plans.Has(arena))
        {
            Log.Error("Boss arena should have 'SpawnBossAreaRequest' component");
            return;
        }
        // Held in a local, since the pool gives the plan up on the next line while the rest of the
        // method still needs it.
        SpawnBossAreaRequest plan = _plans.Get(arena);
        _plans.Remove(arena);
        Vector3 pos = CalculateArenaPos(plan, objects.TRS.Get(player).pos);
        objects.ForceSetPosition(arena, pos);
        // The plan has three sizes, all laid round the same pos: safeAreaBounds for fitting into
        // the level and clearing obstacles, navBounds for walking, damageBounds for the inner
        // faces of the walls. Only their extents are used here, not their own centres.
        CleanupNavObstaclesInArea(new Bounds(pos, plan.safeAreaBounds.Extents));
        var walkable = new Bounds(pos, plan.navBounds.Extents);
        obstacles.ApplyTo(arena, walkable, height: 0, inverse: true);
        CreateWalls(arena, pos, plan.damageBounds.Extents, plan.damage);
        // If the level's edge didn't shift the arena, this is where the player stood already; if
        // it did, the player moves along with it.
        if (objects.StatsCurr.Has(player))
            objects.ForceSetPosition(player, pos + plan.bossArena.localPlayerPos);
        // The plan's bounds are replaced by the placed ones, so the marker holds the walkable area
        // in world coordinates.
        _arenas.Set(arena, plan.bossArena with { bounds = walkable });
    }

    /// <summary>Round the player, but inside the level as far as it fits.</summary>
    private Vector3 CalculateArenaPos(in SpawnBossAreaRequest plan, Vector3 player)
    {
        // Puts localPlayerPos under the player: with the player at X 10 and a local X of 2, the
        // centre goes to 8.
        Vector3 pos = player - plan.bossArena.localPlayerPos;
        Bounds level = levelBounds.PhysicsBounds;
        Vector3 half = plan.safeAreaBounds.Extents;
        // Height is reset only when an axis had to be centred; a mere shift to the edge keeps it.
        if (!TryFit(ref pos.X, half.X, level.Min.X, level.Max.X))
            pos.Y = 0;
        if (!TryFit(ref pos.Z, half.Z, level.Min.Z, level.Max.Z))
            pos.Y = 0;
        return pos;
    }

    /// <summary>What is too large for the level stands in its middle.</summary>
    private static bool TryFit(ref float at, float half, float min, float max)
    {
        // Sticking out at both ends: with half 10 at 0 in a level from -8 to 6, the centre goes to
        // -1 and the answer is false. Out at one end only, it is pushed in until it touches: half
        // 3 at 5 goes to 3.
        if (at - half < min && at + half > max)
        {
            at = (min + max) / 2;
            return false;
        }
        if (at - half < min)
            at = min + half;
        else if (at + half > max)
            at = max - half;
        return true;
    }

    private void CleanupNavObstaclesInArea(in Bounds area)
    {
        // Obstacles are not destroyed on the spot but get a request, and GetOrAdd allows for one
        // that has it already.
        foreach (int obstacle in physics.OverlapBox(PhysicsLayer.ObstacleAdvancedShape, area.Footprint))
            if (world.IsAlive(obstacle))
                _requests.GetOrAdd(obstacle);
    }

    private void CreateWalls(int arena, Vector3 center, Vector3 half, float damage)
    {
        // Wall centres lie half a wall's width beyond the area, so the inner face is exactly on
        // its edge: with half.X at 10 the centre is at 12.5 and the wall reaches from 10 to 15.
        var alongX = new Vector3(half.X + WallHalfWidth, 0, 0);
        var alongZ = new Vector3(0, 0, half.Z + WallHalfWidth);
        CreateSpikyWall(arena, center + alongZ, new Vector2(half.X, WallHalfWidth), damage);
        CreateSpikyWall(arena, center - alongZ, new Vector2(half.X, WallHalfWidth), damage);
        CreateSpikyWall(arena, center + alongX, new Vector2(WallHalfWidth, half.Z), damage);
        CreateSpikyWall(arena, center - alongX, new Vector2(WallHalfWidth, half.Z), damage);
    }

    private void CreateSpikyWall(int arena, Vector3 pos, Vector2 halfSize, float damage)
    {
        int wall = world.Create();
        // Owner and tag tie the wall to its arena, which is why Run requests the destruction of
        // the arena alone.
        _owners.Add(wall).value = world.Pack(arena);
        _mortal.Add(wall);
        objects.TRS.Add(wall) = TRSExtentions.DEFAULT_TRS with { pos = pos };
        _spikes.Add(wall).damage = damage;
        _colliders.Add(wall).Init(PhysicsLayer.SpikyObject, Vector2.Abs(halfSize));
    }
}
