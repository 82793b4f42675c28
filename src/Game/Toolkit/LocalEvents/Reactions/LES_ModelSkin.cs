/*
 * Turns an event into calls on the IModelSkin of the same object, and does nothing if there is
 * none; the flags in the container choose the calls.
 */
using Engine.Scenes;
using Engine.Sculpting;
using Game.Toolkit.Skins;

namespace Game.Toolkit.LocalEvents.Reactions;

/// <summary>Changes what the object's model wears.</summary>
public sealed class LES_ModelSkin : LESListenerBase<ModelSkinEventContainer>
{
    protected override void OnLocalEventRecieved(ModelSkinEventContainer container)
    {
        if (Object.Get<IModelSkin>() is not { } model)
            return;
        // Stripping comes before dressing, so ResetAll | Equip (1 + 2 = 3) leaves the model in
        // just the presets, while Equip alone adds to what it already wears.
        if (container.Actions.HasFlag(ModelSkinActions.ResetAll))
            model.UnequipAll();
        if (container.Actions.HasFlag(ModelSkinActions.Equip))
            foreach ((int type, bool isSub, ModelMesh prefab) in container.Presets)
                model.EquipSkin(type, prefab, isSub);
    }
}

[Flags]
public enum ModelSkinActions
{
    None = 0,
    ResetAll = 1,
    Equip = 2,
}

public sealed class ModelSkinEventContainer : LESContainerBase
{
    public ModelSkinActions Actions { get; set; }
    public SkinPreset[] Presets { get; set; } = [];

    /// <summary><see cref="Type"/> is the slot's place in the model's list.</summary>
    public readonly record struct SkinPreset(int Type, bool IsSub, ModelMesh Prefab);
}
