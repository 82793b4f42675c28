using Game.Profile.Saves;

namespace Game.Shell.Phases;

/// <summary>How often the player has gone into a phase.</summary>
public sealed class PhaseEnteringGetter(Master master, SavesService saves)
{
    public int GetPhaseEnterCount(int phaseIndex) => saves.ActualData.SurvivorData.GetPhaseEnterCount(phaseIndex);

    /// <summary>How often the player has gone into battle.</summary>
    public int GetBattlePhaseEnterCount() => master.GetAllBattleablePhaseIndexes().Sum(GetPhaseEnterCount);

    /// <summary>That of the first phase of a kind; 0 when there is none.</summary>
    public int GetPhaseEnterCount<T>()
        where T : ABasePhaseData => master.GetAllPhasesByType<T>() is [var first, ..] ? GetPhaseEnterCount(first.PhaseIndex) : 0;
}
