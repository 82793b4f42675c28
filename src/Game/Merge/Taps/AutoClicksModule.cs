using System.Numerics;
using System.Text.Json.Serialization;
using Game.Profile.Remote;

namespace Game.Merge.Taps;

/// <summary>Taps by itself, somewhere in an area of the screen. It rests until it is switched on.</summary>
public sealed class AutoClicksModule(Random chance)
{
    private float _clickTimeLeft = 1;

    /// <summary>Raised with where it tapped, in shares of the screen.</summary>
    public event Action<Vector2>? OnAutoClick;

    public bool IsActive { get; set; }

    public static Config Cfg => SurvRemoteData.Configs.clicker.autoTapsConfig;

    /// <summary>A long frame still brings one tap only.</summary>
    public void Tick(float dt)
    {
        if (!IsActive || Cfg is not { clicksPerSecond: > 0 } config)
            return;
        _clickTimeLeft -= dt;
        if (_clickTimeLeft > 0)
            return;
        _clickTimeLeft = 1 / config.clicksPerSecond;
        ClickArea area = config.clickArea;
        float x = float.Lerp(area.x, area.y, chance.NextSingle());
        float y = float.Lerp(area.z, area.w, chance.NextSingle());
        OnAutoClick?.Invoke(new Vector2(x, y));
    }

    [method: JsonConstructor]
    public readonly record struct Config(ClickArea clickArea, float clicksPerSecond);

    /// <summary>Shares of the screen: x to y across, z to w upwards.</summary>
    [method: JsonConstructor]
    public readonly record struct ClickArea(float x, float y, float z, float w);
}
