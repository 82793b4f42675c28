using System.Numerics;
using Engine.Crowds;
using Engine.Worlds;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Hero;
using Toolkit.Utils;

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

    /// <summary>Ways through a large arena take longer to find than a step may last.</summary>
    private const int CellsPerStep = 400;

    private Wayfinder? _ways;
    private Wayfinder? _next;
    private FlatBox _area;
    private float _untilUpdate;
    private bool _isPlanning;
    private int _player = -1;

    /// <summary>Where the player was when the ways were last found.</summary>
    public Vector2? Start => _ways?.Target;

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
        FlatBox area = levelBounds.PhysicsBounds.Footprint;
        if (area != _area)
        {
            (_ways, _next, _area) = (null, new Wayfinder(area, CellSize), area);
            (_untilUpdate, _isPlanning) = (0, false);
        }
        if (!_isPlanning && _untilUpdate <= 0)
            Begin(heroBuilder.ActiveHero!.Value.Position);
        if (!_isPlanning || !_next!.Advance(CellsPerStep))
            return;
        (_ways, _next, _isPlanning) = (_next, _ways ?? new Wayfinder(area, CellSize), false);
    }

    /// <summary>Where to walk next to get to a target: the target itself unless it is the hero and out of sight.</summary>
    public Vector3 GetNextPoint(Vector3 from, int target, Vector3 targetPlace)
    {
        if (target != _player || _ways is null)
            return targetPlace;
        Vector2 next = _ways.NextPoint(from.ToVector2XZ());
        return next == _ways.Target ? targetPlace : next.ToVector3XZ(from.Y);
    }

    /// <summary>For who goes back to where he belongs.</summary>
    public Wayfinder FindAllTo(Vector3 place)
    {
        var found = new Wayfinder(levelBounds.PhysicsBounds.Footprint, CellSize);
        found.Update(agentsAPI.Simulation.Outlines, place.ToVector2XZ(), Clearance, (int)NavIgnoreLayer.Unit);
        return found;
    }

    private void Begin(Vector3 place)
    {
        (_untilUpdate, _isPlanning) = (SecondsBetweenUpdates, true);
        var target = place.ToVector2XZ();
        _next!.Begin(agentsAPI.Simulation.Outlines, target, Clearance, (int)NavIgnoreLayer.Unit);
    }
}
