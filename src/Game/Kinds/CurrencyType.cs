using Toolkit.Binary;

namespace Game.Kinds;

/// <summary>Kinds of money. Saved by number.</summary>
[StoredAs("CurrencyType")]
public enum CurrencyType
{
    GameSoft = 0,
    Hard = 1,
    MetaSoft = 2,
    TicketReward = 3,
    GameKills = 4,
    MonsterToken = 100,
    TechToken = 101,
    NecroToken = 102,
    DocemonsToken = 103,
    GadgetsToken = 104,
    GunsToken = 105,
    SweetsToken = 106,
    SecretToken = 199,
}

public static class CurrencyTypeEx
{
    /// <summary>Tokens buy parts of one style each.</summary>
    public static bool IsToken(this CurrencyType type) => (int)type is >= 100 and <= 199;
}
