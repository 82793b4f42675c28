using Game.Kinds;

namespace Game.Hero.Catalogue;

/// <summary>The parts that go into one slot of the hero.</summary>
public sealed class PlayerBodyItemData
{
    public PlayerItemType PlayerItemType;
    public PlayerSkinType SkinType;
    public List<DropDownItemData> data = [];
}

/// <summary>The piece of the body that a slot stands for.</summary>
public enum PlayerSkinType
{
    hand_left = 0,
    hand_right = 1,
    head = 2,
    legs = 3,
    torso = 4,
    back = 5,
    bracelet = 6,
    necklase = 7,
}
