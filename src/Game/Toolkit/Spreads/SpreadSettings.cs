using System.Numerics;
using Engine.Motion;

namespace Orix.ItemsSpread;

/// <summary>
/// How things fly from where they appear to where they are collected. Ranges go from X to Y; curves run over the flight,
/// as far as <see cref="SpeedCurve"/> says it has come.
/// </summary>
public sealed record SpreadSettings
{
    public float ItemFlyDuration { get; init; } = 1;
    public Curve SpeedCurve { get; init; } = Curve.Presets["linear"];

    /// <summary>For how long new ones come.</summary>
    public float SpreadDuration { get; init; } = float.PositiveInfinity;

    /// <summary>Seconds from one to the next.</summary>
    public Vector2 SpawnDelayRange { get; init; } = new(0.2f);

    /// <summary>Lifts the path.</summary>
    public Curve YOffsetOverTime { get; init; } = Curve.Empty;

    /// <summary>How far each is thrown aside, into a direction of its own: the spawn point's forward, turned by the two angles.</summary>
    public Curve DirSpreadPowerOverTime { get; init; } = Curve.Empty;
    public Vector2 HorizontalSpreadRange { get; init; } = new(-20, 20);
    public Vector2 VerticalSpreadRange { get; init; } = new(-20, 20);

    /// <summary>Degrees a second, and the share of them over time.</summary>
    public Vector2 RotateSpeedRange { get; init; } = new(250, 500);
    public Curve RotationPowerOverTime { get; init; } = Curve.Empty;

    public Curve ScaleOverTime { get; init; } = Curve.Presets["one"];
}
