/*
 * Runs what a room is made of through a small test battle: doors, guards, the winning platform,
 * elevators, teleports, timers and chests. The tests write components and events straight into the
 * battle's pools, move units by assigning to PlaceOf, call Battle.Step and read the pools again.
 * Set-up has to come before the step that is meant to see it, and the numbers of steps are chosen
 * to fit the durations given to the components. Carriers take the NavAgent from a passenger and
 * must give it back on arrival. Several tests destroy a passenger half way, since a carrier must
 * also get over an entity that is gone.
 */
using System.Numerics;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Cameras;
using Game.Battle.Loot;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Kinds;

namespace Game.Tests.Battle;

public class RoomTests
{
    /// <summary>
    /// xUnit makes a new instance for each case, so no case sees doors, units or events left by
    /// another.
    /// </summary>
    private readonly TestField _field = new();

    private TestBattle Battle => _field.Battle;

    /// <summary>Doors: plain, deaf to closing, deaf to opening, and one with a key. Digits name those that are shut afterwards.</summary>
    [Theory]
    [InlineData(true, null, "", "023")]
    [InlineData(false, null, "0123", "2")]
    [InlineData(true, "red", "", "3")]
    [InlineData(false, "red", "0123", "012")]
    [InlineData(true, "blue", "", "")]
    public void Doors_listen_to_what_concerns_them(bool isActive, string? key, string before, string after)
    {
        // A door's place in this list is its digit in the before and after strings. Active means
        // shut: with isActive true and nothing shut before, the result "023" leaves out door 1,
        // which ignores the global closing.
        DoorMarker[] markers =
        [
            default,
            new() { ignoreGlobalClose = true },
            new() { ignoreGlobalOpen = true },
            new() { doorIndificator = "red" },
        ];
        int[] doors = [.. markers.Select((marker, i) => AddDoor(marker, isShut: before.Contains((char)('0' + i))))];
        // Without a key the event goes to all doors and the ignore flags count. With a key only
        // the door of that name may change: "red" moves door 3 alone, and "blue" fits none and
        // moves nothing.
        if (key is null)
            Battle.Events.Single<SetDoorsActiveEvent>().Raise().isActive = isActive;
        else
            Battle.Events.New<SetDoorActiveEvent>() = new SetDoorActiveEvent { key = key, isActive = isActive };
        Battle.Step();
        Assert.Equal(after, string.Concat(Enumerable.Range(0, 4).Where(i => Obstacle(doors[i]).value!.IsActive)));
    }

    [Fact]
    public void Guards_take_their_posts_where_they_stand_and_keep_them()
    {
        Battle.Create(new IsStaticEnemiesOnlyLevelTag());
        // The corners make a square from -20 to 20 on both axes, so the posts at x = 10 and z = 15
        // both lie inside the room.
        int room = Battle.Create(new RoomMarker { bounds = new Polygon([new(-20), new(20, -20), new(20), new(-20, 20)]) });
        int first = _field.AddEnemy(new Vector3(10, 0, 0), 5);
        // The room learns of its enemies through its SpawnEntitiesResult, so the enemy is packed
        // and listed there before the step.
        Battle.Pool<SpawnEntitiesResult>().Add(room).Add(Battle.World.Pack(first));
        Battle.Step();
        Assert.True(Battle.Pool<RoomMarker>().Get(room).isPlayerInRoom);
        Assert.Equal(new Vector3(10, 0, 0), Battle.Pool<GuardBehavior>().Get(first).originPosition);
        Assert.Equal(_field.HeroObject.Entity, Battle.Pool<GuardBehavior>().Get(first).targetEntity);

        // The first guard is moved off his post before a second one is listed. If the room gave
        // posts to its whole list again, his origin would become 5 instead of staying at 10.
        _field.PlaceOf(first) = new Vector3(5, 0, 0);
        int second = _field.AddEnemy(new Vector3(0, 0, 15), 5);
        Battle.Pool<SpawnEntitiesResult>().Get(room).Add(Battle.World.Pack(second));
        Battle.Step();
        Assert.Equal(new Vector3(10, 0, 0), Battle.Pool<GuardBehavior>().Get(first).originPosition);
        Assert.Equal(new Vector3(0, 0, 15), Battle.Pool<GuardBehavior>().Get(second).originPosition);
    }

