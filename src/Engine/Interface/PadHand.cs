using System.Numerics;
using Engine.Input;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>
/// Lets a gamepad do what a mouse does: a stick moves a hand over the screen, the lower button presses and drags with it.
/// What meets the pointer can't tell the difference.
/// </summary>
public sealed class PadHand(InputState input, Stage stage)
{
    /// <summary>A stick at rest is never quite at zero.</summary>
    private const float DeadZone = 0.2f;

    /// <summary>How far it gets in a second, as a share of the window's shorter side.</summary>
    private const float Speed = 1.3f;

    /// <summary>Over a button it is easier to stop.</summary>
    private const float SlowOnButton = 0.5f;

    private readonly List<InputEvent> _events = [];
    private Vector2 _left;
    private Vector2 _right;
    private bool _isDown;
    private bool _isHeldOver;

    /// <summary>Windows and tabs where nobody is steered, so that the left stick moves the hand as well. The right one always does.</summary>
    public int Guests
    {
        get;
        set
        {
            // A stick that has just steered somebody must be let go first.
            _isHeldOver |= !HasLeftStick && value > 0 && _left.Length() > DeadZone;
            field = value;
            input.IsStickBusy = HasLeftStick;
            if (!HasLeftStick)
                IsShown = false;
        }
    }

    /// <summary>From the first move of a stick to the next one of the mouse.</summary>
    public bool IsShown { get; private set; }

    /// <summary>The tip of its finger, in pixels of the window.</summary>
    public Vector2 Place { get; private set; }

    /// <summary>Adds what the hand does to what has happened.</summary>
    public IReadOnlyList<InputEvent> Join(IReadOnlyList<InputEvent> happened, float seconds)
    {
        _events.Clear();
        for (int i = 0; i < happened.Count; i++)
            Take(happened[i]);
        Vector2 tilt = _right + (HasLeftStick && !_isHeldOver ? _left : Vector2.Zero);
        if (tilt.Length() > DeadZone)
            Move(tilt.Length() > 1 ? Vector2.Normalize(tilt) : tilt, seconds);
        return _events;
    }

    private void Take(in InputEvent one)
    {
        switch (one.Kind)
        {
            case InputKind.PadAxis when one.Code == PadCodes.LeftStick:
                _left = one.At;
                _isHeldOver &= _left.Length() > DeadZone;
                break;
            case InputKind.PadAxis when one.Code == PadCodes.RightStick:
                _right = one.At;
                break;
            case InputKind.PointerMove or InputKind.PointerDown:
                IsShown = false;
                break;
            case InputKind.FocusLost:
                (_left, _right, _isDown) = (Vector2.Zero, Vector2.Zero, false);
                break;
            case InputKind.PadButtonDown when IsShown && one.Code == PadCodes.South:
                _isDown = true;
                _events.Add(new InputEvent(InputKind.PointerDown, Place));
                // Where there is nothing to press, the button means what it means without a hand.
                if (IsOnButton)
                    return;
                break;
            case InputKind.PadButtonUp when _isDown && one.Code == PadCodes.South:
                _isDown = false;
                _events.Add(new InputEvent(InputKind.PointerUp, Place));
                break;
        }
        _events.Add(one);
    }

    private void Move(Vector2 tilt, float seconds)
    {
        if (!IsShown)
            (IsShown, Place) = (true, Place == Vector2.Zero ? stage.WindowSize / 2 : Place);
        float reach = MathF.Min(stage.WindowSize.X, stage.WindowSize.Y) * Speed * seconds;
        // Half a tilt is for the last steps.
        Place += tilt * tilt.Length() * reach * (!_isDown && IsOnButton ? SlowOnButton : 1);
        Place = Vector2.Clamp(Place, Vector2.Zero, stage.WindowSize);
        _events.Add(new InputEvent(InputKind.PointerMove, Place));
    }

    private bool HasLeftStick => Guests > 0;

    private bool IsOnButton
    {
        get
        {
            for (SceneObject? hit = stage.Pointer.ObjectAt(Place); hit is not null; hit = hit.Parent)
                if (hit.Get<Button>() is not null)
                    return true;
            return false;
        }
    }
}
