namespace Engine.Motion;

/// <summary>
/// One row of a body's table: a clip and the parameter that plays it. A trigger plays it once,
/// a bool for as long as it is set (a clip that doesn't loop then holds its end).
/// </summary>
public sealed record Act(Clip Clip)
{
    private readonly string? _trigger;
    private readonly string? _while;

    public string Name { get; init; } = Clip.Name;

    public string? Trigger
    {
        get => _trigger;
        init => (_trigger, TriggerId) = (value, Animator.Id(value ?? ""));
    }

    public string? While
    {
        get => _while;
        init => (_while, WhileId) = (value, Animator.Id(value ?? ""));
    }

    /// <summary>How much it hides the gait and the acts below it in the table; 0 adds to them.</summary>
    public float Covers { get; init; }

    /// <summary>Seconds to blend in and out.</summary>
    public float Fade { get; init; } = 0.12f;

    internal int TriggerId { get; private init; }
    internal int WhileId { get; private init; }
}
