/*
 * Builds the PartItemToInfoDB from the part files and the catalogue made of them. Of looks for one
 * installed in the game loop and otherwise loads, installs and initializes it, with
 * PartsContent.Of supplying the parts. Load turns each file into one record through Describe and
 * adds the fixed slot pictures; its result has empty lookups until Initialize is called.
 */
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Storage;
using Game.Kinds;
using Game.Shell;

namespace Game.Hero.Catalogue;

/// <summary>Takes the pictures and texts of parts from where the parts themselves are described.</summary>
public static class PartInfosContent
{
    // An empty slot shows the kind of limb it waits for.
    private static readonly SlotInfo[] s_slots =
    [
        Slot(PlayerItemType.Head, "monster-head"),
        Slot(PlayerItemType.Hands, "monster-hands"),
        Slot(PlayerItemType.Legs, "monster-legs"),
        Slot(PlayerItemType.Back, "monster-back"),
        Slot(PlayerItemType.Hands_Meta, "monster-hands"),
        Slot(PlayerItemType.Torso_Meta, "monster-body"),
    ];

    /// <summary>The running game's, read at the first call.</summary>
    public static PartItemToInfoDB Of(GameLoop loop)
    {
        if (loop.TryGet<PartItemToInfoDB>() is { } known)
            return known;
        PartItemToInfoDB infos = loop.Install(Load(GameContent.Of(loop), PartsContent.Of(loop)));
        infos.Initialize();
        return infos;
    }

    public static PartItemToInfoDB Load(ContentFolder content, BodyItemsData parts) =>
        new(
            [
                .. content
                    .Keys(PartsContent.Folder)
                    .Select(key =>
                        Describe(content.Read<PartContent>(key), parts, content.Read<PartGrowth>(PartsContent.Growth).Upgrades)
                    ),
            ],
            s_slots
        );

    private static ItemToInfo Describe(PartContent part, BodyItemsData parts, IEnumerable<UpgradeInfo> upgrades)
    {
        // Levels are tried from 0 until the catalogue has no more, so there are as many pictures
        // as levels. The part must be in it: with no level at all, icons[0] below throws.
        var icons = new List<IconData>();
        for (int level = 0; parts.HasItem(part.Part, level); level++)
            icons.Add(new IconData(new ModelKey(part.Model, level)));
        // Upgrades count from 1, so with 5 pictures one at level 5 stays and one at level 6 goes.
        return new ItemToInfo
        {
            item = new PartItem(part.Part, 0),
            data = new DropDownIconsData { Value = new PartIconsDB(new PartIconsData(icons)) },
            spriteAsset = icons[0],
            itemName = part.Name,
            descrition = part.Description,
            upgrades = [.. upgrades.Where(upgrade => upgrade.level <= icons.Count)],
        };
    }

    private static SlotInfo Slot(PlayerItemType slot, string model) => new(slot, new IconData(new ModelKey(model)));
}
