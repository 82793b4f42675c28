using System.Numerics;
using Engine.Sculpting;

namespace Engine.Drawing;

/// <summary>
/// An icon made from models: they are drawn once, fitted into the picture, on nothing. <paramref name="yaw"/> and
/// <paramref name="pitch"/> say, in degrees, how far the camera goes round to the right and above.
/// </summary>
public sealed class ModelSurface(
    int width,
    int height,
    IReadOnlyList<ModelMesh> meshes,
    IPose? pose = null,
    float yaw = 20,
    float pitch = 12
) : Surface(width, height)
{
    private const float FieldOfView = 18;
    private const float Margin = 1.06f;

    public ModelLook Look { get; init; } = new() { CastsShadow = false };

    public void Fill(View view)
    {
        view.Begin(FitLens(), Ground.Transparent, Atmosphere.Stage);
        foreach (ModelMesh mesh in meshes)
            view.Add(mesh, Matrix4x4.Identity, Look, pose is null ? -1 : view.AddPose(mesh, pose));
    }

    /// <summary>Fits the vertices themselves: a box around them would leave slanted parts small in their icons.</summary>
    private CameraLens FitLens()
    {
        Matrix4x4 turn = Matrix4x4.CreateRotationX(-pitch * MathF.PI / 180) * Matrix4x4.CreateRotationY(yaw * MathF.PI / 180);
        Vector3 backwards = Vector3.TransformNormal(Vector3.UnitZ, turn);
        Vector3 right = Vector3.TransformNormal(Vector3.UnitX, turn);
        Vector3 up = Vector3.TransformNormal(Vector3.UnitY, turn);
        (Vector3 low, Vector3 high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ModelMesh mesh in meshes)
        {
            Matrix4x4[]? bones = pose is null || mesh.Bones.Length == 0 ? null : new Matrix4x4[mesh.Bones.Length];
            if (bones is not null)
                pose!.Fill(mesh, bones);
            foreach (ref readonly Vertex vertex in mesh.Vertices.AsSpan())
            {
                // The strongest bone comes first and is near enough for a frame.
                Vector3 at = bones is null ? vertex.Position : Vector3.Transform(vertex.Position, bones[vertex.Bones & 255]);
                var seen = new Vector3(Vector3.Dot(at, right), Vector3.Dot(at, up), Vector3.Dot(at, backwards));
                (low, high) = (Vector3.Min(low, seen), Vector3.Max(high, seen));
            }
        }
        if (low.X > high.X)
            (low, high) = (-Vector3.One, Vector3.One);
        Vector3 middle = (low + high) / 2;
        Vector3 half = Vector3.Max((high - low) / 2, new Vector3(0.01f));
        Vector3 focus = right * middle.X + up * middle.Y + backwards * middle.Z;
        float halfHeight = MathF.Max(half.Y, half.X * Height / Width) * Margin;
        float distance = halfHeight / MathF.Tan(FieldOfView * MathF.PI / 360) + half.Z;
        return CameraLens.LookAt(focus + backwards * distance, focus, FieldOfView, new Vector2(Width, Height));
    }
}
