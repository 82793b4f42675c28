/*
 * Drains SDL's event queue and appends the matching InputEvents to the caller's list, in the order
 * they came. Poll hands each event to Translate, which drops those it has no case for. Gamepads
 * are opened when SDL announces them and kept in _pads until they are removed or Dispose closes
 * them; axis events update the stick stored there. The events passed on don't tell which pad they
 * came from.
 */
using System.Numerics;
using Engine.Input;
using SDL;
using static SDL.SDL3;

namespace Engine.Devices;

/// <summary>
/// Turns the library's events into the game's own. The first finger arrives as mouse events, so one pointer covers both.
/// Gamepads may come and go at any time; all of them steer.
/// </summary>
internal sealed unsafe class WindowEvents(Window window) : IDisposable
{
    /// <summary>
    /// SDL's axes run from -32768 to 32767, so a tilt reaches 1 at one end and falls a hair below
    /// -1 at the other.
    /// </summary>
    private const float FullTilt = 32767;

    /// <summary>
    /// Filled as keys are first used, so that a key's name is fetched from SDL only once.
    /// </summary>
    private readonly Dictionary<SDL_Scancode, string> _keyNames = [];
    /// <summary>
    /// Keyed by SDL's instance id, which the added, removed and axis events carry. An entry owns
    /// its open handle.
    /// </summary>
    private readonly Dictionary<SDL_JoystickID, Pad> _pads = [];

    /// <summary>
    /// SDL reports each axis by itself; the last value of the other one is kept here so that an
    /// event can give the whole stick.
    /// </summary>
    private sealed class Pad
    {
        public SDL_Gamepad* Handle;
        public Vector2 LeftStick;
        public Vector2 RightStick;
    }

    /// <summary>
    /// Only adds to the list; emptying it is up to the caller.
    /// </summary>
    public void Poll(List<InputEvent> events)
    {
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
            Translate(in happened, events);
    }

    public void Rumble(float seconds)
    {
        // About three eighths of the full 0xFFFF, for the low and the high motor alike.
        const ushort Strength = 0x6000;
        // SDL takes milliseconds: 0.25 seconds become 250. The call merely fails on a pad that
        // can't rumble, and the result isn't needed.
        foreach (Pad pad in _pads.Values)
            SDL_RumbleGamepad(pad.Handle, Strength, Strength, (uint)(seconds * 1000));
    }

    /// <summary>
    /// Must run before the gamepad subsystem is shut down, as the handles belong to it;
    /// Window.Dispose keeps that order.
    /// </summary>
    public void Dispose()
    {
        foreach (Pad pad in _pads.Values)
            SDL_CloseGamepad(pad.Handle);
        _pads.Clear();
    }

