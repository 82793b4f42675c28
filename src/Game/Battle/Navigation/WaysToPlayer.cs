using System.Numerics;
using Engine.Crowds;
using Engine.Worlds;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Hero;

namespace Game.Battle.Navigation;

/// <summary>
/// Leads those who are after the hero round corners and through open doors. The crowd's own avoidance only gets past
/// what is small; behind a wall it would leave a horde pressing against the stones.
/// </summary>
public sealed class WaysToPlayer(
    World world,
    TimeService timeService,
    AgentsAPI agentsAPI,
    LevelBoundsService levelBounds,
    HeroBuilderService heroBuilder
)
{
    private const float CellSize = 2.5f;
    private const float Clearance = 2;
    private const float SecondsBetweenUpdates = 0.5f;

    private Wayfinder? _ways;
    private FlatBox _area;
    private Vector2 _updatedFor;
    private float _untilUpdate;
    private int _player = -1;

    /// <summary>Once a step.</summary>
    public void Refresh()
    {
        _untilUpdate -= timeService.deltaTime;
        bool hasPlayer = heroBuilder.ActiveHero is { } active && world.TryUnpack(active.Value.Entity, out _player);
        // An arena that moves along has no corners to get lost in.
        if (!hasPlayer || levelBounds.LevelType != LevelType.WithBounds || levelBounds.PhysicsBounds == default)
        {
            _player = -1;
            return;
        }
        if (_untilUpdate > 0)
            return;
        _untilUpdate = SecondsBetweenUpdates;
        FlatBox area = levelBounds.PhysicsBounds.Footprint;
        if (_ways is null || area != _area)
            (_ways, _area) = (new Wayfinder(area, CellSize), area);
        Vector3 place = heroBuilder.ActiveHero!.Value.Position;
        _updatedFor = new Vector2(place.X, place.Z);
        _ways.Update(agentsAPI.Simulation.Outlines, _updatedFor, Clearance, (int)NavIgnoreLayer.Unit);
    }

    /// <summary>Where to walk next to get to a target: the target itself unless it is the hero and out of sight.</summary>
    public Vector3 GetNextPoint(Vector3 from, int target, Vector3 targetPlace)
    {
        if (target != _player || _ways is null)
            return targetPlace;
        Vector2 next = _ways.NextPoint(new Vector2(from.X, from.Z));
        return next == _updatedFor ? targetPlace : new Vector3(next.X, from.Y, next.Y);
    }
}
