/*
 * Throws random deeds at a few fighters and checks that the battle cleans up after itself. A
 * sample is a list of 200 deeds, each with a fighter's slot, a strength and a number of steps to
 * let pass; AddFighter fills empty slots, Do turns the number of a deed into requests, events or
 * components. Afterwards the units are killed and the battle runs on until shots and effects have
 * ended. What counts is then compared with the state before the first fighter: living entities,
 * navigation agents, views in use and the log.
 */
using System.Numerics;
using CsCheck;
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Lifecycle;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Shots;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Tests.Battle;

/// <summary>Everybody does everything at once, in any order; in the end nothing may be left and nobody be lost in space.</summary>
public class MeleeTests
{
    /// <summary>
    /// The number of cases in Do, which run from 0 to 13. A new case has to raise it, or the
    /// generator will never draw that case.
    /// </summary>
    private const int Deeds = 14;

    /// <summary>
    /// One bare template serves fighters and shots alike, so a single pool count at the end covers
    /// the views of both.
    /// </summary>
    private static readonly EntityView s_view = new Template(
        "Fighter",
        root => root.Add<EntityView>()
    ).Prototype.Require<EntityView>();

    /// <summary>
    /// What goes off when an attack, a dash, a jump or a rocket comes to its end: a blast, and an
    /// area that keeps hurting for 0.3 seconds.
    /// </summary>
    private static readonly EntityComponentsProvider s_burst = new(
        new ComponentProvider<ExplosionRequest>(new() { damage = 3, radius = 6 }),
        new ComponentProvider<SpawnDamageAreaEvent>(
            new()
            {
                data = new()
                {
                    originBullet = s_view,
                    lifetime = 0.3f,
                    data = new() { radius = 4, damage = 1 },
                },
            }
        )
    );

    /// <summary>
    /// Both ends of the ranges are included: slots 0 to 7, strength 0 to 60, and 0 to 3 steps after
    /// a deed. On a failure CsCheck looks for a smaller sample that fails, which works because a
    /// sample builds its own field.
    /// </summary>
    [Fact]
    public void Nothing_is_left_of_a_wild_fight() =>
        Gen.Select(Gen.Int[0, Deeds - 1], Gen.Int[0, 7], Gen.Single[0, 60], Gen.Int[0, 3])
            .Array[200]
            .Sample(
                deeds =>
                {
                    // Collects what is logged during the sample; a single line is enough to fail
                    // it at the end.
                    var log = new List<LogLine>();
                    using IDisposable capture = Log.Capture(log);
                    var field = new TestField();
                    field.Bounds.RefreshBounds();
                    TestBattle battle = field.Battle;
                    // The hero is part of the counts taken next, so he has to outlive the fight
                    // and the final killing of all units.
                    battle.Pool<ImmortalTag>().Add(field.Hero);
                    (int alive, int agents) = (battle.World.AliveCount, AgentCount(battle));
                    // Slots start as default entities that cannot be unpacked, so a fighter is
                    // made when its slot is first drawn.
                    var fighters = new Entity[8];
                    foreach ((int deed, int who, float strength, int steps) in deeds)
                    {
                        // A dead fighter fails to unpack as well, and its slot gets a fresh one;
                        // the inner assignment keeps the new id for the deed below.
                        if (!battle.World.TryUnpack(fighters[who], out int fighter))
                            fighters[who] = battle.World.Pack(fighter = AddFighter(field, who));
                        // The other is the next slot, 0 after 7. It may be empty or dead, so deeds
                        // also have to cope with a target that does not exist.
                        Do(battle, deed, fighter, fighters[(who + 1) % fighters.Length], strength);
                        // With 0 steps the next deed lands on top of this one before any system
                        // has run.
                        battle.Step(steps);
                        // Any NaN or infinite coordinate makes the length not finite, so one test
                        // covers all three axes.
                        foreach (int placed in battle.World.Filter<TRS>().Build())
                            Assert.True(float.IsFinite(battle.Pool<TRS>().Get(placed).pos.Length()));
                    }
                    battle.Events.KillAllUnits();
                    // Leaves time for shots in flight, areas, timers and the ends of units to play
                    // out before the counting.
                    battle.Step(250);
                    Assert.Empty(log);
                    Assert.Equal((alive, agents), (battle.World.AliveCount, AgentCount(battle)));
                    // An entity may be gone while its view is still out, so the pool is asked
                    // separately.
                    Assert.Equal(0, battle.Get<ObjectPools>().Of(s_view.Object.Template!).ActiveCount);
                },
                iter: 5,
                threads: 1
            );

    /// <summary>
    /// Agents live in the crowd simulation and not in the world, hence a count of their own.
    /// </summary>
    private static int AgentCount(TestBattle battle) => battle.Get<AgentsAPI>().Simulation.Agents.Count;

