using System.Text.Json.Serialization;
using Game.Shell.Popups;

namespace Game.Shell.Phases;

public enum PhaseType
{
    /// <summary>Comes again once the player is past the end of the list.</summary>
    Reusable = 0,
    OneTimePlay = 1,
}

/// <summary>One stretch of the game: the scene that plays it, and the settings that scene asks for.</summary>
public abstract class ABasePhaseData
{
    public PhaseType Type { get; init; }

    /// <summary>The place in the list of phases, valid once the phases were looked up by their type.</summary>
    [JsonIgnore]
    public int PhaseIndex { get; set; }

    public abstract string __GameScene { get; }

    /// <summary>The scene is one of the game's own list, where it is found by its key.</summary>
    public virtual bool __Addressable { get; init; }

    public virtual bool __IsBattleable { get; init; }

    /// <summary>What the player is asked who wants to leave in the middle: it tells him what that costs.</summary>
    [JsonIgnore]
    public virtual ConfirmationPreset LeaveQuestion => ConfirmationPreset.ExitFromBattleToMenu;
}