    [Fact]
    public void The_platform_takes_the_hero_and_his_friend_up_unhurt_and_wins()
    {
        int friend = Battle.Create(TRSExtentions.DEFAULT_TRS with { pos = new Vector3(-2, 0, 0) });
        Battle.Pool<TeleportToOwnerIfOutOfRange>().Add(friend) = new TeleportToOwnerIfOutOfRange { distXZ = 20, distY = 20 };
        // The friend is tied to the hero by Owner alone. The platform is told nothing of him, yet
        // he has to arrive as well.
        Battle.Pool<Owner>().Add(friend).value = Battle.World.Pack(_field.Hero);
        int platform = Battle.Create(TRSExtentions.DEFAULT_TRS with { pos = new Vector3(6, 0, 0) });
        Battle.Pool<PlatformWinCondition>().Add(platform) = new PlatformWinCondition
        {
            triggerRadius = 5,
            platformMoveYCurve = Curve.Straight((0, 0), (1, 40)),
        };
        Battle.Step(3);
        Assert.False(Battle.Pool<Game.Battle.Animations.AnimFlyToEntity>().Has(_field.Hero));
        // At x = 1 the hero is exactly 5 from the platform at x = 6, so the edge of triggerRadius
        // has to count as inside.
        _field.PlaceOf(_field.Hero) = new Vector3(1, 0, 0);
        // The limit of 200 stops the loop if the level never ends, and the range check on steps
        // then fails instead of the test hanging.
        int steps = 0;
        for (; !Battle.Events.Single<SetLevelEndEvent>().IsRaised && steps < 200; steps++)
        {
            // From the exit on, a blow of 100 is aimed at the hero in each step that finds
            // ExitReachedEvent raised. The level must still end as a win.
            if (Battle.Events.Single<ExitReachedEvent>().IsRaised)
                Battle.Events.New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
                {
                    target = Battle.World.Pack(_field.Hero),
                    atkData = new AttackData { damage = 100 },
                };
            Battle.Step();
        }
        Assert.InRange(steps, 75, 85);
        Assert.True(Battle.Events.Single<SetLevelEndEvent>().Value.isWin);
        Assert.Equal(new Vector3(6, 40, 0), _field.PlaceOf(_field.Hero));
        // The upper bound shows that the friend came up the 40 with the hero, the lower one that
        // he was not set down on the same spot.
        Assert.InRange(Vector3.Distance(_field.PlaceOf(_field.Hero), _field.PlaceOf(friend)), 1, 4);
    }

    [Fact]
    public void An_elevator_whose_passenger_dies_serves_the_next()
    {
        var stops = new[] { AddPoint(new Vector3(10, 0, 0)), AddPoint(new Vector3(10, 0, 40)) };
        int elevator = Battle.Create(TRSExtentions.DEFAULT_TRS with { pos = new Vector3(10, 0, 0) });
        Battle.Pool<Elevator>().Add(elevator) = new Elevator
        {
            triggerRadius = 4,
            targetLayers = PhysicsLayer.Player | PhysicsLayer.Enemy,
            startPoint = stops[0],
            endPoint = stops[1],
            pullPlayerDuration = 0.1f,
            animMoveDuration = 0.4f,
        };
        int unlucky = _field.AddEnemy(new Vector3(9, 0, 0), 5);
        Battle.Step(3);
        // A missing NavAgent shows that the elevator has taken hold of the enemy, so his end
        // really falls within the ride.
        Assert.False(Battle.Pool<NavAgent>().Has(unlucky));
        var log = new List<LogLine>();
        using (Log.Capture(log))
        {
            Battle.World.Destroy(unlucky);
            Battle.Step(3);
        }
        // The loss must be logged once. Three steps run under the capture, so a warning repeated
        // at each step would be caught.
        Assert.Single(log, line => line.Text.Contains("destroyed", StringComparison.Ordinal));

        // The hero is 2 from the elevator's start and within its radius of 4. He reaches the far
        // stop only if the dead passenger no longer holds the elevator, and he must end with his
        // NavAgent back and without an Owner.
        _field.PlaceOf(_field.Hero) = new Vector3(8, 0, 0);
        Battle.Step(40);
        Assert.Equal(new Vector3(10, 0, 40), _field.PlaceOf(_field.Hero));
        Assert.True(Battle.Pool<NavAgent>().Has(_field.Hero));
        Assert.False(Battle.Pool<Owner>().Has(_field.Hero));
    }