    /// <summary>
    /// Builds a unit that can fight, be hurt and be steered round. Slots stand in a row 3 apart,
    /// from x = -12 for slot 0 to x = 9 for slot 7.
    /// </summary>
    private static int AddFighter(TestField field, int who)
    {
        TestBattle battle = field.Battle;
        int fighter = battle.World.Create();
        battle.Get<WorldObjectAspect>().CreateView(fighter, s_view, new Vector3(who * 3 - 12, 0, 8), Quaternion.Identity);
        var stats = new StatsBase
        {
            hp = 40,
            moveSpeed = 10,
            bodyRadius = 1,
        };
        battle.Get<StatsAspect>().ApplyTo(fighter, ref stats);
        battle.Pool<UnitMarker>().Add(fighter);
        // Fighters are on the Enemy layer themselves, so this mask lets them hit one another as
        // well as the hero.
        battle.Pool<DefaultAttackLayer>().Add(fighter).value = PhysicsLayer.Enemy | PhysicsLayer.Player;
        battle.Pool<HealthBarLink>().Add(fighter);
        battle
            .Get<UnitPhysicsAspect>()
            .ApplyTo(fighter, Vector2.One, NavOccupationLayer.Unit, NavIgnoreLayer.Unit, PhysicsLayer.Enemy);
        return fighter;
    }

    /// <summary>
    /// Carries out one deed. Strength scales it and may be 0, which yields speeds, distances and
    /// durations of zero on purpose of the range. The same deed may hit a fighter that still has
    /// its component, hence GetOrAdd or Set where a plain Add would assume there is none.
    /// </summary>
    private static void Do(TestBattle battle, int deed, int fighter, Entity other, float strength)
    {
        Entity self = battle.World.Pack(fighter);
        battle.Pool<TargetEntity>().GetOrAdd(fighter).value = other;
        var shot = new StatsCurr
        {
            moveSpeed = 15 + strength,
            bodyRadius = 1,
            damage = 2,
        };
        switch (deed)
        {
            case 0:
                battle.Pool<RunDefaultAttackRequest>().GetOrAdd(fighter).defaultAttack = new()
                {
                    prepareTime = strength / 100,
                    onAttackComponents = s_burst,
                };
                break;
            case 1:
                // Length and speed are both the strength, so a dash of no length at no speed is
                // among the cases.
                battle.Pool<DashToPointRequest>().GetOrAdd(fighter).settings = new()
                {
                    lenth = strength,
                    moveSpeed = strength,
                    prepair = 0.05f,
                    addCompsOnLand = s_burst,
                };
                break;
            case 2:
                battle.Pool<JumpToTargetRequest>().GetOrAdd(fighter).settings = new()
                {
                    flySpeed = strength,
                    addCompsOnLand = s_burst,
                };
                break;
            case 3:
                battle.Pool<ExplosionRequest>().GetOrAdd(fighter) = new() { damage = strength / 10, radius = strength / 4 };
                // The fighter goes with its own blast, while other deeds may still be pending on
                // it.
                battle.Pool<DestroyOnExplosionTag>().GetOrAdd(fighter);
                break;
            case 4:
                battle
                    .Pool<MultipleShot>()
                    .Set(
                        fighter,
                        new()
                        {
                            bulletPrefab = s_view,
                            bulletsCount = 5,
                            fireRadius = 300,
                            shotCount = 2,
                            damage = 2,
                            flyDistance = strength,
                            flySpeed = new Vector2(15, 60),
                            scale = new Vector2(0, 2),
                        }
                    );
                break;
            case 5:
                battle.Events.New<SpawnAutoBulletEvent>() = new()
                {
                    originBullet = s_view,
                    maxDistance = 60,
                    target = other,
                    stats = shot,
                    fromEntity = self,
                };
                break;
            case 6:
                battle.Events.New<SpawnRocketEvent>() = new()
                {
                    originBullet = s_view,
                    flyDuration = strength / 60,
                    flyPower = 9,
                    fromEntity = self,
                    componentsProvider = s_burst,
                };
                break;
            case 7:
                // The way back leads to the fighter and the result is written to the other; either
                // may be gone before the boomerang returns.
                battle.Events.New<SpawnBoomerangBulletEvent>() = new()
                {
                    originBullet = s_view,
                    settings = new()
                    {
                        moveBackToEntity = self,
                        moveToPoint = new Vector3(strength, 0, 0),
                        moveSpeedTo = 40,
                        moveSpeedBack = 60,
                        damage = 2,
                    },
                    writeResultToEntity = other,
                };
                break;
            case 8:
                battle.Events.New<SpawnElectroBulletEvent>() = new()
                {
                    originBullet = s_view,
                    spawnpoint = battle.Pool<Ref<Transform>>().Get(fighter).value,
                    target = other,
                    stats = shot,
                    lifetime = strength / 60,
                    fromEntity = self,
                };
                break;
            case 9:
                battle
                    .Pool<ShieldExplosive>()
                    .Set(
                        fighter,
                        new()
                        {
                            hitsAbsorbCount = 1,
                            explosionRadius = 9,
                            explosionDamage = 5,
                        }
                    );
                break;
            case 10:
                battle.Pool<ShieldProjectileReflect>().Set(fighter, new() { reflectCount = 2 });
                break;
            case 11:
                battle.Events.New<HealEvent>() = new() { target = other, amount = strength };
                break;
            case 12:
                battle.Get<DestroyAspect>().SoftKill(fighter);
                break;
            case 13:
                // Up to one second of life; a later draw of this deed overwrites the time that is
                // left.
                battle.Pool<Lifetime>().GetOrAdd(fighter).value = strength / 60;
                break;
        }
    }
}
