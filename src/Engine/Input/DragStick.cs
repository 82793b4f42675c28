using System.Numerics;

namespace Engine.Input;

/// <summary>A drag over open ground steers like a stick: the press sets its middle, the pointer tilts it.</summary>
public sealed class DragStick
{
    /// <summary>Full tilt, as a share of the window's shorter side.</summary>
    private const float Reach = 0.12f;
    private const float DeadZone = 0.1f;

    public bool IsHeld { get; private set; }

    /// <summary>In drawable pixels, for a picture of the stick.</summary>
    public Vector2 Middle { get; private set; }

    /// <summary>How far from the middle the tilt is full, in the same pixels.</summary>
    public float Radius { get; private set; } = 1;

    /// <summary>Right and up are positive; never longer than 1.</summary>
    public Vector2 Tilt { get; private set; }

    internal void Press(Vector2 at, Vector2 windowSize)
    {
        (IsHeld, Middle, Tilt) = (true, at, Vector2.Zero);
        Radius = Math.Max(1, Math.Min(windowSize.X, windowSize.Y) * Reach);
    }

    internal void MoveTo(Vector2 at)
    {
        if (!IsHeld)
            return;
        Vector2 tilt = (at - Middle) / Radius;
        float length = tilt.Length();
        Tilt = length < DeadZone ? Vector2.Zero : new Vector2(tilt.X, -tilt.Y) / Math.Max(1, length);
    }

    internal void Release() => (IsHeld, Tilt) = (false, Vector2.Zero);
}
