using System.Diagnostics.CodeAnalysis;
using Engine.Scenes;
using Engine.Sculpting;

namespace Toolkit.Skins;

/// <summary>
/// A model whose parts can be swapped, each slot by its place in the model's list of slots. A main skin hides what the slot
/// shows by default; sub skins are worn on top, as many as one likes. Slots that don't exist do nothing.
/// </summary>
public interface IModelSkin
{
    /// <summary>What is shown now, or none if it can't be put on.</summary>
    ModelMesh? EquipSkin(int slot, ModelMesh? skin, bool isSub);

    bool HasSkin(int slot);

    bool HasSubSkin(ModelMesh? mesh);

    /// <summary>A place that moves along with a joint; false while the model has no such joint.</summary>
    bool TryGetBoneTransform(string boneName, [NotNullWhen(true)] out Transform? bone);

    bool TryGetDefaultRenderer(int slot, [NotNullWhen(true)] out ModelMesh? mesh);

    bool TryGetEquipedRenderer(int slot, [NotNullWhen(true)] out ModelMesh? mesh);

    /// <summary>Lists a slot's sub skins in the order they were put on; true if there are any.</summary>
    bool GetSubRenderers(int slot, ICollection<ModelMesh> list, bool clearList = true);

    void SetDefaultRendererActive(int slot, bool active);

    void UnequipSubSkinByMesh(ModelMesh? mesh);

    /// <summary>By <see cref="SkinData{T}.MeshHashCode"/>, for skins that share a mesh.</summary>
    void UnequipSubSkinByMeshHashcode(int meshHashCode);

    /// <summary>By its place among all sub skins, which are kept in the order they were put on.</summary>
    void UnequipSubSkinByIndex(int index);

    /// <summary>Takes off the main skin and shows the default again.</summary>
    void UnequipSkin(int slot);

    void UnequipAllMainSkins();

    void UnequipAllSubSkins();

    void UnequipAll();

    /// <summary>Learns the places that were set up by hand. Only the first call counts.</summary>
    void Init();
}
