using System.Numerics;
using Game.Battle.Providers;
using Game.Battle.Views;

namespace Game.Battle.Fighting;

/// <summary>When a dash chooses where it will end.</summary>
public enum DirectionType
{
    TargetPosBeforePrepair = 0,
    TargetPosAfterPrepair = 1,
}

public struct DashToPointSettings
{
    public DirectionType directionType;
    public float moveSpeed;

    /// <summary>Seconds before it rushes off; counted down while it winds up.</summary>
    public float prepair;
    public float lenth;
    public EntityComponentsProvider? addCompsOnLand;
}

public struct DashToPointRequest
{
    public DashToPointSettings settings;
}

/// <summary>Winding up. Losing the target ends it.</summary>
public struct DashToPointPrepair
{
    public DashToPointSettings settings;
    public Vector3 endPos;
}

/// <summary>On its way, and no longer looking at the target.</summary>
public struct DashToPoint
{
    public DashToPointSettings settings;
    public float t;
    public float duration;
    public Vector3 startPos;
    public Vector3 endPos;
}

public struct DashToPointAnim
{
    public AnimBindData attack;
}
