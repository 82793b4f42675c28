using Game.Merge;

namespace Game.Modes.Floors;

/// <summary>What a run hands to the menu, which pays it out.</summary>
public sealed record BackpackContent(CurrencyPack[] CurrencyContent);
