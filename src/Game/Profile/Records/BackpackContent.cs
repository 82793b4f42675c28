using Game.Kinds;

namespace Game.Profile.Records;

/// <summary>What a run hands to the menu, which pays it out.</summary>
public sealed record BackpackContent(CurrencyPack[] CurrencyContent);
