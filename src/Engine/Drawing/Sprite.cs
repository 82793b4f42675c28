using System.Numerics;

namespace Engine.Drawing;

public enum SpriteFacing
{
    /// <summary>Always towards the eye.</summary>
    Camera,

    /// <summary>On the floor, its top towards the object's forward axis.</summary>
    Floor,

    /// <summary>As the object stands.</summary>
    Object,
}

/// <summary>A flat shape or picture at its object's place: markers, glows, soft round shadows.</summary>
public sealed class Sprite : Visual
{
    /// <summary>None: <see cref="Shape"/> is drawn.</summary>
    public Surface? Picture { get; set; }
    public BrushShape Shape { get; set; } = BrushShape.Disc;
    public SpriteFacing Facing { get; set; }
    public Vector2 Size { get; set; } = Vector2.One;
    public Colour Colour { get; set; } = Colour.White;

    /// <summary>From 0, paint that covers, to 1, light that adds.</summary>
    public float Glow { get; set; }

    /// <summary>How far it is drawn before its place, towards the eye, so that what it surrounds does not cut it.</summary>
    public float Lift { get; set; }

    /// <summary>Shown through everything that stands before it.</summary>
    public bool IsOverlay { get; set; }

    public override void Show(View view)
    {
        Vector3 scale = Transform.WorldScale;
        Vector2 half = Size * new Vector2(scale.X, scale.Y) / 2;
        (Vector3 right, Vector3 up) = Facing switch
        {
            SpriteFacing.Camera => (view.Lens.Right, view.Lens.ScreenUp),
            SpriteFacing.Floor => (-Transform.Right, Transform.Forward),
            _ => (-Transform.Right, Transform.Up),
        };
        Vector3 place = Transform.Position;
        if (Lift > 0)
            place += Vector3.Normalize(view.Lens.Eye - place) * Lift * scale.X;
        BrushList list = IsOverlay ? view.Overlays : view.Brushes;
        list.Add(
            place,
            right * half.X,
            up * half.Y,
            Colour,
            Picture is null ? Shape : BrushShape.Picture,
            Glow,
            picture: Picture
        );
    }
}
