using System.Numerics;

namespace Engine.Crowds;

/// <summary>What the crowd copied of an agent when the step was scheduled, and what came of it.</summary>
internal struct Body
{
    public Agent Agent;
    public Vector3 Start;
    public Vector2 Position;
    public Vector2 Velocity;
    public Vector2 Preferred;
    public Vector2 Chosen;
    public Vector2 Push;
    public float MaxSpeed;
    public float Radius;
    public float ObstacleRadius;
    public float Horizon;
    public float ObstacleHorizon;
    public int Occupation;
    public int Ignored;
    public int Side;

    public readonly bool Minds(int occupation) => (occupation & ~Ignored) != 0;

    /// <summary>Who stands still or doesn't mind this body leaves all the avoiding to it.</summary>
    public readonly float ShareWith(in Body other) => other.MaxSpeed > 0 && other.Minds(Occupation) ? 0.5f : 1;
}
