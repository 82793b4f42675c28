using Game.Kinds;

namespace Game.Shell.Phases;

/// <summary>A phase in which the hero grows from nothing, run after run.</summary>
public abstract class ARunGameData : ABasePhaseData
{
    public string name { get; init; } = "";

    /// <summary>Each visit takes the next one.</summary>
    public RogueLikePassiveSkillData[] UsingPassiveSkillRoster { get; init; } = [];

    /// <inheritdoc cref="UsingPassiveSkillRoster"/>
    public RogueLikeBodyPartsData[] UsingBodyPartsData { get; init; } = [];
    public PhaseItemsDropDB? partsDropDB { get; init; }
    public CurrencyPack[] startCurrences { get; init; } = [];
}
