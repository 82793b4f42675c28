using Engine.Drawing;
using Engine.Interface;
using Game.Kinds;
using Game.Menu.Customize;

namespace Game.Menu.Torso;

/// <summary>How the player gets a skin.</summary>
public enum TorsoPartUnlockType
{
    /// <summary>By opening presents.</summary>
    Reward = 0,

    /// <summary>Elsewhere: on the floors, in chests, for coins.</summary>
    BattlePass = 1,

    /// <summary>Everybody has it.</summary>
    Default = 2,
}

/// <param name="unlockValue">How many presents, where it takes any.</param>
/// <param name="way">Where else it comes from, unless that is a secret.</param>
public readonly record struct TorsoData(
    BodySkinType skinType,
    string name,
    Surface skinImage,
    TorsoPartUnlockType typeUnlock,
    int unlockValue = 0,
    string way = ""
);

/// <summary>The skins that the menu offers, in their order.</summary>
public sealed record TorsoMenuData(IReadOnlyList<TorsoData> Data)
{
    /// <summary>Those of the wardrobe; first what can be had right here.</summary>
    public static TorsoMenuData Of(ICustomizeDataAsset wardrobe) =>
        new([
            .. wardrobe
                .Items.OfType<BodySkinItemData>()
                .Select(Read)
                .OrderBy(skin => skin.typeUnlock == TorsoPartUnlockType.BattlePass),
        ]);

    private static TorsoData Read(BodySkinItemData skin)
    {
        Surface picture = skin.icon ?? Icons.Star;
        if (skin.type == BodySkinType.None)
            return new(skin.type, skin.title, picture, TorsoPartUnlockType.Default);
        if (skin.conditions is [AdsWatchCountCondition presents])
            return new(skin.type, skin.title, picture, TorsoPartUnlockType.Reward, presents.Amount);
        string way = skin.conditions switch
        {
            [LevelProgressCondition floors] => $"Win floor {floors.RequiredLevelCompletion[^1]}",
            [CurrencyCondition] => "Buy it in Style",
            _ => "",
        };
        return new(skin.type, skin.title, picture, TorsoPartUnlockType.BattlePass, way: way);
    }
}

/// <summary>All that the window of skins needs to know, and whom it tells what the player does there.</summary>
/// <param name="onEquip">Whether the hero has put it on.</param>
/// <param name="getRewardCount">Presents opened for it so far.</param>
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
