using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Drawing;

/// <summary>A line through any number of points: lasers, arcs, warnings, links.</summary>
public sealed class Line : Visual
{
    private readonly List<RibbonPoint> _ribbon = [];

    public List<Vector3> Points { get; } = [];
    public float Width { get; set; } = 0.3f;
    public Colour StartColour { get; set; } = Colour.White;
    public Colour EndColour { get; set; } = Colour.White;
    public float Glow { get; set; }

    /// <summary>Arrowheads along the way in place of one band, moved on by so many of their lengths. Count it up to make them run.</summary>
    public float? Arrows { get; set; }

    /// <summary>Lies on the floor instead of facing the camera.</summary>
    public bool IsFlat { get; set; }

    /// <summary>Points are the object's own instead of the world's.</summary>
    public bool IsLocal { get; set; }

    public Colour Colour
    {
        get => StartColour;
        set => (StartColour, EndColour) = (value, value);
    }

    public void Span(Vector3 from, Vector3 to)
    {
        Points.Clear();
        Points.Add(from);
        Points.Add(to);
    }

    public override void Show(View view)
    {
        _ribbon.Clear();
        for (int i = 0; i < Points.Count; i++)
        {
            Vector3 place = IsLocal ? Transform.ToWorld(Points[i]) : Points[i];
            float share = Points.Count > 1 ? i / (Points.Count - 1f) : 0;
            _ribbon.Add(new RibbonPoint(place, Width, Colour.Lerp(StartColour, EndColour, share)));
        }
        Ribbon.Add(view.Brushes, IsFlat ? null : view.Lens.Eye, CollectionsMarshal.AsSpan(_ribbon), Glow, Arrows);
    }
}
