/*
 * Describes one solid by its measures and answers how far a point lies from its skin. Distance
 * first undoes mirroring, then moves the point into the solid's own space and passes it to the
 * formula for its Kind; cones skip that move, since their two ends are given directly. Bounds
 * takes the same steps the other way round, turning the box first and mirroring it last, so the
 * two must change together. Op, Bone, Join and Colour are only carried here: no formula reads
 * them.
 */
using System.Numerics;

namespace Engine.Sculpting;

internal enum ShapeKind : byte
{
    Ball,
    Box,
    Can,
    Ring,
    Cone,
}

/// <summary>How a shape joins the ones before it in its lump.</summary>
public enum Op : byte
{
    Add,
    Cut,
    Keep,
}

/// <summary>One solid of a lump, as a signed distance: negative inside. Mirrored shapes are asked at the mirrored point.</summary>
internal struct Shape
{
    public ShapeKind Kind;
    public Op Op;
    public bool Mirrored;
    /// <summary>
    /// ToLocal is read only while this is set, and not at all for cones, so an unturned shape may
    /// leave it unset.
    /// </summary>
    public bool Turned;
    public int Bone;
    public float Join;
    public Vector3 Colour;

    /// <summary>The middle, or the first end of a cone.</summary>
    public Vector3 Centre;

    /// <summary>The second end of a cone.</summary>
    public Vector3 End;

    /// <summary>Ball and box: half size. Can: bottom radius, half height, top radius. Ring: big radius, thickness.</summary>
    public Vector3 Size;

    /// <summary>Rounding of edges, or the first radius of a cone.</summary>
    public float Radius;
    public float EndRadius;
    public Quaternion ToLocal;

    public readonly float Distance(Vector3 point)
    {
        // This must come before Centre is subtracted: the mirror is the plane X = 0, not the
        // middle of the shape.
        if (Mirrored)
            point.X = -point.X;
        if (Kind == ShapeKind.Cone)
            return ConeDistance(point);
        point -= Centre;
        if (Turned)
            point = Vector3.Transform(point, ToLocal);
        return Kind switch
        {
            ShapeKind.Ball => BallDistance(point),
            ShapeKind.Box => BoxDistance(point),
            ShapeKind.Ring => RingDistance(point),
            _ => CanDistance(point),
        };
    }

    private readonly float BallDistance(Vector3 point)
    {
        float smallest = MathF.Min(Size.X, MathF.Min(Size.Y, Size.Z));
        Vector3 scaled = point / Size;
        float slope = (scaled / Size).Length();
        // At the very middle the division below would be zero by zero, so the depth is given
        // outright as the smallest half size.
        if (slope < 1e-6f)
            return -smallest;
        // The usual estimate overstates the depth inside flat ellipsoids, hence the limit.
        float length = scaled.Length();
        return MathF.Max(length * (length - 1) / slope, -smallest);
    }

    private readonly float BoxDistance(Vector3 point)
    {
        // Shrinks the box by Radius and takes it off again at the end, so rounding stays within
        // Size. With Size 1, Radius .2 and the point (2, 0, 0), beyond is (1.2, -.8, -.8) and the
        // result 1.2 - .2 = 1.
        Vector3 beyond = Vector3.Abs(point) - Size + new Vector3(Radius);
        float inside = MathF.Min(MathF.Max(beyond.X, MathF.Max(beyond.Y, beyond.Z)), 0);
        return Vector3.Max(beyond, Vector3.Zero).Length() + inside - Radius;
    }

    private readonly float RingDistance(Vector3 point)
    {
        float fromCircle = MathF.Sqrt(point.X * point.X + point.Z * point.Z) - Size.X;
        return MathF.Sqrt(fromCircle * fromCircle + point.Y * point.Y) - Size.Y;
    }

