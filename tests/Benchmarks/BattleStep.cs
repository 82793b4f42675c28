/*
 * Steps a complete battle without drawing it, at several sizes, with and without shooting. Fill
 * builds a new loop, container and world, places the arena, the hero and the units, and returns
 * the action that moves the hero and runs one fixed step. Fill leaves its container and world in
 * two fields that Arm and the Add methods use, so Arm has to follow the Fill it belongs to, before
 * the next one replaces them.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Movement;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Running;
using Game.Battle.Shots;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Hero;
using Game.Kinds;
using Game.Start;

namespace Benchmarks;

/// <summary>The real battle with all its systems: a horde comes for the hero through a hall of pillars.</summary>
internal sealed class BattleStep : IBenchmark
{
    /// <summary>
    /// The grid of units starts at -70 and the hero circles at 45, both within this number; change
    /// them together.
    /// </summary>
    private const float Half = 75;

    private World _world = null!;
    private Container _battle = null!;

    public string Name => "battle";

    public IEnumerable<Case> Prepare()
    {
        yield return new Case("200 units", Fill(200));
        yield return new Case("1000 units", Fill(1000));
        // Fill runs in a statement of its own because Arm, called while the case is built, needs
        // the new world in _world.
        Action fight = Fill(300);
        yield return new Case("300 units that shoot", fight, GoalMilliseconds: 4, Remark: Arm());
        fight = Fill(1000);
        yield return new Case("1000 units that shoot", fight, GoalMilliseconds: 5, Remark: Arm());
    }

    /// <summary>
    /// The returned action keeps its own loop and pool in locals, so an earlier case goes on
    /// stepping its own battle after a later Fill has overwritten the fields.
    /// </summary>
    private Action Fill(int units)
    {
        var loop = new GameLoop();
        loop.Install(ContentFiles.Open());
        _battle = new Container(loop.Lasting);
        BattleServices.Bind(_battle, loop.Lasting, Gamemode.Floors);
        _battle.Build();
        _world = _battle.Resolve<World>();
        var arena = new Bounds(Vector3.Zero, new Vector3(Half));
        var bounds = _battle.Resolve<LevelBoundsService>();
        bounds.SetReferenceSettings(new ArenaSpawnSettings { bounds = arena });
        bounds.RefreshBounds();
        var obstacles = _battle.Resolve<NavObstacleAspect>();
        obstacles.ApplyTo(_world.Create(), arena, height: 0, inverse: true);
        for (int i = 0; i < 25; i++)
        {
            // Five by five pillars, 28 apart, from -48 to 64 on both axes: i = 7 gives (0, 0, -1)
            // * 28 + 8, which is (8, 0, -20). Without the shift by 8 the middle pillar would stand
            // on the origin, where the hero is created.
            var at = new Vector3(i % 5 - 2, 0, i / 5 - 2) * 28 + new Vector3(8, 0, 8);
            obstacles.ApplyTo(_world.Create(), new Bounds(at, new Vector3(2)), height: 0, inverse: false);
        }

        PlayerHero hero = AddHero(loop);
        // The smallest square grid that holds everyone, spread over 140 whatever the number: 200
        // units give a side of 15 and a spacing of 9.3, 1000 give 32 and about 4.4. More units
        // therefore also means a denser crowd.
        int side = (int)MathF.Ceiling(MathF.Sqrt(units));
        for (int i = 0; i < units; i++)
            AddUnit(new Vector3(i % side, 0, i / side) * (140f / side) - new Vector3(70, 0, 70), hero);
        float time = 0;
        Pool<TRS> places = _world.Pool<TRS>();
        int player = hero.Entity.Id;
        return () =>
        {
            // He runs in circles, so that nobody ever arrives and rests.
            time += 0.007f;
            // The place is written directly, past any movement rule. Each run moves him 0.007 * 45
            // = 0.315 along the circle, and about 898 runs make a full turn; the first run also
            // takes him from the origin out to the circle.
            places.Get(player).pos = new Vector3(MathF.Cos(time), 0, MathF.Sin(time)) * 45;
            loop.RunFrame(loop.Clock.FixedDelta);
        };
    }

    /// <summary>The horde shoots at the hero and he shoots back all round; nobody dies, so that the numbers stay.</summary>
    /// <returns>Counts the shots that fly.</returns>
    private Func<string> Arm()
    {
        EntityView shot = new Template("Shot", root => root.Add<EntityView>()).Prototype.Require<EntityView>();
        Pool<StatsCurr> stats = _world.Pool<StatsCurr>();
        // Finds the hero and the horde alike, since Add gives both their stats; the player marker
        // then decides whom a fighter aims at and how he shoots.
        foreach (int fighter in _world.Filter<StatsCurr>().Build())
        {
            bool isHero = _world.Pool<PlayerMarker>().Has(fighter);
            _world.Pool<DefaultAttackLayer>().Add(fighter).value = isHero ? PhysicsLayer.Enemy : PhysicsLayer.Player;
            // Base and current health are raised together, so that the one agrees with the other;
            // at a damage of 1 a billion outlasts the measurement.
            _world.Pool<StatsBase>().Get(fighter).hp = 1e9f;
            stats.Get(fighter).hp = 1e9f;
            // The first shot is delayed by entity id, so that the horde doesn't fire in one and
            // the same step: id 240 waits 0.6 seconds, a whole fireDelay of a unit, longer than id
            // 0.
            _world.Pool<MultipleShot>().Add(fighter) = new MultipleShot
            {
                bulletPrefab = shot,
                shotCount = MultipleShot.Endless,
                bulletsCount = isHero ? 20 : 1,
                fireRadius = isHero ? 342 : 0,
                fireDelay = isHero ? 0.2f : 0.6f,
                fireTimeLeft = fighter * 0.0025f,
                damage = 1,
                flyDistance = 40,
                flySpeed = new Vector2(30, 40),
                scale = Vector2.One,
            };
        }
        // Built once, but counted only when the remark is asked for, so the number describes the
        // battle as the runs left it.
        Filter shots = _world.Filter<ProjectileMarker>().Build();
        return () => $"{shots.Count} shots";
    }

    /// <summary>
    /// Has to come before the units, as each of them takes its target and its scene from the hero.
    /// His entity is created first because the shared data is entered with it packed.
    /// </summary>
    private PlayerHero AddHero(GameLoop loop)
    {
        PlayerHero hero = loop.Lasting.Create("Hero").Add<PlayerHero>();
        int entity = Add(
            Vector3.Zero,
            new StatsBase
            {
                hp = 100,
                moveSpeed = 24,
                bodyRadius = 2,
            }
        );
        hero.PlayerSharedData.Enter(_world, _world.Pack(entity));
        _world.Pool<Ref<Transform>>().Add(entity).value = hero.Transform;
        _world.Pool<PlayerMarker>().Add(entity).playerHero = hero;
        _world.Pool<PlayerDetectTargets>().Add(entity) = new() { detectRadius = 30, maxTargetDiffByY = 5 };
        _battle.Resolve<UnitPhysicsAspect>().CreateAgentForPlayer(entity);
        HeroBuilderService heroes = _battle.Resolve<HeroBuilderService>();
        heroes.ForceSetActiveHero(new HeroBuilder(heroes, hero));
        return hero;
    }

    private void AddUnit(Vector3 at, PlayerHero hero)
    {
        int unit = Add(
            at,
            new StatsBase
            {
                hp = 10,
                moveSpeed = 12,
                bodyRadius = 1.2f,
            }
        );
        EntityView view = hero.Object.Scene!.Create("Unit").Add<EntityView>();
        _world.Pool<Ref<Transform>>().Add(unit).value = view.Transform;
        _world.Pool<Ref<IEntityView>>().Add(unit).value = view;
        _world.Pool<TargetEntity>().Add(unit).value = hero.Entity;
        _world.Pool<MoveToTarget>().Add(unit) = new() { arriveDist = 4, rotateDegreesPerSecond = 300 };
        // Agent and collider are only requested here, by components on the entity, whereas AddHero
        // has the hero's agent created at once.
        _world.Pool<RegisterNavAgentRequest>().Add(unit) = new() { occupationLayerAs = NavOccupationLayer.Unit };
        _world.Pool<CreateRaycastColliderRequest>().Add(unit) = new()
        {
            layer = PhysicsLayer.Enemy,
            halfSize = new Vector2(1.2f),
        };
    }

    /// <summary>
    /// The common start of hero and unit: a default transform with only the position replaced, then
    /// the stats. The caller adds whatever sets the two apart.
    /// </summary>
    private int Add(Vector3 at, StatsBase stats)
    {
        int entity = _world.Create();
        _world.Pool<TRS>().Add(entity) = TRSExtentions.DEFAULT_TRS with { pos = at };
        _battle.Resolve<StatsAspect>().ApplyTo(entity, ref stats);
        return entity;
    }
}
