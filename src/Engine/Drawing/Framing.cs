using System.Numerics;

namespace Engine.Drawing;

/// <summary>
/// How a camera holds its target in the picture. Angles are in degrees: pitch from above, yaw around the target.
/// <see cref="Place"/> is where on the screen the target stands, as shares from the top left.
/// </summary>
public readonly record struct Framing()
{
    public float Distance { get; init; } = 40;
    public float Pitch { get; init; } = 50;
    public float Yaw { get; init; }
    public float FieldOfView { get; init; } = 30;
    public Vector2 Place { get; init; } = new(0.5f, 0.5f);

    public static Framing Blend(in Framing from, in Framing to, float share) =>
        new()
        {
            Distance = float.Lerp(from.Distance, to.Distance, share),
            Pitch = float.Lerp(from.Pitch, to.Pitch, share),
            Yaw = float.Lerp(from.Yaw, to.Yaw, share),
            FieldOfView = float.Lerp(from.FieldOfView, to.FieldOfView, share),
            Place = Vector2.Lerp(from.Place, to.Place, share),
        };

    public CameraPose Around(Vector3 target, float aspect)
    {
        var rotation = Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(Yaw + 180), float.DegreesToRadians(Pitch), 0);
        float halfHeight = Distance * MathF.Tan(FieldOfView * MathF.PI / 360);
        // Seen along the camera's forward axis its own right lies at -X.
        var aside = new Vector3((Place.X - 0.5f) * 2 * halfHeight * aspect, (Place.Y - 0.5f) * 2 * halfHeight, -Distance);
        return new CameraPose(target + Vector3.Transform(aside, rotation), rotation, FieldOfView, Distance);
    }
}
