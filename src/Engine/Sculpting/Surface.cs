using System.Numerics;

namespace Engine.Sculpting;

/// <summary>The bare skin of one piece while it is being worked on.</summary>
internal sealed class Surface
{
    public required List<Vector3> Points { get; init; }
    public required List<int> Corners { get; set; }
    public required float Cell { get; init; }
    public Vector3[] Normals { get; set; } = [];
    public uint[] Colours { get; set; } = [];
}
