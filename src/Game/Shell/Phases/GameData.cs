using System.Diagnostics.CodeAnalysis;
using Engine.Scenes;
using Game.Profile.Saves;

namespace Game.Shell.Phases;

/// <summary>Everything the phase framework wants to know about the game it carries.</summary>
public sealed record GameData
{
    /// <summary>Stands between two phases; nothing happens there.</summary>
    public string TransitionScene { get; init; } = "";
    public Phases? Phases { get; init; }
    public UserData Saves { get; init; } = new();

    /// <summary>Greets the player at each start.</summary>
    public bool UseIntroScreen { get; init; }

    // The game's own screens round the phases. Win and lose carry an AGameScreen, the others any phase screen.
    // What isn't named has a plain one.
    public Template? IntroScr { get; init; }
    public Template? LoadingScr { get; init; }
    public Template? LoseScr { get; init; }
    public Template? WinScr { get; init; }

    /// <summary>Carries an <see cref="Covers.ICover"/>. None: plain black.</summary>
    public Template? CustomCover { get; init; }

    public bool CustomIntro => IntroScr is not null;
    public bool CustomLoading => LoadingScr is not null;
    public bool CustomLoseScr => LoseScr is not null;
    public bool CustomWinScr => WinScr is not null;
    public bool UseCustomFadeScreen => CustomCover is not null;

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
