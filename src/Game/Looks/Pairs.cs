using System.Runtime.CompilerServices;
using Engine.Sculpting;

namespace Game.Looks;

/// <summary>Gloves, boots and wings come in twos that hang far apart. Off the hero one of the two reads better.</summary>
public static class Pairs
{
    private const float Gap = 0.03f;

    private static readonly ConditionalWeakTable<ModelMesh, ModelMesh> s_halves = [];

    public static bool IsPair(ModelMesh mesh) => OneOf(mesh) != mesh;

    /// <summary>One member of a pair, always the same mesh; anything else as it is.</summary>
    public static ModelMesh OneOf(ModelMesh mesh) =>
        s_halves.GetValue(
            mesh,
            static whole => whole.Vertices.Any(vertex => MathF.Abs(vertex.Position.X) < Gap) ? whole : MeshHalf.Left(whole)
        );
}
