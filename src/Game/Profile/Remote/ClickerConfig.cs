/*
 * Groups the tapping numbers as plain values that are read from JSON as the clicker member of
 * RemoteConfigs. It computes nothing itself; RemoteContent.Check judges the formulas in Economy
 * before a record from a document is used.
 */
using System.Text.Json.Serialization;
using Game.Merge.Taps;
using Game.Profile.Formulas;

namespace Game.Profile.Remote;

/// <summary>Income by tapping, its upgrades and boosts, and what parts cost. Durations are in seconds.</summary>
[method: JsonConstructor]
public readonly record struct ClickerConfig(
    ClickerConfig.Economy economy,
    AutoClicksModule.Config autoTapsConfig,
    ClickerConfig.RewardAutoClicks rewardAutoClicks,
    ClickerConfig.RewardTapMult rewardTapMult,
    ClickerConfig.UpgradesConfig upgradesConfig,
    float interstitialDelayCall,
    bool interstitialBattleStart
)
{
    /// <summary>
    /// A formula is null when the JSON gives null or none is there at all. RemoteContent.Check
    /// refuses a record that lacks one of the three, so code behind that check can count on them.
    /// </summary>
    [method: JsonConstructor]
    public readonly record struct Economy(
        ExponentialGrowthFormula? buyPartCostFormula,
        ExponentialGrowthFormula? incomeByTapFormula,
        ExponentialGrowthFormula? upgradeIncCostFormula
    );

    [method: JsonConstructor]
    public readonly record struct RewardAutoClicks(int clicksPerSecond, float duration);

    [method: JsonConstructor]
    public readonly record struct RewardTapMult(float mult, float duration);

    [method: JsonConstructor]
    public readonly record struct UpgradesConfig(float autoClicksDurationPerLvl, float x2ClicksIncDurationPerLvl);
}
