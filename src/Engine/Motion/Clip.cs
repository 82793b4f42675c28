namespace Engine.Motion;

/// <summary>A point in a clip (0 to 1) that calls back, with whatever the listener needs to know.</summary>
public readonly record struct Moment(float At, string Name, string Text = "", int Number = 0, float Value = 0);

/// <summary>A motion with a length: a formula that adds to a pose, told how much of it has passed (0 to 1).</summary>
public sealed record Clip(string Name, float Length, Action<Pose, float> Shape)
{
    public bool Loops { get; init; }

    /// <summary>In the order of their time.</summary>
    public IReadOnlyList<Moment> Moments { get; init; } = [];
}
