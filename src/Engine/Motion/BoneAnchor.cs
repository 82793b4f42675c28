using System.Numerics;
using Engine.Scenes;

namespace Engine.Motion;

/// <summary>Moves its object along with a joint, for what is to hang there. The object is a child of the one that shows the model.</summary>
public sealed class BoneAnchor : Component
{
    private Rig? _rig;
    private int _index = Rig.None;

    public Pose? Pose { get; set; }
    public string Bone { get; set; } = "";

    /// <summary>A place that goes with the bone, as the body was sculpted; none: the bone's own joint.</summary>
    public Vector3? Place { get; set; }

    protected internal override void WhenEnabled() => Follow();

    protected internal override void EveryFrameLate() => Follow();

    private void Follow()
    {
        if (Pose is null)
            return;
        // The body may have changed parts; this one may come back with the next.
        if (_rig != Pose.Rig || _index < 0)
            (_rig, _index) = (Pose.Rig, Pose.Rig.Find(Bone));
        if (_index < 0)
            return;
        Matrix4x4 place = Pose.PlaceOf(_index);
        Transform.LocalPosition = Place is { } point
            ? Vector3.Transform(point - _rig.Bones[_index].Rest, place)
            : place.Translation;
        // Joints stretch and squash, and lean askew below others that do: only the turn is passed on.
        Vector3 forward = Vector3.Normalize(new Vector3(place.M31, place.M32, place.M33));
        Vector3 right = Vector3.Normalize(Vector3.Cross(new Vector3(place.M21, place.M22, place.M23), forward));
        Vector3 up = Vector3.Cross(forward, right);
        if (!float.IsFinite(up.LengthSquared()))
            return;
        Transform.LocalRotation = Quaternion.CreateFromRotationMatrix(
            new Matrix4x4(right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1)
        );
    }
}
