/*
 * Builds the colour locks of a floor: buttons on the ground, and gates whose lamps show the
 * colours to press. AddButton files each button under its colour, and AddDoor looks them up there,
 * so the buttons of a lock must be added before its gate. AddDoor then hands buttons, lamps and
 * the order of colours to a ColorLockedDoor, and sets up a camera for the room of the buttons.
 * Solving the lock plays a sound, switches that camera on and raises an event the puzzle area
 * listens for.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Cameras;
using Game.Battle.Providers;
using Game.Battle.Puzzles;
using Game.Battle.Rooms.Maps;
using Game.Battle.Signals;
using Game.Battle.Space;
using Game.Battle.Views;
using Game.Looks;
using Game.Looks.Rooms;
using Game.Looks.Sounds;
using Toolkit.Animations;

namespace Game.Modes.Floors.Levels;

/// <summary>Gates that open to coloured buttons, pressed in the order of the lamps above them.</summary>
internal sealed class ColourPuzzles(FloorMap map, FloorLevelView view, MapBody body)
{
    /// <summary>As soon as the ring at his feet lies on it.</summary>
    private const float ButtonRadius = 5.5f;
    private const float Size = 5;

    /// <summary>The lamps are read from the room's other end.</summary>
    private const float LampSize = 8;
    private const float BetweenLamps = 5.8f;

    /// <summary>How high a picture lies on its plate.</summary>
    private const float SignHeight = 0.95f;

    /// <summary>
    /// Filled by AddButton and read by AddDoor. There is one entry for a colour on the whole floor:
    /// a second button of the same colour replaces the first here.
    /// </summary>
    private readonly Dictionary<ColorLockType, (ColorLockedButton Button, int Room)> _buttons = [];

    /// <summary>What the gates of a locked room listen to.</summary>
    public static string KeyOf(RoomLock it) => $"colours {it.Room}";

    /// <summary>
    /// The place of the sign in RoomThings.Buttons is cast straight to the colour, so that list
    /// must keep the order of the enum's values. A sign that is not in it gives null.
    /// </summary>
    public static ColorLockType? FindColour(char sign) =>
        RoomThings.Buttons.IndexOf(sign) is >= 0 and var colour ? (ColorLockType)colour : null;

    public void AddButton(MapThing placed, ColorLockType colour)
    {
        // The view needs its callback before the button can be made on that view, so the callback
        // captures this variable and reads it only when the hero steps on.
        ColorLockedButton button = null!;
        EntityView place = body.AddView(
            view.Rooms[placed.Room].entities,
            $"{colour} button",
            placed.Place,
            new ComponentProvider<Static>(default),
            new ComponentProvider<CallbackOnTrigger>(
                new CallbackOnTrigger
                {
                    triggerRadius = ButtonRadius,
                    targetLayers = PhysicsLayer.Player,
                    onTriggerEnterEvent = () => button.OnActivate(),
                }
            )
        );
        ModelView plate = Furnishing.AddTo(place.Object, new ModelKey("puzzle-plate"), Size).View;
        ModelView rim = Furnishing.AddTo(place.Object, new ModelKey("puzzle-rim"), Size).View;
        // Gets its meshes and aggregator inside the Add callback, so both models have to be made
        // first.
        button = place.Object.Add<ColorLockedButton>(made =>
            (made.InteractableButtonMesh, made.InteractableButtonBorderMesh, made.Aggregator) = (plate, rim, place.LESAggregator)
        );
        AddSign(place.Object, colour, new Vector3(0, SignHeight, 0), SpriteFacing.Floor, 3.4f);
        place.LESAggregator!.LetSink(plate.Object);
        _buttons[colour] = (button, placed.Room);
    }

    /// <param name="bars">They take the lamps along into the ground.</param>
    /// <param name="height">Of the lamps.</param>
    public void AddDoor(RoomLock it, EntityView door, SceneObject bars, float height)
    {
        // A lock must name at least one button, since the first lamp and the first colour are read
        // below. A colour without a button on the floor makes the dictionary lookup throw.
        var lamps = new List<ColorDoorIndicator>();
        // Centres the lamps over the gate: three of them hang at -5.8, 0 and 5.8. They follow the
        // order of the lock's buttons, which is also the order of Key below.
        for (int i = 0; i < it.Buttons.Length; i++)
            lamps.Add(AddLamp(bars, it.Buttons[i], new Vector3((i - (it.Buttons.Length - 1) / 2f) * BetweenLamps, height, 0)));
        // One of them speaks for all, or a mistake would sound as often as there are lamps.
        lamps[0].Aggregator = door.LESAggregator;
        door.LESAggregator!.SoundOn(PuzzleFeedback.Out, Effect.Refuse);
        door.LESAggregator!.PlayOn(PuzzleFeedback.Out, AddShake(bars));
        // The room of the first button stands for the whole lock: the camera and its area are set
        // up there, whichever room the gate itself belongs to.
        int room = _buttons[it.Buttons[0]].Room;
        // Ties the Solved callback to the listener on the puzzle area. The room's number keeps the
        // locks of different rooms apart.
        string solved = $"solved {it.Room}";
        PuzzleCamera camera = AddCamera(room, door.Transform.Position, solved);
        // DoorfIndificator must equal the key FloorBuilder writes into this gate's marker, which
        // is why both take it from KeyOf. Key, Buttons and Indicators run parallel, one entry for
        // each colour in pressing order.
        door.Object.Add(
            new ColorLockedDoor
            {
                DoorfIndificator = KeyOf(it),
                Key = [.. it.Buttons],
                Buttons = [.. it.Buttons.Select(colour => _buttons[colour].Button)],
                Indicators = lamps,
                Solved = () =>
                {
                    view.Loop.TryGet<GameSounds>()?.Play(Effect.Unlock);
                    camera.SetEnableCamera(true);
                    EcsEvents.Game?.CallWEvent(solved, default);
                },
            }
        );
    }

    /// <summary>Shows buttons and gate at once for as long as the hero is in their room, and a moment longer when they are solved.</summary>
    private PuzzleCamera AddCamera(int room, Vector3 gate, string solved)
    {
        // The subject lies about a third of the way from the room's middle to the gate: with the
        // middle at 0 and the gate at 20 it lies at 7. That keeps the view nearer to the buttons.
        Vector3 middle = MapBody.OnGround(map.MiddleOf(room));
        SceneObject subject = view.Object.AddChild("Puzzle");
        subject.Transform.LocalPosition = Vector3.Lerp(middle, gate, 0.35f);
        VirtualCamera eye = subject.AddChild("Puzzle camera").Add<VirtualCamera>();
        PuzzleCamera camera = subject.Add(
            new PuzzleCamera
            {
                Camera = eye,
                Subject = subject.Transform,
                DisableWithDelay = true,
            }
        );
        // The distance to the farthest cell, so that the circle takes in the place of each cell of
        // the room. A farthest cell 30 across and 40 along gives 50. In a room that is not round
        // the circle also reaches past the walls.
        float reach = map.CellsOf(room).Max(cell => Vector2.Distance(map.PlaceOf(cell), map.MiddleOf(room)));
        // The area carries both triggers of the camera and the listener for the solved event, so
        // one view links the hero's presence and the solution to the same camera.
        body.AddView(
            view.Rooms[room].entities,
            "Puzzle area",
            map.MiddleOf(room),
            new ComponentProvider<Static>(default),
            new ComponentProvider<CallbackOnTrigger>(
                new CallbackOnTrigger
                {
                    triggerRadius = reach,
                    targetLayers = PhysicsLayer.Player,
                    onTriggerEnterEvent = camera.OnPlayerEnter,
                    onTriggerExitEvent = camera.OnPlayerExit,
                }
            ),
            new ComponentProvider<ControlLevelCamera>(new ControlLevelCamera { puzzleCamera = camera }),
            new ComponentProvider<CreateWEventListenerRequest>(new CreateWEventListenerRequest { eventID = new(solved) })
        );
        return camera;
    }

    /// <summary>The gate shakes its head at a wrong colour.</summary>
    private static CoroutineAnimation AddShake(SceneObject bars) =>
        bars.Add<CoroutineAnimation>(shake =>
        {
            shake.DefaultDuration = 0.45f;
            // The swings alternate in sign and shrink from 3 to -0.5. The curve begins and ends at
            // 0, so the bars are left as straight as they were.
            shake.RotationCurves = new AnimateCurves(
                CurveZ: Curve.Smooth((0, 0), (0.15f, 3), (0.4f, -2.5f), (0.65f, 1.5f), (0.85f, -0.5f), (1, 0))
            );
        });

    /// <summary>
    /// The lamp is a child of the bars, so it moves with them. Glow, bulb and sign are children of
    /// the lamp in turn, and the indicator gets only the bulb and the glow.
    /// </summary>
    private static ColorDoorIndicator AddLamp(SceneObject bars, ColorLockType colour, Vector3 at)
    {
        SceneObject lamp = bars.AddChild($"{colour} lamp");
        lamp.Transform.LocalPosition = at;
        Sprite shine = lamp.AddChild("shine")
            .Add<Sprite>(sprite => (sprite.Shape, sprite.Size, sprite.Glow) = (BrushShape.Glow, new Vector2(9), 0.7f));
        lamp.Add<CameraLook>();
        ModelView bulb = Furnishing.AddTo(lamp, new ModelKey("puzzle-lamp"), LampSize).View;
        AddSign(lamp, colour, new Vector3(0, -0.3f, -2), SpriteFacing.Camera, 2.7f);
        return lamp.Add<ColorDoorIndicator>(made => (made.IndicatorMesh, made.Fx) = (bulb, shine));
    }

    private static void AddSign(SceneObject parent, ColorLockType colour, Vector3 at, SpriteFacing facing, float size)
    {
        // A colour without a preset gets no picture, and its button or lamp works on without one.
        if (!ColorLockData.Usual.TryGetPreset(colour, out ColorLockPreset preset))
            return;
        SceneObject sign = parent.AddChild("sign");
        sign.Transform.LocalPosition = at;
        sign.Add<Sprite>(sprite =>
            (sprite.Shape, sprite.Facing, sprite.Size, sprite.Colour) = (
                preset.Sign,
                facing,
                new Vector2(size),
                Colour.FromRgb(Palette.Cream, 0.85f)
            )
        );
    }
}