    /// <summary>A capped cone round the local Y axis.</summary>
    private readonly float CanDistance(Vector3 point)
    {
        float half = Size.Y - Radius;
        float bottom = Size.X - Radius;
        float top = Size.Z - Radius;
        // Round the axis everything is alike, so two numbers do: the distance from the axis and
        // the height.
        var flat = new Vector2(MathF.Sqrt(point.X * point.X + point.Z * point.Z), point.Y);
        var rim = new Vector2(top, half);
        var slant = new Vector2(top - bottom, 2 * half);
        var toCap = new Vector2(flat.X - MathF.Min(flat.X, flat.Y < 0 ? bottom : top), MathF.Abs(flat.Y) - half);
        // Finds the nearest place on the slanted side, 0 at the top rim and 1 at the bottom one;
        // the clamp keeps it between the rims.
        float along = Math.Clamp(Vector2.Dot(rim - flat, slant) / slant.LengthSquared(), 0, 1);
        Vector2 toSide = flat - rim + slant * along;
        float sign = toSide.X < 0 && toCap.Y < 0 ? -1 : 1;
        return sign * MathF.Sqrt(MathF.Min(toCap.LengthSquared(), toSide.LengthSquared())) - Radius;
    }

    /// <summary>Two balls of different size and the straight skin between them.</summary>
    private readonly float ConeDistance(Vector3 point)
    {
        Vector3 axis = End - Centre;
        Vector3 offset = point - Centre;
        float squared = axis.LengthSquared();
        float shrink = Radius - EndRadius;
        float slant = squared - shrink * shrink;
        float along = Vector3.Dot(offset, axis);
        float past = along - squared;
        // Lengths stay multiplied by the squared axis length to save roots and divisions; the
        // returns divide it out. For ends (0, 0, 0) and (0, 4, 0), both radii 1, the point (3, 2,
        // 0) gives aside 2304, and 48 / 16 - 1 = 2.
        float aside = (offset * squared - axis * along).LengthSquared();
        float alongSquared = along * along * squared;
        float pastSquared = past * past * squared;
        float limit = MathF.Sign(shrink) * shrink * shrink * aside;
        // Past the second end only its ball counts, and the next test does the same for the first.
        // Unequal radii tilt the borders between these zones, which is what limit allows for.
        if (MathF.Sign(past) * slant * pastSquared > limit)
            return MathF.Sqrt(aside + pastSquared) / squared - EndRadius;
        if (MathF.Sign(along) * slant * alongSquared < limit)
            return MathF.Sqrt(aside + alongSquared) / squared - Radius;
        return (MathF.Sqrt(aside * slant / squared) + along * shrink) / squared - Radius;
    }

    public readonly Box Bounds()
    {
        Box box;
        if (Kind == ShapeKind.Cone)
        {
            box = new Box(
                Vector3.Min(Centre - new Vector3(Radius), End - new Vector3(EndRadius)),
                Vector3.Max(Centre + new Vector3(Radius), End + new Vector3(EndRadius))
            );
        }
        else
        {
            Vector3 reach = Kind switch
            {
                ShapeKind.Ring => new Vector3(Size.X + Size.Y, Size.Y, Size.X + Size.Y),
                ShapeKind.Can => new Vector3(MathF.Max(Size.X, Size.Z), Size.Y, MathF.Max(Size.X, Size.Z)),
                _ => Size,
            };
            if (Turned)
            {
                // ToLocal leads into the shape's space, so its conjugate leads back. Summing the
                // turned half axes without their signs gives a box that holds every corner.
                var back = Quaternion.Conjugate(ToLocal);
                reach =
                    Vector3.Abs(Vector3.Transform(reach with { Y = 0, Z = 0 }, back))
                    + Vector3.Abs(Vector3.Transform(reach with { X = 0, Z = 0 }, back))
                    + Vector3.Abs(Vector3.Transform(reach with { X = 0, Y = 0 }, back));
            }
            box = new Box(Centre - reach, Centre + reach);
        }
        // Mirroring swaps the ends of X, so 1 to 3 becomes -3 to -1 and Low stays below High.
        return Mirrored ? new Box(box.Low with { X = -box.High.X }, box.High with { X = -box.Low.X }) : box;
    }
}
