using System.Numerics;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Units;

namespace Game.Modes.Floors.Levels;

/// <summary>On a floor with a locked gate: leads to the nearest of those who carry a key, and once it is open to the way out.</summary>
internal sealed class KeeperArrow(LevelContext context)
{
    /// <summary>From here on he is in sight, and an arrow would only be in the way.</summary>
    private const float Near = 28;

    /// <summary>A new one has to be so much nearer, or the arrow would waver between two.</summary>
    private const float Loyalty = 12;

    private readonly Pool<TRS> _places = context.World.Pool<TRS>();
    private readonly Pool<RotateToEntity> _turns = context.World.Pool<RotateToEntity>();
    private readonly Filter _keepers = context
        .World.Filter<AddCompsOnDeath>()
        .With<UnitMarker>()
        .With<TRS>()
        .Without<DestroyTag>()
        .Build();
    private readonly Filter _exits = context.World.Filter<PlatformWinCondition>().With<TRS>().Build();
    private Entity _arrow;
    private Entity _target;

    public void Tick()
    {
        World world = context.World;
        if (!world.TryUnpack(context.Player, out int player) || !_places.Has(player))
            return;
        Vector3 hero = _places.Get(player).pos;
        FindTarget(hero);
        bool isNeeded =
            !world.Pool<Owner>().Has(player)
            && world.TryUnpack(_target, out int target)
            && Vector3.Distance(hero, _places.Get(target).pos) > Near;
        if (!isNeeded)
        {
            context.WorldArrowToTargetFabric.SoftKill(_arrow);
            _arrow = default;
        }
        else if (!world.TryUnpack(_arrow, out int arrow))
            _arrow = context.WorldArrowToTargetFabric.Create(context.SpawnMarkersDB.ArrowToTarget, context.Player, _target);
        else if (_turns.Has(arrow))
            _turns.Get(arrow).target = _target;
    }

    private void FindTarget(Vector3 hero)
    {
        Filter goals = _keepers.Count > 0 ? _keepers : _exits;
        float best =
            context.World.TryUnpack(_target, out int old) && goals.Contains(old)
                ? Vector3.Distance(hero, _places.Get(old).pos) - Loyalty
                : float.MaxValue;
        foreach (int goal in goals)
            if (Vector3.Distance(hero, _places.Get(goal).pos) is var distance && distance < best)
                (best, _target) = (distance, context.World.Pack(goal));
    }
}
