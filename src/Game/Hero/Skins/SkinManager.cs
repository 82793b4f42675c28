/*
 * Dresses the character component on its own object in one of the listed outfits, picked by
 * position.
 */
using Engine.Drawing;
using Engine.Scenes;
using Toolkit.Skins;

namespace Game.Hero.Skins;

/// <summary>Whole outfits to choose from.</summary>
public sealed class PlayerSkinData(params PlayerSkinData.Data[] data)
{
    public IReadOnlyList<Data> DataSkins => data;

    public readonly record struct Data(SkinPreset<CharacterSkinComponent.SkinType>[] SkinDatas, Surface? IconShop);
}

/// <summary>Changes a character from one outfit into another.</summary>
public sealed class SkinManager : Component
{
    /// <summary>
    /// Empty by default, so no index is valid until outfits are set.
    /// </summary>
    public PlayerSkinData PlayerSkinData { get; set; } = new();

    public void SetSkinIndex(int index)
    {
        CharacterSkinComponent character = Object.Require<CharacterSkinComponent>();
        // Slots that the new outfit leaves out would otherwise keep what the last one put there.
        character.UnequipAll();
        character.EquipMultiplySkins(PlayerSkinData.DataSkins[index].SkinDatas);
    }
}
