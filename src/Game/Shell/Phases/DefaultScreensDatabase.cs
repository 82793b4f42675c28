using Engine.Scenes;

namespace Game.Shell.Phases;

public enum PhaseScreenType
{
    Intro = 0,
    Loading = 1,
    Lose = 2,
    Win = 3,
}

/// <summary>A template that carries a <see cref="Covers.APhaseScreen"/>, and what it is for.</summary>
public readonly record struct ScrData(Template Screen, PhaseScreenType ScreenType);

/// <summary>The screens of games that bring none of their own.</summary>
public sealed record DefaultScreensDatabase(IReadOnlyList<ScrData> Data)
{
    /// <summary>The first of its kind.</summary>
    public Template? Find(PhaseScreenType type) => Data.FirstOrDefault(screen => screen.ScreenType == type).Screen;
}
