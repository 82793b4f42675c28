using System.Numerics;
using Engine.Scenes;

namespace Engine.Motion;

/// <summary>Lets a body look at something: the eyes get there first, then the head, the chest a little.</summary>
public sealed class Gaze
{
    private const float MostAside = 75;
    private const float MostUp = 35;

    private Vector2 _eyes;
    private Vector2 _head;

    /// <summary>A place in the world, or null to look ahead.</summary>
    public Vector3? Target { get; set; }

    internal void Advance(float delta, Transform transform, Pose pose)
    {
        Vector2 wanted = Target is { } target ? AnglesTo(transform.ToLocal(target), pose) : Vector2.Zero;
        _eyes = Vector2.Lerp(_eyes, wanted, 1 - MathF.Exp(-20 * delta));
        _head = Vector2.Lerp(_head, wanted, 1 - MathF.Exp(-7 * delta));
    }

    internal void Apply(Pose pose)
    {
        Rig rig = pose.Rig;
        pose.Turn(rig.Torso, _head.X * 0.1f, _head.Y * 0.25f);
        pose.Turn(rig.Head, _head.X * 0.75f, _head.Y * 0.6f, -_head.Y * 0.08f);
        Vector2 ahead = _eyes - _head * 0.85f;
        pose.Turn(rig.Eyes, ahead.X * 0.2f, ahead.Y * 0.2f);
    }

    private static Vector2 AnglesTo(Vector3 local, Pose pose)
    {
        int head = pose.Rig.Head;
        Vector3 way = local - (head >= 0 ? pose.Rig.Bones[head].Rest : Vector3.UnitY);
        float aside = MathF.Atan2(way.X, way.Z) * 180 / MathF.PI;
        float down = -MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()) * 180 / MathF.PI;
        // What is behind the back is not worth a twisted neck.
        float interest = Math.Clamp((160 - MathF.Abs(aside)) / 40, 0, 1);
        return interest * new Vector2(Math.Clamp(down, -MostUp, MostUp), Math.Clamp(aside, -MostAside, MostAside));
    }
}
