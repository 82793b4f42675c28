using Game.Kinds;

namespace Game.Battle.Loot;

/// <summary>What the player's next parts cost.</summary>
public interface IPartPrices
{
    CurrencyPack GetCharacterPartsCost(float count);
}
