using Engine.Drawing;
using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Profile.Records;

namespace Game.Hero.Roster;

/// <summary>How a hero introduces itself.</summary>
/// <param name="description">A line about its character.</param>
/// <param name="dioramaColor">Of the stage that it stands on.</param>
public readonly record struct HeroAssetInfo(string heroName, string description, Colour dioramaColor);

/// <summary>All that makes one hero differ from another.</summary>
public readonly record struct HeroAssetData
{
    public required HeroAssetInfo info { get; init; }

    /// <summary>Its body where it is only looked at, and in battle.</summary>
    public required Template fakeSkinPrefab { get; init; }
    public required Template battleSkinPrefab { get; init; }
    public required HeroPartsRosterAsset rosterAsset { get; init; }

    /// <summary>Its way is counted in floors, not in waves.</summary>
    public required bool UseInFloorsOnly { get; init; }

    /// <summary>The styles it can wear, its favourite first.</summary>
    public required ItemComplectType[] complects { get; init; }

    /// <summary>Its shards bear its face.</summary>
    public IconData? shardsSprite { get; init; }

    /// <summary>What it wears when it is new.</summary>
    public required SurvivorUserData.CellItemSave[] equipedItems { get; init; }
}
