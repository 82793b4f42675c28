using System.Runtime.CompilerServices;
using Engine.Sculpting;

namespace Game.Looks;

/// <summary>Gloves, boots and wings come in twos that hang far apart. Off the hero one of the two reads better.</summary>
public static class Pairs
{
    private const float Gap = 0.06f;

    private static readonly ConditionalWeakTable<ModelMesh, ModelMesh> s_halves = [];

    public static bool IsPair(ModelMesh mesh) => OneOf(mesh) != mesh;

    /// <summary>One member of a pair, always the same mesh; anything else as it is.</summary>
    public static ModelMesh OneOf(ModelMesh mesh) =>
        s_halves.GetValue(mesh, static whole => IsJoined(whole) ? whole : MeshHalf.Left(whole));

    /// <summary>Something lies in the middle, if only the inside of a large triangle.</summary>
    private static bool IsJoined(ModelMesh mesh)
    {
        for (int corner = 0; corner < mesh.Indices.Length; corner += 3)
        {
            float a = mesh.Vertices[mesh.Indices[corner]].Position.X;
            float b = mesh.Vertices[mesh.Indices[corner + 1]].Position.X;
            float c = mesh.Vertices[mesh.Indices[corner + 2]].Position.X;
            if (MathF.Min(a, MathF.Min(b, c)) < Gap && MathF.Max(a, MathF.Max(b, c)) > -Gap)
                return true;
        }
        return false;
    }
}
