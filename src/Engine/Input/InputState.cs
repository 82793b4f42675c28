using System.Numerics;

namespace Engine.Input;

/// <summary>
/// What the player does in this frame. It knows only the events it is given, so a test that makes them up
/// plays exactly as a hand does.
/// </summary>
public sealed class InputState
{
    /// <summary>A stick at rest is never quite at zero.</summary>
    private const float DeadZone = 0.15f;

    private readonly List<InputEvent> _events = [];
    private readonly HashSet<string> _held = [];
    private readonly HashSet<string> _pressed = [];
    private Vector2 _stick;
    private int _pads;

    public ActionMap Actions { get; } = new();

    /// <summary>This frame's events in their order, for what cares about more than the state.</summary>
    public IReadOnlyList<InputEvent> Events => _events;

    public Pointer Pointer { get; private set; }

    public DragStick Drag { get; } = new();

    /// <summary>Notches turned in this frame; up is positive.</summary>
    public Vector2 Wheel { get; private set; }

    /// <summary>The drawable pixels of the window.</summary>
    public Vector2 Size { get; private set; } = new(540, 960);

    /// <summary>The left stick is needed elsewhere and steers nobody.</summary>
    public bool IsStickBusy { get; set; }

    /// <summary>A gamepad is plugged in.</summary>
    public bool HasPad => _pads > 0;

    /// <summary>For how many seconds the gamepads are to shake from now on; whoever has them takes it.</summary>
    public float Rumble { get; set; }

    public bool HasFocus { get; private set; } = true;

    public bool CloseRequested { get; private set; }

    /// <summary>Where the player steers, right and up being positive; never longer than 1. Keys win over the stick, the stick over a drag.</summary>
    public Vector2 Move
    {
        get
        {
            if (Keys != Vector2.Zero)
                return Keys;
            Vector2 stick = _stick.Length() > DeadZone && !IsStickBusy ? _stick : Drag.Tilt;
            return stick.LengthSquared() > 1 ? Vector2.Normalize(stick) : stick;
        }
    }

    /// <summary>The same by keys and buttons alone.</summary>
    public Vector2 Keys
    {
        get
        {
            var keys = new Vector2(
                Tilt(ActionMap.MoveRight) - Tilt(ActionMap.MoveLeft),
                Tilt(ActionMap.MoveUp) - Tilt(ActionMap.MoveDown)
            );
            return keys == Vector2.Zero ? keys : Vector2.Normalize(keys);
        }
    }

    public bool WasPressed(string action)
    {
        foreach (string code in Actions.CodesOf(action))
            if (_pressed.Contains(code))
                return true;
        return false;
    }

    /// <summary>A button in the game does what a key does.</summary>
    public void Press(string action) => _pressed.UnionWith(Actions.CodesOf(action));

    /// <summary>Lets no one else hear of a press that has been answered.</summary>
    public void Forget(string action)
    {
        foreach (string code in Actions.CodesOf(action))
            _pressed.Remove(code);
    }

    public bool IsHeld(string action)
    {
        foreach (string code in Actions.CodesOf(action))
            if (_held.Contains(code))
                return true;
        return false;
    }

    /// <summary>The interface calls this when a press lands on one of its elements: the drag that may follow then steers no one.</summary>
    public void ClaimPointer() => Drag.Release();

    /// <summary>A button in the game does what the window's close button does.</summary>
    public void RequestClose() => CloseRequested = true;

    /// <summary>Starts a frame with all that happened since the last one.</summary>
    public void BeginFrame(IReadOnlyList<InputEvent> events)
    {
        _events.Clear();
        _pressed.Clear();
        Pointer = Pointer with { Pressed = false, Released = false, Cancelled = false };
        Wheel = Vector2.Zero;
        CloseRequested = false;
        for (int i = 0; i < events.Count; i++)
        {
            _events.Add(events[i]);
            Take(events[i]);
        }
    }

    private float Tilt(string action) => IsHeld(action) ? 1 : 0;

    private void Take(in InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputKind.PointerMove:
                Pointer = Pointer with { Position = happened.At };
                Drag.MoveTo(happened.At);
                break;
            case InputKind.PointerDown:
                Pointer = Pointer with { Position = happened.At, Pressed = true, Held = true };
                Drag.Press(happened.At, Size);
                break;
            case InputKind.PointerUp:
                Pointer = Pointer with { Position = happened.At, Released = Pointer.Held || Pointer.Released, Held = false };
                Drag.Release();
                break;
            case InputKind.Wheel:
                Wheel += happened.At;
                break;
            case InputKind.KeyDown or InputKind.PadButtonDown:
                _held.Add(happened.Code);
                _pressed.Add(happened.Code);
                break;
            case InputKind.KeyUp or InputKind.PadButtonUp:
                _held.Remove(happened.Code);
                break;
            case InputKind.PadAxis when happened.Code == PadCodes.LeftStick:
                _stick = happened.At with { Y = -happened.At.Y };
                break;
            case InputKind.PadAdded:
                _pads++;
                break;
            case InputKind.PadRemoved:
                _pads--;
                break;
            case InputKind.FocusLost:
                LetGoOfEverything();
                break;
            case InputKind.FocusGained:
                HasFocus = true;
                break;
            case InputKind.Resized:
                Size = happened.At;
                break;
            case InputKind.CloseRequested:
                CloseRequested = true;
                break;
        }
    }

    /// <summary>Another program hears the keys now, so their release will never come.</summary>
    private void LetGoOfEverything()
    {
        HasFocus = false;
        _held.Clear();
        _stick = Vector2.Zero;
        if (Pointer.Held)
            Pointer = Pointer with { Held = false, Released = true, Cancelled = true };
        Drag.Release();
    }
}
