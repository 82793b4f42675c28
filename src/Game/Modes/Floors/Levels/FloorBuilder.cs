/*
 * Turns a FloorPlan into scene objects and entity views, all gathered in one FloorLevelView. The
 * static Build makes a builder for a single floor, runs it and returns the view. Rooms come first,
 * because corridors, things and doors find their room by index in the view's list. Things come
 * before doors, because a gate with a colour lock looks up buttons that were placed as things.
 * Each gate gets a marker that names its feedback events, and Move ties those events to bars,
 * sound and dust.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Rooms;
using Game.Battle.Rooms.Maps;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Templates;
using Game.Battle.Views;
using Game.Looks;
using Game.Looks.Rooms;
using Game.Looks.Sounds;
using Toolkit.LocalEvents;
using Toolkit.LocalEvents.Components;
using Toolkit.LocalEvents.Reactions;
using Toolkit.Utils;

namespace Game.Modes.Floors.Levels;

/// <summary>Puts a floor into the scene by its plan.</summary>
public sealed class FloorBuilder
{
    /// <summary>What doors with a lock listen to beside their keys.</summary>
    public const string Locked = "locked";

    /// <summary>How much larger than it was sculpted everything stands in the battle.</summary>
    private const float Scale = 5;
    /// <summary>
    /// How far below the ground the bars lie when open; Move passes it on as a negative Y.
    /// </summary>
    private const float BarsDepth = 12;
    private const float OpenTime = 0.7f;

    /// <summary>Where the inner bars stand when only their tips look out of the ground.</summary>
    private const float TipsOut = -3;

    /// <summary>Their tips are gone before they have come all the way down.</summary>
    private const float UntilSunk = 0.4f;

    /// <summary>Above the bars, where no crowd hides them.</summary>
    private const float LampHeight = 9;
    private const float PostAboveWalls = 1.3f;

    /// <summary>It takes the hero as soon as the ring at his feet touches the rim.</summary>
    private const float PlatformRadius = 11.5f;

    private readonly Scene _scene;
    private readonly EntityTemplates _templates;
    private readonly FloorPlan _plan;
    private readonly FloorLevelView _view;
    private readonly MapBody _body;
    /// <summary>
    /// Holds the buttons placed so far, so the same instance has to serve all things and all gates
    /// of the floor.
    /// </summary>
    private readonly ColourPuzzles _puzzles;

    private FloorBuilder(Scene scene, EntityTemplates templates, FloorPlan plan)
    {
        (_scene, _templates, _plan) = (scene, templates, plan);
        // The view comes first, since the body hangs on its object and the puzzles use both.
        _view = scene.Create("Floor").Add<FloorLevelView>(view => view.Plan = plan);
        _body = new MapBody(_view.Object, plan.Map);
        _puzzles = new ColourPuzzles(plan.Map, _view, _body);
    }

    private FloorMap Map => _plan.Map;

    public static FloorLevelView Build(Scene scene, EntityTemplates templates, FloorPlan plan)
    {
        var builder = new FloorBuilder(scene, templates, plan);
        builder.Build();
        return builder._view;
    }

    private void Build()
    {
        _view.WorldLevelBounds = new Bounds(Vector3.Zero, Map.HalfSize.ToVector3XZ(50));
        // Rooms are added in the order of their numbers, so that Rooms[n] is room n. Everything
        // placed later counts on it.
        for (int room = 0; room < Map.RoomCount; room++)
        {
            SceneObject root = _view.Object.AddChild($"Room {room}");
            root.Transform.LocalPosition = OnGround(Map.MiddleOf(room));
            _view.Rooms.Add(new FloorLevelView.RoomData(root.Add<FloorRoomMarker>(), Map.OutlineOf(room), []));
            AddTriggers(room);
        }
        // Needs the finished list of rooms, for each corridor points to the markers of the rooms
        // it joins.
        foreach (Corridor corridor in Map.Corridors)
        {
            SceneObject marker = _view.Object.AddChild("Corridor");
            marker.Transform.LocalPosition = OnGround(corridor.Place);
            _view.Corridors.Add(
                new FloorLevelView.CorridorData(
                    marker.Add<FloorCorridorMarker>(),
                    [.. corridor.Rooms.Select(room => _view.Rooms[room].room)]
                )
            );
        }
        _body.AddWalls(_view.OtherEntities);
        foreach (MapThing thing in Map.Things)
            AddThing(thing);
        // Has to follow the things: a colour lock fails if its buttons are not known yet.
        foreach (Gate gate in _plan.Doors)
            AddDoor(gate);
        foreach (int room in _plan.RoofedWaysTo)
            RoofedCorridor.Add(_view.Object, Map, room);
        RoomSettings[] rooms = _plan.Settings.rooms;
        // The numbers of the rooms with at least one enemy, whether or not that room gets
        // triggers.
        IEnumerable<int> fights = Enumerable.Range(0, rooms.Length).Where(room => rooms[room].TotalEnemies > 0);
        FloorScenery.AddTo(_view.Object, Map, _plan.Mood, [.. _plan.Doors], fights);
    }

    /// <summary>
    /// All of a room's floor wakes it, save the strip right behind its gates: nobody gets past, and the doors never shut on
    /// someone who stands in them.
    /// </summary>
    private void AddTriggers(int room)
    {
        // A room without ordinary waves has nothing to wake, so immediate waves alone give it no
        // trigger.
        if (_plan.Settings.rooms[room].waves.Length == 0)
            return;
        // Each row of cells is covered by as few boxes as possible, one for each unbroken run of
        // columns. A gap, such as a wall or a strip at a gate, starts a new box.
        foreach (var row in Map.CellsOf(room).Where(cell => !Map.IsAtGate(cell)).GroupBy(cell => cell.Row))
        {
            int[] columns = [.. row.Select(cell => cell.Column).Order()];
            int first = 0;
            // Goes one step past the end so that the last run is closed as well. Columns 2, 3, 4,
            // 7 give two boxes: at i = 3 the run 2 to 4 ends, at i = 4 the run of 7 alone.
            for (int i = 1; i <= columns.Length; i++)
            {
                if (i < columns.Length && columns[i] == columns[i - 1] + 1)
                    continue;
                Vector2 from = Map.PlaceOf(new MapCell(columns[first], row.Key));
                Vector2 to = Map.PlaceOf(new MapCell(columns[i - 1], row.Key));
                EntityView trigger = _body.AddView(
                    _view.Rooms[room].entities,
                    "Trigger",
                    (from + to) / 2,
                    new ComponentProvider<RoomActivationTrigger>(default),
                    new ComponentProvider<Static>(default)
                );
                // The scale is half the size of the box. The ends are the places of the outer
                // cells, so one cell is added for their outer halves: three cells lie two cells
                // apart and give 1.5 cells.
                trigger.Transform.LocalScale = new Vector3((to.X - from.X + FloorMap.Cell) / 2, 1, FloorMap.Cell / 2);
                first = i;
            }
        }
    }

    /// <summary>
    /// These four events are the ones Move listens to. A marker without them would change its state
    /// while the bars stayed where they are.
    /// </summary>
    private static DoorMarker NewDoor() =>
        new()
        {
            _setOpenEvent = new LESDoEventSelector(DoorFeedback.SetOpen),
            _setClosedEvent = new LESDoEventSelector(DoorFeedback.SetClosed),
            _doOpen = new LESDoEventSelector(DoorFeedback.DoOpen),
            _doClose = new LESDoEventSelector(DoorFeedback.DoClose),
        };

    /// <summary>Shots fly through, and only its own key shuts it.</summary>
    private void AddInnerGate(MapThing placed)
    {
        // Built on NewDoor so that the bars still answer, but with a key of its own.
        // ignoreGlobalOpen is left alone, so only the general closing is kept off.
        DoorMarker marker = NewDoor() with { ignoreGlobalClose = true, doorIndificator = InnerGates.Key };
        EntityView gate = _body.AddView(
            _view.Rooms[placed.Room].entities,
            "Inner gate",
            placed.Place,
            new ComponentProvider<DoorMarker>(marker),
            new ComponentProvider<RegisterNavObstacleRequest>(
                MapBody.Obstacle(placed.Place, MapBody.HalfSizeOf(FloorMap.Cell, isAlongX: true), isSolid: false)
            )
        );
        SceneObject bars = gate.Object.AddChild("bars");
        Furnish(bars, "gate-bars", Vector3.Zero, height: 0.7f);
        // Move adds the BossDoor that the Announce callback below requires, so it must have run
        // before that event is raised.
        Move(gate, bars);
        gate.LESAggregator!.AddCallback(
            DoorFeedback.Announce,
            () => gate.Object.Require<Battle.Rooms.Pieces.BossDoor>().Peek(TipsOut)
        );
    }

    private void AddDoor(Gate gate)
    {
        // Relies on the order of the Side values: those before Left lie across the way along X,
        // the others are turned.
        bool isAlongX = gate.Side < Side.Left;
        DoorMarker marker = NewDoor();
        RoomLock? keyed = Array.Find(_plan.Locks, it => it.Room == gate.Room);
        // Three cases come out of this. A gate without a lock follows the general opening and
        // closing. One with a lock ignores the general opening and listens to Locked. If the lock
        // has buttons, the next step overwrites that key with the puzzle's own and makes it ignore
        // the general closing too.
        if (keyed is not null)
            (marker.ignoreGlobalOpen, marker.doorIndificator) = (true, Locked);
        // Once solved it stays open, whatever is fought elsewhere.
        if (keyed?.Buttons.Length > 0)
            (marker.ignoreGlobalClose, marker.doorIndificator) = (true, ColourPuzzles.KeyOf(keyed));
        // The obstacle is sized by the gate's full width, turned to match its side. Only a lock
        // with keys adds the providers that wait for them.
        EntityView door = _body.AddView(
            _view.Rooms[gate.Room].entities,
            "Door",
            gate.Place,
            [
                new ComponentProvider<DoorMarker>(marker),
                new ComponentProvider<RegisterNavObstacleRequest>(
                    MapBody.Obstacle(gate.Place, MapBody.HalfSizeOf(gate.Width, isAlongX), isSolid: false)
                ),
                .. keyed is { Keys.Length: > 0 } ? WaitFor(keyed.Keys) : [],
            ]
        );
        if (!isAlongX)
            door.Transform.LocalRotation = TRSExtentions.GetLookRotationYByDirection(Vector3.UnitX);
        // Beside a curb they stay low, between walls they rise above them.
        float height = gate.Side == Side.Far ? 1 : PostAboveWalls;
        // One post at either end, half the width from the middle. The offsets are local, so the
        // door's rotation above carries them to the right sides.
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            Furnish(door.Object, "gate-post", new Vector3(side * gate.Width / 2, 0, 0), height);
        SceneObject bars = door.Object.AddChild("bars");
        // One set of bars for each cell of the width, each in the middle of its cell: a gate three
        // cells wide gets them at minus one cell, 0 and plus one cell.
        for (float x = -gate.Width / 2 + FloorMap.Cell / 2; x < gate.Width / 2; x += FloorMap.Cell)
            Furnish(bars, "gate-bars", new Vector3(x, 0, 0));
        // Keys come before buttons: a lock that has both gets key lamps and no colour puzzle.
        // Either way the lamps hang on the bars and sink with them.
        if (keyed is { Keys.Length: > 0 })
            KeyLamps.AddTo(bars, door.LESAggregator!, keyed.Keys, LampHeight);
        else if (keyed is not null)
            _puzzles.AddDoor(keyed, door, bars, LampHeight);
        Move(door, bars);
    }

    /// <summary>Bars that shoot up throw dust, so that nobody overlooks them.</summary>
    private static void Move(EntityView door, SceneObject bars)
    {
        // They shoot up before anyone slips out, and sink at leisure.
        Battle.Rooms.Pieces.BossDoor gate = door.Object.Add<Battle.Rooms.Pieces.BossDoor>(made =>
        {
            (made.DoorModel, made.LocalYStart, made.OpenDuration) = (bars.Transform, -BarsDepth, OpenTime);
            (made.ClosedDuration, made.CloseCurve) = (0.25f, Ease.OutBack);
        });
        // The place is barred from the start, and not every gate is told to open.
        gate.Set(isClosed: true);
        // The Set events put the bars in place through Set and stay silent. The Do events run
        // OpenDoor and CloseDoor, and they alone bring the sound of the door.
        LESAggregator moments = door.LESAggregator!;
        moments.AddCallback(DoorFeedback.SetOpen, () => gate.Set(isClosed: false));
        moments.AddCallback(DoorFeedback.SetClosed, () => gate.Set(isClosed: true));
        moments.AddCallback(DoorFeedback.DoOpen, gate.OpenDoor);
        moments.AddCallback(DoorFeedback.DoClose, gate.CloseDoor);
        moments.SoundOn(DoorFeedback.DoOpen, Effect.Door);
        moments.SoundOn(DoorFeedback.DoClose, Effect.Door);
        // Thick dust for closing, thin for opening, and thin once more on Sunk, which is raised by
        // the relay below.
        moments.AddComponent(
            door.Object.Add<LES_ParticlesPoolSpawner>(dust =>
                dust.Events = [
                    new() { EnumValue = DoorFeedback.DoClose, ParticlesArr = [new(DoorDust.Thick)] },
                    new() { EnumValue = DoorFeedback.DoOpen, ParticlesArr = [new(DoorDust.Thin)] },
                    new() { EnumValue = DoorFeedback.Sunk, ParticlesArr = [new(DoorDust.Thin)] },
                ]
            )
        );
        // Raises Sunk 0.4 after DoOpen. The opening is given 0.7, so the second dust rises while
        // the bars are still on their way down.
        moments.AddComponent(
            door.Object.Add<LES_EventsTransmitter>(relay =>
                relay.Events = [
                    new() { EnumValue = DoorFeedback.DoOpen, Callbacks = [new(DoorFeedback.Sunk) { WaitTime = UntilSunk }] },
                ]
            )
        );
    }

    /// <summary>
    /// The lock keeps the list as it is, duplicates included, while the listener gets each key
    /// once. Keys a, a, b make a lock of three and two events to listen for.
    /// </summary>
    private static IComponentProvider[] WaitFor(TextIDProperty[] keys) =>
        [
            new ComponentProvider<DoorLock>(new DoorLock { keys = keys }),
            new ComponentProvider<CreateWEventsListenerRequest>(
                new CreateWEventsListenerRequest { events = [.. keys.Distinct()] }
            ),
        ];

    private void AddThing(MapThing placed)
    {
        // The checks are separate and do not end the method, so a sign handled here can still have
        // an entry in RoomThings that adds an obstacle or an entity below.
        if (placed.Sign == RoomThings.Start)
            _view.PlayerSpawnPoint = OnGround(placed.Place);
        if (placed.Sign == RoomThings.Exit)
            AddPlatform(placed);
        if (placed.Sign == RoomThings.InnerGate)
            AddInnerGate(placed);
        if (ColourPuzzles.FindColour(placed.Sign) is { } colour)
            _puzzles.AddButton(placed, colour);
        if (placed.Sign is RoomThings.Cart or RoomThings.CartPlate)
            CartOnCall.Add(_view.Rooms[placed.Room].entities, _body, Map, placed);
        if (RoomThings.Find(placed.Sign) is not { } thing)
            return;
        List<EntityView> room = _view.Rooms[placed.Room].entities;
        // Zero Blocks means the thing stands in nobody's way. A low one still gets an obstacle,
        // but not a solid one.
        if (thing.Blocks != Vector2.Zero)
            _body.AddObstacle(room, thing.Model ?? "Thing", placed.Place, thing.Blocks, isSolid: !thing.IsLow);
        if (thing.Entity is not { } name)
            return;
        // Each thing gets a new copy of the template under the floor's object. The copy joins its
        // room's entities, as the other views of that room do.
        Template template = _templates.Get(name).Object.Template!;
        room.Add(template.Create(_scene, _view.Object, OnGround(placed.Place)).Require<EntityView>());
    }

    /// <summary>
    /// Reaching the exit is left to the PlatformWinCondition on this view; here it only gets its
    /// radius and the curves for the hero's move and the platform's.
    /// </summary>
    private void AddPlatform(MapThing placed)
    {
        var exit = new PlatformWinCondition
        {
            triggerRadius = PlatformRadius,
            speedPlayerMoveCurve = Curve.Presets["smooth"],
            // It gives way under the hero, but not as far as the ground: paving would show through.
            platformMoveYCurve = Curve.Smooth((0, 0), (0.25f, -0.45f), (1, 60)),
        };
        EntityView platform = _body.AddView(
            _view.Rooms[placed.Room].entities,
            "Platform",
            placed.Place,
            new ComponentProvider<PlatformWinCondition>(exit),
            new ComponentProvider<Static>(default)
        );
        Furnish(platform.Object, "platform", Vector3.Zero);
    }

    /// <summary>
    /// Height stretches the model only upwards: 1.3 gives a scale of 5, 6.5, 5. The offset is not
    /// multiplied by Scale, so callers give it in battle units.
    /// </summary>
    private static void Furnish(SceneObject parent, string model, Vector3 at, float height = 1) =>
        Furnishing.AddTo(parent, new ModelKey(model), new Vector3(1, height, 1) * Scale, at);

    private static Vector3 OnGround(Vector2 place) => MapBody.OnGround(place);
}
