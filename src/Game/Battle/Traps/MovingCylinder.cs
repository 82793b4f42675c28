using System.Numerics;
using Engine.Scenes;

namespace Game.Battle.Traps;

/// <summary>A roller that goes to and fro between two points and never stops turning.</summary>
public sealed class MovingCylinder : ATrap
{
    private float _time;

    /// <summary>It turns where it is.</summary>
    public bool IsStatic { get; set; }
    public float StartDelay { get; set; }
    public float RotateDuration { get; set; } = 1;

    /// <summary>Turns about its axle; otherwise like a top.</summary>
    public bool RotateZ { get; set; } = true;
    public bool InverseRotate { get; set; }
    public Transform RotateObject { get; set; } = null!;
    public Transform MovingObject { get; set; } = null!;
    public Vector3 StartPoint { get; set; }
    public Vector3 EndPoint { get; set; }

    /// <summary>Begins at the end.</summary>
    public bool InverseMove { get; set; }
    public float MoveDuration { get; set; } = 3;
    public float DelayOnPoint { get; set; } = 0.3f;

    protected override void Move(float seconds)
    {
        _time += seconds;
        float time = MathF.Max(_time - StartDelay, 0);
        float turn = time / RotateDuration % 1 * MathF.Tau * (InverseRotate ? -1 : 1);
        RotateObject.LocalRotation = Quaternion.CreateFromAxisAngle(RotateZ ? Vector3.UnitZ : Vector3.UnitY, turn);
        if (IsStatic)
            return;
        float leg = DelayOnPoint + MoveDuration;
        float share = Math.Clamp((time % leg - DelayOnPoint) / MoveDuration, 0, 1);
        bool isBack = (int)(time / leg) % 2 == 1 != InverseMove;
        MovingObject.LocalPosition = Vector3.Lerp(StartPoint, EndPoint, isBack ? 1 - share : share);
    }
}
