/*
 * Steers a crowd agent by the player's input, lets the Transform follow it, and reports once when
 * the hero reaches the gate. Crowd must be set before WhenCreated, which adds the agent at the
 * Transform's position; WhenDestroyed removes it.
 */
using System.Numerics;
using Engine.Crowds;
using Engine.Drawing;
using Engine.Input;
using Engine.Scenes;

namespace Game.Battle;

/// <summary>Goes where the player steers; the gate leads out.</summary>
internal sealed class YardHero : Component
{
    private const float Speed = 24;
    private const float GateWidth = 4;

    private Agent _agent = null!;
    private bool _hasLeft;

    public Crowd Crowd { get; set; } = null!;
    public Vector3 Gate { get; set; }
    public Action? Escaped { get; set; }

    protected override void WhenCreated()
    {
        _agent = Crowd.AddAgent(Transform.Position, 2.5f);
        (_agent.MaxSpeed, _agent.TimeHorizon) = (Speed, 0);
    }

    protected override void EveryStep()
    {
        Vector2 move = Loop.Get<InputState>().Move;
        // The ground is the XZ plane, and a positive input Y leads towards negative Z.
        _agent.PreferredVelocity = new Vector3(move.X, 0, -move.Y) * Speed;
        Transform.Position = _agent.Position;
        // Without input the last facing stays, as there is no direction to turn to.
        if (move != Vector2.Zero)
            Transform.Rotation = Quaternion.Slerp(Transform.Rotation, Facing.Towards(_agent.PreferredVelocity), 0.2f);
        Vector3 toGate = Gate - Transform.Position;
        // GateWidth is measured to each side, so the hero escapes within a square of 8 by 8 around
        // the gate.
        if (_hasLeft || MathF.Abs(toGate.X) > GateWidth || MathF.Abs(toGate.Z) > GateWidth)
            return;
        _hasLeft = true;
        Escaped?.Invoke();
    }

    protected override void WhenDestroyed() => Crowd.Remove(_agent);
}
