using System.Numerics;

namespace Game.Battle.Animations;

/// <summary>Turned as the camera is, so that it is read like a sign on the screen.</summary>
public struct AsCameraRotateTag;

/// <summary>Faces the camera.</summary>
public struct BillboardRotateTag;

public struct RotateAnim
{
    public float turnPerSecond;
}

public struct RotateAroundAxis
{
    public Vector3 axis;
    public float turnPerSecond;
}

/// <summary>Turns to whom the entity is after.</summary>
public struct RotateToTarget
{
    public float degreesPerSecond;
    public bool hasLifeTime;
    public float lifetime;
}
