using Engine.Diagnostics;
using Game.Profile.Remote;

namespace Game.Merge.Taps;

/// <summary>What makes tapping worth more for a while. It runs in the menu only and is gone when the player leaves.</summary>
public sealed class BonusesModule(UpgradesModule upgrades)
{
    private static readonly BonusType[] s_types = Enum.GetValues<BonusType>();

    private readonly Dictionary<BonusType, BonusData> _active = [];

    public enum BonusType
    {
        SpeedUpAutoClicks = 0,
        MultiplyIncome = 1,
    }

    /// <summary>A bonus has begun or ended. One that is begun again while it runs is told again.</summary>
    public event Action<BonusType, bool>? OnBonusChangeActive;

    /// <param name="value">Taps a second, or what the income is multiplied by.</param>
    /// <param name="timeLeft">In seconds.</param>
    public readonly record struct BonusData(float value, float timeLeft);

    /// <summary>Read at each use: it may change while the game runs.</summary>
    private static ClickerConfig Remote => SurvRemoteData.Configs.clicker;

    public bool IsAnyActive => _active.Count > 0;

    public bool TryGetActiveBonus(BonusType type, out BonusData data) => _active.TryGetValue(type, out data);

    public bool IsBonusActive(BonusType type) => _active.ContainsKey(type);

    public void ActivateBonus(BonusType type, BonusData? customData = null)
    {
        if (customData is not { } data && !TryGetDefaultBonusData(type, out data))
            return;
        _active[type] = data;
        Faults.CallEach(OnBonusChangeActive, type, true);
    }

    public void DeactivateBonus(BonusType type)
    {
        if (_active.Remove(type))
            Faults.CallEach(OnBonusChangeActive, type, false);
    }

    /// <summary>What a bonus would be if it began now.</summary>
    public bool TryGetDefaultBonusData(BonusType type, out BonusData data)
    {
        float more = GetAddtionalDurationFromUpgrade(type);
        data = type switch
        {
            BonusType.SpeedUpAutoClicks => new(Remote.rewardAutoClicks.clicksPerSecond, Remote.rewardAutoClicks.duration + more),
            BonusType.MultiplyIncome => new(Remote.rewardTapMult.mult, Remote.rewardTapMult.duration + more),
            _ => default,
        };
        return Enum.IsDefined(type);
    }

    public float GetAddtionalDurationFromUpgrade(BonusType type) =>
        type switch
        {
            BonusType.SpeedUpAutoClicks => upgrades.GetLevel(UpgradesModule.UpgradeType.AutoClicksDuration)
                * Remote.upgradesConfig.autoClicksDurationPerLvl,
            BonusType.MultiplyIncome => upgrades.GetLevel(UpgradesModule.UpgradeType.X2ClicksIncDuration)
                * Remote.upgradesConfig.x2ClicksIncDurationPerLvl,
            _ => 0,
        };

    public void Tick(float dt)
    {
        if (_active.Count == 0)
            return;
        foreach (BonusType type in s_types)
        {
            if (!_active.TryGetValue(type, out BonusData data))
                continue;
            float left = data.timeLeft - dt;
            if (left > 0)
                _active[type] = data with { timeLeft = left };
            else
                DeactivateBonus(type);
        }
    }
}
