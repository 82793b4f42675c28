using System.Numerics;

namespace Engine.Sculpting;

/// <summary>Tells a model where its bones are right now.</summary>
public interface IPose
{
    /// <summary>Writes one skinning matrix for each of the mesh's bones (rest place to posed place, in model space), matched by name.</summary>
    void Fill(ModelMesh mesh, Span<Matrix4x4> matrices);
}
