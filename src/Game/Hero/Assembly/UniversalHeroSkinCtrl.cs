using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Hero.Assembly;

/// <summary>
/// One rig serves all heroes. What shows is worked out anew from the body and all that is worn, so that taking a part off
/// leaves no trace.
/// </summary>
public sealed class UniversalHeroSkinCtrl : Component, IHeroSkin
{
    private readonly List<UnitPart> _worn = [];

    /// <summary>The hero as it was born.</summary>
    public IReadOnlyList<ModelKey> Body { get; set; } = [];

    /// <summary>Below 1 all of it has fewer triangles, as is enough for a hero that is seen from afar.</summary>
    public float Detail { get; set; } = 1;

    public IReadOnlyList<ModelKey> Limbs => Figure.Parts;

    private HeroFigure Figure => Object.Require<HeroFigure>();

    public void EquipSkin(UnitPart part)
    {
        _worn.Add(part);
        Dress();
    }

    public void UnequipSkin(UnitPart part)
    {
        if (_worn.Remove(part))
            Dress();
    }

    public Transform GetBoneTransform(string bone)
    {
        foreach (SceneObject child in Object.Children)
            if (!child.IsDestroyed && child.Name == bone && child.Get<BoneAnchor>() is not null)
                return child.Transform;
        SceneObject anchor = Object.AddChild(bone);
        anchor.Add<BoneAnchor>(follow => (follow.Pose, follow.Bone) = (Figure.Animator.Pose, bone));
        return anchor.Transform;
    }

    protected override void WhenCreated() => Dress();

    private void Dress()
    {
        var limbs = new List<ModelKey>(Body);
        Gait gait = Gait.Walk;
        foreach (UnitPart part in _worn)
        {
            string slot = part.Limb;
            int at = limbs.FindIndex(limb => HeroFigure.SlotOf(limb) == slot);
            if (at < 0)
                limbs.Add(part.Model);
            else
                limbs[at] = part.Model;
            if (part.Gait != Gait.Walk)
                gait = part.Gait;
        }
        Figure.Parts = [.. limbs.Select(limb => limb with { Detail = Detail })];
        BodyKind kind = gait.ToBody();
        if (Figure.Animator.Kind != kind)
            Figure.Animator.Kind = kind;
        Figure.Animator.TuckLegs(gait != Gait.Walk);
    }
}
