using System.Numerics;
using Engine.Crowds;
using Game.Battle.Places;

namespace Game.Battle.Navigation;

/// <summary>An entity that walks in the crowd. Where it wants to go must be said anew every step.</summary>
public struct NavAgent
{
    public Agent? agent;

    /// <summary>Its radius and its foresight don't follow the level's tuning.</summary>
    public bool ignoreSettings;
    public Vector3 destination;
    public bool isMove;
}

public static class NavAgentExtensions
{
    /// <summary>Only a direction is meant, so the goal lies a few steps ahead: the crowd may have moved on by one already.</summary>
    private const float StepsAhead = 5;

    public static void SetDestination(this ref NavAgent walker, Vector3 destination) =>
        (walker.destination, walker.isMove) = (destination, true);

    public static void SetMoveDirection(
        this ref NavAgent walker,
        Vector3 pos,
        Vector3 direction,
        float deltaTime,
        float moveSpeed
    ) => walker.SetDestination(pos + direction * (deltaTime * moveSpeed * StepsAhead));

    public static void SetForwardMoveDirection(this ref NavAgent walker, in TRS place, float deltaTime, float moveSpeed) =>
        walker.SetMoveDirection(place.pos, Vector3.Transform(TRSExtentions.FORWARD, place.rot), deltaTime, moveSpeed);
}
