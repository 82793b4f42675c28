using Engine.Drawing;
using Engine.Sculpting;

namespace Toolkit.Skins;

/// <summary>One skin that a model wears, or wore.</summary>
public readonly record struct SkinData<T>(ModelMesh? Mesh, ModelSkinComponent<T>? RootSkinCtrl, bool IsSub, T SkinType)
    where T : unmanaged, Enum
{
    private readonly int _code;

    internal SkinData(ModelMesh mesh, ModelSkinComponent<T> rootSkinCtrl, bool isSub, T skinType, int code)
        : this(mesh, rootSkinCtrl, isSub, skinType) => _code = code;

    /// <summary>Marks what was changed where the skins of a model are listed.</summary>
    public static Colour ModifiedMeshColor { get; } = new(0.2f, 0.6470588f, 0.8862745f, 1);

    public Colour Color => Mesh is null ? Colour.White : ModifiedMeshColor;

    /// <summary>Tells apart skins that share a mesh; -1 for none.</summary>
    public int MeshHashCode => Mesh is null ? -1 : _code;

    /// <summary>Takes this very skin off. What has taken its place since stays on.</summary>
    public void Unequip()
    {
        if (RootSkinCtrl is not { } model)
            return;
        if (!model.IsWorn(this))
            model.CheckSubSkinsForNulls();
        else if (IsSub)
            model.UnequipSubSkinByMeshHashcode(MeshHashCode);
        else
            model.UnequipSkin(SkinType);
    }
}
