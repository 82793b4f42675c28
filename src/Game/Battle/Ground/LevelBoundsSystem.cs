/*
 * Refreshes the level's bounds from a standing boss arena, if there is one, and drags an inverse
 * obstacle along with them. Init builds this wall; Run then shifts it by however far the bounds'
 * centre has moved since _center was last noted. _wall and _center belong together and are set
 * together when the wall is built.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Navigation;
using Game.Battle.Space;
using Game.Battle.Units;
using Toolkit.Utils;

namespace Game.Battle.Ground;

/// <summary>Keeps the arena's box where it belongs, and a wall round it that the crowd can't leave.</summary>
public sealed class LevelBoundsSystem(World world, NavObstacleAspect obstacles, LevelBoundsService levelBounds) : ISystem
{
    private const float WallHeight = 100;

    private readonly Pool<BossArenaMarker> _arenas = world.Pool<BossArenaMarker>();
    private readonly Filter _standing = world.Filter<BossArenaMarker>().Without<DestroyTag>().Build();
    private Entity _wall;
    private Vector3 _center;

    public void Init()
    {
        levelBounds.RefreshBounds(FindBossArena());
        BuildWall();
    }

    public void Run()
    {
        levelBounds.RefreshBounds(FindBossArena());
        // A level with fixed bounds leaves the wall as Init built it.
        if (levelBounds.LevelType == LevelType.WithBounds)
            return;
        // A lost wall is built anew at the current bounds, so no shift is due in that step.
        if (!world.TryUnpack(_wall, out int wall) || obstacles.Obstacle.Get(wall).value is not { } outline)
        {
            BuildWall();
            return;
        }
        Vector3 center = levelBounds.PhysicsBounds.Center;
        Vector3 moved = center - _center;
        if (moved == Vector3.Zero)
            return;
        // Noted with each shift, or the same distance would be added again in the next step.
        _center = center;
        Span<Vector2> points = stackalloc Vector2[outline.Points.Length];
        for (int i = 0; i < points.Length; i++)
            points[i] = outline.Points[i] + moved.ToVector2XZ();
        outline.SetPoints(points);
    }

    private Bounds FindBossArena() => _standing.TryGetFirst(out int arena) ? _arenas.Get(arena).bounds : default;

    private void BuildWall()
    {
        int wall = world.Create();
        _wall = world.Pack(wall);
        _center = levelBounds.PhysicsBounds.Center;
        obstacles.ApplyTo(wall, levelBounds.PhysicsBounds, WallHeight, inverse: true);
    }
}
