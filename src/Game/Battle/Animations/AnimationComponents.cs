using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Worlds;

namespace Game.Battle.Animations;

// Short animations: each begins when the component is added, and takes itself off at its end. t runs from 0 to 1.

/// <summary>A view that can fade.</summary>
public interface IAlphaSetter
{
    void SetAlpha(float alpha);
}

public struct AnimAlpha
{
    public float t;
    public float duration;
    public IAlphaSetter? setter;
    public Curve? curve;
}

public struct AnimFlyFromToPos
{
    public float duration;
    public float t;
    public Vector3 startPos;
    public Vector3 endPos;
    public Curve? speedCurve;
}

public struct AnimFlyToEntity
{
    public float duration;
    public float t;
    public Entity target;
    public Vector3 endPosOffset;
    public Vector3 startPos;
    public Curve? speedCurve;
}

/// <summary>Only the height: it goes together with a flight.</summary>
public struct AnimLocalPosY
{
    public float t;
    public float duration;
    public float startY;
    public Curve? curve;
}

/// <summary>Goes to and fro between two parts of the view for as long as they are there.</summary>
public struct AnimPingPongBetweenTransforms
{
    public float durationToOneSide;
    public float t;
    public Transform? transform_1;
    public Transform? transform_2;
    public Curve? curve;
}

public struct RotateToEntity
{
    public float degreesPerSecond;
    public Entity target;
}

public struct AnimScale
{
    public float t;
    public float duration;
    public Vector3 from;
    public Vector3 to;
    public Curve? curve;
}

public struct AnimRichTextColor
{
    public float t;
    public float duration;
    public Gradient? curve;
}
