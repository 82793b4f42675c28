/*
 * Sets up a battle with a level area and a hero at the origin, and offers helpers that place
 * enemies and chasers around him. The constructor goes in order: battle, bounds, hero object, hero
 * entity, then the links between the two and the physics agent, and at last the hero becomes the
 * active one. The helpers build on AddUnit, which gives an entity its place and stats before other
 * components are added. Requests they add wait until the test steps the battle.
 */
using System.Numerics;
using Engine.Composition;
using Engine.Input;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Hero;
using Game.Kinds;

namespace Game.Tests.Battle;

/// <summary>A battle on open ground with a hero and whoever a test puts there.</summary>
internal sealed class TestField
{
    public TestField(Gamemode mode = Gamemode.Floors, Action<Container>? bind = null)
    {
        Battle = new TestBattle(mode, bind: bind);
        Bounds = Battle.Get<LevelBoundsService>();
        // The extra bindings have been applied by now, as the battle is already built. The
        // reference settings must be in place before RefreshBounds works out the area from them.
        Bounds.SetReferenceSettings(new ArenaSpawnSettings { bounds = new Bounds(default, new Vector3(100)) });
        Bounds.RefreshBounds();
        HeroObject = Battle.Scene.Create("Hero").Add<PlayerHero>();
        HeroObject.PlayerSharedData.gamemodeType = mode;
        Hero = AddUnit(
            default,
            new StatsBase
            {
                hp = 10,
                moveSpeed = 20,
                bodyRadius = 2,
            }
        );
        // The object and the entity have to know each other: the shared data gets the world and
        // the packed entity here, and the entity gets the transform and the PlayerMarker below.
        HeroObject.PlayerSharedData.Enter(Battle.World, Battle.World.Pack(Hero));
        Battle.Pool<Ref<Transform>>().Add(Hero).value = HeroObject.Transform;
        Battle.Pool<PlayerMarker>().Add(Hero).playerHero = HeroObject;
        Battle.Pool<JoystickInput>().Add(Hero);
        // The agent is made from an entity that already has its place, stats, transform and
        // marker, so this stays behind the lines that add them.
        Battle.Get<UnitPhysicsAspect>().CreateAgentForPlayer(Hero);
        HeroBuilderService heroes = Battle.Get<HeroBuilderService>();
        heroes.ForceSetActiveHero(new HeroBuilder(heroes, HeroObject));
    }

    public TestBattle Battle { get; }
    public LevelBoundsService Bounds { get; }
    public int Hero { get; }
    public PlayerHero HeroObject { get; }

    /// <summary>
    /// Returns a reference into the pool, so a test can move an entity by assigning to the result.
    /// Use it at once rather than keep it, since it points at the pool's storage.
    /// </summary>
    public ref Vector3 PlaceOf(int entity) => ref Battle.Pool<TRS>().Get(entity).pos;

    public int AddUnit(Vector3 at, StatsBase stats)
    {
        // Only the position differs from the default TRS; a plain default struct would also have
        // zeros in its other fields.
        int unit = Battle.Create(TRSExtentions.DEFAULT_TRS with { pos = at });
        Battle.Get<StatsAspect>().ApplyTo(unit, ref stats);
        return unit;
    }

    /// <summary>Stands still and can be found, hit and killed.</summary>
    public int AddEnemy(Vector3 at, float health)
    {
        // No moveSpeed is given, so it stays 0 and the enemy does not walk.
        int enemy = AddUnit(at, new StatsBase { hp = health, bodyRadius = 1 });
        Battle.Pool<UnitMarker>().Add(enemy);
        Battle
            .Get<UnitPhysicsAspect>()
            .ApplyTo(enemy, Vector2.One, NavOccupationLayer.Unit, NavIgnoreLayer.Unit, PhysicsLayer.Enemy);
        return enemy;
    }

    /// <summary>Runs after the hero, as a component list would say it.</summary>
    public int AddChaser<T>(Vector3 at, T movement)
        where T : struct
    {
        // The chaser's moveSpeed of 12 is below the hero's 20, so a hero at full speed can get
        // away from it.
        int unit = AddUnit(
            at,
            new StatsBase
            {
                hp = 10,
                moveSpeed = 12,
                bodyRadius = 1,
            }
        );
        Battle.Pool<T>().Add(unit) = movement;
        // The hero is stored as a packed entity, the same form that the hero's shared data
        // receives.
        Battle.Pool<TargetEntity>().Add(unit).value = Battle.World.Pack(Hero);
        // Unlike AddEnemy, which applies its physics directly, this leaves a request, so a step
        // has to pass before the chaser is registered.
        Battle.Pool<RegisterNavAgentRequest>().Add(unit) = new RegisterNavAgentRequest
        {
            occupationLayerAs = NavOccupationLayer.Unit,
            ignoreLayersAs = NavIgnoreLayer.Unit,
        };
        return unit;
    }

    /// <summary>
    /// Begins a new input frame holding this one event. A held key is therefore released by a
    /// second call with isDown false.
    /// </summary>
    public void Press(string key, bool isDown = true) =>
        Battle.Loop.Get<InputState>().BeginFrame([new(isDown ? InputKind.KeyDown : InputKind.KeyUp, Code: key)]);
}
