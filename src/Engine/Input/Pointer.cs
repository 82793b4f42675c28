using System.Numerics;

namespace Engine.Input;

/// <summary>
/// The mouse with its main button, or the first finger. A quick tap may be pressed and released within one frame.
/// </summary>
/// <param name="Position">In drawable pixels from the top left.</param>
/// <param name="Cancelled">The release came from outside, as when the window lost its focus: put things back instead of dropping them.</param>
public readonly record struct Pointer(Vector2 Position, bool Pressed, bool Held, bool Released, bool Cancelled);
