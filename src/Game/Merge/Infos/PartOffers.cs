using Game.Hero.Styles;
using Game.Kinds;
using Game.Shell.Phases;

namespace Game.Merge.Infos;

/// <summary>What the shop inside a battle may offer: one style after another, its parts in the order in which they open.</summary>
public static class PartOffers
{
    public static PhaseItemsDropDB Create(ItemComplectsDataAsset styles)
    {
        var lists = new List<PhaseItemsDropDB.DropList>();
        foreach (ItemComplectType type in styles.GetAllTypes())
            if (styles.TryGetComplect(type, out ItemComplect style))
                lists.Add(new([.. style.parts.Select(part => new PartItem(part.type, 0))]));
        return new PhaseItemsDropDB { partsLists = lists, visualNewPartsList = [.. lists.Select(list => list.items[0])] };
    }
}
