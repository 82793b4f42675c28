using System.Numerics;
using Engine.Crowds;
using Toolkit.Utils;

namespace Game.Battle.Players;

/// <summary>Leads a hero round the small things he runs straight at, where a crowd at his heels would catch him standing.</summary>
internal static class Sidestep
{
    /// <summary>From this size on it is a wall, and the player means to stop there.</summary>
    private const float LargestThing = 9;
    private const float Ahead = 1;

    /// <summary>A way this far off the thing's face already leads past it.</summary>
    private const float Aslant = 0.2f;

    /// <param name="way">Of length 1.</param>
    public static Vector2 Lead(Crowd crowd, Agent hero, Vector2 way)
    {
        var here = hero.Position.ToVector2XZ();
        foreach (Outline thing in crowd.Outlines)
        {
            if (!thing.IsActive || !thing.IsClosed || thing.IsInverse)
                continue;
            FlatBox box = thing.Bounds;
            if (MathF.Max(box.HalfSize.X, box.HalfSize.Y) * 2 > LargestThing)
                continue;
            Vector2 next = here + way * Ahead;
            if (Vector2.Distance(next, box.Clamp(next)) >= hero.ObstacleRadius)
                continue;
            Vector2 fromFace = here - box.Clamp(here);
            if (Vector2.Dot(fromFace, way) >= 0)
                continue;
            Vector2 along = Vector2.Normalize(new Vector2(-fromFace.Y, fromFace.X));
            float lead = Vector2.Dot(along, way);
            // Straight on, the nearer end is the way.
            if (MathF.Abs(lead) < Aslant)
                lead = Vector2.Dot(along, here - box.Center);
            return lead < 0 ? -along : along;
        }
        return way;
    }
}
