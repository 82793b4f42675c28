/*
 * Checks the timing, direction, number and damage of hero spells on a ShootingRange with dummies.
 * Most tests put a spell on the hero with Wear, run the range in small steps and read the outcome
 * from the pools of the world: new bullets through ListNewShots, places and numbers of things
 * through Places and Count, harm through Health. Settings are given in the test, and what it
 * leaves out keeps the default of the settings type. The spells start in their own time, so
 * rhythms are measured from the first shot or hit.
 */
using System.Numerics;
using System.Text.Json;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Worlds;
using Gallery;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Shots;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Views;
using Game.Hero.Assembly;
using Game.Hero.Spells;
using Game.Hero.Spells.Beasts;
using Game.Hero.Spells.Bones;
using Game.Hero.Spells.Elements;
using Game.Hero.Spells.Gear;
using Game.Hero.Spells.Guns;
using Game.Hero.Spells.Machines;
using Game.Kinds;
using Game.Start;
using Toolkit.LocalEvents;
using Timer = Game.Hero.Spells.Timer;

namespace Game.Tests.Hero;

/// <summary>The rhythm of each spell, and where it shoots, with numbers made for the purpose.</summary>
public class SpellTests
{
    /// <summary>
    /// Length of one simulated step in seconds. Times are only as exact as this, which is why
    /// results are rounded or compared with a tolerance.
    /// </summary>
    private const float Step = 0.02f;

    /// <summary>
    /// Static because the theory data, which is static too, builds its settings with it. The tests
    /// share this one bullet template.
    /// </summary>
    private static readonly IEntityView s_shot = new EntityTemplates(ContentFiles.Open()).Get("shots/spit");

    private readonly GameLoop _loop = LoopWithContent.Create();
    private readonly ShootingRange _range;

    /// <summary>
    /// The range needs the loop, and a field initialiser cannot read another instance field, so it
    /// is made here.
    /// </summary>
    public SpellTests() => _range = new ShootingRange(_loop, _loop.Lasting, []);

    /// <summary>Seconds since the first shot, degrees off the enemy, damage.</summary>
    public static TheoryData<string, AAdditionalSpell, ISpellSettings, string> Salvoes =>
        new()
        {
            {
                "straight shots share a salvo's damage",
                new MachinePistol(),
                Of(
                    new MachinePistolSettings
                    {
                        originBullet = s_shot,
                        bulletCount = 3,
                        delayBetweenShot = 0.2f,
                        cooldown = 0.95f,
                        damage = 9,
                    }
                ),
                "0.0: 0x3 | 0.2: 0x3 | 0.4: 0x3 | 1.4: 0x3 | 1.6: 0x3 | 1.8: 0x3"
            },
            {
                "each rail shot has all of it",
                new RailgunSpell(),
                Of(
                    new RailgunSettings
                    {
                        originBullet = s_shot,
                        bulletCount = 1,
                        damage = 9,
                    }
                ),
                "0.0: 0x9 | 1.0: 0x9 | 2.0: 0x9"
            },
            {
                "pellets spread by whole degrees",
                new Shotgun(),
                Of(
                    new ShotgunSettings
                    {
                        originBullet = s_shot,
                        spreadAngle = 10,
                        bulletCount = 4,
                        cooldown = 2,
                        damage = 8,
                    }
                ),
                "0.0: -5x2 -2x2 1x2 4x2 | 2.0: -5x2 -2x2 1x2 4x2"
            },
            {
                "a lone bolt goes to the fan's edge",
                new WazowskiLaser(),
                Of(
                    new WazowskiSpellSettings
                    {
                        originBullet = s_shot,
                        spreadAngle = 30,
                        bulletCount = 1,
                    }
                ),
                "0.0: -15x10 | 1.0: -15x10 | 2.0: -15x10"
            },
            {
                "a fan opens evenly",
                new WazowskiLaser(),
                Of(
                    new WazowskiSpellSettings
                    {
                        originBullet = s_shot,
                        spreadAngle = 30,
                        bulletCount = 3,
                        cooldown = 3,
                    }
                ),
                "0.0: -15x10 0x10 15x10"
            },
            {
                "bones fan to one side after each beat of the wings",
                new BonesAttack(),
                Of(
                    new BoneWingsSettings
                    {
                        originBullet = s_shot,
                        angle = 90,
                        bulletsCount = 3,
                        shotDelay = 0,
                        waitAnimation = 0.5f,
                    }
                ),
                "0.0: 0x10 30x10 60x10 | 1.5: 0x10 30x10 60x10"
            },
            {
                "bursts come from a wheel that turns",
                new SpiralShotSpell(),
                Of(
                    new SpiralShotSettings
                    {
                        bulletPrefab = s_shot,
                        burstDelay = 0.5f,
                        burstsDuration = 1,
                        burstsCooldown = 3,
                        bulletsInOneBurst = 2,
                        turnsPerSecond = 0.25f,
                    }
                ),
                "0.0: 45x10 -135x10 | 0.5: 90x10 -90x10"
            },
        };