    [Fact]
    public void A_teleport_lets_go_of_whom_it_brought()
    {
        int teleport = Battle.Create(TRSExtentions.DEFAULT_TRS);
        Battle.Pool<Teleport>().Add(teleport) = new Teleport
        {
            triggerRadius = 4,
            targetLayers = PhysicsLayer.Player,
            movePlayerDuration = 0.1f,
            firstTeleportInPoint = AddPoint(new Vector3(20, 0, 0)),
            firstTeleportOutPoint = AddPoint(new Vector3(23, 0, 0)),
            secondTeleportInPoint = AddPoint(new Vector3(60, 0, 0)),
            secondTeleportOutPoint = AddPoint(new Vector3(62, 0, 0)),
        };
        // The hero is 2 from the first way in but 18 from the teleport's own place, so the radius
        // of 4 has to be measured from the point.
        _field.PlaceOf(_field.Hero) = new Vector3(18, 0, 0);
        Battle.Step(100);
        // The place of arrival, 62, is only 2 from the second way in at 60. A hundred steps leave
        // ample time to be sent back, so staying there shows that one who was just brought is not
        // taken again.
        Assert.Equal(62, _field.PlaceOf(_field.Hero).X, 0.1f);
        Assert.True(Battle.Pool<NavAgent>().Has(_field.Hero));
    }

    [Fact]
    public void An_elevator_that_loses_its_passenger_on_the_way_arrives_before_it_takes_the_next()
    {
        int elevator = Battle.Create(TRSExtentions.DEFAULT_TRS);
        Battle.Pool<Elevator>().Add(elevator) = new Elevator
        {
            triggerRadius = 4,
            targetLayers = PhysicsLayer.Enemy,
            startPoint = AddPoint(default),
            endPoint = AddPoint(new Vector3(0, 0, 40)),
            animMoveDuration = 1,
        };
        int unlucky = _field.AddEnemy(default, 5);
        Battle.Step(10);
        Assert.True(_field.PlaceOf(elevator).Z > 0);
        Battle.World.Destroy(unlucky);
        // The next enemy waits at z = 20, right on the elevator's way. The empty elevator must
        // pass him, finish at 40 and leave him where he stands.
        int next = _field.AddEnemy(new Vector3(0, 0, 20), 5);
        Battle.Step(60);
        Assert.Equal(40, _field.PlaceOf(elevator).Z);
        Assert.Equal(20, _field.PlaceOf(next).Z, 0.1f);

        // Now he is 1 from the elevator at its far stop, and the ride goes the other way: both
        // must end at z = 0.
        _field.PlaceOf(next) = new Vector3(0, 0, 39);
        Battle.Step(80);
        Assert.Equal((0, 0), (_field.PlaceOf(elevator).Z, _field.PlaceOf(next).Z));
    }

    [Fact]
    public void A_teleport_leaves_a_pet_to_its_owner_and_the_camera_to_the_hero()
    {
        Transform followed = AddPoint(default);
        SceneObject camera = Battle.Scene.Create("Camera");
        VirtualCamera view = camera.Add<VirtualCamera>();
        camera.Add<LookPoint>().SetTarget(followed, followed);
        int teleport = Battle.Create(TRSExtentions.DEFAULT_TRS);
        Battle.Pool<Teleport>().Add(teleport) = new Teleport
        {
            triggerRadius = 4,
            targetLayers = PhysicsLayer.Enemy,
            movePlayerDuration = 0.2f,
            firstTeleportInPoint = AddPoint(new Vector3(20, 0, 0)),
            firstTeleportOutPoint = AddPoint(new Vector3(23, 0, 0)),
            secondTeleportInPoint = AddPoint(new Vector3(60, 0, 0)),
            secondTeleportOutPoint = AddPoint(new Vector3(70, 0, 0)),
        };
        int pet = _field.AddEnemy(new Vector3(20, 0, 0), 5);
        // The pet has an owner before the teleport takes it. A carrier that marked its passenger
        // through Owner, or cleared it on arrival, would lose the hero here.
        Battle.Pool<Owner>().Add(pet).value = Battle.World.Pack(_field.Hero);
        Battle.Step(60);
        Assert.Equal(70, _field.PlaceOf(pet).X, 0.1f);
        Assert.Equal(Battle.World.Pack(_field.Hero), Battle.Pool<Owner>().Get(pet).value);

        // This passenger has no owner. The camera lets go of its target while he is under way, and
        // one step after his end it must follow the old target again.
        int unlucky = _field.AddEnemy(new Vector3(20, 0, 0), 5);
        Battle.Step(5);
        Assert.Null(view.Target);
        Battle.World.Destroy(unlucky);
        Battle.Step();
        Assert.Equal(followed, view.Target);
    }

