using Engine.Drawing;
using Engine.Scenes;
using Game.Shell.Composition;
using Game.Shell.Mediation;

namespace Game.Menu.Customize;

/// <summary>A pet, a skin, or whatever else the player may collect and choose one of.</summary>
public interface IItemData
{
    /// <summary>The enumeration that lists all of its kind.</summary>
    Type EnumType { get; }
    int EnumValue { get; }
    long RuntimeID => CustomizeService.GetRuntimeID(EnumType, EnumValue);

    /// <summary>Never changes, for the player's record knows the item by it.</summary>
    string SaveKey { get; }
    string Title { get; }
    Surface? Icon { get; }

    /// <summary>The steps that unlock it, one after the other. Without any, only a reward does.</summary>
    IReadOnlyList<ICondition> Conditions => [];
}

/// <summary>An item that tells its place in its enumeration.</summary>
public interface IItemData<out T> : IItemData
    where T : struct, Enum
{
    T EnumID { get; }
}

/// <summary>All items of one kind.</summary>
public interface ICustomizeDataAsset
{
    Type ItemEnumType { get; }
    IReadOnlyList<IItemData> Items { get; }

    /// <summary>Where presents for this kind are asked for.</summary>
    string AdsUnlockRewardId => AdConstants.CUSTOMIZE_UNDEFINED_UNLOCK;
    TabInfo? TabInfo => null;
}

/// <summary>A feature that brings a kind of items.</summary>
public interface ICustomizeFeatureSettings
{
    ICustomizeDataAsset? DataAsset { get; }

    /// <summary>The class, among the game's services, that gives the chosen item its effect.</summary>
    Type ServiceType { get; }
}

/// <summary>Gives the chosen item of one kind its effect.</summary>
public interface IService
{
    void Initialize();

    void OnItemActivated(IItemData item) { }

    void OnItemDeactivated(IItemData item) { }
}

/// <summary>How a kind shows itself in the wardrobe.</summary>
/// <param name="cameraSetupType">From where the hero is seen meanwhile.</param>
public sealed record TabInfo(
    string name,
    Template? itemPrefab,
    Template? tabSelectorPrefab,
    Template? contentViewPrefab,
    CameraSetupType cameraSetupType
);
