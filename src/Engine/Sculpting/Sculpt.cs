using System.Numerics;

namespace Engine.Sculpting;

/// <summary>
/// The language models are described in: start a lump of clay, add shapes, move into local frames, mirror.
/// Units are the model's own (a hero stands 2 high, feet at 0, facing +Z, left side at +X); angles are in degrees.
/// </summary>
public sealed class Sculpt(Skeleton skeleton)
{
    private readonly List<Lump> _lumps = [];
    private Lump? _current;
    private Vector3 _colour;
    private float _join;
    private float _cutJoin;
    private string _boneName = "root";
    private int _bone;
    private bool _mirrored;
    private Vector3 _origin;
    private Quaternion _turn = Quaternion.Identity;
    private float _scale = 1;

    internal IReadOnlyList<Lump> Lumps => _lumps;
    internal Skeleton Skeleton => skeleton;

    /// <summary>
    /// Above 1 flattens more of the roundness, for models of many small pieces that would take too many triangles otherwise.
    /// Unlike larger cells it never frays what is thin.
    /// </summary>
    public float Thrift { get; set; } = 1;

    /// <summary>The piece being worked on, for decals to lie on.</summary>
    public Lump Last => _current ?? throw new InvalidOperationException("Start a Lump before adding shapes.");

    /// <summary>Starts a piece. A cell of 0 picks the mesh size by the piece's size; flat gives it facets, as a gem has.</summary>
    public Sculpt Lump(
        int colour,
        float join = .06f,
        float cell = 0,
        float gloss = .35f,
        float glow = 0,
        float metal = 0,
        bool flat = false
    )
    {
        (_colour, _join) = (Rgb(colour), join);
        return Start(
            new Lump
            {
                Cell = cell * _scale,
                Gloss = gloss,
                Glow = glow,
                Metal = metal,
                IsFaceted = flat,
            }
        );
    }

    /// <summary>Starts a thin piece that hugs the skin of another, for all that would be painted on.</summary>
    public Sculpt Decal(Lump on, int colour, float lift = .008f, float cell = 0, float gloss = .35f, float glow = 0)
    {
        (_colour, _join) = (Rgb(colour), .02f);
        return Start(
            new Lump
            {
                Cell = cell * _scale,
                Gloss = gloss,
                Glow = glow,
                Host = on,
                Lift = lift * _scale,
            }
        );
    }

    /// <summary>Shapes from here on move with this bone. Inside <see cref="Sym"/> a left bone also means its right twin.</summary>
    public Sculpt Bone(string name)
    {
        _boneName = name;
        _bone = skeleton.Find(Sided(name));
        return this;
    }

    /// <summary>Sets where a joint rests, for models whose eyes or limbs are not where the skeleton has them.</summary>
    public Sculpt Joint(string name, string parent, float x, float y, float z)
    {
        skeleton.Place(Sided(name), Sided(parent), ToModel(new Vector3(x, y, z), _mirrored));
        return this;
    }

    public Sculpt Colour(int colour)
    {
        _colour = Rgb(colour);
        return this;
    }

    /// <summary>
    /// How softly the next shapes flow into their piece. Cuts are crisp unless told: a rim rounded by less than a cell
    /// comes out ragged, and so does a thin crisp one.
    /// </summary>
    public Sculpt Join(float join, float cuts = 0)
    {
        (_join, _cutJoin) = (join, cuts);
        return this;
    }

    /// <summary>Builds something twice, the second time mirrored.</summary>
    public Sculpt Sym(Action build)
    {
        string bone = _boneName;
        build();
        _mirrored = !_mirrored;
        Bone(bone);
        build();
        _mirrored = !_mirrored;
        return Bone(bone);
    }

    /// <summary>Moves, turns and scales all that is described inside, as a whole.</summary>
    public Sculpt At(float x, float y, float z, float rx, float ry, float rz, float scale, Action build)
    {
        var (origin, turn, size) = (_origin, _turn, _scale);
        _origin += Vector3.Transform(new Vector3(x, y, z) * _scale, _turn);
        _turn *= Turn(rx, ry, rz);
        _scale *= scale;
        build();
        (_origin, _turn, _scale) = (origin, turn, size);
        return this;
    }

    public Sculpt Ball(float x, float y, float z, float radius) => Ball(x, y, z, radius, radius, radius);

    public Sculpt Ball(
        float x,
        float y,
        float z,
        float halfX,
        float halfY,
        float halfZ,
        float rx = 0,
        float ry = 0,
        float rz = 0,
        Op op = Op.Add
    ) => Add(ShapeKind.Ball, new Vector3(x, y, z), new Vector3(halfX, halfY, halfZ), 0, Turn(rx, ry, rz), op);

    public Sculpt Box(
        float x,
        float y,
        float z,
        float halfX,
        float halfY,
        float halfZ,
        float round = .03f,
        float rx = 0,
        float ry = 0,
        float rz = 0,
        Op op = Op.Add
    )
    {
        float rounding = MathF.Min(round, MathF.Min(halfX, MathF.Min(halfY, halfZ)) * .98f);
        return Add(ShapeKind.Box, new Vector3(x, y, z), new Vector3(halfX, halfY, halfZ), rounding, Turn(rx, ry, rz), op);
    }

