using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Interface;
using Engine.Sculpting;

namespace Engine.Drawing;

/// <summary>What a view starts from.</summary>
public enum Ground
{
    /// <summary>The atmosphere's sky.</summary>
    Backdrop,

    /// <summary>The views below, which this one covers with its own objects.</summary>
    ViewsBelow,

    /// <summary>Nothing: what is not covered stays transparent.</summary>
    Transparent,
}

/// <summary>
/// What one camera sees this frame, as plain data in the order and shape the device wants it.
/// Views and their lists are used again each frame, so a steady scene allocates nothing.
/// </summary>
public sealed class View
{
    private const float Reach = 2;

    /// <summary>Below so many pixels a unit of the model, the next coarser skin looks the same.</summary>
    private static readonly float[] s_enough = [45, 22, 10, 4];

    private readonly Dictionary<BatchKind, ModelBatch> _byKind = [];
    private readonly List<ModelBatch> _batches = [];
    private readonly Stack<ModelBatch> _spare = [];
    private Matrix4x4[] _pose = new Matrix4x4[64];
    private Frustum _frustum;

    public CameraLens Lens { get; private set; }
    public Ground Ground { get; private set; }
    public Atmosphere Atmosphere { get; private set; } = Atmosphere.Stage;
    public IReadOnlyList<ModelBatch> Batches => _batches;

    /// <summary>How many lamps light up models; of more, those nearest to the focus count.</summary>
    public const int MostLamps = 8;

    public List<LampLight> Lamps { get; } = [];

    /// <summary>Posed bones, three columns each.</summary>
    public List<Vector4> Bones { get; } = [];

    /// <summary>Flat things in the scene, hidden by what stands before them.</summary>
    public BrushList Brushes { get; } = new();

    /// <summary>Flat things that nothing hides: bars, numbers, markers.</summary>
    public BrushList Overlays { get; } = new();

    /// <summary>An interface painted right above this view and below the next.</summary>
    public PaintList? Interface { get; set; }

    public void Begin(in CameraLens lens, Ground ground, Atmosphere atmosphere)
    {
        (Lens, Ground, Atmosphere, Interface) = (lens, ground, atmosphere, null);
        _frustum = new Frustum(lens.ToClip);
        Bones.Clear();
        Lamps.Clear();
        Brushes.Clear();
        Overlays.Clear();
        // A mesh no one showed last frame must not be kept alive from here.
        for (int i = _batches.Count - 1; i >= 0; i--)
        {
            ModelBatch batch = _batches[i];
            if (batch.Instances.Count > 0)
            {
                batch.Instances.Clear();
                continue;
            }
            _byKind.Remove(batch.Kind);
            _batches.RemoveAt(i);
            batch.Kind = default;
            _spare.Push(batch);
        }
    }

    /// <summary>Shows a mesh. <paramref name="firstBone"/> comes from <see cref="AddPose"/>; without one the mesh stands as it was baked.</summary>
    public void Add(ModelMesh mesh, in Matrix4x4 world, in ModelLook look, int firstBone = -1)
    {
        if (look.Tint.A <= 0.004f || look.Dissolve >= 1 || !Sees(mesh, world, firstBone < 0 && !look.CastsShadow ? 1 : Reach))
            return;
        var kind = new BatchKind(
            mesh,
            firstBone >= 0,
            look.HasOutline,
            look.HasHalo,
            look.CastsShadow,
            look.Tint.A < 0.996f,
            look.Dissolve > 0 || look.FilledTo < float.MaxValue,
            LevelOf(mesh, world, firstBone >= 0)
        );
        ModelBatch batch = Find(kind);
        batch.Instances.Add(
            new ModelInstance(
                new Vector4(world.M11, world.M21, world.M31, world.M41),
                new Vector4(world.M12, world.M22, world.M32, world.M42),
                new Vector4(world.M13, world.M23, world.M33, world.M43),
                look.Tint.Packed,
                look.Flash.Packed,
                look.Dissolve,
                firstBone,
                look.FilledTo,
                Lamps: 0
            )
        );
    }