    private void Translate(in SDL_Event happened, List<InputEvent> events)
    {
        // The cases are tried from the top, so Alt+Return has to stand before the general key
        // press, which would otherwise report a plain Return.
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                events.Add(new InputEvent(InputKind.PointerMove, Pixels(happened.motion.x, happened.motion.y)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                events.Add(new InputEvent(InputKind.PointerDown, Pixels(happened.button.x, happened.button.y)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                events.Add(new InputEvent(InputKind.PointerUp, Pixels(happened.button.x, happened.button.y)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // Wheel steps are not a place in the window, so they aren't scaled by the density.
                events.Add(new InputEvent(InputKind.Wheel, new Vector2(happened.wheel.x, happened.wheel.y)));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN
                when happened.key.scancode == SDL_Scancode.SDL_SCANCODE_RETURN
                    && (happened.key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0:
                if (happened.key.repeat)
                    break;
                // Complete at once: whichever of the two keys is let go first, nothing stays held.
                events.Add(new InputEvent(InputKind.KeyDown, Code: ActionMap.AltReturn));
                events.Add(new InputEvent(InputKind.KeyUp, Code: ActionMap.AltReturn));
                break;
            // The repeats SDL sends for a held key are dropped, so holding one gives a single
            // KeyDown.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when !happened.key.repeat:
                events.Add(new InputEvent(InputKind.KeyDown, Code: KeyName(happened.key.scancode)));
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                // Unlike the press, this has no case for Alt+Return: letting go of Return after it
                // still adds a KeyUp for Return itself.
                events.Add(new InputEvent(InputKind.KeyUp, Code: KeyName(happened.key.scancode)));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                // SDL also announces the pads that were already plugged in at the start, so there
                // is no separate search for them.
                SDL_Gamepad* handle = SDL_OpenGamepad(happened.gdevice.which);
                if (handle == null)
                    break;
                // If the pad is announced twice, SDL has only counted one more opening of it;
                // closing gives that one back and leaves the stored handle open.
                if (_pads.TryAdd(happened.gdevice.which, new Pad { Handle = handle }))
                    events.Add(new InputEvent(InputKind.PadAdded));
                else
                    SDL_CloseGamepad(handle);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                // A pad that could not be opened was never stored, so its removal passes without
                // an event.
                if (_pads.Remove(happened.gdevice.which, out Pad? removed))
                    LetGo(removed, events);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                // The value is divided as a float: 16384 gives about 0.5. No dead zone is applied
                // here.
                if (_pads.TryGetValue(happened.gaxis.which, out Pad? pad))
                    TurnStick(pad, (SDL_GamepadAxis)happened.gaxis.axis, happened.gaxis.value / FullTilt, events);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN:
                events.Add(new InputEvent(InputKind.PadButtonDown, Code: ButtonName(happened.gbutton.button)));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                events.Add(new InputEvent(InputKind.PadButtonUp, Code: ButtonName(happened.gbutton.button)));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                events.Add(new InputEvent(InputKind.FocusLost));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                events.Add(new InputEvent(InputKind.FocusGained));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                // For this event SDL gives the new size in pixels already, so it must not go
                // through Pixels.
                events.Add(new InputEvent(InputKind.Resized, new Vector2(happened.window.data1, happened.window.data2)));
                break;
            case SDL_EventType.SDL_EVENT_QUIT:
                events.Add(new InputEvent(InputKind.CloseRequested));
                break;
        }
    }

    /// <summary>
    /// SDL gives the pointer in window units: at a density of 2, (100, 50) becomes (200, 100). The
    /// density is read each time, since it can change when the window moves to another screen.
    /// </summary>
    private Vector2 Pixels(float x, float y) => new Vector2(x, y) * window.Density;

    /// <summary>Names follow the place on the keyboard, so that WASD lies alike on every layout.</summary>
    private string KeyName(SDL_Scancode key)
    {
        if (!_keyNames.TryGetValue(key, out string? name))
            _keyNames[key] = name = SDL_GetScancodeName(key) ?? "";
        return name;
    }

    /// <summary>
    /// Buttons without a code of their own, such as the shoulder buttons, still send their events,
    /// but with an empty code.
    /// </summary>
    private static string ButtonName(byte button) =>
        (SDL_GamepadButton)button switch
        {
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH => PadCodes.South,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST => PadCodes.East,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_WEST => PadCodes.West,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_NORTH => PadCodes.North,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_START => PadCodes.Start,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_BACK => PadCodes.Back,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP => PadCodes.Up,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_DOWN => PadCodes.Down,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_LEFT => PadCodes.Left,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT => PadCodes.Right,
            _ => "",
        };

    /// <summary>
    /// Stores one axis and reports its whole stick. With X at 0.5 from before, a Y of -1 adds (0.5,
    /// -1), so the reader needn't join the halves.
    /// </summary>
    private static void TurnStick(Pad pad, SDL_GamepadAxis axis, float tilt, List<InputEvent> events)
    {
        switch (axis)
        {
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX:
                pad.LeftStick.X = tilt;
                break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY:
                pad.LeftStick.Y = tilt;
                break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX:
                pad.RightStick.X = tilt;
                break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY:
                pad.RightStick.Y = tilt;
                break;
            default:
                // The triggers are axes too, but move no stick and add no event.
                return;
        }
        bool left = axis is SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX or SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY;
        events.Add(
            new InputEvent(
                InputKind.PadAxis,
                left ? pad.LeftStick : pad.RightStick,
                left ? PadCodes.LeftStick : PadCodes.RightStick
            )
        );
    }

    /// <summary>A pad that was pulled out mid-run must not keep the hero running.</summary>
    private static void LetGo(Pad pad, List<InputEvent> events)
    {
        // The caller has already taken the pad out of _pads, so neither Rumble nor Dispose can use
        // the closed handle.
        SDL_CloseGamepad(pad.Handle);
        events.Add(new InputEvent(InputKind.PadRemoved));
        // SDL's removal event says nothing of the pad's last state, so both sticks are centred
        // here.
        events.Add(new InputEvent(InputKind.PadAxis, Vector2.Zero, PadCodes.LeftStick));
        events.Add(new InputEvent(InputKind.PadAxis, Vector2.Zero, PadCodes.RightStick));
        // Which buttons were down isn't recorded, so each listed one is released, and a KeyUp-like
        // event may arrive for a button that was never pressed.
        foreach (string button in PadCodes.Buttons)
            events.Add(new InputEvent(InputKind.PadButtonUp, Code: button));
    }
}