    /// <summary>
    /// An entry such as "0.0: -5x2 -2x2 1x2 4x2" reads as time, then angle x damage. There four
    /// pellets share a damage of 8, and a spread of 10 over three gaps is cut to whole steps of 3
    /// degrees from -5 on. In the pistol's case the next salvo is due at 0.4 + 0.95 = 1.35 and
    /// shows as 1.4 after the step. The wheel makes a quarter turn a second, so half a second takes
    /// 45 degrees to 90.
    /// </summary>
    [Theory, MemberData(nameof(Salvoes))]
    public void Shots_leave_in_their_rhythm(string why, AAdditionalSpell spell, ISpellSettings settings, string expected)
    {
        _range.PlaceDummies(1);
        Wear(spell, settings);
        var seen = new HashSet<Entity>();
        var salvoes = new List<string>();
        float? first = null;
        // Watches for 2.1 seconds after the first shot, enough to catch a repeat at 2.0. While
        // nothing has been fired the limit of 4 seconds ends the loop.
        for (float time = 0; time < 4 && time < (first ?? 2) + 2.1f; time += Step)
        {
            _range.Run(Step);
            string shots = string.Join(' ', ListNewShots(seen));
            // The first salvo sets the zero of the clock within this very expression, so it is
            // listed at 0.0.
            if (shots.Length > 0)
                salvoes.Add($"{time - (first ??= time):0.0}: {shots}");
        }
        // The description stands on both sides, so a failure names the case it belongs to.
        Assert.Equal((why, expected), (why, string.Join(" | ", salvoes)));
    }

    [Fact]
    public void Bubbles_fly_to_every_side_and_large_ones_hurt_more()
    {
        _range.PlaceDummies(1);
        // Four areas with one bubble each, as the range runs from 1 to 1. A size of 0.5 halves the
        // damage of 8, hence the ending x4.
        var settings = new BubbleSpellSettings
        {
            originBullet = s_shot,
            spawnAreaCount = 4,
            bubbleCountInAreaRange = Vector2.One,
            damage = 8,
            sizes = [0.5f],
        };
        Wear(new BubbleSpell(), Of(settings));
        var seen = new HashSet<Entity>();
        string[] bubbles = [];
        // Stops at the first step that has bubbles, so the four must leave together.
        for (int i = 0; i < 150 && bubbles.Length == 0; i++)
        {
            _range.Run(Step);
            bubbles = [.. ListNewShots(seen)];
        }
        Assert.All(bubbles, bubble => Assert.EndsWith("x4", bubble));
        // Cuts off the damage and turns the angle into a quarter of the circle: -100 becomes 260
        // and so quarter 2. Each quarter must occur exactly once, whatever the exact angles are.
        IEnumerable<int> quarters = bubbles.Select(bubble => (int.Parse(bubble[..^2]) + 360) % 360 / 90).Order();
        Assert.Equal([0, 1, 2, 3], quarters);
    }

    [Fact]
    public void Arcs_tie_as_many_enemies_as_there_are()
    {
        _range.PlaceDummies(2);
        // No number of arcs is given here; two dummies must lead to two arcs.
        Wear(new ElectroGunSpell(), Of(new ElectroGunSettings { originBullet = s_shot, lifetime = 1 }));
        _range.Run(1.5f);
        Assert.Equal(2, Count<ElectroArc>());
    }

