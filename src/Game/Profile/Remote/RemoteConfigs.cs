using System.Text.Json.Serialization;
using Engine.Scenes;
using Game.Shell;
using Game.Shell.Mediation;

namespace Game.Profile.Remote;

/// <summary>The numbers that can be tuned without a new version of the game. Members are named as in the documents.</summary>
public sealed record RemoteConfigs(
    PlayerConfig player,
    ClickerConfig clicker,
    ShopsConfig shopConfig,
    BattleShopConfig battleShop,
    WinLoseConfig winLoseConfig,
    BattleWavesConfig battleWavesConfig,
    AdsConfig adsConfig
);

[method: JsonConstructor]
public readonly record struct PlayerConfig(float startHp);

/// <summary>Factors of the reward after a battle, and seconds until the plain ways to take it appear.</summary>
[method: JsonConstructor]
public readonly record struct WinLoseConfig(
    float multiplyWin,
    float multiplyLose,
    float multiplyWinByAd,
    float multiplyLoseByAd,
    float delayAppearClaimX1,
    float delayAppearLoseReward
)
{
    /// <summary>As tuned from afar or, without that, as the game came.</summary>
    public static WinLoseConfig Of(GameLoop loop) =>
        NetworkMediator.TryGetRemoteConfig(out RemoteConfigs? remote)
            ? remote.winLoseConfig
            : GameContent.Of(loop).Read<RemoteConfigs>(RemoteContent.SurvConfig).winLoseConfig;
}

[method: JsonConstructor]
public readonly record struct AdsConfig(float buyNoAdsSoftCurrencyReward, bool useNoAdsPopup);
