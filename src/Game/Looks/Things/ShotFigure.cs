using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Looks.Things;

/// <summary>How a shot looks. It is as large as the shot hits.</summary>
public sealed record ShotLook
{
    public required Colour Colour { get; init; }

    /// <summary>Seconds until its trail has faded; 0 leaves none.</summary>
    public float Trail { get; init; } = 0.18f;

    /// <summary>A line from shooter to target in place of a ball.</summary>
    public bool IsArc { get; init; }

    public ShotForm Form { get; init; }

    /// <summary>A sculpture in place of a painted form.</summary>
    public string? Model { get; init; }

    /// <summary>Turns a second, about itself.</summary>
    public float Spin { get; init; }

    /// <summary>How far it bursts where it ends; 0 is no burst.</summary>
    public float Burst { get; init; }
}

public enum ShotForm
{
    Ball,

    /// <summary>Long, the way it flies.</summary>
    Bolt,

    /// <summary>Seen through, with a rim and a shine.</summary>
    Bubble,
    Star,

    /// <summary>Two that run round each other.</summary>
    Twins,
}

internal static class ShotFigure
{
    private const float ArcWidth = 0.7f;

    public static void AddTo(SceneObject model, ShotLook look)
    {
        model.Add<ShotTone>(tone => tone.Usual = look.Colour);
        if (look.IsArc)
        {
            model.Add<Line>(line => (line.Colour, line.Width, line.Glow) = (look.Colour, ArcWidth, 0.6f));
            return;
        }
        // It lies on the ground, not half in it, when it starts at somebody's feet.
        model.Transform.LocalPosition = Vector3.UnitY;
        if (look.Trail > 0)
            model.Add<Trail>(trail =>
                (trail.Colour, trail.Width, trail.Lifetime, trail.Glow) = (look.Colour.WithOpacity(0.8f), 1.5f, look.Trail, 0)
            );
        if (look.Model is { } sculpture)
            model.Add<Furnishing>(furnishing => furnishing.Model = new ModelKey(sculpture));
        else
            model.Add<Ball>(ball => (ball.Colour, ball.Form) = (look.Colour, look.Form));
        if (look.Spin != 0)
            model.Add<ShotSpin>(spinning => spinning.Turns = look.Spin);
        if (look.Burst > 0)
            model.Add<Bursting>(bursting => (bursting.Colour, bursting.Radius) = (look.Colour, look.Burst));
    }
}

/// <summary>The same shot, once the player's own and once his rival's.</summary>
public sealed class ShotTone : Component
{
    private static readonly Colour s_danger = Colour.FromRgb(Palette.Danger);

    private bool _isDanger;

    public Colour Usual { get; set; }

    public bool IsDanger
    {
        get => _isDanger;
        set
        {
            if (value == _isDanger)
                return;
            _isDanger = value;
            Paint(value ? s_danger : Usual);
        }
    }

    private void Paint(Colour colour)
    {
        foreach (Component component in Object.Components)
            switch (component)
            {
                case Ball ball:
                    ball.Colour = colour;
                    break;
                case Line line:
                    line.Colour = colour;
                    break;
                case Trail trail:
                    trail.Colour = colour.WithOpacity(trail.Colour.A);
                    break;
                case Bursting bursting:
                    bursting.Colour = colour;
                    break;
            }
    }
}

internal sealed class ShotSpin : Component
{
    public float Turns { get; set; }

    protected override void EveryFrame() =>
        Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, Turns * MathF.Tau * Clock.Delta);
}

/// <summary>Goes off where it ends, whatever ended it.</summary>
internal sealed class Bursting : Component
{
    public Colour Colour { get; set; }
    public float Radius { get; set; }

    protected override void WhenDisabled()
    {
        // Destroyed with its battle, it ends quietly.
        if (!IsDestroyed)
            Bursts.Of(Loop).Add(Transform.Position, Radius, Colour);
    }
}
