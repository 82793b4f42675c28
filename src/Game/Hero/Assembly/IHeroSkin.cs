using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Hero.Assembly;

/// <summary>A hero's own body, whose limbs give way to the parts it wears.</summary>
public interface IHeroSkin
{
    /// <summary>Every limb that shows, its own or a part.</summary>
    IReadOnlyList<ModelKey> Limbs { get; }

    void EquipSkin(UnitPart part);

    /// <summary>The limb that was there before shows again.</summary>
    void UnequipSkin(UnitPart part);

    /// <summary>A place that moves along with a joint, also while another part brings that joint back later.</summary>
    Transform GetBoneTransform(string bone);
}
