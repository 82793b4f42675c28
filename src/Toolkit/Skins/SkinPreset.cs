using Engine.Sculpting;

namespace Toolkit.Skins;

/// <summary>A skin and where it goes.</summary>
public readonly record struct SkinPreset<T>(T Type, bool IsSub, ModelMesh SkinPrefab)
    where T : unmanaged, Enum;
