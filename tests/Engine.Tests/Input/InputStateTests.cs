/*
 * Checks how raw input events become the state a game reads: a steering vector, a pointer and
 * pressed actions. BeginFrame takes the events of one frame. What is held, and who has claimed the
 * pointer, lasts over frames, while presses and releases hold for one frame only. Tests that
 * depend on this call BeginFrame twice.
 */
using System.Numerics;
using Engine.Input;

namespace Engine.Tests.Input;

public class InputStateTests
{
    private readonly InputState _input = new();

    private static InputEvent Key(string code) => new(InputKind.KeyDown, Code: code);

    private static InputEvent KeyUp(string code) => new(InputKind.KeyUp, Code: code);

    /// <summary>
    /// Events count Y downwards for sticks and pointers, while Move counts it upwards, so a stick
    /// at -0.5 steers by 0.5.
    /// </summary>
    private static InputEvent Stick(float x, float y) => new(InputKind.PadAxis, new Vector2(x, y), PadCodes.LeftStick);

    private static InputEvent Pointer(InputKind kind, float x, float y) => new(kind, new Vector2(x, y));

    /// <summary>
    /// The text only names the row in a failure. Right and down together would be (1, -1), about
    /// 1.41 long, and are cut to length 1. A stick tilted by 0.05 on both axes counts as at rest,
    /// yet a tilt of 0.5 arrives as 0.5 and isn't rescaled. A drag of 400 gives full speed, not
    /// more.
    /// </summary>
    public static TheoryData<string, InputEvent[], Vector2> Steering =>
        new()
        {
            { "one key", [Key("W")], new(0, 1) },
            { "two keys are no faster", [Key("D"), Key("Down")], Vector2.Normalize(new(1, -1)) },
            { "opposite keys", [Key("A"), Key("Right")], Vector2.Zero },
            { "one of two keys that mean the same let go", [Key("A"), Key("Left"), KeyUp("A")], new(-1, 0) },
            { "a stick pushed away from the player", [Stick(0, -0.5f)], new(0, 0.5f) },
            { "a stick at rest", [Stick(0.05f, 0.05f)], Vector2.Zero },
            { "a long drag", [Pointer(InputKind.PointerDown, 200, 500), Pointer(InputKind.PointerMove, 200, 100)], new(0, 1) },
            {
                "a drag let go",
                [
                    Pointer(InputKind.PointerDown, 200, 500),
                    Pointer(InputKind.PointerMove, 200, 100),
                    Pointer(InputKind.PointerUp, 200, 100),
                ],
                Vector2.Zero
            },
            { "a pointer that only passes", [Pointer(InputKind.PointerMove, 200, 100)], Vector2.Zero },
            { "another window took over", [Key("W"), Stick(1, 0), new(InputKind.FocusLost)], Vector2.Zero },
        };

    [Theory]
    [MemberData(nameof(Steering))]
    public void Every_device_steers_by_one_vector(string how, InputEvent[] events, Vector2 expected)
    {
        _input.BeginFrame(events);
        Assert.True(Vector2.Distance(expected, _input.Move) < 1e-5f, $"{how}: {_input.Move}");
    }

    [Fact]
    public void A_drag_that_began_on_the_interface_steers_no_one()
    {
        _input.BeginFrame([Pointer(InputKind.PointerDown, 200, 500)]);
        // The claim comes after the frame with the press and must still hold when the pointer
        // moves in the next one.
        _input.ClaimPointer();
        _input.BeginFrame([Pointer(InputKind.PointerMove, 200, 100)]);
        Assert.Equal(Vector2.Zero, _input.Move);
        // A claim takes away the steering only. The pointer itself still reads as held.
        Assert.True(_input.Pointer.Held);
    }

    [Fact]
    public void A_tap_within_one_frame_is_seen_and_over_in_the_next()
    {
        _input.BeginFrame([
            Pointer(InputKind.PointerDown, 7, 8),
            Pointer(InputKind.PointerUp, 7, 8),
            Key("Escape"),
            KeyUp("Escape"),
        ]);
        // Press and release in one frame are both reported though the pointer isn't held at its
        // end. Looking at Held alone would miss the tap.
        Assert.Equal(
            new Pointer(new Vector2(7, 8), Pressed: true, Held: false, Released: true, Cancelled: false),
            _input.Pointer
        );
        Assert.True(_input.WasPressed(ActionMap.Back));

        // A frame without events clears the press and the release, but the pointer keeps its last
        // position.
        _input.BeginFrame([]);
        Assert.Equal(new Pointer(new Vector2(7, 8), false, false, false, false), _input.Pointer);
        Assert.False(_input.WasPressed(ActionMap.Back));
    }

    [Fact]
    public void Losing_the_window_cancels_a_press()
    {
        _input.BeginFrame([Pointer(InputKind.PointerDown, 7, 8)]);
        // The release after the loss of focus must not turn the cancelled press into a tap.
        // Released is set as well, so code that waits for the end of a press gets it and can tell
        // by Cancelled that it doesn't count.
        _input.BeginFrame([new(InputKind.FocusLost), Pointer(InputKind.PointerUp, 7, 8)]);
        Assert.True(_input.Pointer is { Released: true, Cancelled: true, Held: false });
    }
}
