using Game.Hero.Catalogue;

namespace Game.Merge;

/// <summary>What a part is at each merge level; the place in the list is the level.</summary>
public sealed class BodyItemData
{
    public List<ItemData> data = [];
}
