using System.Numerics;

namespace Engine.Crowds;

/// <summary>
/// Parts bodies that still overlap after they moved, as happens where a crowd presses or something appears amidst it.
/// Velocities alone would leave a dense crowd slightly telescoped.
/// </summary>
internal sealed class Spacing(Walls walls)
{
    private const float Firmness = 0.6f; // a body has several neighbours, so that each may ask for a part of the way only
    private const int Rounds = 2;
    private const float Tolerance = 0.002f;

    private readonly BoxLayer _places = new();

    public void Part(Span<Body> bodies)
    {
        for (int round = 0; round < Rounds; round++)
            PartOnce(bodies);
    }

    private void PartOnce(Span<Body> bodies)
    {
        _places.Clear();
        for (int index = 0; index < bodies.Length; index++)
            _places.Add(index, FlatBox.Around(bodies[index].Position, new Vector2(bodies[index].Radius)));
        _places.Sort();
        for (int index = 0; index < bodies.Length; index++)
            bodies[index].Push = bodies[index].MaxSpeed > 0 ? FindPush(bodies, index) : default;
        foreach (ref Body body in bodies)
        {
            if (body.Push != default)
            {
                walls.Focus(body, body.ObstacleRadius * 2 + body.Push.Length());
                body.Position = walls.Move(body, body.Position + body.Push);
            }
        }
    }

    private Vector2 FindPush(Span<Body> bodies, int self)
    {
        ref Body body = ref bodies[self];
        Vector2 push = default;
        FlatBox area = FlatBox.Around(body.Position, new Vector2(body.Radius));
        foreach (int index in _places.In(area))
        {
            ref Body other = ref bodies[index];
            Vector2 away = body.Position - other.Position;
            float distance = away.Length();
            float overlap = body.Radius + other.Radius - distance;
            if (index == self || overlap <= Tolerance || !body.Minds(other.Occupation))
                continue;
            Vector2 normal = distance > 0 ? away / distance : new Vector2(self < index ? 1 : -1, 0);
            push += normal * (overlap * body.ShareWith(other));
        }
        float length = push.Length();
        return length == 0 ? default : push * (Firmness * MathF.Min(1, body.Radius / length));
    }
}
