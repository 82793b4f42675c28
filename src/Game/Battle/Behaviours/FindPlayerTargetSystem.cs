/*
 * Gives entities that wish for it the first player found as their target, unless they already have
 * one that is alive.
 */
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Units;

namespace Game.Battle.Behaviours;

/// <summary>Guards look out for themselves.</summary>
public sealed class FindPlayerTargetSystem(World world) : ISystem
{
    private readonly Pool<FindPlayerTarget> _wishes = world.Pool<FindPlayerTarget>();
    private readonly Pool<TargetEntity> _targets = world.Pool<TargetEntity>();
    private readonly Filter _seeking = world
        .Filter<FindPlayerTarget>()
        .Without<GuardBehavior>()
        .Without<DestroyTag>()
        .Without<DestroyRequest>()
        .Build();
    private readonly Filter _players = world.Filter<PlayerMarker>().Without<DestroyTag>().Without<DestroyRequest>().Build();

    public void Run()
    {
        foreach (int entity in _seeking)
        {
            // The component is added even when no player is found, and the reference lets the
            // assignment below write straight into the pool.
            ref Entity target = ref _targets.GetOrAdd(entity).value;
            if (world.IsAlive(target) || !_players.TryGetFirst(out int player))
                continue;
            target = world.Pack(player);
            // If the flag is off the wish stays, so a new player is sought as soon as the target
            // is no longer alive.
            if (_wishes.Get(entity).removeComponentOnFind)
                _wishes.Remove(entity);
        }
    }
}
