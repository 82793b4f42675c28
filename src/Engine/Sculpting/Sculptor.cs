using System.Numerics;

namespace Engine.Sculpting;

/// <summary>
/// Turns a sculpture into a mesh. Uses nothing but its arguments, so any thread may bake
/// and the same sculpture always comes out the same.
/// </summary>
public sealed class Sculptor
{
    /// <summary>What the shaders take for one model.</summary>
    public const int MostBones = 48;

    /// <summary>How far simplifying may move the skin, in cells.</summary>
    private const float Tolerance = .32f;

    /// <summary>Where pieces lie on each other the skin must stay this true, or the lower one shows through.</summary>
    private const float DecalTolerance = .0033f;

    /// <summary>Cosines: where a triangle leans further from its vertex's normal than the first, the vertex lies on a crease.</summary>
    private const float Crease = .87f;
    private const float SameNormal = .97f;

    /// <summary>How far the coarser skins may stray. Errors are summed over planes: what is seen is about a fifth.</summary>
    private static readonly (float Tolerance, Fidelity Fidelity)[] s_coarser =
    [
        (.06f, Fidelity.Rough),
        (.16f, Fidelity.Roughest),
        (.35f, Fidelity.Roughest),
        (1.5f, Fidelity.Silhouette),
    ];

    private readonly Sculpt _clay;
    private readonly Occlusion _occlusion;
    private readonly List<Vertex> _vertices = [];
    private readonly List<int>[] _corners =
    [
        [],
        .. s_coarser.Select(_ => new List<int>()),
    ];

    private Sculptor(Sculpt clay)
    {
        _clay = clay;
        _occlusion = new Occlusion(clay.Lumps);
    }

    /// <summary>Detail scales the mesh size: 1 for heroes, 0.6 for creatures, 0.4 for crowds.</summary>
    public static ModelMesh Bake(Sculpture sculpture, int level = 0, float detail = 1) =>
        Bake(Describe(sculpture, level), sculpture.Name, detail);

    internal static Sculpt Describe(Sculpture sculpture, int level)
    {
        var clay = new Sculpt(sculpture.Skeleton is null ? new Skeleton() : new Skeleton(sculpture.Skeleton));
        sculpture.Shape(clay, level);
        return clay;
    }

    internal static ModelMesh Bake(Sculpt clay, string name, float detail)
    {
        var sculptor = new Sculptor(clay);
        foreach (Lump lump in clay.Lumps)
            sculptor.Add(lump, detail);
        return sculptor.Finish(name);
    }

    private void Add(Lump lump, float detail)
    {
        if (Mesher.Build(lump, detail) is not { } surface)
            return;
        DropBuried(lump, surface);
        surface.Normals = new Vector3[surface.Points.Count];
        surface.Colours = new uint[surface.Points.Count];
        float reach = MathF.Max(surface.Cell * .25f, .003f);
        // A decal about as thin as the grid is paint: it takes the light as the skin below does, and its edge stays clean.
        Lump skin = lump.Host is { } host && lump.Lift < surface.Cell * 2 ? host : lump;
        foreach (int corner in surface.Corners)
        {
            if (surface.Normals[corner] != Vector3.Zero)
                continue;
            surface.Normals[corner] = skin.Outward(surface.Points[corner], reach);
            float open = _occlusion.At(surface.Points[corner], surface.Normals[corner]);
            surface.Colours[corner] = Skin.ColourAt(lump, surface.Points[corner]) | Skin.Pack(0, 0, 0, open);
        }
        bool touchesDecal = lump.Host is not null || _clay.Lumps.Any(other => other.Host == lump);
        // What is made with less detail is seen from afar.
        float thrift = MathF.Max(_clay.Thrift, 1 / detail);
        float tolerance = Tolerance * surface.Cell * thrift;
        if (touchesDecal)
            tolerance = MathF.Min(DecalTolerance * MathF.Min(thrift, 1.6f), tolerance);
        Simplifier.Run(surface, tolerance, Fidelity.Fine);
        // All skins of a piece share its vertices.
        var known = new KnownVertices(surface.Points.Count, _vertices);
        Append(lump, skin, surface, known, _corners[0]);
        for (int i = 0; i < s_coarser.Length; i++)
        {
            Simplifier.Run(surface, s_coarser[i].Tolerance * (touchesDecal ? .5f : 1), s_coarser[i].Fidelity);
            Append(lump, skin, surface, known, _corners[i + 1]);
        }
    }

    /// <summary>Removes what no one can see: skin deep inside another piece that moves along with it.</summary>
    private void DropBuried(Lump lump, Surface surface)
    {
        var isBuried = new bool[surface.Points.Count];
        float deep = -surface.Cell * .35f - .004f;
        foreach (Lump other in _clay.Lumps)
        {
            if (other == lump || other.Host is not null || other.Bounds.Within(lump.Bounds).IsEmpty)
                continue;
            for (int i = 0; i < isBuried.Length; i++)
            {
                Vector3 point = surface.Points[i];
                if (isBuried[i] || !other.Bounds.Contains(point))
                    continue;
                float distance = other.Distance(point);
                isBuried[i] =
                    other == lump.Host
                        ? distance < lump.Lift * .2f
                        : distance < deep && _clay.Skeleton.StaysOver(other.BoneAt(point), lump.BoneAt(point));
            }
        }
        List<int> corners = surface.Corners;
        int kept = 0;
        for (int i = 0; i < corners.Count; i += 3)
        {
            if (isBuried[corners[i]] && isBuried[corners[i + 1]] && isBuried[corners[i + 2]])
                continue;
            for (int j = 0; j < 3; j++)
                corners[kept++] = corners[i + j];
        }
        corners.RemoveRange(kept, corners.Count - kept);
    }

