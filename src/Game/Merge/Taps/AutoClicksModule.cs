using System.Numerics;
using System.Text.Json.Serialization;
using Game.Profile.Remote;

namespace Game.Merge.Taps;

/// <summary>Taps by itself: now and then, and fast while a bonus has it so.</summary>
public sealed class AutoClicksModule
{
    private const BonusesModule.BonusType BONUS_TYPE = BonusesModule.BonusType.SpeedUpAutoClicks;

    private readonly BonusesModule _bonuses;
    private readonly Random _chance;
    private float _clickTimeLeft = 1;

    public AutoClicksModule(BonusesModule bonuses, Random chance)
    {
        (_bonuses, _chance) = (bonuses, chance);
        // The flurry is there at once, however long the next tap would have taken without it.
        bonuses.OnBonusChangeActive += (type, isActive) =>
        {
            if (type == BONUS_TYPE && isActive)
                _clickTimeLeft = Math.Min(_clickTimeLeft, GetClickCD());
        };
    }

    /// <summary>Raised with where it tapped, in shares of the screen.</summary>
    public event Action<Vector2, MergeClickerService.ClickType>? OnAutoClick;

    public bool IsActive { get; set; }

    /// <summary>Where the hero is on a screen of another shape. None: where the settings say.</summary>
    public Func<ClickArea>? FindArea { get; set; }

    public static Config Cfg => SurvRemoteData.Configs.clicker.autoTapsConfig;

    /// <summary>Seconds from one tap to the next.</summary>
    public float GetClickCD() =>
        1 / (_bonuses.TryGetActiveBonus(BONUS_TYPE, out BonusesModule.BonusData fast) ? fast.value : Cfg.clicksPerSecond);

    /// <summary>A long frame still brings one tap only.</summary>
    public void Tick(float dt)
    {
        if (!IsActive || Cfg is not { clicksPerSecond: > 0 } config)
            return;
        _clickTimeLeft -= dt;
        if (_clickTimeLeft > 0)
            return;
        _clickTimeLeft = GetClickCD();
        ClickArea area = FindArea?.Invoke() ?? config.clickArea;
        float x = float.Lerp(area.x, area.y, _chance.NextSingle());
        float y = float.Lerp(area.z, area.w, _chance.NextSingle());
        OnAutoClick?.Invoke(
            new Vector2(x, y),
            _bonuses.IsBonusActive(BONUS_TYPE) ? MergeClickerService.ClickType.PseudoUser : MergeClickerService.ClickType.None
        );
    }

    [method: JsonConstructor]
    public readonly record struct Config(ClickArea clickArea, float clicksPerSecond);

    /// <summary>Shares of the screen: x to y across, z to w upwards.</summary>
    [method: JsonConstructor]
    public readonly record struct ClickArea(float x, float y, float z, float w);
}
