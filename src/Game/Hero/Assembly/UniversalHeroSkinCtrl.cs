using Engine.Scenes;
using Game.Kinds;

namespace Game.Hero.Assembly;

/// <summary>One rig serves all heroes.</summary>
public sealed class UniversalHeroSkinCtrl : AbstractHeroSkinCtrl<UniversalPartsSlotType>
{
    protected override void WhenCreated()
    {
        // Tracks roll where the hero goes, whoever it aims at meanwhile.
        SceneObject place = Object.AddChild("Tracks");
        place.Add<BodyPartAnchor>();
        place.Add<OvveridePartAnchor>().PartType = PartType.Legs_Tank;
        OverrideSkins.Add(new(PartType.Legs_Tank, [place.Transform], true, UniversalPartsSlotType.Legs));
        base.WhenCreated();
    }
}

public enum UniversalPartsSlotType
{
    Head = 1,
    Hand_Left = 2,
    Hand_Right = 3,
    Legs = 4,
    Torso = 5,
}
