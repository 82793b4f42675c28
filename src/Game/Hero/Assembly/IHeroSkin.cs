using Engine.Scenes;
using Engine.Sculpting;
using Game.Kinds;

namespace Game.Hero.Assembly;

/// <summary>A hero's own body, whose limbs give way to the parts it wears.</summary>
public interface IHeroSkin
{
    MainHeroProvider ComponentsProvider { get; }

    /// <summary>The model.</summary>
    SceneObject Object { get; }

    /// <summary>Every limb that shows, its own or a part.</summary>
    IReadOnlyList<ModelKey> Limbs { get; }

    void EquipSkin(UnitPart part);

    /// <summary>The limb that was there before shows again.</summary>
    void UnequipSkin(UnitPart part);

    /// <summary>Adds the slots of this model where a kind of part would show; false if there are none.</summary>
    bool TryGetSkinIndexes(PartType partType, ICollection<int> indexes);

    /// <summary>Where parts sit that are things of their own; false for kinds that this model can't carry so.</summary>
    bool TryGetSkinOverride(PartType partType, out OverrideSkinData data);
}

/// <param name="anchors">What each object of the part hangs below.</param>
/// <param name="hideDefaultSkin">A limb of the body makes way.</param>
/// <param name="defaultSkinIndex">That limb's place among the slots, or -1.</param>
public readonly record struct OverrideSkinData(
    PartType partType,
    IReadOnlyList<Transform> anchors,
    bool hideDefaultSkin,
    int defaultSkinIndex
);
