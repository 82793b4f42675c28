using System.Numerics;

namespace Engine.Drawing;

/// <summary>Where a camera is and how much it sees: what virtual cameras give and blends mix.</summary>
public readonly record struct CameraPose(Vector3 Position, Quaternion Rotation, float FieldOfView, float FocusDistance)
{
    /// <inheritdoc cref="Camera.Shift"/>
    public Vector2 Shift { get; init; }

    /// <summary>
    /// The focus travels in a straight line while the eye swings around it, so that the hero stays in the picture all along.
    /// </summary>
    public static CameraPose Blend(in CameraPose from, in CameraPose to, float share)
    {
        var rotation = Quaternion.Slerp(from.Rotation, to.Rotation, share);
        float distance = float.Lerp(from.FocusDistance, to.FocusDistance, share);
        var focus = Vector3.Lerp(from.Focus, to.Focus, share);
        return new CameraPose(
            focus - Vector3.Transform(Vector3.UnitZ, rotation) * distance,
            rotation,
            float.Lerp(from.FieldOfView, to.FieldOfView, share),
            distance
        )
        {
            Shift = Vector2.Lerp(from.Shift, to.Shift, share),
        };
    }

    public Vector3 Focus => Position + Vector3.Transform(Vector3.UnitZ, Rotation) * FocusDistance;
}
