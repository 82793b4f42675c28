using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Signals;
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
    private readonly Filter _keepers = context
        .World.Filter<AddCompsOnDeath>()
        .With<UnitMarker>()
        .With<TRS>()
        .Without<DestroyTag>()
        .Build();
    private readonly Filter _locks = context.World.Filter<DoorLock>().Build();
    private readonly Filter _exits = context.World.Filter<PlatformWinCondition>().With<TRS>().Build();
    private readonly WayArrow _arrow = new(context);
    private Entity _target;

    public void Tick()
    {
        World world = context.World;
        if (!world.TryUnpack(context.Player, out int player) || !_places.Has(player))
            return;
        FindTarget(player);
        if (world.Pool<Owner>().Has(player))
            _arrow.Hide();
        else
            _arrow.LeadTo(_target, Near);
    }

    private void FindTarget(int player)
    {
        // Who only dresses like a keeper may outlive them all.
        Filter goals = _locks.Count > 0 && _keepers.Count > 0 ? _keepers : _exits;
        float best =
            context.World.TryUnpack(_target, out int old) && goals.Contains(old)
                ? _arrow.Measure(player, _places.Get(old).pos) - Loyalty
                : float.MaxValue;
        foreach (int goal in goals)
            if (_arrow.Measure(player, _places.Get(goal).pos) is var distance && distance < best)
                (best, _target) = (distance, context.World.Pack(goal));
    }
}