    public void AddLamp(in LampLight lamp)
    {
        if (!_frustum.Sees(lamp.Place, lamp.Radius))
            return;
        if (Lamps.Count < MostLamps)
        {
            Lamps.Add(lamp);
            return;
        }
        int farthest = 0;
        for (int i = 1; i < Lamps.Count; i++)
            if (Distance(Lamps[i]) > Distance(Lamps[farthest]))
                farthest = i;
        if (Distance(lamp) < Distance(Lamps[farthest]))
            Lamps[farthest] = lamp;
        float Distance(in LampLight one) => Vector3.DistanceSquared(one.Place, Lens.Focus);
    }

    /// <summary>
    /// Whether a model may be in the picture, with room for what a pose or a shadow reaches out of its rest place.
    /// Ask before taking the pose of something that is far away.
    /// </summary>
    public bool Sees(ModelMesh mesh, in Matrix4x4 world) => Sees(mesh, world, Reach);

    private bool Sees(ModelMesh mesh, in Matrix4x4 world, float reach)
    {
        (Vector3 low, Vector3 high) = mesh.Bounds;
        float scale = MathF.Sqrt(MathF.Max(Row(world.M11, world.M12, world.M13), Row(world.M31, world.M32, world.M33)));
        return _frustum.Sees(Vector3.Transform((low + high) / 2, world), Vector3.Distance(low, high) * 0.5f * scale * reach);
        static float Row(float x, float y, float z) => x * x + y * y + z * z;
    }

    /// <summary>How coarse a skin will do, by how many pixels a unit of the model covers.</summary>
    private int LevelOf(ModelMesh mesh, in Matrix4x4 world, bool isPosed)
    {
        float distance = Lens.Projection.M34 == 0 ? 1 : Vector3.Dot(world.Translation - Lens.Eye, Lens.Forward);
        float scale = MathF.Max(
            new Vector3(world.M11, world.M12, world.M13).Length(),
            new Vector3(world.M31, world.M32, world.M33).Length()
        );
        float pixels = scale * Lens.Projection.M22 * Lens.ScreenSize.Y / 2 / MathF.Max(distance, 0.01f);
        // What stands still is looked at longer.
        if (!isPosed)
            pixels *= 2;
        int level = 0;
        while (level < mesh.Coarser.Length && pixels < s_enough[level])
            level++;
        return level;
    }

    /// <summary>Takes the pose of a mesh's bones; any number of objects may share it.</summary>
    public int AddPose(ModelMesh mesh, IPose pose)
    {
        int count = mesh.Bones.Length;
        if (count == 0)
            return -1;
        if (_pose.Length < count)
            _pose = new Matrix4x4[count];
        pose.Fill(mesh, _pose.AsSpan(0, count));
        int first = Bones.Count / 3;
        CollectionsMarshal.SetCount(Bones, Bones.Count + count * 3);
        Span<Vector4> columns = CollectionsMarshal.AsSpan(Bones)[(first * 3)..];
        for (int i = 0; i < count; i++)
        {
            ref readonly Matrix4x4 bone = ref _pose[i];
            columns[i * 3] = new Vector4(bone.M11, bone.M21, bone.M31, bone.M41);
            columns[i * 3 + 1] = new Vector4(bone.M12, bone.M22, bone.M32, bone.M42);
            columns[i * 3 + 2] = new Vector4(bone.M13, bone.M23, bone.M33, bone.M43);
        }
        return first;
    }

    private ModelBatch Find(in BatchKind kind)
    {
        if (_byKind.TryGetValue(kind, out ModelBatch? batch))
            return batch;
        batch = _spare.Count > 0 ? _spare.Pop() : new ModelBatch();
        batch.Kind = kind;
        _byKind[kind] = batch;
        _batches.Add(batch);
        return batch;
    }
}
