using System.Numerics;

namespace Engine.Sound;

/// <summary>Where the player hears from. Sounds are at full volume up to <paramref name="Near"/> and gone at <paramref name="Far"/>.</summary>
/// <param name="Right">The direction of the right ear, of length one.</param>
public readonly record struct Listener(Vector3 Position, Vector3 Right, float Near, float Far)
{
    private const float WidestPan = 0.7f;

    public (float Volume, float Pan) Hear(Vector3 source)
    {
        Vector3 way = source - Position;
        float distance = way.Length();
        float gone = Math.Clamp((distance - Near) / Math.Max(Far - Near, 0.001f), 0, 1);
        float side = Vector3.Dot(way, Right) / Math.Max(distance, Math.Max(Near, 0.001f));
        return ((1 - gone) * (1 - gone), side * WidestPan);
    }
}
