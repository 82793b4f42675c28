using System.Numerics;
using Engine.Sculpting;

namespace Engine.Drawing;

/// <summary>
/// An icon made from models: they are drawn once, fitted into the picture, on nothing.
/// </summary>
public sealed class ModelSurface(int width, int height) : Surface(width, height)
{
    private const float FieldOfView = 18;
    private const float Margin = 1.06f;

    private IReadOnlyList<ModelMesh> _meshes = [];
    private IPose? _pose;
    private float _yaw;
    private float _pitch;

    public ModelSurface(
        int width,
        int height,
        IReadOnlyList<ModelMesh> meshes,
        IPose? pose = null,
        float yaw = 20,
        float pitch = 12
    )
        : this(width, height) => Show(meshes, pose, yaw, pitch);

    public ModelLook Look { get; init; } = new() { CastsShadow = false };

    /// <summary>
    /// Draws other models from now on. <paramref name="yaw"/> and <paramref name="pitch"/> say, in degrees, how far the
    /// camera goes round to the right and above.
    /// </summary>
    public void Show(IReadOnlyList<ModelMesh> meshes, IPose? pose = null, float yaw = 20, float pitch = 12)
    {
        (_meshes, _pose, _yaw, _pitch) = (meshes, pose, yaw, pitch);
        Refresh();
    }

    public void Fill(View view)
    {
        view.Begin(FitLens(), Ground.Transparent, Atmosphere.Stage);
        foreach (ModelMesh mesh in _meshes)
            view.Add(mesh, Matrix4x4.Identity, Look, _pose is null ? -1 : view.AddPose(mesh, _pose));
    }

    /// <summary>Fits the vertices themselves: a box around them would leave slanted parts small in their icons.</summary>
    private CameraLens FitLens()
    {
        Matrix4x4 turn =
            Matrix4x4.CreateRotationX(float.DegreesToRadians(-_pitch)) * Matrix4x4.CreateRotationY(float.DegreesToRadians(_yaw));
        Vector3 backwards = Vector3.TransformNormal(Vector3.UnitZ, turn);
        Vector3 right = Vector3.TransformNormal(Vector3.UnitX, turn);
        Vector3 up = Vector3.TransformNormal(Vector3.UnitY, turn);
        (Vector3 low, Vector3 high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ModelMesh mesh in _meshes)
        {
            Matrix4x4[]? bones = _pose is null || mesh.Bones.Length == 0 ? null : new Matrix4x4[mesh.Bones.Length];
            if (bones is not null)
                _pose!.Fill(mesh, bones);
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
