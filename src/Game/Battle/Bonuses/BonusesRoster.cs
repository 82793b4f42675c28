using System.Text.Json.Serialization;

namespace Game.Battle.Bonuses;

/// <param name="IsBoxed">It has to be knocked out of a box.</param>
/// <param name="OverridedData">In place of how such a bonus usually is.</param>
public readonly record struct BonusData(
    BonusType Type,
    bool IsBoxed = false,
    [property: JsonIgnore] IBonus? OverridedData = null
);

/// <summary>The bonuses of a wave, and how often one comes.</summary>
/// <param name="DelayStartSpawn">Seconds before the first.</param>
/// <param name="DelaySpawn">Seconds from one to the next.</param>
public sealed record BonusesRoster(float DelayStartSpawn, float DelaySpawn, int MaxAmountOnField, BonusData[] Bonuses);
