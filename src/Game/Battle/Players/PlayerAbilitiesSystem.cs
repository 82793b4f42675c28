/*
 * Passes the time of the step to OnSpellUpdate of each hero. Entities marked for destruction are
 * left out, and so are those whose hero is missing or already destroyed.
 */
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Running;

namespace Game.Battle.Players;

/// <summary>Moves each hero's spells and skills on.</summary>
public sealed class PlayerAbilitiesSystem(World world, TimeService timeService) : ISystem
{
    private readonly Pool<PlayerMarker> _players = world.Pool<PlayerMarker>();
    private readonly Filter _entities = world.Filter<PlayerMarker>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _entities)
            if (_players.Get(entity).playerHero is { IsDestroyed: false } hero)
                hero.OnSpellUpdate(timeService.deltaTime);
    }
}
