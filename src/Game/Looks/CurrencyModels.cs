using Engine.Sculpting;
using Game.Kinds;

namespace Game.Looks;

/// <summary>What each kind of money looks like, lying about, on a card or in a button.</summary>
public static class CurrencyModels
{
    public static ModelKey Model(this CurrencyType type) =>
        type switch
        {
            CurrencyType.GameKills => new ModelKey("skull-head"),
            CurrencyType.Hard => new ModelKey("gem"),
            CurrencyType.SecretToken => new ModelKey("token", Things.Prizes.Tokens - 1),
            _ when type.IsToken() => new ModelKey("token", type - CurrencyType.MonsterToken),
            _ => new ModelKey("coin"),
        };
}
