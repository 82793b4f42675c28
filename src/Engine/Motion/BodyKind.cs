namespace Engine.Motion;

/// <summary>How a sort of body gets about and what it can do. One for all bodies of the sort.</summary>
/// <param name="Gait">Moves the body at rest and under way, told how fast it goes.</param>
/// <param name="Acts">What it does besides, the most important first.</param>
public sealed record BodyKind(Action<Pose, Stride> Gait, params IReadOnlyList<Act> Acts)
{
    /// <summary>Model units a second at which it runs all out.</summary>
    public float FullSpeed { get; init; } = 2.5f;

    /// <summary>Model units covered by one step of each foot.</summary>
    public float StepLength { get; init; } = 1.1f;

    public float QuickestSteps { get; init; } = 2.8f;
}