    private void Append(Lump lump, Lump skin, Surface surface, KnownVertices known, List<int> corners)
    {
        uint material = Skin.Pack(lump.Gloss, lump.Glow, lump.Metal, 0);
        float same = lump.IsFaceted ? .9999f : SameNormal;
        for (int i = 0; i < surface.Corners.Count; i++)
        {
            int corner = surface.Corners[i];
            Vector3 normal = NormalAt(lump, skin, surface, i);
            corners.Add(
                known.Find(corner, normal, same) ?? known.Add(corner, MakeVertex(lump, surface, corner, normal, material))
            );
        }
    }

    /// <summary>On a crease each side gets its own normal, felt a little way into the triangle; so edges shade crisply.</summary>
    private static Vector3 NormalAt(Lump lump, Lump skin, Surface surface, int place)
    {
        int first = place - place % 3;
        Vector3 a = surface.Points[surface.Corners[first]];
        Vector3 b = surface.Points[surface.Corners[first + 1]];
        Vector3 c = surface.Points[surface.Corners[first + 2]];
        Vector3 normal = surface.Normals[surface.Corners[place]];
        var facet = Vector3.Cross(b - a, c - a);
        float length = facet.Length();
        if (length < 1e-12f)
            return normal;
        facet /= length;
        if (lump.IsFaceted)
            return lump.Outward((a + b + c) / 3, surface.Cell * .03f);
        if (skin != lump || Vector3.Dot(facet, normal) > Crease)
            return normal;
        Vector3 point = surface.Points[surface.Corners[place]];
        if (!lump.HasCrease(point, surface.Cell * .12f))
            return normal;
        Vector3 middle = (a + b + c) / 3;
        float step = MathF.Min(1, surface.Cell * .15f / Vector3.Distance(point, middle));
        Vector3 beside = lump.Outward(Vector3.Lerp(point, middle, step), surface.Cell * .03f);
        // In a long triangle the way to its middle may run along the crease: only the middle itself is sure to lie beside it.
        return Vector3.Dot(beside, facet) > SameNormal ? beside : lump.Outward(middle, surface.Cell * .03f);
    }

    private Vertex MakeVertex(Lump lump, Surface surface, int corner, Vector3 normal, uint material)
    {
        Vector3 point = surface.Points[corner];
        (uint bones, uint weights) = Skin.BonesAt(lump, point, _clay.Skeleton.Bones.Count);
        return new Vertex(point, normal, surface.Colours[corner], material, bones, weights);
    }

    private ModelMesh Finish(string name)
    {
        if (_vertices.Count > ushort.MaxValue)
            throw new InvalidOperationException(
                $"The sculpture '{name}' has {_vertices.Count} vertices; a model holds {ushort.MaxValue}. Split it or use larger cells."
            );
        Vertex[] vertices = [.. _vertices];
        Bone[] bones = KeepUsedBones(vertices);
        if (bones.Length > MostBones)
            throw new InvalidOperationException($"The sculpture '{name}' moves {bones.Length} bones; a model holds {MostBones}.");
        return new ModelMesh(name, vertices, Indices(_corners[0]), bones, [.. _corners.Skip(1).Select(Indices)]);
        static ushort[] Indices(List<int> corners) => [.. corners.Select(c => (ushort)c)];
    }

    /// <summary>Leaves only the bones that move something and those above them, and points the vertices to the new list.</summary>
    private Bone[] KeepUsedBones(Vertex[] vertices)
    {
        IReadOnlyList<Bone> all = _clay.Skeleton.Bones;
        var isUsed = new bool[all.Count];
        isUsed[0] = true;
        foreach (Vertex vertex in vertices)
            for (int shift = 0; shift < 32; shift += 8)
                isUsed[vertex.Bones >> shift & 255] = true;
        for (int i = all.Count - 1; i > 0; i--)
            isUsed[all[i].Parent] |= isUsed[i];
        var places = new int[all.Count];
        var kept = new List<Bone>();
        for (int i = 0; i < all.Count; i++)
        {
            if (!isUsed[i])
                continue;
            places[i] = kept.Count;
            kept.Add(all[i] with { Parent = i == 0 ? -1 : places[all[i].Parent] });
        }
        foreach (ref Vertex vertex in vertices.AsSpan())
        {
            uint bones = 0;
            for (int shift = 0; shift < 32; shift += 8)
                bones |= (uint)places[vertex.Bones >> shift & 255] << shift;
            vertex.Bones = bones;
        }
        return [.. kept];
    }
}
