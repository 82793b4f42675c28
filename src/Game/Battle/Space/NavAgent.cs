using System.Numerics;
using Engine.Crowds;

namespace Game.Battle.Space;

/// <summary>An entity that walks in the crowd. Where it wants to go must be said anew every step.</summary>
public struct NavAgent
{
    public Agent? agent;

    /// <summary>Its radius and its foresight don't follow the level's tuning.</summary>
    public bool ignoreSettings;
    public Vector3 destination;
    public bool isMove;
}
