/*
 * Carries the news of a pickup: rewardType says what was found, and packs that do not belong to it
 * stay at their defaults.
 */
using Game.Kinds;

namespace Game.Battle.Loot;

public enum LevelRewardType
{
    Undefined = 0,
    Currency = 1,
    BodyPart = 2,
    HeroShard = 3,
}

/// <summary>Something worth telling was picked up.</summary>
public record struct OnShowLevelReward(
    LevelRewardType rewardType,
    CurrencyPack currencyPack = default,
    int partsCount = 0,
    PartType partType = default,
    HeroShardPack heroShardPack = default
);
