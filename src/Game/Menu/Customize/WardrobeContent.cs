/*
 * Turns the entries listed for pets and skins into feature assets, each with a tab, its items and
 * their unlock conditions. Both readers map an entry in the same way and share PictureOf and
 * StepsTo; pets also get an entity template for their model and a place in battle. The type
 * numbers are cast directly to the enumerations.
 */
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Storage;
using Game.Battle.Templates;
using Game.Kinds;
using Game.Looks;
using Game.Shell;
using Game.Shell.Composition;

namespace Game.Menu.Customize;

/// <summary>The pets and skins of content/wardrobe as the features that bring them into the game.</summary>
public static class WardrobeContent
{
    private const string PetEntity = "things/pet";

    /// <summary>
    /// The battle offset of (3, 0, -3) is added to the player's position when the pet is spawned
    /// there. An entry without a model gets neither prefab nor picture, which is how having no pet
    /// is expressed.
    /// </summary>
    public static PetsFeatureDataAsset ReadPets(GameLoop loop)
    {
        ContentFolder content = GameContent.Of(loop);
        var templates = new EntityTemplates(content);
        return new PetsFeatureDataAsset
        {
            IsEnabled = true,
            tabInfo = CustomizeLayout.Tab("Friends", CameraSetupType.PetsCustom),
            battle = new(new(3, 0, -3)),
            items =
            [
                .. content
                    .Read<WardrobeEntry[]>(WardrobeEntry.Pets)
                    .Select(item => new PetItemData
                    {
                        type = (PetType)item.Type,
                        saveKey = item.Key,
                        title = item.Name,
                        icon = PictureOf(item, loop),
                        conditions = StepsTo(item),
                        prefab = item.Model is { } model ? templates.Get(PetEntity, model) : null,
                    }),
            ],
        };
    }

    public static BodySkinsFeatureDataAsset ReadSkins(GameLoop loop) =>
        new()
        {
            IsEnabled = true,
            tabInfo = CustomizeLayout.Tab("Skins", CameraSetupType.BodyCustom),
            items =
            [
                .. GameContent
                    .Of(loop)
                    .Read<WardrobeEntry[]>(WardrobeEntry.Skins)
                    .Select(item => new BodySkinItemData
                    {
                        type = (BodySkinType)item.Type,
                        saveKey = item.Key,
                        title = item.Name,
                        icon = PictureOf(item, loop),
                        conditions = StepsTo(item),
                    }),
            ],
        };

    private static Surface? PictureOf(WardrobeEntry item, GameLoop loop) =>
        item.Model is { } model ? PartPictures.Of(loop).Get(new ModelKey(model)) : null;

    /// <summary>
    /// The order of the checks is the order in which the player meets the steps, and saved progress
    /// is an index into this list. Floors [3, 6] with 500 coins and no presents give two steps:
    /// floors, then coins. Reordering them would give a saved step another meaning.
    /// </summary>
    private static ICondition[] StepsTo(WardrobeEntry item)
    {
        var steps = new List<ICondition>();
        if (item.Floors.Length > 0)
            steps.Add(new LevelProgressCondition(item.Floors));
        if (item.Coins > 0)
            steps.Add(new CurrencyCondition(new CurrencyPack(CurrencyType.GameSoft, item.Coins), item.Parts));
        if (item.Presents > 0)
            steps.Add(new AdsWatchCountCondition(item.Presents));
        // An empty list means that a tap cannot unlock the item; the card then refuses and tells
        // of the chests.
        return [.. steps];
    }
}
