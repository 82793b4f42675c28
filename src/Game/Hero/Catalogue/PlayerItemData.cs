using Game.Kinds;
using Game.Merge;

namespace Game.Hero.Catalogue;

/// <summary>One kind of part, at all its levels.</summary>
public sealed class PlayerItemData
{
    public PartType ItemsType;
    public string itemName = "";
    public string itemDesc = "";
    public BodyItemData itemsData = new();
}
