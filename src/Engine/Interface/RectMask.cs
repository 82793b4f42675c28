using System.Numerics;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Hides what lies below this object but outside its rectangle. A turned mask clips by its upright bounds.</summary>
public sealed class RectMask : Component
{
    /// <summary>Left, bottom, right, top; positive makes the opening smaller.</summary>
    public Vector4 Padding { get; set; }

    public bool Contains(Vector2 local, Rect rect) =>
        local.X >= rect.Min.X + Padding.X
        && local.Y >= rect.Min.Y + Padding.Y
        && local.X < rect.Max.X - Padding.Z
        && local.Y < rect.Max.Y - Padding.W;

    /// <summary>Left, top, right and bottom in window pixels.</summary>
    internal Vector4 Narrow(Vector4 clip, in Matrix3x2 frame, Rect rect)
    {
        Vector2 low = rect.Min + new Vector2(Padding.X, Padding.Y);
        Vector2 high = rect.Max - new Vector2(Padding.Z, Padding.W);
        Vector2 middle = Vector2.Transform((low + high) * 0.5f, frame);
        Vector2 half = Vector2.Max((high - low) * 0.5f, Vector2.Zero);
        var reach = new Vector2(
            MathF.Abs(frame.M11) * half.X + MathF.Abs(frame.M21) * half.Y,
            MathF.Abs(frame.M12) * half.X + MathF.Abs(frame.M22) * half.Y
        );
        return new Vector4(
            MathF.Max(clip.X, middle.X - reach.X),
            MathF.Max(clip.Y, middle.Y - reach.Y),
            MathF.Min(clip.Z, middle.X + reach.X),
            MathF.Min(clip.W, middle.Y + reach.Y)
        );
    }
}
