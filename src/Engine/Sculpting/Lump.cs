using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Sculpting;

/// <summary>
/// One piece of clay: shapes joined smoothly and meshed together. Pieces may run into each other,
/// which keeps the border between two colours crisp without any texture.
/// </summary>
public sealed class Lump
{
    private readonly List<Shape> _shapes = [];
    private readonly List<Stain> _stains = [];
    private Box? _bounds;

    internal float Cell { get; init; }
    internal float Gloss { get; init; }
    internal float Glow { get; init; }
    internal float Metal { get; init; }
    internal bool IsFaceted { get; init; }

    /// <summary>The piece this one is painted onto, if it is a decal, and how far it stands off its skin.</summary>
    internal Lump? Host { get; init; }
    internal float Lift { get; init; }

    internal ReadOnlySpan<Shape> Shapes => CollectionsMarshal.AsSpan(_shapes);
    internal ReadOnlySpan<Stain> Stains => CollectionsMarshal.AsSpan(_stains);
    internal Box Bounds => _bounds ??= FindBounds();

    internal void Add(in Shape shape)
    {
        _shapes.Add(shape);
        _bounds = null;
    }

    internal void Add(in Stain stain) => _stains.Add(stain);

    /// <summary>How far a point is from the skin of this piece; negative inside.</summary>
    public float Distance(Vector3 point)
    {
        ReadOnlySpan<Shape> shapes = Shapes;
        if (shapes.Length == 0)
            return float.MaxValue;
        float distance = shapes[0].Distance(point);
        for (int i = 1; i < shapes.Length; i++)
        {
            ref readonly Shape shape = ref shapes[i];
            float next = shape.Distance(point);
            distance = shape.Op switch
            {
                Op.Add => SmoothMin(distance, next, shape.Join),
                Op.Cut => -SmoothMin(-distance, next, shape.Join),
                _ => -SmoothMin(-distance, -next, shape.Join),
            };
        }
        return Host is null ? distance : MathF.Max(distance, Host.Distance(point) - Lift);
    }

    /// <summary>The direction out of the clay.</summary>
    internal Vector3 Outward(Vector3 point, float reach)
    {
        Vector3 slope = Slope(point, reach);
        float length = slope.Length();
        return length < 1e-6f ? Vector3.UnitY : slope / length;
    }

    /// <summary>Where the skin bends within reach the slopes of both sides weaken each other.</summary>
    internal bool HasCrease(Vector3 point, float reach) => Slope(point, reach).LengthSquared() < .85f;

    /// <summary>How distance grows around a point, from four samples on a tetrahedron; about 1 long beside smooth skin.</summary>
    private Vector3 Slope(Vector3 point, float reach)
    {
        var a = new Vector3(1, -1, -1);
        var b = new Vector3(-1, -1, 1);
        var c = new Vector3(-1, 1, -1);
        Vector3 d = Vector3.One;
        Vector3 sum =
            a * Distance(point + a * reach)
            + b * Distance(point + b * reach)
            + c * Distance(point + c * reach)
            + d * Distance(point + d * reach);
        return sum / (4 * reach);
    }

    /// <summary>The bone of the shape nearest to a point.</summary>
    internal int BoneAt(Vector3 point)
    {
        (int bone, float nearest) = (0, float.MaxValue);
        foreach (ref readonly Shape shape in Shapes)
        {
            if (shape.Op != Op.Add)
                continue;
            float distance = shape.Distance(point);
            if (distance < nearest)
                (bone, nearest) = (shape.Bone, distance);
        }
        return bone;
    }

    private static float SmoothMin(float a, float b, float join)
    {
        if (join <= 0)
            return MathF.Min(a, b);
        float blend = MathF.Max(join - MathF.Abs(a - b), 0) / join;
        return MathF.Min(a, b) - blend * blend * join * .25f;
    }

    private Box FindBounds()
    {
        Box box = Box.Empty;
        float bulge = 0;
        foreach (ref readonly Shape shape in Shapes)
        {
            if (shape.Op != Op.Add)
                continue;
            box = box.With(shape.Bounds());
            bulge = MathF.Max(bulge, shape.Join * .25f);
        }
        if (Shapes.Length > 1 && !box.IsEmpty)
            box = box.Grown(bulge);
        return Host is null ? box : box.Within(Host.Bounds.Grown(Lift));
    }
}

/// <summary>A soft change of colour inside a ball.</summary>
internal readonly record struct Stain(Shape Place, Vector3 Colour, float Softness);