    [Fact]
    public void No_scythe_is_thrown_before_the_last_is_home()
    {
        _range.PlaceDummies(1);
        var flight = new BoomerangBulletData
        {
            moveSpeedTo = 20,
            moveSpeedBack = 20,
            waitTimeBeforeBack = 1,
            animToPoint = new() { from = Vector3.One, to = Vector3.One },
            animBackToEntity = new() { from = Vector3.One, to = Vector3.One },
        };
        // The cooldown of 0.1 is far shorter than a flight with its wait of one second. Only
        // waiting for the return can keep the number of scythes at two.
        var settings = new ScytheSettings
        {
            originScythe = s_shot,
            settings = flight,
            lenght = 20,
            cooldown = 0.1f,
            scytheCount = 2,
        };
        Wear(new ScytheSpell(), Of(settings));
        // Looks in every quarter of a second for five seconds, time for several throws. Zero is
        // allowed because there are pauses between them.
        for (int i = 0; i < 20; i++)
        {
            _range.Run(0.25f);
            Assert.InRange(Count<BoomerangBullet>(), 0, 2);
        }
    }

    [Fact]
    public void Each_tentacle_has_an_enemy_of_its_own_and_the_last_enemy_has_the_rest()
    {
        _range.PlaceDummies(2);
        _range.Hero.SetBodyPart(PartType.Back_Tentacle, 0);
        // Targets in the order in which the bullets appear, which is the order in which the
        // tentacles fire.
        var targets = new List<Entity>();
        var seen = new HashSet<Entity>();
        for (int i = 0; i < 200 && targets.Count < 5; i++)
        {
            _range.Run(Step);
            foreach (int shot in _range.World.Filter<BulletToTarget>().Build())
                if (seen.Add(_range.World.Pack(shot)))
                    targets.Add(_range.World.Pool<BulletToTarget>().Get(shot).target);
        }
        Entity[] near = [.. _range.Hero.PlayerSharedData.nearestEnemies.Select(enemy => enemy.Entity)];
        // The first four shots are one round: the nearest enemy gets one tentacle, the second gets
        // the other three. The fifth shot opens the next round at the nearest again.
        Assert.Equal([near[0], near[1], near[1], near[1], near[0]], targets);
    }

    [Fact]
    public void Guns_held_by_tentacles_shoot_from_there_one_after_another_if_told_to()
    {
        _range.PlaceDummies(1);
        // The cooldown is longer than the two seconds watched, so the shots seen belong to one
        // round, one from each tentacle.
        var settings = new MachinePistolSettings
        {
            originBullet = s_shot,
            bulletCount = 1,
            cooldown = 5,
        };
        Wear(new MachinePistol { UseDelayForSpawnOnSubParts = true }, Of(settings), tentacles: 3);
        var seen = new HashSet<Entity>();
        var times = new List<float>();
        for (int step = 0; step < 100; step++)
        {
            _range.Run(Step);
            times.AddRange(ListNewShots(seen).Select(_ => step * Step));
        }
        Assert.Equal([0, 0.2f, 0.4f], times.Select(time => MathF.Round(time - times[0], 1)));
    }

    [Fact]
    public void Missiles_land_all_around_but_before_walls()
    {
        _range.PlaceDummies(1);
        // The spell looks for walls through these physics, so they must be set before it takes
        // aim.
        _range.Hero.PlayerSharedData.ecsPhysics = _range.Battle.Resolve<EcsPhysics>();
        // The wall stands 8 units behind the hero, well within the flight radius of 15. The
        // missile on that side must therefore aim at -6, before the wall, while the other three go
        // the full 15.
        int wall = _range.World.Create();
        _range.World.Pool<TRS>().Add(wall) = TRSExtentions.DEFAULT_TRS with { pos = new Vector3(0, 0, -8) };
        _range
            .Battle.Resolve<UnitPhysicsAspect>()
            .ApplyTo(wall, Vector2.One, default, default, PhysicsLayer.ObstacleSimpleRectNoRotate);
        var settings = new SpiderSettings
        {
            originBullet = s_shot,
            missleCount = 4,
            flyDuration = 4,
            delayBetweenMislleSpawn = 0.1f,
            flyRadius = 15,
        };
        Wear(new SpiderSpell(), Of(settings));
        // Long enough for four missiles 0.1 seconds apart, and short of their flight of 4 seconds,
        // so they are still in the world to be read.
        _range.Run(1.6f);
        var targets = new List<Vector3>();
        foreach (int missile in _range.World.Filter<RocketBullet>().Build())
            targets.Add(_range.World.Pool<RocketBullet>().Get(missile).targetPosition);
        // The small addition keeps a rounding error just below zero from being printed as -0.
        Assert.Equal(["0,-6", "-15,0", "0,15", "15,0"], targets.Select(at => $"{at.X + 0.01f:0},{at.Z + 0.01f:0}"));
    }

