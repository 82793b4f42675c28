using System.Numerics;
using Engine.Sculpting;

namespace Engine.Motion;

/// <summary>
/// How the joints of one body stand right now. Motions add to it, each scaled by <see cref="Weight"/>,
/// so that they blend as sums. Bones a body lacks (index -1) are skipped.
/// </summary>
public sealed class Pose : IPose
{
    private struct Joint
    {
        public Vector3 Turn;
        public Vector3 Shift;
        public Vector3 Scale;
    }

    private Joint[] _joints = [];
    private Matrix4x4[] _places = [];
    private bool _isStale;

    public Pose(Rig rig) => Fit(rig);

    public Rig Rig { get; private set; } = null!;

    /// <summary>How strongly the following changes count, 0 to 1.</summary>
    public float Weight { get; set; } = 1;

    /// <summary>Changes to another body, as when parts are swapped. Whoever shows this pose keeps it.</summary>
    public void Fit(Rig rig)
    {
        Rig = rig;
        Clear();
    }

    /// <summary>Back to rest.</summary>
    public void Clear()
    {
        if (_joints.Length != Rig.Bones.Count)
        {
            _joints = new Joint[Rig.Bones.Count];
            _places = new Matrix4x4[Rig.Bones.Count];
        }
        Array.Fill(_joints, new Joint { Scale = Vector3.One });
        Weight = 1;
        _isStale = true;
    }

    /// <summary>Turns a joint by degrees about x (nods), y (looks aside) and z (tilts).</summary>
    public void Turn(int bone, float x, float y = 0, float z = 0)
    {
        if (bone >= 0)
            _joints[bone].Turn += new Vector3(x, y, z) * Weight;
    }

    /// <summary>Turns both limbs as mirror images; the numbers are those of the left one.</summary>
    public void Turn(Pair limbs, float x, float y = 0, float z = 0)
    {
        Turn(limbs.Left, x, y, z);
        Turn(limbs.Right, x, -y, -z);
    }

    public void Shift(int bone, float x, float y, float z)
    {
        if (bone >= 0)
            _joints[bone].Shift += new Vector3(x, y, z) * Weight;
    }

    /// <summary>Stretches (above 1) or squashes (below 1) upwards and keeps the volume, as clay would.</summary>
    public void Stretch(int bone, float tall)
    {
        tall = MathF.Max(tall, 0.1f);
        float wide = 1 / MathF.Sqrt(tall);
        Scale(bone, wide, tall, wide);
    }

    public void Scale(int bone, float x, float y, float z)
    {
        if (bone >= 0)
            _joints[bone].Scale *= Vector3.One + (new Vector3(x, y, z) - Vector3.One) * Weight;
    }

    /// <summary>Where a joint is in the model's own space: for what hangs on it.</summary>
    public Matrix4x4 PlaceOf(int bone)
    {
        Solve();
        return _places[bone];
    }

    public void Fill(ModelMesh mesh, Span<Matrix4x4> matrices)
    {
        ReadOnlySpan<int> places = Rig.PlacesOf(mesh);
        Solve();
        for (int i = 0; i < places.Length; i++)
            matrices[i] = Matrix4x4.CreateTranslation(-Rig.Bones[places[i]].Rest) * _places[places[i]];
    }

    private void Solve()
    {
        // A mesh shown late may have brought bones along; they stand at rest for this frame.
        if (_joints.Length != Rig.Bones.Count)
            Clear();
        if (!_isStale)
            return;
        _isStale = false;
        for (int i = 0; i < _joints.Length; i++)
        {
            ref readonly Joint joint = ref _joints[i];
            Bone bone = Rig.Bones[i];
            Vector3 offset = bone.Parent < 0 ? bone.Rest : bone.Rest - Rig.Bones[bone.Parent].Rest;
            Matrix4x4 place = Matrix4x4.CreateFromQuaternion(Angles.ToRotation(joint.Turn));
            place.Translation = offset + joint.Shift;
            place = Matrix4x4.CreateScale(joint.Scale) * place;
            _places[i] = bone.Parent < 0 ? place : place * _places[bone.Parent];
        }
    }
}
