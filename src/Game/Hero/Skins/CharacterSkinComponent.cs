using Toolkit.Skins;

namespace Game.Hero.Skins;

/// <summary>A character that can change every limb, and has room for many tentacles.</summary>
public sealed class CharacterSkinComponent : ModelSkinComponent<CharacterSkinComponent.SkinType>
{
    public enum SkinType
    {
        TentacleTopLeft = 0,
        TentacleTopRight = 1,
        TentacleBottomLeft = 2,
        TentacleBottomRight = 3,
        TentacleTopLeft_1 = 4,
        TentacleTopRight_1 = 5,
        TentacleTopLeft_2 = 6,
        TentacleTopRight_2 = 7,
        TentacleTopLeft_3 = 8,
        TentacleTopRight_3 = 9,
        hand_left = 10,
        hand_right = 11,
        head = 12,
        legs = 13,
        torso = 14,
        back = 15,
        bracelet = 16,
        necklase = 17,
    }

    /// <param name="unequipSubMesh">Takes off what is worn on top of it too.</param>
    public void UnequipSkin(SkinType slot, bool unequipSubMesh)
    {
        UnequipSkin(slot);
        for (int i = SubSkins.Count - 1; i >= 0 && unequipSubMesh; i--)
            if (SubSkins[i].SkinType == slot)
                UnequipSubSkinByIndex(i);
    }
}
