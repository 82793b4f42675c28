using Game.Kinds;

namespace Game.Profile.Records;

/// <summary>A part that the hero gives up at the end of an act, and what is paid for it. The action runs as the part is shown.</summary>
public readonly record struct PartLootData(bool IsNonRewardAction, Action? applyAction, PartType fromPartType, CurrencyPack cPack)
{
    public PartLootData(Action? applyAction)
        : this(IsNonRewardAction: false, applyAction, default, default) { }

    public PartLootData(Action? applyAction, PartType fromPartType, CurrencyPack cost)
        : this(IsNonRewardAction: true, applyAction, fromPartType, cost) { }
}
