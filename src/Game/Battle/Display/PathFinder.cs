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
        // The crowd lets nobody run faster than he can. Asking for more than the whole way would lead past the goal.
        if (_destination is { } goal && Clock.Delta > 0)
            Agent.PreferredVelocity = (goal - Agent.Position) / Clock.Delta;
    }
}
