/*
 * Moves tagged units to a new point when they are as far from the predicted spawn centre as the
 * outer edge of the teleport range, or farther. Run checks about twice a second and asks
 * PointsGenerator for one point per unit, and Teleport puts the unit there and stops its walk. The
 * searches share the _point buffer, so its content must be used before the next one.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Spawning;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Battle.Behaviours;

/// <summary>Brings units that the player has outrun back in front of it.</summary>
public sealed class TeleportIfOutOfArenaTagSystem(
    World world,
    LevelBoundsService levelBounds,
    EcsPhysics physics,
    TimeService time,
    WorldObjectAspect objects,
    StatsAspect stats,
    Chance chance
) : ISystem
{
    private const float SecondsBetweenChecks = 0.5f;
    private const int RetryAttempts = 30;

    private readonly PointsGenerator _pointsGenerator = new(chance);
    private readonly Filter _units = world
        .Filter<UnitMarker>()
        .With<TeleportIfOutOfArenaTag>()
        .With<TRS>()
        .Without<DestroyTag>()
        .Without<DestroyRequest>()
        .Build();
    private Vector3[] _point = new Vector3[1];
    private float _runTimeLeft;

    public void Run()
    {
        _runTimeLeft -= time.deltaTime;
        if (_runTimeLeft > 0)
            return;
        // Added and not assigned, so that a late check shortens the next wait: from -0.1 it
        // becomes 0.4.
        _runTimeLeft += SecondsBetweenChecks;
        var args = new PointsGenerator.SpawnArgs
        {
            count = 1,
            center = levelBounds.SpawnCenterWithPredict,
            minMaxRange = levelBounds.TeleportMinMaxSpawnRange,
            bounds = levelBounds.SpawnBounds,
        };
        // A unit for which no point is found stays where it is, and gets another chance at the
        // next check if it is still too far off.
        foreach (int unit in _units)
            if (Vector3.Distance(objects.TRS.Get(unit).pos, args.center) >= args.minMaxRange.Y)
                if (_pointsGenerator.GetPoints(args, ref _point, RetryAttempts, physics) > 0)
                    Teleport(unit, _point[0]);
    }

    private void Teleport(int unit, Vector3 place)
    {
        objects.ForceSetPosition(unit, place);
        // Units that don't navigate are done once they have been moved.
        if (!objects.NavAgent.Has(unit))
            return;
        ref Navigation.NavAgent walker = ref objects.NavAgent.Get(unit);
        walker.isMove = false;
        // It may have been pushed thin on its way.
        if (walker.agent is { } agent)
            agent.Radius = stats.GetBaseBodyRadius(unit, 1);
    }
}
