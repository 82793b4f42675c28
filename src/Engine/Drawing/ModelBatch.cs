using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Sculpting;

namespace Engine.Drawing;

/// <summary>
/// 72 bytes, uploaded as they are: the affine matrix by columns, packed colours, and where the pose starts (-1: rigid).
/// Lamps names those that reach it, four bits each, counted from one.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct ModelInstance(
    Vector4 X,
    Vector4 Y,
    Vector4 Z,
    uint Tint,
    uint Flash,
    float Dissolve,
    float FirstBone,
    float FilledTo,
    uint Lamps
);

/// <summary>What a draw call needs to have in common.</summary>
public readonly record struct BatchKind(
    ModelMesh Mesh,
    bool IsSkinned,
    bool HasOutline,
    bool HasHalo,
    bool CastsShadow,
    bool IsSeeThrough,
    bool IsChanging,
    int Level
);

/// <summary>All objects of a view that show the same mesh in the same way: one draw call a pass.</summary>
public sealed class ModelBatch
{
    public BatchKind Kind { get; internal set; }
    public List<ModelInstance> Instances { get; } = [];
}
