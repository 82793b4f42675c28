using Engine.Drawing;

namespace Game.Hero.Catalogue;

/// <summary>How rare an ability is that a run offers.</summary>
public enum RogueLikeAbbiltyType
{
    Common = 0,
    Rare = 1,
    Epic = 2,
    Legend = 3,
}

/// <summary>The colours in which abilities are offered.</summary>
public sealed class RogueLikeRarityData(params RogueLikeRarityData.RogueLikeRarity[] data)
{
    public IReadOnlyList<RogueLikeRarity> Data => data;

    public readonly record struct RogueLikeRarity(RogueLikeAbbiltyType RarityType, Colour Color);
}
