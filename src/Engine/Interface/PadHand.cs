using System.Numerics;
using Engine.Input;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>
/// Lets a gamepad do what a mouse does: a stick moves a hand over the screen, the lower button presses and drags with it.
/// Where <see cref="TakesKeys"/> holds, the keyboard can do so, too.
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

    /// <summary>So long sticks and keys must have been at rest before they count as let go: a fight swings them through the middle.</summary>
    private const float LetGoSeconds = 0.2f;

    /// <summary>Keys know no half tilt, so the hand sets off slowly and has its full speed after half a second.</summary>
    private const float FirstTilt = 0.4f;
    private const float TiltGain = 1.2f;

    /// <summary>A press shorter than this that hardly moves is a tap: what it has picked up stays in the hand until the next one.</summary>
    private const float TapSeconds = 0.3f;

    /// <summary>As a share of the window's shorter side.</summary>
    private const float TapReach = 0.07f;

    private readonly List<InputEvent> _events = [];
    private Vector2 _left;
    private Vector2 _right;
    private Vector2 _pressedAt;
    private float _downFor;
    private string? _pressedBy;
    private bool _keepsHold;
    private bool _isHeldOver;
    private float _restsFor = LetGoSeconds;
    private float _keysFor;

    /// <summary>Windows and tabs where nobody is steered, so that the left stick and the keys move the hand as well. The right one always does.</summary>
    public int Guests
    {
        get;
        set
        {
            // What has just steered somebody must be let go first.
            _isHeldOver |= !HasLeftStick && value > 0 && _restsFor < LetGoSeconds;
            field = value;
            input.IsStickBusy = HasLeftStick;
            // The next window has it in the middle again, away from all answers.
            if (!HasLeftStick)
                (IsShown, Place) = (false, Vector2.Zero);
        }
    }

    /// <summary>The keys that steer choose something by themselves, and leave the hand alone.</summary>
    public bool KeysChoose { get; set; }

    /// <summary>The keys that steer move the hand, and those that say yes press with it.</summary>
    public bool TakesKeys => HasLeftStick && !KeysChoose;

    /// <summary>What lies below the interface has been picked up and is carried along. Told by who lets it be carried.</summary>
    public bool IsFull { get; set; }

    /// <summary>From the first move of a stick to the next one of the mouse.</summary>
    public bool IsShown { get; private set; }

    /// <summary>The tip of its finger, in pixels of the window.</summary>
    public Vector2 Place { get; private set; }

    /// <summary>Adds what the hand does to what has happened.</summary>
    public IReadOnlyList<InputEvent> Join(IReadOnlyList<InputEvent> happened, float seconds)
    {
        _events.Clear();
        _downFor += seconds;
        // What it held has been taken out of it, by a window that opened for example.
        if (_keepsHold && !IsFull)
            LetGo();
        for (int i = 0; i < happened.Count; i++)
            Take(happened[i]);
        _restsFor = _left.Length() > DeadZone || input.Keys != Vector2.Zero ? 0 : _restsFor + seconds;
        _isHeldOver &= _restsFor < LetGoSeconds;
        Vector2 tilt = _right + (HasLeftStick && !_isHeldOver ? _left : Vector2.Zero) + TiltOfKeys(seconds);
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
                break;
            case InputKind.PadAxis when one.Code == PadCodes.RightStick:
                _right = one.At;
                break;
            case InputKind.PointerDown when _keepsHold:
                // The mouse carries on, and drops as it comes up.
                (_pressedBy, _keepsHold, IsShown) = (null, false, false);
                return;
            case InputKind.PointerMove or InputKind.PointerDown:
                IsShown = false;
                break;
            case InputKind.FocusLost:
                (_left, _right, _pressedBy, _keepsHold) = (Vector2.Zero, Vector2.Zero, null, false);
                break;
            case InputKind.PadButtonDown or InputKind.KeyDown when IsShown && _keepsHold && IsPress(one):
                LetGo();
                return;
            case InputKind.PadButtonDown or InputKind.KeyDown when IsShown && _pressedBy is null && IsPress(one):
                (_pressedBy, _pressedAt, _downFor) = (one.Code, Place, 0);
                _events.Add(new InputEvent(InputKind.PointerDown, Place));
                // Where there is nothing to press, the button means what it means without a hand.
                if (IsOnButton)
                    return;
                break;
            case InputKind.PadButtonUp or InputKind.KeyUp when _pressedBy == one.Code && !_keepsHold:
                if (IsFull && _downFor < TapSeconds && Vector2.Distance(Place, _pressedAt) < TapReach * ShorterSide)
                    _keepsHold = true;
                else
                    LetGo();
                break;
        }
        _events.Add(one);
    }

    private void LetGo()
    {
        (_pressedBy, _keepsHold) = (null, false);
        _events.Add(new InputEvent(InputKind.PointerUp, Place));
    }

    private bool IsPress(in InputEvent one) =>
        one.Code == PadCodes.South || (TakesKeys && Array.IndexOf(input.Actions.CodesOf(ActionMap.Confirm), one.Code) >= 0);

    private Vector2 TiltOfKeys(float seconds)
    {
        Vector2 keys = TakesKeys && !_isHeldOver ? input.Keys : Vector2.Zero;
        _keysFor = keys == Vector2.Zero ? 0 : _keysFor + seconds;
        return keys * new Vector2(1, -1) * MathF.Min(FirstTilt + TiltGain * _keysFor, 1);
    }

    private void Move(Vector2 tilt, float seconds)
    {
        if (!IsShown)
            (IsShown, Place) = (true, Place == Vector2.Zero ? stage.WindowSize / 2 : Place);
        float reach = ShorterSide * Speed * seconds;
        // Half a tilt is for the last steps.
        Place += tilt * tilt.Length() * reach * (_pressedBy is null && IsOnButton ? SlowOnButton : 1);
        Place = Vector2.Clamp(Place, Vector2.Zero, stage.WindowSize);
        _events.Add(new InputEvent(InputKind.PointerMove, Place));
    }

    private float ShorterSide => MathF.Min(stage.WindowSize.X, stage.WindowSize.Y);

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
