/*
 * Fires each sort of shot in a test battle and checks whom it hurts, where it ends and that
 * nothing of it is left over. A test places enemies, mostly along the x axis, writes a spawn event
 * or a shooter component, steps the battle and reads health from StatsCurr. Shoot and ShootAfter
 * fill in the events for straight and homing bullets, and AssertNothingFlies closes most tests. A
 * stated damage costs an enemy double in these tests: a bullet of 10 takes 20 health, and the
 * expected numbers are built on that.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Fighting;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Shots;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Looks;

namespace Game.Tests.Battle;

public class ShotTests
{
    private const float Health = 100;

    /// <summary>
    /// One prototype serves all tests of the class, being static, while each test has its own
    /// battle. AssertNothingFlies finds the pool of views through this prototype's template.
    /// </summary>
    private static readonly EntityView s_shot = new Template(
        "Shot",
        root =>
        {
            root.Add<BulletView>();
            root.Add<Line>();
        }
    ).Prototype.Require<EntityView>();

    private readonly TestField _field = new();

    private TestBattle Battle => _field.Battle;

    [Fact]
    public void A_shot_warns_only_while_it_is_the_rivals()
    {
        var template = Battle.Get<EntityTemplates>().Get("shots/hero/pellet");
        var shot = template.Object.Template!.Create(Battle.Scene).Require<BulletView>();
        Trail trail = shot.Object.GetInChildren<Trail>()!;
        // The colour is read before the shot becomes a rival's. The warning takes over its alpha,
        // and the old colour has to come back unchanged afterwards.
        Colour own = trail.Colour;
        shot.IsRivals = true;
        Assert.Equal(Colour.FromRgb(Palette.Danger, own.A), trail.Colour);
        shot.IsRivals = false;
        Assert.Equal(own, trail.Colour);
    }

    /// <summary>Heroes are drawn larger than they are, and a shot must not seem to begin in the air beside its gun.</summary>
    [Fact]
    public void A_shot_is_seen_to_leave_its_muzzle_and_comes_to_its_way()
    {
        var template = Battle.Get<EntityTemplates>().Get("shots/hero/pellet");
        var shot = template.Object.Template!.Create(Battle.Scene).Require<BulletView>();
        var muzzle = new Vector3(3, 6, 1);
        // This is where the model sits while the shot is still unmoved, so it serves as the offset
        // in both checks: first from the muzzle, then from the shot itself.
        Vector3 rest = shot.ModelTransform!.Position;
        shot.Leave(muzzle);
        Assert.Equal(muzzle + rest, shot.ModelTransform.Position);
        // The shot has gone 50 on when the next frame runs, and by then nothing of the shift
        // towards the muzzle may remain.
        shot.Transform.Position = new Vector3(0, 0, 50);
        Battle.Loop.RunFrame(0.02f);
        Assert.Equal(rest + shot.Transform.Position, shot.ModelTransform.Position);
    }

    [Theory]
    [InlineData("one enemy", new[] { 80f, 100, 100 })]
    [InlineData("through two", new[] { 80f, 80, 100 })]
    [InlineData("stopped by a tough one", new[] { 80f, 100, 100 })]
    [InlineData("stopped by a wall", new[] { 80f, 100, 100 })]
    [InlineData("first one too high", new[] { 100f, 80, 100 })]
    [InlineData("out of reach", new[] { 100f, 100, 100 })]
    public void A_bullet_hits_what_lies_in_its_way(string story, float[] healths)
    {
        // The enemies stand at 10, 16 and 22 in the line of fire. Since the bullet can pass all of
        // them in one step, the hits must still be taken in order of distance for the expected
        // healths to come out.
        int[] enemies = [AddEnemy(10), AddEnemy(16), AddEnemy(22)];
        if (story == "first one too high")
            _field.PlaceOf(enemies[0]).Y = 5.1f;
        if (story == "stopped by a tough one")
            Battle.Pool<NotPenetratableTag>().Add(enemies[0]);
        // The wall at 13 stands between the first and second enemy, so the first is hit and the
        // others are covered.
        if (story == "stopped by a wall")
            AddWall(13);
        // A count of 2 means two enemies hit, not two beyond the first. The tough enemy and the
        // wall are met with a count of 9, so it is they that stop the bullet and not a spent
        // count.
        EntityComponentsProvider? through = story switch
        {
            "one enemy" or "first one too high" or "out of reach" => null,
            "through two" => new(new ComponentProvider<PenetratingBullet>(new() { penetrationsCount = 2 })),
            _ => new(new ComponentProvider<PenetratingBullet>(new() { penetrationsCount = 9 })),
        };
        // One step before the shot lets the new enemies and the wall's collider request be taken
        // up.
        Battle.Step();
        // Mostly fast enough to pass everyone within one step.
        bool isShort = story == "out of reach";
        // A reach of 5 ends before the first enemy at 10. The slower speed makes the bullet use it
        // up in flight and not in one leap.
        Shoot(speed: isShort ? 50 : 1500, distance: isShort ? 5 : 60, through);
        Battle.Step(10);
        Assert.Equal(healths, enemies.Select(HealthOf));
        AssertNothingFlies();
    }

    [Fact]
    public void A_shield_turns_bullets_away_until_it_is_spent()
    {
        int enemy = AddEnemy(10);
        Battle.Pool<ShieldProjectileReflect>().Add(enemy).reflectCount = 1;
        Battle.Step();
        // The first bullet uses up the single reflection and costs the enemy nothing, the second
        // gets through and takes 20. Forty steps at speed 100 let each flight end before the next
        // begins.
        for (int shot = 0; shot < 2; shot++)
        {
            Shoot(speed: 100, distance: 60);
            Battle.Step(40);
        }
        Assert.Equal(Health - 20, HealthOf(enemy));
        Assert.Equal(10, HealthOf(_field.Hero));
        AssertNothingFlies();
    }

    [Fact]
    public void Shooters_keep_their_rate_and_their_fans_their_width()
    {
        int shooter = AddEnemy(0);
        Battle.Pool<ShootForward>().Add(shooter) = new ShootForward
        {
            bulletPrefab = s_shot,
            shootDelay = 0.05f,
            nextShootTimeleft = 0.05f,
            flyDistance = 500,
            flySpeed = 1,
        };
        Battle.Step(51);
        // Twenty shots in 51 steps are about 2.5 steps to a shot, so the time left over has to be
        // carried on to the next one. Rounding each delay up to whole steps would give fewer. At
        // speed 1 with a reach of 500 none has ended yet.
        Assert.Equal(20, CountFlying());

        Battle.Pool<ShootForward>().Remove(shooter);
        Battle.Pool<MultipleShot>().Add(shooter) = new MultipleShot
        {
            bulletPrefab = s_shot,
            bulletsCount = 3,
            fireRadius = 90,
            shotCount = 2,
            flyDistance = 50,
            flySpeed = new Vector2(1, 2),
            scale = Vector2.One,
        };
        Battle.Step(5);
        // Two volleys of three join the twenty bullets still in flight, which makes 26. The
        // component is gone once its volleys are spent.
        Assert.Equal(26, CountFlying());
        Assert.False(Battle.Pool<MultipleShot>().Has(shooter));
        var headings = new List<float>();
        foreach (int bullet in Battle.World.Filter<ForwardBullet>().Build())
            headings.Add(TRSExtentions.GetAngleYFromDirection(Battle.Pool<ForwardBullet>().Get(bullet).moveDirection));
        // Three bullets across 90 degrees lie 45 apart around the shooter's heading. Taking the
        // last three relies on the filter listing the newest bullets last.
        Assert.Equal([-45, 0, 45], headings.TakeLast(3).Select(heading => MathF.Round(heading)));
    }

    [Fact]
    public void Whoever_a_boss_has_run_into_is_not_hit_by_all_of_its_volley()
    {
        int victim = AddEnemy(1);
        int other = AddEnemy(20);
        Battle.Pool<DefaultAttackLayer>().GetOrAdd(_field.Hero).value = PhysicsLayer.Enemy;
        Battle.Step();
        // With a body radius of 5 the enemy at x = 1 stands inside the shooter, where all 17
        // bullets could start on top of him.
        Battle.Pool<StatsCurr>().Get(_field.Hero).bodyRadius = 5;
        Battle.Pool<MultipleShot>().Add(_field.Hero) = new MultipleShot
        {
            bulletPrefab = s_shot,
            bulletsCount = 17,
            fireRadius = 360,
            shotCount = 1,
            damage = 2,
            flyDistance = 50,
            flySpeed = new Vector2(20),
            scale = Vector2.One,
        };
        Battle.Step(80);
        // A bullet of damage 2 costs 4, so at most five may hit him, where the whole volley would
        // cost 68. The other enemy must be hurt, which proves that the volley did fly.
        Assert.InRange(HealthOf(victim), Health - 20, Health);
        Assert.NotEqual(Health, HealthOf(other));
    }

    /// <summary>Its way tells where it was meant to go.</summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void A_veteran_aims_where_a_runner_will_be(bool aimsAhead, int side)
    {
        int shooter = AddEnemy(0);
        _field.PlaceOf(shooter) = new Vector3(0, 0, -20);
        Battle.Pool<TargetEntity>().Add(shooter).value = Battle.World.Pack(_field.Hero);
        // The hero has to be running for there to be anything to aim ahead of. He is then put back
        // at the origin, so that a plain aim from z = -20 points straight along z.
        _field.Press("D");
        Battle.Step(10);
        _field.PlaceOf(_field.Hero) = default;
        // No time to the first shot is set and the next is 60 seconds off, so just one bullet is
        // in flight when its direction is read.
        Battle.Pool<ShootForward>().Add(shooter) = new ShootForward
        {
            bulletPrefab = s_shot,
            shootDelay = 60,
            flyDistance = 50,
            flySpeed = 30,
            aimsAhead = aimsAhead,
        };
        Battle.Step(2);
        Assert.True(Battle.World.Filter<ForwardBullet>().Build().TryGetFirst(out int bullet));
        Vector3 way = Battle.Pool<ForwardBullet>().Get(bullet).moveDirection;
        // A plain aim has no x part. Anything above 0.3 counts as aiming to the side the hero runs
        // to.
        Assert.Equal(side, way.X > 0.3f ? 1 : 0);
        Assert.True(way.Z > 0);
    }

    [Fact]
    public void A_homing_bullet_finds_its_target_and_is_harmless_without_it()
    {
        int enemy = AddEnemy(20);
        int bystander = AddEnemy(-10);
        Battle.Step();
        // The bullet starts along -x, away from its target and towards the bystander at -10, so it
        // must turn and must not hurt whom it passes.
        ShootAfter(enemy);
        Battle.Step(10);
        // The enemy is moved while the bullet is under way, both in his place and through the
        // aspect. A bullet that flew to the old spot at x = 20 would miss.
        _field.PlaceOf(enemy) = new Vector3(0, 0, 20);
        Battle.Get<WorldObjectAspect>().ForceSetPosition(enemy, new Vector3(0, 0, 20));
        Battle.Step(60);
        Assert.Equal(Health - 20, HealthOf(enemy));
        AssertNothingFlies();

        ShootAfter(enemy);
        Battle.Step();
        // The target dies after the shot is fired. The bullet must neither pick the bystander
        // instead nor fly on for ever: at speed 40 its reach of 100 lasts 2.5 seconds.
        Battle.Get<DestroyAspect>().ForceKill(enemy);
        Battle.Step(200);
        Assert.Equal(Health, HealthOf(bystander));
        AssertNothingFlies();
    }

    [Theory]
    [InlineData(0.5f, true)]
    [InlineData(0.5f, false)]
    [InlineData(0, true)]
    public void A_rocket_lands_on_its_target_or_ahead_of_the_shooter(float duration, bool hasTarget)
    {
        Vector3 landed = default;
        // The rocket is gone by the time of the checks, so its place is noted at the moment its
        // component is removed.
        Battle.Pool<RocketBullet>().Removed = (int id, ref RocketBullet _) => landed = Battle.Pool<TRS>().Get(id).pos;
        Battle.Events.New<SpawnRocketEvent>() = new SpawnRocketEvent
        {
            originBullet = s_shot,
            startPoint = new Vector3(0, 2, 0),
            flyDuration = duration,
            flyPower = 10,
            targetPosition = hasTarget ? new Vector3(12, 0, 5) : null,
            fromEntity = Battle.World.Pack(_field.Hero),
        };
        Battle.Step(30);
        // Without a target the rocket comes down 20 ahead along z. It starts at a height of 2 but
        // lands at 0, and a flight of no length must land properly too.
        Assert.Equal(hasTarget ? new Vector3(12, 0, 5) : new Vector3(0, 0, 20), landed);
        AssertNothingFlies();
    }

    /// <summary>Up to a pack's speed; who is as quick as a hero gets away.</summary>
    [Theory]
    [InlineData(6, 6)]
    [InlineData(30, 10)]
    public void A_rocket_lands_where_its_prey_has_gone(float gone, float expected)
    {
        int enemy = AddEnemy(20);
        Battle.Step();
        Vector3 landed = default;
        Battle.Pool<RocketBullet>().Removed = (int id, ref RocketBullet _) => landed = Battle.Pool<TRS>().Get(id).pos;
        Battle.Events.New<SpawnRocketEvent>() = new SpawnRocketEvent
        {
            originBullet = s_shot,
            flyDuration = 0.5f,
            flyPower = 10,
            targetPosition = new Vector3(20, 0, 0),
            prey = Battle.World.Pack(enemy),
            fromEntity = Battle.World.Pack(_field.Hero),
        };
        Battle.Step();
        // The prey moves after the launch, so only a rocket that keeps correcting its aim can
        // follow. A move of 6 is matched in full, while one of 30 is followed for about 10 during
        // the half second of flight.
        Battle.Get<WorldObjectAspect>().ForceSetPosition(enemy, new Vector3(20, 0, gone));
        Battle.Step(30);
        Assert.Equal(expected, landed.Z, 0.5f);
    }

    [Fact]
    public void A_boomerang_hits_on_its_way_hovers_and_comes_home()
    {
        int passed = AddEnemy(10);
        int hoveredOver = AddEnemy(20);
        Battle.Pool<DefaultAttackLayer>().Add(_field.Hero).value = PhysicsLayer.Enemy;
        Battle.Step();
        Battle.Events.New<SpawnBoomerangBulletEvent>() = new SpawnBoomerangBulletEvent
        {
            originBullet = s_shot,
            settings = new BoomerangBulletData
            {
                moveBackToEntity = Battle.World.Pack(_field.Hero),
                moveToPoint = new Vector3(20, 0, 0),
                moveSpeedTo = 50,
                moveSpeedBack = 50,
                damage = 5,
                damageTickRateOnStay = 0.2f,
                waitTimeBeforeBack = 0.5f,
                animToPoint = new BoomerangScaleAnim { from = Vector3.One, to = Vector3.One },
                animBackToEntity = new BoomerangScaleAnim { from = Vector3.One, to = Vector3.One },
            },
            writeResultToEntity = Battle.World.Pack(_field.Hero),
        };
        Battle.Step();
        // The spawned bullet is reported back to the entity named in writeResultToEntity, here the
        // hero himself.
        Assert.Single(Battle.Pool<SpawnEntitiesResult>().Get(_field.Hero).entities!);
        // Twenty units at speed 50 take 0.4 seconds each way, and the wait of 0.5 leaves room for
        // ticks at 0.2 and 0.4. Each hit costs 10, so two make 20 and three make 30.
        Battle.Step(90);
        // Once on the way out and once back; once on arrival and at two ticks.
        Assert.Equal((Health - 20, Health - 30), (HealthOf(passed), HealthOf(hoveredOver)));
        AssertNothingFlies();
    }

    [Fact]
    public void An_arc_hurts_at_once_and_as_long_as_it_holds()
    {
        int enemy = AddEnemy(10);
        Battle.Events.New<SpawnElectroBulletEvent>() = new SpawnElectroBulletEvent
        {
            originBullet = s_shot,
            spawnpoint = _field.HeroObject.Transform,
            target = Battle.World.Pack(enemy),
            stats = new StatsCurr { damage = 5 },
            lifetime = 0.5f,
            cooldown = 0.2f,
            fromEntity = Battle.World.Pack(_field.Hero),
        };
        Battle.Step();
        // The first hurt comes with the arc itself and not after a cooldown. Two more follow at
        // 0.2 and 0.4, before its life of 0.5 is over, which makes 30.
        Assert.Equal(Health - 10, HealthOf(enemy));
        Battle.Step(50);
        Assert.Equal(Health - 30, HealthOf(enemy));
        AssertNothingFlies();
    }

    [Theory]
    [InlineData(DamageArea.CastType.Circle)]
    [InlineData(DamageArea.CastType.Box)]
    public void An_area_hurts_at_its_rate_until_it_ends(DamageArea.CastType shape)
    {
        int enemy = AddEnemy(5);
        int outside = AddEnemy(12);
        Battle.Step();
        Battle.Events.New<SpawnDamageAreaEvent>() = new SpawnDamageAreaEvent
        {
            data = new DamageAreaData
            {
                originBullet = s_shot,
                lifetime = 0.5f,
                data = new DamageArea
                {
                    castType = shape,
                    radius = 5,
                    halfSize = new Vector2(5, 1),
                    damage = 1,
                    damageInHpPercents = 0.01f,
                    damageRickRate = 0.2f,
                },
            },
            TopmostOwner = Battle.World.Pack(_field.Hero),
            DefaultAttackLayer = PhysicsLayer.Enemy,
        };
        Battle.Step(50);
        // A tick is 1 plus one hundredth of 100 health, so 2, and costs 4 once doubled. Ticks at
        // 0, 0.2 and 0.4 make 12. The enemy at 5 lies right at the rim of both shapes, the one at
        // 12 well outside.
        Assert.Equal((Health - 12, Health), (HealthOf(enemy), HealthOf(outside)));
        AssertNothingFlies();
    }

    [Fact]
    public void Touching_spikes_hurts_at_every_tick()
    {
        Battle.Pool<PlayerGetDamageFromSpiky>().Add(_field.Hero) = new() { damageDelay = 0.5f, radius = 2 };
        // The set of collisions needs the world before its first use, so Init is called as soon as
        // it is added.
        Battle.Pool<CollisionsHashset>().Add(_field.Hero).Init(Battle.World);
        Battle.Pool<SpikyBody>().Add(AddEnemy(2.5f)) = new SpikyBody { damage = 0.5f, damageInHpPercents = 0.05f };
        int high = AddEnemy(-2.5f);
        Battle.Pool<SpikyBody>().Add(high).damage = 1;
        // This one stands as near as the other but is raised by 6, so its damage must not reach
        // the hero.
        _field.PlaceOf(high).Y = 6;
        Battle.Step(30);
        Assert.Equal(6, HealthOf(_field.Hero));
    }

    private float HealthOf(int entity) => Battle.Pool<StatsCurr>().Get(entity).hp;

    private int AddEnemy(float x) => _field.AddEnemy(new Vector3(x, 0, 0), Health);

    private void AddWall(float x)
    {
        int wall = Battle.Create(TRSExtentions.DEFAULT_TRS with { pos = new Vector3(x, 0, 0) });
        Battle.Pool<CreateRaycastColliderRequest>().Add(wall) = new()
        {
            layer = PhysicsLayer.ObstacleSimpleRectNoRotate,
            halfSize = new Vector2(0.5f, 5),
        };
    }

    /// <summary>
    /// New returns a reference, so the event is written straight into the bus, and the next step is
    /// what fires it. The shot flies along x, where AddEnemy and AddWall put things.
    /// </summary>
    private void Shoot(float speed, float distance, EntityComponentsProvider? extra = null) =>
        Battle.Events.New<SpawnPhysicsBulletEvent>() = new SpawnPhysicsBulletEvent
        {
            originBullet = s_shot,
            maxDistance = distance,
            direction = Vector3.UnitX,
            stats = new StatsCurr
            {
                moveSpeed = speed,
                bodyRadius = 1,
                damage = 10,
            },
            physicsLayer = PhysicsLayer.Enemy,
            fromEntity = Battle.World.Pack(_field.Hero),
            componentsProvider = extra,
        };

    private void ShootAfter(int enemy) =>
        Battle.Events.New<SpawnAutoBulletEvent>() = new SpawnAutoBulletEvent
        {
            originBullet = s_shot,
            maxDistance = 100,
            direction = -Vector3.UnitX,
            target = Battle.World.Pack(enemy),
            stats = new StatsCurr
            {
                moveSpeed = 40,
                bodyRadius = 1,
                damage = 10,
            },
            fromEntity = Battle.World.Pack(_field.Hero),
        };

    private int CountFlying() => Battle.World.Filter<ProjectileMarker>().Build().Count;

    /// <summary>
    /// Looks at both sides of a shot: the entities marked as projectiles and the views on loan from
    /// the pool. A view that was not given back would escape the first count.
    /// </summary>
    private void AssertNothingFlies()
    {
        Assert.Equal(0, CountFlying());
        Assert.Equal(0, Battle.Get<ObjectPools>().Of(s_shot.Object.Template!).ActiveCount);
    }
}
