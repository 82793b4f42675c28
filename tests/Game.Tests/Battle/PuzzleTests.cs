/*
 * Tries out the puzzles and interactive things of a floor: colour-locked doors, trigger plates,
 * chests, laser beams, moving blocks and sleeping guards. The door tests work on scene components
 * and call OnActivate themselves, so their results are there without a step. The others put
 * components or requests on entities, and the battle's systems act on them during Step. Where a
 * system builds something from a request, such as a collider or a set of chests, a test has to
 * step before it can use the result.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Loot;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Puzzles;
using Game.Battle.Rooms;
using Game.Battle.Sight;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Battle.Views;

namespace Game.Tests.Battle;

/// <summary>What lies about on floors to be pressed, lit, chosen or passed unseen.</summary>
public class PuzzleTests
{
    /// <summary>
    /// xUnit makes a new instance for each case, so doors, events and colliders of one case cannot
    /// reach another.
    /// </summary>
    private readonly TestField _field = new();

    private TestBattle Battle => _field.Battle;

    /// <summary>Pressed colours, the buttons that shine afterwards, and whether the door is open.</summary>
    [Theory]
    [InlineData("RG", "RG", false)]
    [InlineData("RRG", "RG", false)]
    [InlineData("RGB", "RGB", true)]
    [InlineData("RB", "", false)]
    [InlineData("RBRGB", "RGB", true)]
    [InlineData("RGBR", "RGB", true)]
    public void A_door_opens_to_its_colours_in_their_order(string pressed, string shining, bool isOpen)
    {
        ColorLockedButton[] buttons = AddButtons(3);
        ColorLockedDoor door = AddDoor("gate", buttons);
        foreach (char colour in pressed)
            buttons["RGB".IndexOf(colour)].OnActivate();
        Assert.Equal(shining, string.Concat("RGB".Where((_, i) => buttons[i].IsActive)));
        Assert.Equal(isOpen, door.IsSolved);
        // No step has been made, so the event raised by solving is still there to be found; its
        // absence shows that a wrong order raises none.
        Assert.Equal(isOpen, Battle.Events.Has<SetDoorActiveEvent>());
        // The lamp of the colour whose turn it is beckons.
        Assert.Equal(
            isOpen ? [] : [shining.Length],
            door.Indicators.Index().Where(lamp => lamp.Item.IsNext).Select(lamp => lamp.Index)
        );
    }

    [Fact]
    public void Shared_buttons_can_be_pressed_again_for_the_door_that_is_left()
    {
        ColorLockedButton[] buttons = AddButtons(2);
        ColorLockedDoor first = AddDoor("first", buttons);
        // The same two buttons in the opposite order, so the second door wants green and then red.
        // Solving the first door with red and then green must not open it.
        ColorLockedDoor second = AddDoor("second", [buttons[1], buttons[0]], ColorLockType.Green, ColorLockType.Red);
        buttons[0].OnActivate();
        buttons[1].OnActivate();
        Assert.Equal((true, false), (first.IsSolved, second.IsSolved));
        // The pair is pressed twice and the door is checked only after both rounds, so the test
        // leaves open which of them solves it.
        for (int i = 0; i < 2; i++)
            foreach (int button in (int[])[1, 0])
                buttons[button].OnActivate();
        Assert.True(second.IsSolved);
    }

    [Fact]
    public void A_plate_tells_once_who_comes_and_who_goes()
    {
        var told = new List<string>();
        int plate = Battle.Create(TRSExtentions.DEFAULT_TRS with { pos = new Vector3(20, 0, 0) });
        Battle.Pool<CallbackOnTrigger>().Add(plate) = new CallbackOnTrigger
        {
            triggerRadius = 4,
            targetLayers = PhysicsLayer.Player,
            onTriggerEnterEvent = () => told.Add("in"),
            onTriggerExitEvent = () => told.Add("out"),
        };
        // The plate spans 16 to 24 along X. The hero is outside, enters at 19, is still inside at
        // 21 and has left at 40, so the move from 19 to 21 must not be told again.
        foreach (float place in (float[])[0, 19, 21, 40])
        {
            Battle.Get<WorldObjectAspect>().ForceSetPosition(_field.Hero, new Vector3(place, 0, 0));
            Battle.Step(3);
        }
        Assert.Equal(["in", "out"], told);
    }

    /// <summary>Three chests of which one may be opened; the hero opens two in the same step.</summary>
    [Fact]
    public void The_chests_that_were_not_chosen_go_and_drop_nothing()
    {
        var chest = new DropDownChest { Value = Battle.Get<EntityTemplates>().Get("things/chest") };
        int chooser = Battle.Create(TRSExtentions.DEFAULT_TRS);
        Battle.Pool<ChoiceChestToOpenRequest>().Add(chooser) = new ChoiceChestToOpenRequest
        {
            settings = new ChoiceChestToOpen { maxOpenChestsCount = 1 },
            spawnChests = [new(new(5, 0, 0)), new(new(-5, 0, 0)), new(new(60, 0, 0))],
            prefabs = [chest, chest, chest],
        };
        Battle.Pool<InteractWithTimers>().Add(_field.Hero) = new InteractWithTimers
        {
            layers = PhysicsLayer.Collectable,
            detectRadius = 10,
        };
        Battle.Step(2);
        // The list is copied now because it belongs to the chooser, which is gone by the time the
        // chests are checked.
        Entity[] chests = [.. Battle.Pool<SpawnEntitiesResult>().Get(chooser).entities!];
        Entity packed = Battle.World.Pack(chooser);
        // Runs until the chooser has done its work and is destroyed. The bound of 100 keeps a
        // chooser that never ends from hanging the test.
        for (int i = 0; i < 100 && Battle.World.IsAlive(packed); i++)
            Battle.Step();
        // The opened one still shrinks.
        Assert.Equal([false, true, false], chests.Select(Battle.World.IsAlive));
    }

    /// <summary>The way out often leads right by them.</summary>
    [Theory]
    [InlineData("things/chest", true)]
    [InlineData("things/chest-to-choose", false)]
    public void Who_runs_past_a_chest_opens_it_unless_it_is_one_to_choose(string name, bool isOpened)
    {
        Battle.Events.New<SpawnBakedEntityEvent>() = new SpawnBakedEntityEvent
        {
            writeResultToEntity = Battle.World.Pack(_field.Hero),
            prefab = Battle.Get<EntityTemplates>().Get(name),
            position = new Vector3(16, 0, 5),
        };
        Battle.Pool<InteractWithTimers>().Add(_field.Hero) = new InteractWithTimers
        {
            layers = PhysicsLayer.Collectable,
            detectRadius = 10,
        };
        _field.Press("D");
        Battle.Step(130);
        // An opened chest is destroyed in the end, so one that is still alive after the run counts
        // as unopened.
        Assert.Equal(isOpened, !Battle.World.IsAlive(Battle.Pool<SpawnEntitiesResult>().Get(_field.Hero).entities!.Last()));
    }

    /// <summary>Something may stand in the beam's way, or behind what it is meant for.</summary>
    [Theory]
    [InlineData(10, false)]
    [InlineData(40, true)]
    [InlineData(-10, true)]
    public void A_beam_reaches_the_eye_that_nothing_hides(float wall, bool isLit)
    {
        int eye = AddCollider(new Vector3(0, 0, 30), PhysicsLayer.LaserReciever);
        Battle.Pool<LevelLaserReciever>().Add(eye).addCompsOnLaserTriggered = new EntityComponentsProvider(
            new ComponentProvider<LitMark>(default)
        );
        AddCollider(new Vector3(0, 0, wall), PhysicsLayer.ObstacleSimpleRectNoRotate);
        int gun = Battle.Create(TRSExtentions.DEFAULT_TRS);
        Battle.Pool<Ref<Transform>>().Add(gun).value = Battle.Scene.Create("Gun").Transform;
        Battle.Pool<LevelLaserGun>().Add(gun) = new LevelLaserGun
        {
            lineMaxLenght = 60,
            triggerLayers = PhysicsLayer.LaserReciever | PhysicsLayer.ObstacleSimpleRectNoRotate,
        };
        Battle.Step(3);
        Assert.Equal(isLit, Battle.Pool<LitMark>().Has(eye));
    }

    [Fact]
    public void A_moving_block_takes_one_step_an_event_and_opens_its_stop_when_it_is_there()
    {
        int block = Battle.Create(TRSExtentions.DEFAULT_TRS);
        Battle.Pool<AnimationSequence>().Add(block) = new AnimationSequence
        {
            size = new Vector2(10),
            moveDuration = 1,
            steps =
            [
                new() { useCollision = true, movableDirs = AnimationSequence.Direction.Up },
                new()
                {
                    position = new Vector3(40, 0, 0),
                    useCollision = true,
                    movableDirs = AnimationSequence.Direction.Left,
                },
            ],
        };
        Battle.Pool<CreateWEventListenerRequest>().Add(block).eventID = new TextIDProperty("go");
        Battle.Step(2);
        // At rest the block opens only the sides that its current step allows, and the number is
        // the index of that step.
        Assert.Equal("Up 0", OpenSides());
        Battle.Events.CallWEvent("go", default);
        Battle.Step(10);
        // While it moves no side is open, so nobody can walk on or off between two stops.
        Assert.Equal("", OpenSides());
        // It doesn't listen on the way.
        Battle.Events.CallWEvent("go", default);
        // Together with the 10 steps before, this outlasts the moveDuration of 1, so the block has
        // arrived.
        Battle.Step(60);
        Assert.Equal(new Vector3(40, 0, 0), _field.PlaceOf(block));
        Assert.Equal("Left 1", OpenSides());
        Battle.Get<DestroyAspect>().SoftKill(block);
        Battle.Step(3);
        // The walls are entities of their own, so destroying the block has to take their obstacles
        // along or they would go on blocking the way.
        Assert.Equal(0, Battle.World.Filter<NavObstacle>().Build().Count);

        // Lists the sides that can be passed, as side and step index. A side is open when its wall
        // entity is alive but its obstacle is inactive; sides without a living wall are skipped.
        string OpenSides()
        {
            var open = new List<string>();
            foreach ((int step, AnimationSequence.Colliders walls) in Battle.Pool<AnimationSequence>().Get(block).colliders!)
            foreach (
                (string side, Entity wall) in (ReadOnlySpan<(string, Entity)>)
                    [("Up", walls.upEntity), ("Right", walls.rightEntity), ("Down", walls.downEntity), ("Left", walls.leftEntity)]
            )
                if (Battle.World.TryUnpack(wall, out int entity) && !Battle.Pool<NavObstacle>().Get(entity).value!.IsActive)
                    open.Add($"{side} {step}");
            return string.Join(", ", open);
        }
    }

    /// <summary>The hero stands 20 away, with a wall between or beside them.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(12, true)]
    public void A_sleeping_guard_does_not_see_through_walls(float wall, bool isSeen)
    {
        // The wall reaches 2 to each side. At 0 it covers the straight line from guard to hero, at
        // 12 it spans 10 to 14 and leaves the line free.
        AddCollider(new Vector3(10, 0, wall), PhysicsLayer.ObstacleSimpleRectNoRotate);
        // Lets the collider come into being before the guard exists, so that he cannot see the
        // hero before the wall is there.
        Battle.Step();
        int guard = _field.AddEnemy(new Vector3(20, 0, 0), 5);
        Battle.Pool<Ref<Transform>>().Add(guard).value = Battle.Scene.Create("Guard").Transform;
        Battle.Pool<GuardBehavior>().Add(guard) = new GuardBehavior
        {
            triggerDistance = 30,
            lostTargetDistance = 50,
            maxHeightDiff = 5,
            originPosition = new Vector3(20, 0, 0),
            targetEntity = _field.HeroObject.Entity,
        };
        Battle.Step(3);
        Assert.Equal(isSeen, Battle.Pool<GuardBehavior>().Get(guard).isTargetDetected);
        // The guard's sight is on just while he has not noticed anyone, so it must be the opposite
        // of the detection. The distance of 20 is within his trigger distance of 30 in both cases,
        // which leaves the wall to decide.
        Assert.Equal(!isSeen, Battle.Pool<Ref<GuardSight>>().Get(guard).value!.Enabled);
    }

    /// <summary>
    /// Holds no data; its presence on the eye is the sign that the beam arrived.
    /// </summary>
    private struct LitMark;

    private ColorLockedButton[] AddButtons(int count) =>
        [.. Enumerable.Range(0, count).Select(i => Battle.Scene.Create($"Button {i}").Add<ColorLockedButton>())];

    /// <summary>
    /// Key and Buttons run in parallel: the colour at an index belongs to the button at that index.
    /// Without colours the key follows the order of the buttons, so a door given its buttons in
    /// another order has to name its colours.
    /// </summary>
    private ColorLockedDoor AddDoor(string key, ColorLockedButton[] buttons, params ColorLockType[] colours) =>
        Battle
            .Scene.Create(key)
            .Add(
                new ColorLockedDoor
                {
                    DoorfIndificator = key,
                    Key = colours.Length > 0 ? [.. colours] : [.. buttons.Select((_, i) => (ColorLockType)i)],
                    Buttons = [.. buttons],
                    Indicators = [.. buttons.Select(_ => Battle.Scene.Create("lamp").Add<ColorDoorIndicator>())],
                }
            );

    /// <summary>
    /// Returns an entity that so far has only a request. The square collider, 4 by 4 around the
    /// point, does not exist until the battle has stepped.
    /// </summary>
    private int AddCollider(Vector3 at, PhysicsLayer layer)
    {
        int entity = Battle.Create(TRSExtentions.DEFAULT_TRS with { pos = at });
        Battle.Pool<CreateRaycastColliderRequest>().Add(entity) = new CreateRaycastColliderRequest
        {
            layer = layer,
            halfSize = new Vector2(2),
        };
        return entity;
    }
}
