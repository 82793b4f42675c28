using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Sculpting;

/// <summary>40 bytes, uploaded as they are. Colour: r, g, b, occlusion. Surface: gloss, glow, metal, spare. Bones: four indices and weights.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Vertex(Vector3 Position, Vector3 Normal, uint Colour, uint Surface, uint Bones, uint Weights);

/// <summary>A joint by name; its rest place is in the model's own space. Parent is an index in the same list, or -1.</summary>
public readonly record struct Bone(string Name, int Parent, Vector3 Rest);

/// <summary>
/// A baked model. Vertices point into <see cref="Bones"/>, its own list: whoever draws it fills one matrix a bone, by name,
/// so that parts baked apart can share a pose.
/// </summary>
public sealed class ModelMesh(string name, Vertex[] vertices, ushort[] indices, Bone[] bones, ushort[][]? coarser = null)
{
    public string Name { get; } = name;
    public Vertex[] Vertices { get; } = vertices;
    public ushort[] Indices { get; } = indices;

    /// <summary>The same skin with fewer triangles, for where it is small on the screen. All share the vertices.</summary>
    public ushort[][] Coarser { get; } = coarser ?? [];
    public Bone[] Bones { get; } = bones;
    public (Vector3 Low, Vector3 High) Bounds { get; } = FindBounds(vertices);

    private static (Vector3, Vector3) FindBounds(Vertex[] vertices)
    {
        if (vertices.Length == 0)
            return default;
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (Vertex vertex in vertices)
            (low, high) = (Vector3.Min(low, vertex.Position), Vector3.Max(high, vertex.Position));
        return (low, high);
    }
}
