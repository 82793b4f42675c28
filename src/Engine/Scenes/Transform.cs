using System.Numerics;

namespace Engine.Scenes;

/// <summary>
/// Where an object is. Y is up, an identity rotation faces +Z. Matrices are row-vector (System.Numerics) style.
/// </summary>
public sealed class Transform
{
    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;
    private Matrix4x4 _world = Matrix4x4.Identity;
    private bool _worldIsStale;

    internal Transform(SceneObject owner) => (Object, _worldIsStale) = (owner, true);

    public SceneObject Object { get; }

    public Transform? Parent => Object.Parent?.Transform;

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            _localPosition = value;
            Touch();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            _localRotation = value;
            Touch();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            _localScale = value;
            Touch();
        }
    }

    public Matrix4x4 LocalMatrix =>
        Matrix4x4.CreateScale(_localScale)
        * Matrix4x4.CreateFromQuaternion(_localRotation)
        * Matrix4x4.CreateTranslation(_localPosition);

    public Matrix4x4 World
    {
        get
        {
            if (_worldIsStale)
            {
                _world = Parent is { } parent ? LocalMatrix * parent.World : LocalMatrix;
                _worldIsStale = false;
            }
            return _world;
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent is { } parent ? parent.ToLocal(value) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? Quaternion.Normalize(parent.Rotation * _localRotation) : _localRotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * value) : value;
    }

    /// <summary>The product of the scales up the tree; exact as long as turned parents are scaled evenly.</summary>
    public Vector3 WorldScale
    {
        get => Parent is { } parent ? parent.WorldScale * _localScale : _localScale;
        set
        {
            Vector3 above = Parent?.WorldScale ?? Vector3.One;
            LocalScale = new Vector3(Divide(value.X, above.X), Divide(value.Y, above.Y), Divide(value.Z, above.Z));
            static float Divide(float a, float b) => b == 0 ? a : a / b;
        }
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    /// <summary>Something scaled to nothing has no inverse; then only its place and turn count.</summary>
    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(World, out Matrix4x4 inverse)
            ? Vector3.Transform(world, inverse)
            : Vector3.Transform(world - Position, Quaternion.Inverse(Rotation));

    public void SetLocal(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        (_localPosition, _localRotation, _localScale) = (position, rotation, scale);
        Touch();
    }

    /// <summary>
    /// Marks this transform and all below as moved. A stale transform has only stale ones below it,
    /// so the walk ends at the first that is known already.
    /// </summary>
    internal void Touch()
    {
        if (_worldIsStale)
            return;
        _worldIsStale = true;
        foreach (SceneObject child in Object.ChildList)
            child.Transform.Touch();
    }
}
