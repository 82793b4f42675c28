/*
 * Walks the real floors in a bare test battle, without menus or rewards, to prove that they can be
 * passed. Enter builds a floor from the content files, turns it into entities and places the hero;
 * the tests then step the battle themselves. The long walk follows the arrow's target through all
 * floors, while MeetGuards brings in the guards and Steer feeds the stick before a step. The other
 * tests look at gates, lifts over the water, portals and dashes, and mostly put units straight
 * where they are needed.
 */
using System.Numerics;
using Engine.Input;
using Engine.Motion;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Lifecycle;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Rooms.Pieces;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Battle.Views;
using Game.Modes.Floors.Levels;
using Game.Start;
using Game.Tests.Battle;
using Toolkit.Utils;

namespace Game.Tests.Modes;

public class FloorWalkTests
{
    /// <summary>
    /// Steps after which a walk counts as stuck, 3000 in all. Longer floors may need a higher
    /// limit.
    /// </summary>
    private const int LongestWalk = 60 * 50;

    /// <summary>
    /// Read from the content itself, so a floor added to the sequence is tested without a change
    /// here.
    /// </summary>
    public static TheoryData<string> Floors =>
        [.. FloorsContent.ReadSequence(ContentFiles.Open()).levels.Select(level => level.PrefabRef)];

    /// <summary>Each as it is first met, and as it lies once the road has come round.</summary>
    public static TheoryData<string, int> FloorsTwice =>
        [.. Floors.SelectMany(floor => new[] { (floor.Data, 0), (floor.Data, 1) })];

    /// <summary>Whoever stands in the way falls at once; it is about corners, obstacles, triggers and locks.</summary>
    [Theory]
    [MemberData(nameof(FloorsTwice))]
    public void Who_follows_the_arrow_comes_through_every_fight_to_the_exit(string floor, int round)
    {
        // The round goes into the reading of the plan, so both layouts of a floor are walked.
        TestField field = Enter(floor, out FloorPlan plan, round);
        TestBattle battle = field.Battle;
        battle.Pool<ImmortalTag>().Add(field.Hero);

        var arrows = new WorldArrowToTargetFabric(battle.World, battle.Get<WorldObjectAspect>(), new(battle.World));
        Filter rooms = battle.World.Filter<RoomMarker>().Build();
        Filter triggers = battle.World.Filter<RoomActivationTrigger>().With<TRS>().With<Owner>().Build();
        Filter enemies = battle.World.Filter<UnitMarker>().With<StatsCurr>().Without<DestroyTag>().Build();
        FloorWays ways = new(plan.Map);
        int steps = 0;
        // Ends with the raised level end or at the limit. The counter lives outside the loop, as
        // the check below tells the two apart by it.
        for (; steps < LongestWalk && !battle.Events.Single<SetLevelEndEvent>().IsRaised; steps++)
        {
            Vector3 place = field.PlaceOf(field.Hero);
            // Reaching a fight's trigger is enough to win it: the room that owns the trigger is
            // cleared at once, and no waves are waited for.
            foreach (int trigger in triggers)
                if (default(RoomActivationTrigger).IsInTrigger(battle.Pool<TRS>().Get(trigger), place))
                    battle.Pool<RoomMarker>().Get(battle.Pool<Owner>().Get(trigger).value.Id).isCleared = true;
            // Rooms entered without such a trigger get their waiting guards here. MeetGuards marks
            // the room as cleared, so the next step does not bring them again.
            foreach (int room in rooms)
                if (battle.Pool<RoomMarker>().Get(room) is { isPlayerInRoom: true, isCleared: false, id: var id })
                    MeetGuards(battle, room, plan.Settings.rooms[id]);
            foreach (int enemy in enemies)
            {
                // Whatever is alive falls in this step, and the tag announces the new health, so
                // that what a death releases, such as a key, still comes about.
                battle.Pool<StatsCurr>().Get(enemy).hp = 0;
                battle.Pool<HealthChangedTag>().GetOrAdd(enemy);
            }
            Entity next = arrows.FindNextMoveTarget(field.HeroObject.Entity);
            // Without a target no new input is given. Usually the hero heads straight for it; on a
            // floor with an alarm he takes the known ways round the walls.
            if (battle.World.TryUnpack(next, out int target))
                Steer(battle, plan.HasAlarm ? WayBack(place, field.PlaceOf(target)) : field.PlaceOf(target) - place);
            battle.Step();
        }
        Assert.True(steps < LongestWalk, $"It got stuck at {field.PlaceOf(field.Hero)}.");
        // Reaching the exit is not enough: a room may stay uncleared only if it has no waves.
        foreach (int room in rooms)
        {
            RoomMarker marker = battle.Pool<RoomMarker>().Get(room);
            Assert.True(marker.isCleared || plan.Settings.rooms[marker.id].waves.Length == 0, $"Room {marker.id} was passed by.");
        }

        // There he comes back to a gate that he has seen, by the way that he knows.
        Vector3 WayBack(Vector3 from, Vector3 to) => ways.To(new Vector2(from.X, from.Z), new Vector2(to.X, to.Z)).ToVector3XZ();
    }

