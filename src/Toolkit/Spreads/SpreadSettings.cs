using System.Numerics;
using Engine.Motion;
using Toolkit.Utils;

namespace Orix.ItemsSpread;

public enum SpawnMode
{
    /// <summary>The pause after each item is drawn from a range.</summary>
    RandomRange = 0,

    /// <summary>So many a second.</summary>
    ItemsPerSecod = 1,
}

/// <summary>
/// How items fly from where they appear to where they are collected. Ranges go from X to Y. All curves but the first run
/// over what <see cref="SpeedCurve"/> says of the flight, and count only if they are switched on.
/// </summary>
public sealed record SpreadSettings<T, T2>
    where T : unmanaged, Enum
    where T2 : SpreadItemsBaseSO<T>
{
    /// <summary>Seconds from the spawn point to the target.</summary>
    public float ItemFlyDuration { get; init; } = 1;

    /// <summary>How much of the way is done at which share of the time.</summary>
    public Curve SpeedCurve { get; init; } = Curve.Presets["linear"];

    /// <summary>Whether items come for <see cref="SpreadDuration"/> seconds or until someone stops them.</summary>
    public bool UseFixedSpreadDuration { get; init; }
    public float SpreadDuration { get; init; }

    public SpawnMode SpawnMode { get; init; } = SpawnMode.RandomRange;
    public Vector2 SpawnDelayRange { get; init; } = new(0.2f);
    public float ItemsSpawnRate { get; init; } = 5;

    public bool OnStartSpawnFX { get; init; } = true;
    public bool OnEndSpawnFX { get; init; } = true;
    public float OnStartFXScaleMult { get; init; } = 1;
    public float OnEndFXScaleMult { get; init; } = 1;

    /// <summary>Takes the items from these settings' own list.</summary>
    public bool UseCustomItemsList { get; init; }
    public T2? SpreadItemsSO { get; init; }

    /// <summary>Lifts the path.</summary>
    public bool UseYOffsetOverTime { get; init; }
    public AnimationCurveScaled YOffsetOverTime { get; init; } = new(Curve.Empty);

    /// <summary>How far each item is thrown aside, in a direction of its own: the spawn point's forward, turned by two angles.</summary>
    public bool UseDirSpread { get; init; }
    public AnimationCurveScaled DirSpreadPowerOverTime { get; init; } = new(Curve.Empty);
    public Vector2 HorizontalSpreadRange { get; init; } = new(-20, 20);
    public Vector2 VerticalSpreadRange { get; init; } = new(-20, 20);

    /// <summary>Degrees a physics step, and the share of them over time.</summary>
    public bool UseRotateOverTime { get; init; }
    public AnimationCurveScaled RotationPowerOverTime { get; init; } = new(Curve.Empty);
    public Vector2 RotateSpeedRange { get; init; } = new(5, 10);

    public bool UseScaleOverTime { get; init; }
    public AnimationCurveScaled ScaleOverTime { get; init; } = new(Curve.Empty);

    /// <summary>Seconds until the next item.</summary>
    public float GetNextSpawnTime() => SpawnMode == SpawnMode.ItemsPerSecod ? 1 / ItemsSpawnRate : SpawnDelayRange.RandomRange();
}
