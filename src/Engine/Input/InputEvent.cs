using System.Numerics;

namespace Engine.Input;

public enum InputKind
{
    PointerMove,
    PointerDown,
    PointerUp,
    Wheel,
    KeyDown,
    KeyUp,
    PadAxis,
    PadButtonDown,
    PadButtonUp,
    PadAdded,
    PadRemoved,
    FocusLost,
    FocusGained,
    Resized,
    CloseRequested,
}

/// <summary>
/// What came from the outside, be it a window or the playthrough driver. <see cref="At"/> is in window pixels from the top left
/// (for <see cref="InputKind.Wheel"/>, <see cref="InputKind.PadAxis"/> and <see cref="InputKind.Resized"/>: the amount, the stick, the new size).
/// <see cref="Code"/> names the key, button or axis.
/// </summary>
public readonly record struct InputEvent(InputKind Kind, Vector2 At = default, string Code = "");