    [Theory]
    [MemberData(nameof(Floors))]
    public void A_gate_shows_its_bars_as_long_as_it_stands_in_the_way(string floor)
    {
        TestBattle battle = Enter(floor, out _).Battle;
        battle.Step();
        Filter doors = battle.World.Filter<DoorMarker>().With<NavObstacle>().With<Ref<Transform>>().Build();
        // Doors without a BossDoor are passed over. For the others the obstacle in the way and the
        // visible bars must agree, whether shut or open.
        foreach (int door in doors)
            if (battle.Pool<Ref<Transform>>().Get(door).value!.Object.Get<BossDoor>() is { } gate)
                Assert.Equal(battle.Pool<NavObstacle>().Get(door).value!.IsActive, gate.IsClosed);
    }

    [Fact]
    public void A_leaf_takes_the_hero_over_the_water_and_back()
    {
        TestField field = Enter("30-crab-pond", out _);
        TestBattle battle = field.Battle;
        battle.Step(3);
        Assert.True(battle.World.Filter<Elevator>().Build().TryGetFirst(out int leaf));
        Vector3 right = field.PlaceOf(leaf);
        // Over, back and over again, measured from where the leaf first lay. If it started at X
        // 30, the hero would arrive at 12, 30 and 12.
        foreach (float side in (float[])[-18, 0, -18])
        {
            battle.Get<WorldObjectAspect>().ForceSetPosition(field.Hero, field.PlaceOf(leaf));
            battle.Step(100);
            Assert.Equal(right.X + side, field.PlaceOf(field.Hero).X, 0.1f);
            // Takes him off the leaf for two steps, so that the next ride starts with a new
            // boarding.
            battle.Get<WorldObjectAspect>().ForceSetPosition(field.Hero, right + new Vector3(0, 0, 40));
            battle.Step(2);
        }
    }

    [Fact]
    public void Portals_take_the_hero_over_the_water_and_back()
    {
        TestField field = Enter("29-long-way-home", out _);
        TestBattle battle = field.Battle;
        battle.Step(3);
        Assert.True(battle.World.Filter<Teleport>().Build().TryGetFirst(out int portals));
        Vector3 water = field.PlaceOf(portals);
        // The sign turns the crossing round: with 1 he enters 14 to the left of the middle and
        // comes out 17 to the right, with -1 the reverse.
        foreach (float side in (float[])[1, -1, 1])
        {
            battle.Get<WorldObjectAspect>().ForceSetPosition(field.Hero, water - new Vector3(side * 14, 0, 2));
            battle.Step(100);
            Assert.Equal(water.X + side * 17, field.PlaceOf(field.Hero).X, 0.1f);
        }
    }

