using System.Numerics;
using Engine.Crowds;
using Engine.Scenes;

namespace Game.Battle.Display;

/// <summary>Walks to a point through a crowd, on its own and not where its parent goes.</summary>
public sealed class PathFinder : Component
{
    private Vector3? _destination;

    public required Agent Agent { get; init; }

    public void SetTarget(Transform target) => SetTarget(target.Position);

    public void SetTarget(Vector3 point) => _destination = point;

    protected override void WhenStarted() => Object.SetParent(null);

    protected override void EveryFrame()
    {
        Transform.Position = Agent.Position;
        if (_destination is not { } goal || Clock.Delta <= 0)
            return;
        // No faster than it takes to arrive, or it would run to and fro across its goal.
        Vector3 way = (goal - Agent.Position) with
        {
            Y = 0,
        };
        float distance = way.Length();
        Agent.PreferredVelocity =
            distance > 0 ? way / distance * MathF.Min(Agent.MaxSpeed, distance / Clock.Delta) : Vector3.Zero;
    }
}
