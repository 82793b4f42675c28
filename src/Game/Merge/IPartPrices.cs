using Game.Kinds;

namespace Game.Merge;

/// <summary>What the player's next parts cost.</summary>
public interface IPartPrices
{
    CurrencyPack GetCharacterPartsCost(float count);
}
