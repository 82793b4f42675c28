using System.Numerics;
using Engine.Crowds;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Places;
using Game.Battle.Space;
using Toolkit.Utils;

namespace Game.Modes.Floors.Levels;

/// <summary>Goes with the hero and points along the way that leads to something, round walls and water.</summary>
internal sealed class WayArrow(LevelContext context)
{
    private const int MostCorners = 50;

    /// <summary>As far ahead on the way as the arrow lies before the hero: so it lies on the way, whatever small thing that goes round.</summary>
    private const float Ahead = 18;

    /// <summary>So close to the target it would only turn back.</summary>
    private const float Arrived = 6;

    private readonly Pool<TRS> _places = context.World.Pool<TRS>();

    /// <summary>From the target back to where the hero was when the ways were found.</summary>
    private readonly List<Vector2> _way = [];
    private Entity _arrow;

    /// <summary>Once a step, since the way changes with the hero's place.</summary>
    /// <param name="near">Where it would only be in the way: once the target is in sight and as near as that.</param>
    public void LeadTo(Entity target, float near = 0)
    {
        World world = context.World;
        if (!world.TryUnpack(context.Player, out int player) || !_places.Has(player) || !world.TryUnpack(target, out int aim))
        {
            Hide();
            return;
        }
        var hero = _places.Get(player).pos.ToVector2XZ();
        Vector3 goal = _places.Get(aim).pos;
        float distance = Vector2.Distance(hero, goal.ToVector2XZ());
        bool isInSight = IsInSight(hero, goal.ToVector2XZ());
        Measure(player, goal);
        // Without a corner on the way to what is behind a wall no way is known yet: a gate has only just opened.
        if (isInSight ? distance <= near : _way.Count == 2)
        {
            Hide();
            return;
        }
        if (!world.TryUnpack(_arrow, out int arrow))
        {
            _arrow = context.WorldArrowToTargetFabric.Create(context.SpawnMarkersDB.ArrowToTarget, context.Player, target);
            if (!world.TryUnpack(_arrow, out arrow))
                return;
            // It follows the way, and not the target through the walls.
            world.Pool<RotateToEntity>().Remove(arrow);
        }
        else if (distance < Arrived)
            return;
        _places.Get(arrow).LookRotationYToPos(LookAhead(hero).ToVector3XZ());
    }

    public void Hide()
    {
        context.WorldArrowToTargetFabric.SoftKill(_arrow);
        _arrow = default;
    }

    /// <summary>Finds the way to a place, and how long it is.</summary>
    public float Measure(int player, Vector3 goal)
    {
        Vector3 hero = _places.Get(player).pos;
        _way.Clear();
        _way.Add(goal.ToVector2XZ());
        float length = 0;
        // Who is after the hero knows the way to him, and it is the same in both directions.
        while (_way.Count < MostCorners && context.Ways.GetNextPoint(goal, player, hero) is var next && next != hero)
        {
            length += Vector3.Distance(goal, next);
            _way.Add(next.ToVector2XZ());
            goal = next;
        }
        _way.Add(context.Ways.Start ?? hero.ToVector2XZ());
        return length + Vector3.Distance(goal, hero);
    }

    /// <summary>The hero has gone on since the way was found: counted from its nearest point to him.</summary>
    private Vector2 LookAhead(Vector2 hero)
    {
        (int next, Vector2 place, float best) = (0, hero, float.MaxValue);
        for (int corner = _way.Count - 2; corner >= 0; corner--)
        {
            Vector2 near = Segments.Nearest(_way[corner + 1], _way[corner], hero);
            if (Vector2.Distance(near, hero) is var distance && distance < best)
                (next, place, best) = (corner, near, distance);
        }
        for (float left = Ahead; next >= 0; next--)
        {
            float step = Vector2.Distance(place, _way[next]);
            if (step > left)
                return Vector2.Lerp(place, _way[next], left / step);
            (place, left) = (_way[next], left - step);
        }
        return place;
    }

    private bool IsInSight(Vector2 hero, Vector2 place) =>
        context.PlayerData.ecsPhysics?.Raycast(
            PhysicsLayer.ObstacleSimpleRectNoRotate,
            hero,
            Vector2.Normalize(place - hero),
            Vector2.Distance(hero, place),
            out _
        ) != true;
}
