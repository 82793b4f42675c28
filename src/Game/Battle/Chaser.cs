/*
 * Steers one crowd agent after a target: each step states the velocity it would like and copies
 * the position the crowd gave the agent. Crowd must be set before WhenCreated, which adds the
 * agent.
 */
using System.Numerics;
using Engine.Crowds;
using Engine.Drawing;
using Engine.Scenes;

namespace Game.Battle;

/// <summary>Runs after its target and crowds around it.</summary>
internal sealed class Chaser : Component
{
    private const float Speed = 11;

    private Agent _agent = null!;

    public Crowd Crowd { get; set; } = null!;
    public Transform Target { get; set; } = null!;

    protected override void WhenCreated()
    {
        _agent = Crowd.AddAgent(Transform.Position, 2);
        _agent.MaxSpeed = Speed;
    }

    protected override void EveryStep()
    {
        Vector3 way = Target.Position - _agent.Position;
        // Standing still within 4.5 also keeps a zero vector from Normalize, which would yield
        // NaN.
        _agent.PreferredVelocity = way.Length() < 4.5f ? Vector3.Zero : Vector3.Normalize(way) * Speed;
        Transform.Position = _agent.Position;
        Vector3 facing = _agent.Velocity.LengthSquared() > 4 ? _agent.Velocity : way;
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, Facing.Towards(facing with { Y = 0 }), 0.15f);
    }

    protected override void WhenDestroyed() => Crowd.Remove(_agent);
}
