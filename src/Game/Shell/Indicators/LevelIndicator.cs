using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Shell.Indicators;

/// <summary>One level in a <see cref="LevelProgressBar"/>.</summary>
public abstract class LevelIndicator : Component
{
    public virtual void Init() { }
}

public sealed class DefaultIndicator : LevelIndicator;

/// <summary>The level that comes next glows on and off.</summary>
public sealed class CurrentIndicator : LevelIndicator
{
    private const float HalfTime = 0.35f;

    public Image Back { get; set; } = null!;
    public Colour StartColor { get; set; } = Colour.White;
    public Colour EndColor { get; set; } = Colour.White;

    public override void Init() =>
        Loop.Get<Tweens>()
            .Value(StartColor, EndColor, HalfTime, colour => Back.Tint = colour)
            .Forever(Repeat.PingPong)
            .For(Object);
}

/// <summary>What the levels of a cycle look like, by how far the player is.</summary>
public sealed record IndicatorData(
    Template Completed,
    Template Current,
    Template Next,
    Template Boss,
    Template CurrentBoss,
    IReadOnlyList<Surface> EnvIcons
);