    [Fact]
    public void Skulls_go_out_come_home_and_rest()
    {
        _range.PlaceDummies(1);
        // The return speed is so high that the way home takes next to no time and the rhythm comes
        // from the other values: one second out, then half a second until the next start.
        var settings = new SpiralHeadSettings
        {
            headCount = 2,
            moveDuration = 1,
            movingSpeed = 10,
            delayBeforeReturn = 0.5f,
            returnSpeed = 1000,
            cooldown = 0.5f,
        };
        UnitPart part = Wear(new SpiralDamage(), Of(settings));
        LESAggregator told = part.Object.Add<LESAggregator>();
        var heard = new List<string>();
        // Declared outside the loop because the listener reads it at the moment an event arrives.
        float time = 0;
        told.AddCodeEventListener<SpiralAttack>(this, attack => heard.Add($"{attack} {time:0.0}"));
        for (; time < 2.8f; time += Step)
            _range.Run(Step);
        Assert.Equal(["OnStartAttack 0.0", "OnEndAttack 1.0", "OnStartAttack 1.5", "OnEndAttack 2.5"], heard);
    }

    [Fact]
    public void More_damage_is_counted_from_what_the_part_does_by_itself()
    {
        var laser = new WazowskiLaser();
        Wear(laser, Of(new WazowskiSpellSettings { originBullet = s_shot, damage = 10 }));
        laser.AddedPercentDamage(50);
        laser.AddedPercentDamage(20);
        // The second bonus replaces the first: 10 plus 20 percent is 12, where adding to the
        // raised value would give 18.
        Assert.Equal(12, laser.Settings.damage);
    }

    [Fact]
    public void Hands_are_up_while_a_gun_has_somebody_to_shoot_at()
    {
        _range.PlaceDummies(1);
        UnitPart part = Wear(new RailgunSpell(), Of(new RailgunSettings { originBullet = s_shot }));
        _range.Run(0.5f);
        Assert.True(_range.Hero.Animator!.IsPlaying("aiming"));
        _range.Hero.Model!.SpellManager.RemoveSpell(part);
        // The hands come down in a frame and not in the call that removes the spell.
        _loop.RunFrame(Step);
        Assert.False(_range.Hero.Animator.IsPlaying("aiming"));
    }

    [Fact]
    public void Nobody_fires_from_the_barrels_of_others()
    {
        _range.PlaceDummies(1);
        // Another hero's barrel 20 units to the side, under a spell manager of its own. A search
        // through the whole scene would find it, a search below the own hero does not.
        SceneObject stranger = _loop.Lasting.Create("Stranger");
        stranger.Transform.Position = new Vector3(20, 0, 0);
        stranger.Add<AdditionalSpellManager>();
        stranger.AddChild("Barrel").Add<MinigunPart>().PartType = default;
        // At speed 5 a bullet gets at most 5 units far in the one second run. Those of the hero
        // stay within 6 of the middle, while those from the other barrel would lie beyond 15.
        Wear(new MinigunSpell(), Of(new MinigunSettings { originBullet = s_shot, bulletSpeed = 5 }));
        _range.Run(1);
        float[] places = [.. Places<ForwardBullet>().Select(place => place.X)];
        Assert.NotEmpty(places);
        Assert.All(places, x => Assert.InRange(x, -6, 6));
    }

    [Fact]
    public void A_beam_hits_each_once_a_sweep()
    {
        _range.PlaceDummies(1);
        float before = Health();
        // One round is a sweep of 1 second and a pause of 0.5. The first 1.6 seconds hold one hit
        // and the next 1.5 seconds one more, although the beam touches the enemy for longer than a
        // single step.
        var settings = new HeadLaserSettings
        {
            damage = 100,
            moveDuration = 1,
            shotDelay = 0.5f,
            laserLength = 20,
        };
        Wear(new HeadLaserSpell(), Of(settings));
        _range.Run(1.6f);
        // Attacks cost twice what they name.
        Assert.Equal(200, before - Health());
        _range.Run(1.5f);
        Assert.Equal(400, before - Health());
    }

