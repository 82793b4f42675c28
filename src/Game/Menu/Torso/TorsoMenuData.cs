using Engine.Drawing;
using Game.Kinds;

namespace Game.Menu.Torso;

/// <summary>How the player gets a skin.</summary>
public enum TorsoPartUnlockType
{
    /// <summary>By watching advertisements.</summary>
    Reward = 0,
    BattlePass = 1,

    /// <summary>Everybody has it.</summary>
    Default = 2,
}

/// <param name="unlockValue">How many advertisements, where it takes any.</param>
public readonly record struct TorsoData(
    BodySkinType skinType,
    Surface skinImage,
    TorsoPartUnlockType typeUnlock,
    int unlockValue = 0
);

/// <summary>The skins that the menu offers, in their order.</summary>
public sealed record TorsoMenuData(IReadOnlyList<TorsoData> Data);

/// <summary>All that the window of skins needs to know, and whom it tells what the player does there.</summary>
/// <param name="onEquip">Whether the hero has put it on.</param>
/// <param name="getRewardCount">Advertisements watched for it so far.</param>
public sealed record TorsoButtonData(
    TorsoMenuData data,
    Func<BodySkinType, bool> onEquip,
    Func<BodySkinType, int> getRewardCount,
    Func<BodySkinType, bool> checkAvailable,
    Func<BodySkinType> currentSkin,
    Action<BodySkinType> onWatchReward,
    Action<BodySkinType> onSkinAvailable,
    Action onClose
);
