using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Game.Looks.Things;

/// <summary>How a shot looks. A ball is as large as the shot hits.</summary>
public sealed record ShotLook
{
    public required Colour Colour { get; init; }

    /// <summary>Seconds until its trail has faded.</summary>
    public float Trail { get; init; } = 0.18f;

    /// <summary>A line from shooter to target in place of a ball.</summary>
    public bool IsArc { get; init; }
}

internal static class ShotFigure
{
    private const float ArcWidth = 0.7f;

    public static void AddTo(SceneObject model, ShotLook look)
    {
        if (look.IsArc)
        {
            model.Add<Line>(line => (line.Colour, line.Width, line.Glow) = (look.Colour, ArcWidth, 0.6f));
            return;
        }
        // It lies on the ground, not half in it, when it starts at somebody's feet.
        model.Transform.LocalPosition = Vector3.UnitY;
        model.Add<Trail>(trail =>
            (trail.Colour, trail.Width, trail.Lifetime, trail.Glow) = (look.Colour.WithOpacity(0.8f), 1.5f, look.Trail, 0)
        );
        model.Add<Ball>(ball => ball.Colour = look.Colour);
    }
}

/// <summary>Bright, with a dark rim, to be made out over any floor and in any crowd. Its radius is 1.</summary>
internal sealed class Ball : Visual
{
    private static readonly Colour s_rim = Colour.FromRgb(Palette.Ink);

    public Colour Colour { get; set; }

    public override void Show(View view)
    {
        float radius = Transform.WorldScale.X;
        (Vector3 right, Vector3 up) = (view.Lens.Right * radius, view.Lens.ScreenUp * radius);
        Vector3 middle = Transform.Position;
        Colour shine = Colour.Lerp(Colour, Colour.White, 0.75f);
        view.Brushes.Add(middle, right, up, s_rim, BrushShape.Disc);
        view.Brushes.Add(middle, right * 0.82f, up * 0.82f, Colour, BrushShape.Disc);
        view.Brushes.Add(middle + up * 0.35f - right * 0.25f, right * 0.3f, up * 0.3f, shine, BrushShape.Disc);
    }
}
