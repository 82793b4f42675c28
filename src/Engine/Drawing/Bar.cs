using System.Numerics;

namespace Engine.Drawing;

/// <summary>A bar that faces the camera above its object: health, charge, loading.</summary>
public sealed class Bar : Visual
{
    /// <summary>0 to 1.</summary>
    public float Value { get; set; } = 1;
    public Vector2 Size { get; set; } = new(3, 0.5f);
    public Vector3 Offset { get; set; }
    public Colour Fill { get; set; } = Colour.FromRgb(0x9BE04A);
    public Colour Back { get; set; } = Colour.FromRgb(0x2B1B3D, 0.85f);

    /// <summary>How much of the height is rim.</summary>
    public float Rim { get; set; } = 0.16f;
    public bool IsOverlay { get; set; } = true;

    public override void Show(View view)
    {
        BrushList list = IsOverlay ? view.Overlays : view.Brushes;
        Vector3 middle = Transform.Position + Offset;
        (Vector3 right, Vector3 up) = (view.Lens.Right, view.Lens.ScreenUp);
        Vector2 half = Size / 2;
        list.Add(middle, right * half.X, up * half.Y, Back, BrushShape.Pill, extra: half.X / half.Y);
        float value = Math.Clamp(Value, 0, 1);
        if (value <= 0)
            return;
        Vector2 inner = half - new Vector2(half.Y * Rim * 2);
        // Never narrower than round, or the last bit of health would look like a scratch.
        float length = MathF.Max(inner.X * value, inner.Y);
        Vector3 at = middle + right * (length - inner.X);
        list.Add(at, right * length, up * inner.Y, Fill, BrushShape.Pill, extra: length / inner.Y);
        Colour shine = Colour.White.WithOpacity(0.25f * Fill.A);
        Vector3 above = at + up * inner.Y * 0.4f;
        float thin = inner.Y * 0.28f;
        float shineLength = MathF.Max(length - inner.Y * 0.7f, thin);
        list.Add(above, right * shineLength, up * thin, shine, BrushShape.Pill, extra: shineLength / thin);
    }
}
