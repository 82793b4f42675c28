using System.Numerics;
using Game.Battle.Space;

namespace Game.Battle.Navigation;

/// <summary>Lets the entity walk in the crowd.</summary>
public struct RegisterNavAgentRequest
{
    public NavOccupationLayer occupationLayerAs;
    public NavIgnoreLayer ignoreLayersAs;
}

/// <summary>Puts the entity in the crowd's way, by an outline or a box.</summary>
public struct RegisterNavObstacleRequest
{
    /// <summary>It can be found on <see cref="raycastsLayer"/>, too.</summary>
    public bool useCustomLayers;
    public PhysicsLayer raycastsLayer;

    /// <summary>It stops only those who mind <see cref="navLayer"/>.</summary>
    public bool useCustomPhysicsLayer;
    public NavOccupationLayer navLayer;

    /// <summary>Without one it stops those above and below, too.</summary>
    public bool useHeight;
    public float height;
    public bool disableOnCreate;
    public Vector3[]? localPoints;
    public Bounds? bounds;
}
