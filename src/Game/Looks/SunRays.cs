using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;

namespace Game.Looks;

/// <summary>Beams that turn slowly behind whoever has earned them.</summary>
public sealed class SunRays : Component
{
    private const int Beams = 12;
    private const float TurnsPerSecond = 0.02f;

    private static readonly Icon s_beams = new("beams", DistanceToBeam);

    private Transform _wheel = null!;

    public float Size { get; set; } = 1500;
    public Colour Tint { get; set; } = Colour.FromRgb(Palette.Violet, 0.34f);

    protected override void WhenCreated()
    {
        Image image = Object.AddImage(s_beams, Size);
        image.Tint = Tint;
        _wheel = image.Transform;
    }

    protected override void EveryFrame() =>
        _wheel.LocalRotation = Quaternion.CreateFromAxisAngle(
            Vector3.UnitZ,
            (float)(Clock.RealNow * TurnsPerSecond % 1) * MathF.Tau
        );

    /// <summary>Folds the circle into one slice with a single beam, which starts at a point and ends round.</summary>
    private static float DistanceToBeam(Vector2 p)
    {
        const float Slice = MathF.Tau / Beams;
        float angle = MathF.Atan2(p.Y, p.X);
        angle -= Slice * MathF.Round(angle / Slice);
        float length = p.Length();
        float side = length * (MathF.Abs(angle) - Slice * 0.26f);
        return MathF.Max(side, length - 0.98f);
    }
}