    /// <summary>A salvo of three hits its only enemy at 0, 0.25 and 0.5 seconds, and the next begins a second later.</summary>
    [Fact]
    public void Tails_rise_one_after_another()
    {
        _range.PlaceDummies(1);
        Wear(new TailAttackSpell(), Of(new BoneTailSettings { tailCount = 3, damage = 5 }));
        var hits = new List<int>();
        float health = Health();
        for (int step = 0; step < 200; step++)
        {
            _range.Run(Step);
            // A hit is seen as a drop in health since the step before. Only the step is kept,
            // since the rhythm is what counts.
            if (Health() < health)
                hits.Add(step);
            health = Health();
        }
        // The fourth hit opens the next salvo, one second after the last of the first: 0.5 + 1 =
        // 1.5. Later hits are not looked at.
        float[] expected = [0, 0.25f, 0.5f, 1.5f];
        Assert.All(expected, (time, i) => Assert.Equal(time, (hits[i] - hits[0]) * Step, 0.05f));
    }

    /// <summary>
    /// The last value tells whether the spell keeps doing harm after its hero was told to stop. The
    /// two cases with flying hands differ in IsLoop alone.
    /// </summary>
    public static TheoryData<AAdditionalSpell, ISpellSettings, bool> Resting =>
        new()
        {
            { new JetpackArea(), Of(new JetpackSettings { radius = 12 }), true },
            { new FlyingHands(), Of(new FlyingSphersSettings { fistCount = 2, radiusDistance = 10 }), false },
            {
                new FlyingHands { IsLoop = true },
                Of(new FlyingSphersSettings { fistCount = 2, radiusDistance = 10 }),
                true
            },
        };

    [Theory, MemberData(nameof(Resting))]
    public void Some_spells_go_on_while_their_hero_rests(AAdditionalSpell spell, ISpellSettings settings, bool goesOn)
    {
        _range.PlaceDummies(3);
        float whole = Health();
        Wear(spell, settings);
        _range.Run(3);
        // The spell must have done harm before the stop, or the case that expects none afterwards
        // would prove nothing.
        Assert.True(Health() < whole);
        _range.Hero.SetPermonentStopAttack(true);
        // One second lets an attack already under way run out before the health is read again.
        _range.Run(1);
        float before = Health();
        _range.Run(4);
        Assert.Equal(goesOn, Health() < before);
    }

    [Fact]
    public void A_spell_hears_its_hero_until_another_takes_its_place()
    {
        AdditionalSpellManager manager = _range.Hero.Model!.SpellManager;
        UnitPart part = Wear(new CountingSpell(), Of(new TankSettings()));
        LESAggregator ears = part.Object.Add<LESAggregator>();
        manager.SetAggregator(ears);
        // The part's aggregator is hung below the hero's, so the part receives what is told to the
        // hero.
        Assert.Same(manager.PlayerAggregator, ears.ParentEventService);

        var next = new CountingSpell { AnchorType = SpellAnchorType.Head };
        part.Object.AddChild("Next").Add(next);
        var lines = new List<LogLine>();
        using (Log.Capture(lines))
            manager.AddSpell(next, null, part, removeSpellType: part.PartType);

        Assert.Equal([next], manager.Spells);
        Assert.Null(ears.ParentEventService);
        // For an anchor type that is not handled the manager writes one line to the log and leaves
        // the spell where it was, under its part.
        Assert.Same(part.Object, next.Object.Parent);
        Assert.Equal("SpellAnchorType.Head - not implemented", Assert.Single(lines).Text);
    }

    [Fact]
    public void Tracks_bring_health_and_speed_and_take_them_away()
    {
        CharacterStats stats = _range.Hero.PlayerSharedData.stats;
        // Health is added flat as 25, while the 10 percent of speed is kept as the fraction 0.1 in
        // the percent layer.
        UnitPart part = Wear(new TankSpell(), Of(new TankSettings { addHealth = 25, addSpeedInPercents = 10 }));
        Assert.Equal(25, stats[StatLayerType.Flat, SurvStatType.Hp]);
        Assert.Equal(0.1f, stats[StatLayerType.Percent, SurvStatType.MoveSpeed], 0.0001f);
        _range.Hero.Model!.SpellManager.RemoveSpell(part);
        Assert.Equal(0, stats[StatLayerType.Flat, SurvStatType.Hp]);
    }

    [Fact]
    public void A_timer_rings_once_a_step_and_catches_up()
    {
        int rings = 0;
        var timer = new Timer(() => rings++, 1);
        // A step of 2.5 with a period of 1 rings once and keeps 1.5, so an update of 0 rings again
        // and leaves 0.5. Another 0.4 makes 0.9, which is not enough.
        Assert.True(timer.Update(2.5f));
        Assert.True(timer.Update(0));
        Assert.False(timer.Update(0.4f));
        timer.Reset(0.25f);
        // A reset to 0 does not make the period zero; 0.25 seconds still bring the third and last
        // ring.
        timer.Reset(0);
        Assert.True(timer.Update(0.25f));
        Assert.Equal(3, rings);
    }

