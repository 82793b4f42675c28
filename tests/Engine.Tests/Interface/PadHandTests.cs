/*
 * Checks how a gamepad, or keys, can act as a pointer through PadHand. Play sends raw events
 * through the hand's Join, which turns them into the events that InputState then takes as one
 * frame of 1/60 second. The tests read the outcome from the pointer and actions in the input state
 * and from the hand itself. Guests decides who gets the left stick: with 1 it moves the hand, with
 * 0 it goes to Move.
 */
using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;

namespace Engine.Tests.Interface;

public class PadHandTests
{
    private static readonly InputEvent s_down = new(InputKind.PadButtonDown, Code: PadCodes.South);
    private static readonly InputEvent s_up = new(InputKind.PadButtonUp, Code: PadCodes.South);

    private readonly InputState _input = new();
    private readonly PadHand _hand;

    /// <summary>
    /// xUnit builds a new instance for each test, so no tilt, press or full hand carries over from
    /// one test to another.
    /// </summary>
    public PadHandTests() => _hand = new PadHand(_input, Stage.Of(new GameLoop())) { Guests = 1 };

    [Fact]
    public void The_stick_carries_what_the_button_holds()
    {
        // The stick has not moved the hand yet, so the button still means Confirm and presses no
        // pointer.
        Play(s_down);
        Assert.True(_input.WasPressed(ActionMap.Confirm));
        Assert.False(_input.Pointer.Held);
        Play(s_up);

        Play(Stick(new Vector2(1, 0)));
        Assert.Equal(Vector2.Zero, _input.Move);
        Vector2 taken = _hand.Place;
        Play(s_down);
        // No new stick event comes here; the hand travels on with the tilt it was last told.
        Play();
        Assert.True(_input.Pointer.Held);
        Assert.True(_input.Pointer.Position.X > taken.X);

        Play(Stick(Vector2.Zero), s_up);
        Assert.True(_input.Pointer.Released);
        Assert.False(_input.IsHeld(ActionMap.Confirm));
    }

    [Fact]
    public void A_short_press_picks_up_and_the_next_one_drops()
    {
        PickUp();
        Play(Stick(new Vector2(1, 0)));
        for (int i = 0; i < 20; i++)
            Play();
        Assert.True(_input.Pointer.Held);
        Play(s_down);
        // The pointer is released on the press, not on the button's release, and that press must
        // not count as Confirm as well.
        Assert.True(_input.Pointer.Released);
        Assert.False(_input.WasPressed(ActionMap.Confirm));
        Play(s_up);
        Assert.False(_input.Pointer.Released);
    }

    [Fact]
    public void What_is_taken_out_of_the_hand_needs_no_second_press()
    {
        PickUp();
        // Emptying the hand from outside ends the hold within a frame, so the next press starts a
        // new one instead of dropping.
        _hand.IsFull = false;
        Play();
        Assert.False(_input.Pointer.Held);
        Play(s_down);
        Assert.True(_input.Pointer.Pressed);
    }

    [Fact]
    public void A_mouse_takes_over_what_the_hand_carries()
    {
        PickUp();
        Play(new InputEvent(InputKind.PointerMove, Vector2.One), new InputEvent(InputKind.PointerDown, Vector2.One));
        Assert.True(_input.Pointer.Held);
        // The pointer was already held, so the mouse button continues that hold and must not
        // report a second press.
        Assert.False(_input.Pointer.Pressed);
        Play(new InputEvent(InputKind.PointerUp, Vector2.One));
        Assert.True(_input.Pointer.Released);
        Play(Stick(new Vector2(1, 0)));
        Play(s_down);
        Assert.True(_input.Pointer.Pressed);
    }

    [Fact]
    public void Where_somebody_is_steered_only_the_right_stick_points()
    {
        _hand.Guests = 0;
        Play(Stick(new Vector2(1, 0)));
        Assert.False(_hand.IsShown);
        Assert.Equal(new Vector2(1, 0), _input.Move);

        Play(Stick(new Vector2(0, 1), PadCodes.RightStick));
        Assert.True(_hand.IsShown);
        Play(new InputEvent(InputKind.PointerMove, Vector2.One));
        // The stick must rest as well: the hand gives way once the tilt is zero and the mouse is
        // what moves.
        Play(Stick(Vector2.Zero, PadCodes.RightStick), new InputEvent(InputKind.PointerMove, Vector2.One));
        Assert.False(_hand.IsShown);
    }

    [Fact]
    public void A_stick_that_steered_somebody_as_the_window_came_must_rest_first()
    {
        _hand.Guests = 0;
        Play(Stick(new Vector2(1, 0)));
        _hand.Guests = 1;
        Play(Stick(Vector2.Zero));
        // One frame at rest is too short to count. Further down the stick rests for 21 frames,
        // about a third of a second, and the same tilt then brings the hand.
        Play(Stick(new Vector2(-1, 0)));
        Assert.False(_hand.IsShown);
        Play(Stick(Vector2.Zero));
        for (int i = 0; i < 20; i++)
            Play();
        Play(Stick(new Vector2(-1, 0)));
        Assert.True(_hand.IsShown);
    }

    [Fact]
    public void A_key_that_steered_somebody_as_the_window_came_must_rest_first()
    {
        _hand.Guests = 0;
        // The key goes down while somebody is steered and stays down after the switch, so holding
        // it on must not call the hand.
        Play(new InputEvent(InputKind.KeyDown, Code: "W"));
        Play();
        _hand.Guests = 1;
        for (int i = 0; i < 20; i++)
            Play();
        Assert.False(_hand.IsShown);
        Play(new InputEvent(InputKind.KeyUp, Code: "W"));
        for (int i = 0; i < 20; i++)
            Play();
        Play(new InputEvent(InputKind.KeyDown, Code: "W"));
        Play();
        Assert.True(_hand.IsShown);
    }

    private void PickUp()
    {
        Play(Stick(new Vector2(1, 0)));
        Play(Stick(Vector2.Zero), s_down);
        // Filled between press and release, the hand keeps the pointer held after the button comes
        // up.
        _hand.IsFull = true;
        Play(s_up);
        Assert.True(_input.Pointer.Held);
    }

    private static InputEvent Stick(Vector2 tilt, string stick = PadCodes.LeftStick) => new(InputKind.PadAxis, tilt, stick);

    private void Play(params InputEvent[] events) => _input.BeginFrame(_hand.Join(events, 1 / 60f));
}
