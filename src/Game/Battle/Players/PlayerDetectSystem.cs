/*
 * Picks a target for each hero in two passes over the same entities. The first aims at boxes, the
 * second at enemies, or at other players in a duel, and may replace or drop what the first one
 * chose. Both fill the shared list through Find, so its contents hold only until the next call.
 * The outcome lands in the hero and its PlayerSharedData, which also carry the present target from
 * one step to the next.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Views;
using Game.Hero;
using Game.Kinds;
using Toolkit.Utils;

namespace Game.Battle.Players;

/// <summary>Finds what each hero aims at: a box with a bonus first, then whoever is near enough to fight.</summary>
public sealed class PlayerDetectSystem(
    World world,
    EcsPhysics physics,
    CurrentGamemode currentGamemode,
    TimeService timeService,
    Joystick joystick
) : ISystem
{
    private const float BoxReach = 20;

    private readonly Pool<PlayerMarker> _players = world.Pool<PlayerMarker>();
    private readonly Pool<PlayerDetectTargets> _detectors = world.Pool<PlayerDetectTargets>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<Ref<IEntityView>> _views = world.Pool<Ref<IEntityView>>();
    private readonly Pool<ImmortalTag> _immortal = world.Pool<ImmortalTag>();
    private readonly Pool<DestroyTag> _dying = world.Pool<DestroyTag>();
    private readonly Filter _entities = world
        .Filter<PlayerMarker>()
        .With<TRS>()
        .With<PlayerDetectTargets>()
        .Without<DestroyTag>()
        .Build();

    /// <summary>Aiming starts attacks, which may ask the queries themselves and so overwrite their answers.</summary>
    private readonly List<int> _found = [];

    public void Run()
    {
        // While time stands still, targets and attacks stay as they are.
        if (timeService.deltaTime == 0)
            return;
        foreach (int entity in _entities)
            if (_players.Get(entity).playerHero is { IsDestroyed: false } hero)
                AimAtBoxes(entity, hero);
        foreach (int entity in _entities)
            if (_players.Get(entity).playerHero is { IsDestroyed: false } hero)
                AimAtFighters(entity, hero);
    }

    /// <summary>The last of several wins.</summary>
    private void AimAtBoxes(int player, PlayerHero hero)
    {
        PlayerSharedData data = hero.PlayerSharedData;
        Find(PhysicsLayer.BoxWithBonus, player, data);
        // Cleared before boxes are looked through, because AimAtFighters reads it afterwards to
        // tell whether an empty search must stop the attack.
        data.boxTargeting = false;
        foreach (int box in _found)
        {
            // From further away it would draw all the fire while a horde comes.
            if (_immortal.Has(box) || DistanceBetween(player, box) > BoxReach || GetView(box) is not { } view)
                continue;
            data.AddNearestBox(world.Pack(box), view);
            SetTarget(hero, box, view);
        }
    }

    private void AimAtFighters(int player, PlayerHero hero)
    {
        PlayerSharedData data = hero.PlayerSharedData;
        data.ClearDeathEnemy(_dying);
        bool isDuel = currentGamemode.Type == Gamemode.PvP;
        Find(isDuel ? PhysicsLayer.Player : PhysicsLayer.Enemy, player, data);
        // In a duel the search covers the layer of players and can find the hero itself. This
        // removes by value, not by index.
        _found.Remove(player);
        data.ClearNearestEnemies();
        PlayerDetectTargets detector = _detectors.Get(player);
        // Duels ignore this rule, so there a hero fights on the move.
        bool holdsFire = !isDuel && detector.noFireAtMove && !joystick.IsIdle;
        // With a box in aim an empty search goes on: no enemies are added, Choose returns early
        // and the box stays the target. Holding fire comes first and drops even a box chosen in
        // this step.
        if ((_found.Count == 0 && !data.boxTargeting) || holdsFire)
        {
            hero.SetNearestEnemyEntity(null);
            hero.StopAttack();
            return;
        }
        float height = _places.Get(player).pos.Y;
        foreach (int enemy in _found)
            if (
                GetView(enemy) is { } view
                && _places.Has(enemy)
                && MathF.Abs(_places.Get(enemy).pos.Y - height) <= detector.maxTargetDiffByY
            )
                data.AddNearestEnemy(world.Pack(enemy), view);
        Choose(player, hero);
    }

    /// <summary>A target close by is kept until another comes as close.</summary>
    private void Choose(int player, PlayerHero hero)
    {
        PlayerSharedData data = hero.PlayerSharedData;
        if (data.nearestEnemies.Count == 0 || !world.TryUnpack(data.nearestEnemies[0].Entity, out int candidate))
            return;
        // With a minLookDistance of 5, a target at 4 is kept against a candidate at 6, but gives
        // way to one at 3. A target at 7 gives way to either. The first condition must stay first,
        // as it fills in current.
        bool keepsTarget =
            TryGetTarget(data, out int current)
            && DistanceBetween(player, current) <= data.minLookDistance
            && DistanceBetween(player, candidate) > data.minLookDistance;
        if (!keepsTarget && data.nearestEnemies[0].View is { } view)
            SetTarget(hero, candidate, view);
    }

    private void SetTarget(PlayerHero hero, int target, IEntityView view)
    {
        hero.LookToTarget.SetTarget(view.transform);
        hero.SetNearestEnemyEntity(world.Pack(target), view);
        hero.StartAttack();
    }

    private bool TryGetTarget(PlayerSharedData data, out int target)
    {
        // Needs a value up front, since without a packed target TryUnpack is never reached.
        target = -1;
        return data.nearestEnemy is { } packed && world.TryUnpack(packed, out target) && !_dying.Has(target);
    }

    /// <summary>
    /// Searches on the ground plane, so height plays no part here; AimAtFighters checks it later.
    /// The answer is copied into the list, and dead entries are removed from the back so that no
    /// index is skipped.
    /// </summary>
    private void Find(PhysicsLayer layer, int player, PlayerSharedData data)
    {
        Vector3 place = _places.Get(player).pos;
        var point = place.ToVector2XZ();
        _found.Clear();
        _found.AddRange(
            physics.GetNearestsByDist(layer, point, _detectors.Get(player).detectRadius, data.maxEnemiesCount, out _)
        );
        // What went since the queries were built is no target.
        for (int i = _found.Count - 1; i >= 0; i--)
            if (!world.IsAlive(_found[i]))
                _found.RemoveAt(i);
    }

    private IEntityView? GetView(int entity) => _views.Has(entity) ? _views.Get(entity).value : null;

    /// <summary>
    /// Counts height too: a box 16 away and 12 up is exactly 20 off and still within BoxReach. The
    /// first entity must have a TRS, which the filter ensures for players; a second one without it
    /// is infinitely far, so it passes no limit.
    /// </summary>
    private float DistanceBetween(int one, int other) =>
        _places.Has(other) ? Vector3.Distance(_places.Get(one).pos, _places.Get(other).pos) : float.PositiveInfinity;
}