    [Theory]
    [InlineData("cooldown")]
    [InlineData("bulletCount")]
    [InlineData("originBullet")]
    public void Settings_that_would_do_nothing_are_refused(string forgotten)
    {
        // Kept as an object on purpose: the settings are a struct, and reflection must write into
        // the boxed value and not into a copy that is lost.
        object settings = new WazowskiSpellSettings { originBullet = s_shot, bulletCount = 1 };
        // The complete settings must pass first, so that the refusal below comes from the one
        // field taken away.
        Of((WazowskiSpellSettings)settings).Check();
        // Setting null through reflection gives a number field its default of zero and a reference
        // field null, so one line serves the three cases.
        typeof(WazowskiSpellSettings).GetField(forgotten)!.SetValue(settings, null);
        var refused = Assert.Throws<JsonException>(Of((WazowskiSpellSettings)settings).Check);
        Assert.Contains(forgotten, refused.Message);
    }

    /// <summary>
    /// Wraps plain data in the generic settings type that the spells take and that carries the
    /// Check.
    /// </summary>
    private static SpellSettings<T> Of<T>(T data)
        where T : struct => new() { data = data };

    /// <summary>
    /// Hangs a part with the spell on the hero's model and registers it with the spell manager.
    /// Tentacles, if asked for, must grow before AddSpell, so that the spell finds them as places
    /// to shoot from. Returns the part, which is also the key for removing the spell again.
    /// </summary>
    private UnitPart Wear(AAdditionalSpell spell, ISpellSettings settings, int tentacles = 0)
    {
        MainHeroProvider model = _range.Hero.Model!;
        UnitPart part = model.Object.AddChild("Part").Add<UnitPart>(worn => worn.Model = new("test-head"));
        if (tentacles > 0)
            part.Object.Add<TentaclesPart>(grown =>
                {
                    grown.Tentacle = new Template("Tentacle", root => root.Add<Railtacle>()).Prototype.Require<Railtacle>();
                    // Only the length matters here: one tentacle per entry, and with offsets of
                    // zero they face the same way.
                    grown.TentaclesOffsetsRot = new float[tentacles];
                })
                .OnSetPart(_range.Hero, 0);
        part.Object.AddChild("Spell").Add(spell);
        model.SpellManager.AddSpell(spell, settings, part);
        return part;
    }

    /// <summary>
    /// Yields the bullets not listed before as angle x damage and enters them in seen. It is an
    /// iterator, so nothing is marked until the caller goes through the result, and the same set
    /// must be passed in on each step.
    /// </summary>
    private IEnumerable<string> ListNewShots(HashSet<Entity> seen)
    {
        foreach (int bullet in _range.World.Filter<ForwardBullet>().Build())
        {
            if (!seen.Add(_range.World.Pack(bullet)))
                continue;
            Vector3 way = _range.World.Pool<ForwardBullet>().Get(bullet).moveDirection;
            // With X before Z the angle is 0 along +Z, where the enemy stands, and 90 along +X.
            float angle = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
            // Adding 0 turns a negative zero from the rounding into a plain one, which would
            // otherwise be printed as -0.
            yield return $"{MathF.Round(angle) + 0:0}x{_range.World.Pool<StatsBase>().Get(bullet).damage:0}";
        }
    }

    /// <summary>
    /// Positions of the things that carry the given component, read lazily from the world as it is
    /// while the caller enumerates.
    /// </summary>
    private IEnumerable<Vector3> Places<T>()
        where T : struct
    {
        foreach (int thing in _range.World.Filter<T>().Build())
            yield return _range.World.Pool<TRS>().Get(thing).pos;
    }

    private int Count<T>()
        where T : struct
    {
        int count = 0;
        foreach (int _ in _range.World.Filter<T>().Build())
            count++;
        return count;
    }

    /// <summary>
    /// Sum over the units in the world, so harm shows no matter which of them was hit. Tests
    /// compare two readings and do not rely on the total.
    /// </summary>
    private float Health()
    {
        float health = 0;
        foreach (int unit in _range.World.Filter<Game.Battle.Units.UnitMarker>().Build())
            health += _range.World.Pool<StatsCurr>().Get(unit).hp;
        return health;
    }
}