    /// <summary>Outside no shot reaches a boss, and the fight would never end.</summary>
    [Theory]
    [InlineData(0, 35, 70, 53)] // shut bars
    [InlineData(25, 30, -30, 16)] // water
    public void Nobody_dashes_through_what_he_has_to_walk_round(float x, float from, float towards, float reached)
    {
        TestField field = Enter("30-crab-pond", out _);
        TestBattle battle = field.Battle;
        // Enter has asked for open doors but taken no step yet, so this request to shut them holds
        // from the first one on.
        battle.Events.Single<SetDoorsActiveEvent>().Raise().isActive = true;
        int enemy = field.AddEnemy(new Vector3(x, 0, from), 50);
        battle.Pool<TargetEntity>().Add(enemy).value = battle.World.Pack(field.Hero);
        battle.Step(3);
        battle.Get<WorldObjectAspect>().ForceSetPosition(field.Hero, new Vector3(x, 0, towards));
        // The dash is long enough to get past the obstacle: from 30 towards -30, a length of 45
        // would end at -15, yet the enemy must stop near 16, at the water's edge.
        battle.Pool<DashToPointRequest>().Add(enemy).settings = new() { lenth = 45, moveSpeed = 50 };
        battle.Step(60);
        Assert.Equal(reached, field.PlaceOf(enemy).Z, 1f);
    }

    /// <summary>As a run begins.</summary>
    private static TestField Enter(string floor, out FloorPlan plan, int round = 0)
    {
        // The order matters: the view is built from the plan, its entities come from the view, and
        // the bounds are set before the hero is moved to the spawn point.
        var field = new TestField();
        TestBattle battle = field.Battle;
        Tweens.Install(battle.Loop);
        plan = FloorsContent.ReadFloor(ContentFiles.Open(), new() { PrefabRef = floor }, round);
        FloorLevelView view = FloorBuilder.Build(battle.Scene, battle.Get<EntityTemplates>(), plan);
        view.ConvertLevelToEntities(battle.World);
        field.Bounds.SetReferenceSettings(new ArenaSpawnSettings { bounds = view.WorldLevelBounds });
        field.Bounds.RefreshBounds();
        battle.Get<WorldObjectAspect>().ForceSetPosition(field.Hero, view.PlayerSpawnPoint);
        battle.Events.Single<SetDoorsActiveEvent>().Raise();
        // Follows the general request, so that the doors with the Locked key are shut while the
        // others stand open.
        battle.Events.New<SetDoorActiveEvent>() = new SetDoorActiveEvent { key = FloorBuilder.Locked, isActive = true };
        return field;
    }

    /// <summary>They may carry the keys that the way out needs.</summary>
    private static void MeetGuards(TestBattle battle, int room, RoomSettings settings)
    {
        foreach (EnemyInfo guard in settings.wavesImmediate.SelectMany(wave => wave.enemies))
        {
            // Set within the loop, so a room without immediate guards is not cleared here and must
            // be won through its trigger.
            battle.Pool<RoomMarker>().Get(room).isCleared = true;
            // Only asks for the guards; they appear when the battle steps on. Their positions are
            // relative to the room, which is why its TRS goes along.
            battle.Events.New<SpawnBakedEnemiesEvent>() = new SpawnBakedEnemiesEvent
            {
                prefab = guard.GetPrefab(battle.Get<EntityTemplates>()),
                amount = guard.amount,
                parentTRS = battle.Pool<TRS>().Get(room),
                positions = guard.localPositions,
            };
        }
    }

    private static void Steer(TestBattle battle, Vector3 way)
    {
        // Drops the height and pushes the stick fully in the direction of the way, however far the
        // target is. The way needs some length on the ground, as a zero vector has no direction.
        Vector2 stick = Vector2.Normalize(new Vector2(way.X, way.Z));
        battle.Loop.Get<InputState>().BeginFrame([new(InputKind.PadAxis, stick, PadCodes.LeftStick)]);
    }
}
