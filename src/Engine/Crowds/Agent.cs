using System.Numerics;

namespace Engine.Crowds;

/// <summary>
/// Someone who walks in a <see cref="Crowd"/>. The crowd moves it on the ground and leaves its height alone.
/// Whoever steers it sets where it wants to go before each step; placing it elsewhere by hand is fine at any time.
/// </summary>
public sealed class Agent
{
    internal Agent() { }

    public Vector3 Position { get; set; }

    /// <summary>How it really moved in the last step.</summary>
    public Vector3 Velocity { get; internal set; }

    public Vector3 PreferredVelocity { get; set; }

    /// <summary>At 0 it stands like a post and the others walk round it.</summary>
    public float MaxSpeed { get; set; }

    /// <summary>The room it takes among others.</summary>
    public float Radius { get; set; }

    /// <summary>The distance its centre keeps from outlines.</summary>
    public float ObstacleRadius { get; set; }

    /// <summary>How many seconds ahead it minds others.</summary>
    public float TimeHorizon { get; set; } = 1;

    /// <summary>
    /// How many seconds ahead it minds outlines. One that looks less than <see cref="Steering.ShortestPlan"/> ahead
    /// goes where it is told and slides along walls, as a player's hero should, instead of looking for a way round.
    /// </summary>
    public float ObstacleTimeHorizon { get; set; } = 1;

    /// <summary>The layers it stands on, as bits.</summary>
    public int Occupation { get; set; } = 1;

    /// <summary>The layers it walks through. What stands on any other layer, too, is still in its way.</summary>
    public int Ignored { get; set; }

    /// <summary>A parked agent neither moves nor is in anyone's way.</summary>
    public bool IsParked { get; set; }

    /// <summary>Set once it left the crowd for good.</summary>
    public bool IsReleased { get; internal set; }

    /// <summary>The side on which it last went round something: changing its mind every step would make it tremble.</summary>
    internal int Side { get; set; }
}
