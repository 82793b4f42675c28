using Engine.Sculpting;

namespace Game.Toolkit.Skins;

/// <summary>A model whose parts can be swapped, each slot by its place in the model's list of slots.</summary>
public interface IModelSkin
{
    /// <summary>A main skin takes the slot's place; a sub skin is worn on top of it. False if it can't be put on.</summary>
    bool EquipSkin(int slot, ModelMesh? skin, bool isSub);

    void UnequipAll();
}
