using System.Diagnostics.CodeAnalysis;
using Engine.Scenes;
using Game.Shell.Saves;

namespace Game.Shell.Phases;

public enum PhaseScreenType
{
    Intro = 0,
    Loading = 1,
    Lose = 2,
    Win = 3,
}

/// <summary>Everything the phase framework wants to know about the game it carries.</summary>
public sealed record GameData
{
    /// <summary>Stands between two phases; nothing happens there.</summary>
    public string TransitionScene { get; init; } = "";
    public Phases? Phases { get; init; }
    public UserData Saves { get; init; } = new();
    public bool UseIntroScreen { get; init; }

    /// <summary>The screens round the phases. Win and lose are <see cref="Covers.AGameScreen"/>s, the others any phase screen.
    /// What isn't named has a plain one.</summary>
    public IReadOnlyDictionary<PhaseScreenType, Template> Screens { get; init; } = new Dictionary<PhaseScreenType, Template>();

    /// <summary>Carries an <see cref="Covers.ICover"/>. None: plain black.</summary>
    public Template? CustomCover { get; init; }

    public bool Anal_lvlStarted { get; init; } = true;
    public bool Anal_lvlFailed { get; init; } = true;
    public bool Anal_lvlCompleted { get; init; } = true;

    /// <summary>The framework itself saves no progress; only those who ask for it do.</summary>
    public bool ManualSaveOnly { get; init; }

    /// <summary>Saves when the player turns to another window.</summary>
    public bool SaveOnQuit { get; init; }

    [MemberNotNullWhen(true, nameof(Phases))]
    public bool IsValid => Phases is { Levels.Length: > 0 } && TransitionScene.Length > 0;
}