    /// <summary>A cylinder or frustum, upright until turned.</summary>
    public Sculpt Can(
        float x,
        float y,
        float z,
        float bottom,
        float halfHeight,
        float top,
        float round = .02f,
        float rx = 0,
        float ry = 0,
        float rz = 0,
        Op op = Op.Add
    )
    {
        float rounding = MathF.Min(round, MathF.Min(halfHeight, MathF.Min(bottom, top)) * .9f);
        return Add(ShapeKind.Can, new Vector3(x, y, z), new Vector3(bottom, halfHeight, top), rounding, Turn(rx, ry, rz), op);
    }

    public Sculpt Ring(
        float x,
        float y,
        float z,
        float radius,
        float thickness,
        float rx = 0,
        float ry = 0,
        float rz = 0,
        Op op = Op.Add
    ) => Add(ShapeKind.Ring, new Vector3(x, y, z), new Vector3(radius, thickness, radius), 0, Turn(rx, ry, rz), op);

    /// <summary>A capsule from one point to another with a radius at each.</summary>
    public Sculpt Cone(
        float x,
        float y,
        float z,
        float radius,
        float endX,
        float endY,
        float endZ,
        float endRadius,
        Op op = Op.Add
    ) => Cone(new Vector3(x, y, z), radius, new Vector3(endX, endY, endZ), endRadius, op);

    public Sculpt Cone(Vector3 start, float radius, Vector3 end, float endRadius, Op op = Op.Add)
    {
        Shape shape = NewShape(ShapeKind.Cone, op);
        shape.Centre = ToModel(start);
        shape.End = ToModel(end);
        shape.Radius = radius * _scale;
        shape.EndRadius = endRadius * _scale;
        Last.Add(shape);
        return this;
    }

    /// <summary>
    /// A horn, tail or tentacle along the curve that leaves <paramref name="start"/> towards <paramref name="bend"/>.
    /// With a chain name every segment gets a bone of its own: "waveL" makes wave0L, wave1L ...
    /// </summary>
    public Sculpt Bend(
        Vector3 start,
        Vector3 bend,
        Vector3 end,
        float radius,
        float endRadius,
        int segments = 5,
        string? chain = null
    )
    {
        string boneBefore = _boneName;
        float joinBefore = _join;
        Vector3 from = start;
        for (int i = 0; i < segments; i++)
        {
            float done = (i + 1f) / segments;
            Vector3 to = Along(start, bend, end, done);
            if (chain is not null)
            {
                string link = chain.EndsWith('L') ? $"{chain[..^1]}{i}L" : $"{chain}{i}";
                skeleton.Place(Sided(link), Sided(_boneName), ToModel(from, _mirrored));
                Bone(link);
            }
            Cone(from, float.Lerp(radius, endRadius, (float)i / segments), to, float.Lerp(radius, endRadius, done));
            from = to;
            // Only the root flows into the piece: a soft join between segments would swell at every joint.
            _join = MathF.Min(_join, endRadius * .2f);
        }
        _join = joinBefore;
        return Bone(boneBefore);
    }

    /// <summary>A point of the curve that <see cref="Bend"/> follows, for what sits on it.</summary>
    public static Vector3 Along(Vector3 start, Vector3 bend, Vector3 end, float t) =>
        Vector3.Lerp(Vector3.Lerp(start, bend, t), Vector3.Lerp(bend, end, t), t);

    /// <summary>Tints the last piece softly inside a ball.</summary>
    public Sculpt Blush(int colour, float x, float y, float z, float halfX, float halfY, float halfZ, float soft = .08f)
    {
        Shape place = NewShape(ShapeKind.Ball, Op.Add);
        place.Centre = ToModel(new Vector3(x, y, z));
        place.Size = new Vector3(halfX, halfY, halfZ) * _scale;
        Last.Add(new Stain(place, Rgb(colour), soft * _scale));
        return this;
    }

    private Sculpt Start(Lump lump)
    {
        _cutJoin = 0;
        _lumps.Add(lump);
        _current = lump;
        return this;
    }

    private Sculpt Add(ShapeKind kind, Vector3 centre, Vector3 size, float rounding, Quaternion turn, Op op)
    {
        Shape shape = NewShape(kind, op);
        shape.Centre = ToModel(centre);
        shape.Size = size * _scale;
        shape.Radius = rounding * _scale;
        Quaternion whole = _turn * turn;
        shape.Turned = whole != Quaternion.Identity;
        shape.ToLocal = Quaternion.Conjugate(whole);
        Last.Add(shape);
        return this;
    }

    private Shape NewShape(ShapeKind kind, Op op) =>
        new()
        {
            Kind = kind,
            Op = op,
            Join = (op == Op.Add ? _join : _cutJoin) * _scale,
            Bone = _bone,
            Colour = _colour,
            Mirrored = _mirrored,
        };

    private string Sided(string bone) => _mirrored ? Skeleton.Mirror(bone) : bone;

    private Vector3 ToModel(Vector3 point, bool mirrored = false)
    {
        Vector3 place = _origin + Vector3.Transform(point * _scale, _turn);
        return mirrored ? place with { X = -place.X } : place;
    }

    private static Quaternion Turn(float x, float y, float z) =>
        Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(y), float.DegreesToRadians(x), float.DegreesToRadians(z));

    private static Vector3 Rgb(int colour) => new Vector3(colour >> 16 & 255, colour >> 8 & 255, colour & 255) / 255;
}
