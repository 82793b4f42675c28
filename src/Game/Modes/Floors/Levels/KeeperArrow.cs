using System.Numerics;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Units;
using Toolkit.Utils;

namespace Game.Modes.Floors.Levels;

/// <summary>On a floor with a locked gate: leads to the nearest of those who carry a key, and once it is open to the way out.</summary>
internal sealed class KeeperArrow(LevelContext context)
{
    /// <summary>From here on he is in sight, and an arrow would only be in the way.</summary>
    private const float Near = 28;

    /// <summary>A new one has to be so much nearer, or the arrow would waver between two.</summary>
    private const float Loyalty = 12;

    private const int MostCorners = 50;

    private readonly Pool<TRS> _places = context.World.Pool<TRS>();
    private readonly Pool<RotateToEntity> _turns = context.World.Pool<RotateToEntity>();
    private readonly Filter _keepers = context
        .World.Filter<AddCompsOnDeath>()
        .With<UnitMarker>()
        .With<TRS>()
        .Without<DestroyTag>()
        .Build();
    private readonly Filter _locks = context.World.Filter<DoorLock>().Build();
    private readonly Filter _exits = context.World.Filter<PlatformWinCondition>().With<TRS>().Build();
    private Entity _arrow;
    private Entity _target;

    public void Tick()
    {
        World world = context.World;
        if (!world.TryUnpack(context.Player, out int player) || !_places.Has(player))
            return;
        Vector3 hero = _places.Get(player).pos;
        FindTarget(player);
        if (!world.TryUnpack(_target, out int target) || world.Pool<Owner>().Has(player))
        {
            Hide();
            return;
        }
        Vector3 goal = _places.Get(target).pos;
        Vector3 next = FindWay(player, goal);
        if (next == goal && Vector3.Distance(hero, goal) <= Near)
        {
            Hide();
            return;
        }
        if (!world.TryUnpack(_arrow, out int arrow))
        {
            _arrow = context.WorldArrowToTargetFabric.Create(context.SpawnMarkersDB.ArrowToTarget, context.Player, _target);
            if (!world.TryUnpack(_arrow, out arrow))
                return;
            // It follows the way, and not the target through the walls.
            _turns.Remove(arrow);
        }
        _places.Get(arrow).LookRotationYToPos(next);
    }

    private void Hide()
    {
        context.WorldArrowToTargetFabric.SoftKill(_arrow);
        _arrow = default;
    }

    private void FindTarget(int player)
    {
        // Who only dresses like a keeper may outlive them all.
        Filter goals = _locks.Count > 0 && _keepers.Count > 0 ? _keepers : _exits;
        float best =
            context.World.TryUnpack(_target, out int old) && goals.Contains(old)
                ? Measure(player, _places.Get(old).pos) - Loyalty
                : float.MaxValue;
        foreach (int goal in goals)
            if (Measure(player, _places.Get(goal).pos) is var distance && distance < best)
                (best, _target) = (distance, context.World.Pack(goal));
    }

    /// <summary>How far it is for who has to walk.</summary>
    private float Measure(int player, Vector3 goal)
    {
        float length = 0;
        for (int corner = 0; corner < MostCorners && TryGoBack(player, goal, out Vector3 next); corner++)
            (length, goal) = (length + Vector3.Distance(goal, next), next);
        return length + Vector3.Distance(goal, _places.Get(player).pos);
    }

    /// <summary>The farthest point of the way there that the hero sees.</summary>
    private Vector3 FindWay(int player, Vector3 goal)
    {
        for (int corner = 0; corner < MostCorners && !IsInSight(player, goal); corner++)
        {
            if (!TryGoBack(player, goal, out Vector3 next))
                break;
            goal = next;
        }
        return goal;
    }

    /// <summary>Who is after the hero knows the way to him, and it is the same in both directions.</summary>
    /// <returns>False for who goes straight to him.</returns>
    private bool TryGoBack(int player, Vector3 from, out Vector3 next)
    {
        Vector3 hero = _places.Get(player).pos;
        next = context.Ways.GetNextPoint(from, player, hero);
        return next != hero;
    }

    private bool IsInSight(int player, Vector3 point)
    {
        var hero = _places.Get(player).pos.ToVector2XZ();
        Vector2 way = point.ToVector2XZ() - hero;
        return context.PlayerData.ecsPhysics?.Raycast(
                PhysicsLayer.ObstacleSimpleRectNoRotate,
                hero,
                Vector2.Normalize(way),
                way.Length(),
                out _
            ) != true;
    }
}
