/*
 * Passes skin events on to the IModelSkin found on the same object. OnInitialize looks it up and
 * runs its Init before any skin is changed; an event then reads the flags of its container to
 * strip the model, equip presets, or both. Without an IModelSkin, events do nothing.
 */
using Engine.Scenes;
using Engine.Sculpting;
using Toolkit.Skins;

namespace Toolkit.LocalEvents.Reactions;

/// <summary>Changes what the object's model wears.</summary>
public sealed class LES_ModelSkin : LESListenerBase<ModelSkinEventContainer>
{
    private IModelSkin? _modelSkin;

    protected override void OnInitialize()
    {
        _modelSkin = Object.Get<IModelSkin>();
        _modelSkin?.Init();
    }

    protected override void OnLocalEventRecieved(ModelSkinEventContainer container)
    {
        if (_modelSkin is null)
            return;
        if (container.actions.Has(ModelSkinEventContainer.Actions.ResetAll))
            _modelSkin.UnequipAll();
        // Presets go on in array order; an empty array equips nothing.
        if (container.actions.Has(ModelSkinEventContainer.Actions.Equip))
            foreach ((int type, bool isSub, ModelMesh prefab) in container.Presets)
                _modelSkin.EquipSkin(type, prefab, isSub);
    }
}

public sealed class ModelSkinEventContainer : LESContainerBase
{
    /// <summary>With both, everything comes off before the presets go on.</summary>
    [Flags]
    public enum Actions
    {
        None = 0,
        ResetAll = 1,
        Equip = 2,
    }

    public Actions actions { get; set; }
    public SkinPreset[] Presets { get; set; } = [];

    /// <summary><see cref="Type"/> is the slot's place in the model's list.</summary>
    public readonly record struct SkinPreset(int Type, bool IsSub, ModelMesh Prefab);
}

public static class ModelSkinEventActionsEx
{
    /// <summary>
    /// Needs every bit of flags: 3 has Equip, since 3 &amp; 2 is 2, while 1 has not, since 1 &amp;
    /// 2 is 0.
    /// </summary>
    public static bool Has(this ModelSkinEventContainer.Actions value, ModelSkinEventContainer.Actions flags) =>
        (value & flags) == flags;
}
