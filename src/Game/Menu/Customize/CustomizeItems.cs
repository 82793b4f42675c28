using Engine.Drawing;

namespace Game.Menu.Customize;

/// <summary>A pet, a skin, or whatever else the player may collect and choose one of.</summary>
public interface IItemData
{
    /// <summary>The enumeration that lists all of its kind.</summary>
    Type EnumType { get; }
    int EnumValue { get; }

    /// <summary>Never changes, for the player's record knows the item by it.</summary>
    string SaveKey { get; }
    string Title { get; }
    Surface? Icon { get; }
}

/// <summary>All items of one kind.</summary>
public interface ICustomizeDataAsset
{
    Type ItemEnumType { get; }
    IReadOnlyList<IItemData> Items { get; }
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
}
