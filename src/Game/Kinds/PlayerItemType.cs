namespace Game.Kinds;

/// <summary>Where on the hero a part sits.</summary>
public enum PlayerItemType
{
    Undefined = -1,
    Head = 0,
    Hands = 1,
    Legs = 2,
    Back = 3,
    Hands_Meta = 4,
    Torso_Meta = 5,
    Necklase_Meta = 6,
    Bracelet_Meta = 7,
}
