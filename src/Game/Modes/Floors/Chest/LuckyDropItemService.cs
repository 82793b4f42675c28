using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Profile.Records;
using Game.Profile.Saves;

namespace Game.Modes.Floors.Chest;

/// <summary>Gives the player a part by chance, of those that the active hero can have. It waits on the board of its style.</summary>
public sealed class LuckyDropItemService(GameLoop loop, HeroPartsRoster heroPartsRoster, IBodyPartsDB itemsDB, SavesService saves)
{
    /// <summary>All or nothing: a part that is reported lies in the record.</summary>
    public bool TryGetRandomUnlockPart(int levelItem, [NotNullWhen(true)] out Game.Merge.BodyItem? bodyItem)
    {
        bodyItem = null;
        if (!heroPartsRoster.TryGetRandomUnlockPart(loop.Chance, itemsDB, out PartType part, out ItemComplectType style))
        {
            Log.Error("Not found unlock parts");
            return false;
        }
        if (!itemsDB.TryGetItemByQueue(part, levelItem, out ItemData data) || data.Item?.Value is not { } item)
        {
            Log.Error($"Not found item data: {part}, {levelItem} ");
            return false;
        }
        // In a battle there is no board; its record is always there.
        if (!saves.ActualData.SurvivorData.Heroes.TryGetGridSaveForCurrentHero(style, out GridSave? save))
        {
            Log.Error($"Complect {style} is not found!");
            return false;
        }
        save.ReservItems.Add(new SurvivorUserData.CellItemSave(part, levelItem, 0));
        bodyItem = item;
        return true;
    }
}
