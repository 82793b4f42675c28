using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Looks;

/// <summary>Soft beams that turn slowly behind whoever has earned them.</summary>
public sealed class SunRays : Component
{
    private const int Beams = 12;
    private const float TurnsPerSecond = 0.02f;
    private const float HalfAngle = MathF.Tau / Beams * 0.27f;
    private const float Blur = 26;

    private static readonly Icon s_beam = new("beam", DistanceToBeam);

    private Transform _wheel = null!;

    /// <summary>Across all of them. Reaches the sides of a wide window.</summary>
    public float Size { get; set; } = 3600;
    public Colour Tint { get; set; } = Colour.FromRgb(0xD9C2FF, 0.3f);

    protected override void WhenCreated()
    {
        SceneObject wheel = Object.AddArea("Wheel", 0, 0).Object;
        _wheel = wheel.Transform;
        for (int i = 0; i < Beams; i++)
        {
            Image beam = wheel.AddImage(s_beam, Size / 2);
            beam.Object.Require<Rect>().Pivot = new Vector2(0.5f, 0);
            beam.Transform.LocalRotation = Turn(i / (float)Beams);
            (beam.Tint, beam.TintBelow, beam.Blur) = (Tint.WithOpacity(0), Tint, Blur);
        }
    }

    protected override void EveryFrame() => _wheel.LocalRotation = Turn((float)(Clock.RealNow * TurnsPerSecond % 1));

    private static Quaternion Turn(float share) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, share * MathF.Tau);

    /// <summary>A wedge that starts at the middle of the lower edge and ends at the upper one.</summary>
    private static float DistanceToBeam(Vector2 p)
    {
        float height = 1 - p.Y;
        float side = MathF.Abs(p.X) * MathF.Cos(HalfAngle) - height * MathF.Sin(HalfAngle);
        return MathF.Max(side, height - 1.98f);
    }
}
