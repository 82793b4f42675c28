using Game.Modes.Floors.Levels;
using Game.Profile.Saves;
using Game.Shell.Popups;

namespace Game.Shell.Phases;

/// <summary>A phase that is played floor by floor.</summary>
public abstract class ABaseFloorsGameData : ABasePhaseData
{
    public override string __GameScene => "GameFloors";
    public override bool __Addressable => true;
    public override bool __IsBattleable => true;

    /// <summary>A newcomer has never heard of a streak.</summary>
    public override ConfirmationPreset LeaveQuestion =>
        DataPhaseMediator.Instance.SurvivorDataSaved.WinStreak.level > 0
            ? ConfirmationPreset.ExitFromBattleToMenu
            : ConfirmationPreset.LeaveWithoutStreak;

    public required LevelsSequenceAsset Floors { get; init; }

    public int TotalFloors => Floors.levels.Length;
}

/// <summary>The fight from floor to floor, by one hero with the parts of all its styles.</summary>
public sealed class FloorsOneHeroGridsGameData : ABaseFloorsGameData
{
    /// <summary>Counted from 1: where the hero goes on after the last floor.</summary>
    public int StartFloorNumberLoopMode { get; init; } = 1;
}
