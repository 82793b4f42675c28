using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Toolkit.Utils;

namespace Game.Toolkit.Skins;

/// <summary>Dresses the <see cref="ModelView"/> on the same object, whose slots bear the names of an enumeration's values.</summary>
public class ModelSkinComponent<T> : Component, IModelSkin
    where T : unmanaged, Enum
{
    private readonly Dictionary<string, ModelMesh?> _defaults = [];
    private readonly List<string> _subSkins = [];

    private ModelView View => Object.Require<ModelView>();

    public bool EquipSkin(T slot, ModelMesh? skin, bool isSub = false) =>
        EquipSkin(EnumUtils<T>.GetArrayIndex(slot), skin, isSub);

    public bool EquipSkin(int slot, ModelMesh? skin, bool isSub)
    {
        if ((uint)slot >= (uint)EnumUtils<T>.Names.Length || skin is null)
        {
            Log.Warning($"Trying to set null prefab on {slot}. Model name {Object.Name}");
            return false;
        }
        string name = EnumUtils<T>.Names[slot];
        if (isSub)
            _subSkins.Add(name += $" + {_subSkins.Count}");
        else
            _defaults.TryAdd(name, View.Get(name));
        View.Set(name, skin);
        return true;
    }

    public void UnequipAll()
    {
        foreach ((string slot, ModelMesh? mesh) in _defaults)
            View.Set(slot, mesh);
        foreach (string slot in _subSkins)
            View.Set(slot, null);
        _defaults.Clear();
        _subSkins.Clear();
    }
}
