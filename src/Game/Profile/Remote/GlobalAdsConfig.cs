using System.Text.Json.Serialization;

namespace Game.Profile.Remote;

/// <summary>What a mediator with real advertisements would need. The desktop game shows none, so most of it stays empty.</summary>
public sealed record GlobalAdsConfig(
    GlobalAdsConfig.Keys keys,
    GlobalAdsConfig.Interstitional interstitional,
    GlobalAdsConfig.Banner banner
)
{
    [method: JsonConstructor]
    public readonly record struct Keys(
        string? appOpen_unit_id,
        [property: JsonPropertyName("Interstitial_unit_id")] string? Interstitial_unit_id,
        string? rewarded_unit_id,
        string? banner_unit_id
    );

    /// <summary>Whole seconds without interruption after each of these.</summary>
    [method: JsonConstructor]
    public readonly record struct Interstitional(
        int skipAfterFirstAppStart,
        int skipAfterAppStart,
        int skipAfterInterstitional,
        int skipAfterReward
    );

    [method: JsonConstructor]
    public readonly record struct Banner(SDKBannerPosition position, BannerColour backgroundColor);

    [method: JsonConstructor]
    public readonly record struct BannerColour(float r, float g, float b, float a);
}

public enum SDKBannerPosition
{
    TopLeft = 0,
    TopCenter = 1,
    TopRight = 2,
    Centered = 3,
    CenterLeft = 4,
    CenterRight = 5,
    BottomLeft = 6,
    BottomCenter = 7,
    BottomRight = 8,
}