    /// <summary>Seconds near and away in turn, and how often a timer of 3 seconds has fired at the end.</summary>
    [Theory]
    [InlineData(0, 1, 2f, 0.5f, 1.1f)]
    [InlineData(0, 0, 2f, 1.1f, 1.1f)]
    [InlineData(0, 1, 9.5f)]
    [InlineData(2, 3, 20f)]
    [InlineData(-1, 6, 19f)]
    public void A_timer_counts_while_someone_stands_by(int more, int fired, params float[] spells)
    {
        // The chest is 5 from the origin and the detect radius is 6, so the hero at x = 0 is near
        // and at x = -50 is away.
        int chest = Battle.Create(TRSExtentions.DEFAULT_TRS with { pos = new Vector3(5, 0, 0) });
        Battle.Pool<CreateRaycastColliderRequest>().Add(chest) = new CreateRaycastColliderRequest
        {
            layer = PhysicsLayer.Collectable,
            halfSize = Vector2.One,
        };
        // Two seconds near, 0.5 away and 1.1 near add up to 3.1 and fire once, while 1.1 away is
        // over the limit of 1 and starts the count afresh. Two more activations allow three
        // firings in all, and -1 sets no end: 19 seconds hold six full spans of 3.
        Battle.Pool<InteractableTimer>().Add(chest) = new InteractableTimer
        {
            duration = 3,
            resetProgressNoActivityDuration = 1,
            addtionalActivations = more,
        };
        Battle.Pool<InteractWithTimers>().Add(_field.Hero) = new InteractWithTimers
        {
            layers = PhysicsLayer.Collectable,
            detectRadius = 6,
        };
        int count = 0;
        for (int i = 0; i < spells.Length; i++)
        {
            // Even places in spells are times spent near, odd ones times away, beginning with
            // near.
            _field.PlaceOf(_field.Hero) = new Vector3(i % 2 == 0 ? 0 : -50, 0, 0);
            for (float passed = 0; passed < spells[i]; passed += TestBattle.Delta)
            {
                Battle.Step();
                // The request is looked for after each step, so one that stayed for a second step
                // would be counted twice.
                count += Battle.Pool<InteractTimerEndRequest>().Has(chest) ? 1 : 0;
            }
        }
        Assert.Equal(fired, count);
        // The timer goes only when it has fired once more than its further activations. With a
        // negative number it stays for good.
        Assert.Equal(more >= 0 && fired > more, !Battle.Pool<InteractableTimer>().Has(chest));
    }

    [Fact]
    public void A_chest_gives_up_what_it_holds_to_who_stands_by_it()
    {
        Battle.Pool<InteractWithTimers>().Add(_field.Hero) = new InteractWithTimers
        {
            layers = PhysicsLayer.Collectable,
            detectRadius = 7,
        };
        var gold = new UnitDropData { currencies = [new CurrencyPack(CurrencyType.TechToken, 3)] };
        // Places are relative to the parent at x = 10: the chests stand at 6 and 50, and only the
        // first is within the detect radius of 7. Hence one chest opens and the other remains.
        Battle.Events.New<SpawnBakedEntitiesEvent>() = new SpawnBakedEntitiesEvent
        {
            prefab = Battle.Get<EntityTemplates>().Get("things/chest"),
            amount = 2,
            parentTRS = TRSExtentions.DEFAULT_TRS with { pos = new Vector3(10, 0, 0) },
            positions = [new Vector3(-4, 0, 0), new Vector3(40, 0, 0)],
            dropData = [gold],
        };
        Battle.Step(10);
        Filter chests = Battle.World.Filter<InteractableTimer>().Build();
        Filter loot = Battle.World.Filter<CollectableItem>().Build();
        Assert.Equal((2, 0), (Count(chests), Count(loot)));
        Battle.Step(80);
        Assert.Equal(1, Count(chests));
        Assert.True(Count(loot) > 0);
    }

    private static int Count(Filter filter)
    {
        int count = 0;
        foreach (int _ in filter)
            count++;
        return count;
    }

    /// <summary>
    /// Doors stand 3 apart and far from the origin, so their obstacles keep clear of each other.
    /// The aspect comes first because it gives the door the NavObstacle that is then switched.
    /// </summary>
    private int AddDoor(DoorMarker marker, bool isShut)
    {
        int door = Battle.Create(marker);
        Battle
            .Get<NavObstacleAspect>()
            .ApplyTo(door, new Bounds(new Vector3(50 + 3 * door, 0, 50), Vector3.One), 0, inverse: false);
        Obstacle(door).SetActive(isShut);
        return door;
    }

    /// <summary>
    /// Returns the component by reference, so a change made through it reaches the pool and not a
    /// copy.
    /// </summary>
    private ref NavObstacle Obstacle(int door) => ref Battle.Pool<NavObstacle>().Get(door);

    private Transform AddPoint(Vector3 at)
    {
        Transform point = Battle.Scene.Create("Point").Transform;
        point.Position = at;
        return point;
    }
}
