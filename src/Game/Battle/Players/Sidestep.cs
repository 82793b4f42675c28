using System.Numerics;
using Engine.Crowds;
using Toolkit.Utils;

namespace Game.Battle.Players;

/// <summary>
/// Leads a hero round the small things he runs straight at, and through a door that he has missed by a step: a crowd at his
/// heels would catch him standing.
/// </summary>
internal static class Sidestep
{
    /// <summary>From this size on it is a wall, and the player means to stop there unless it soon ends.</summary>
    private const float LargestThing = 9;
    private const float Ahead = 1;

    /// <summary>A way this far off the thing's face already leads past it.</summary>
    private const float Aslant = 0.2f;

    /// <summary>So far beside a door one still means the door.</summary>
    private const float NearDoor = 10;

    /// <summary>So far the sides of a passage reach into its door.</summary>
    private const float Jamb = 1;

    /// <param name="way">Of length 1.</param>
    public static Vector2 Lead(Crowd crowd, Agent hero, Vector2 way)
    {
        var here = hero.Position.ToVector2XZ();
        foreach (Outline thing in crowd.Outlines)
        {
            if (!IsInTheWay(thing))
                continue;
            FlatBox box = thing.Bounds;
            Vector2 next = here + way * Ahead;
            if (Vector2.Distance(next, box.Clamp(next)) >= hero.ObstacleRadius)
                continue;
            Vector2 fromFace = here - box.Clamp(here);
            if (Vector2.Dot(fromFace, way) >= 0)
                continue;
            Vector2 along = Vector2.Normalize(new Vector2(-fromFace.Y, fromFace.X));
            float lead = Vector2.Dot(along, way);
            bool isStraight = MathF.Abs(lead) < Aslant;
            // Straight on, the nearer end is the way.
            if (isStraight)
                lead = Vector2.Dot(along, here - box.Center);
            if (lead < 0)
                along = -along;
            if (MathF.Max(box.HalfSize.X, box.HalfSize.Y) * 2 <= LargestThing || IsDoorAhead(crowd, thing, hero, along))
                return along;
            // Beside the door of a small room the nearer end is its corner.
            if (isStraight && IsDoorAhead(crowd, thing, hero, -along))
                return -along;
        }
        return way;
    }

    private static bool IsInTheWay(Outline thing) => thing is { IsActive: true, IsClosed: true, IsInverse: false };

    /// <summary>Whether the wall ends soon, and with room for the hero: before its end, where else a corner is, and behind it.</summary>
    private static bool IsDoorAhead(Crowd crowd, Outline wall, Agent hero, Vector2 along)
    {
        var here = hero.Position.ToVector2XZ();
        float left = Vector2.Dot(along, wall.Bounds.Center - here) + Vector2.Dot(Vector2.Abs(along), wall.Bounds.HalfSize);
        if (left > NearDoor)
            return false;
        Vector2 before = here + along * (left + hero.ObstacleRadius);
        Vector2 door = wall.Bounds.Clamp(here) + along * (left + Jamb + hero.ObstacleRadius);
        foreach (Outline thing in crowd.Outlines)
            if (thing != wall && IsInTheWay(thing) && (IsTooNear(before, thing) || IsTooNear(door, thing)))
                return false;
        return true;

        bool IsTooNear(Vector2 place, Outline thing) =>
            Vector2.Distance(place, thing.Bounds.Clamp(place)) < hero.ObstacleRadius * 0.9f;
    }
}
