using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Shell.Phases;

namespace Game.Modes.Survivor.Growth;

/// <summary>A part on offer, with the kind of limb it is.</summary>
public sealed class BodyPartRogueLikeButton : ARogueLikeButton
{
    private const float GrowTime = 0.25f;

    private bool _isRecommended;

    public Image PartTypeIcon { get; set; } = null!;
    public SceneObject RecommendedBar { get; set; } = null!;
    public PartType Type { get; private set; }

    public void SetPartType(RogueLikeBodyPart part, int level, PartItemToInfoDB infos)
    {
        (Type, _isRecommended) = (part.type, part.isRecommended);
        ItemToInfo info = infos.GetInfo(part.type);
        SetOffer(infos.GetIcon(part.type, level), info.itemName ?? "", info.descrition ?? "");
        PartTypeIcon.Surface = infos.GetIcon(part.type.ToSlotType());
        PartTypeIcon.Tint = Colour.White.WithOpacity(0);
        RecommendedBar.ActiveSelf = false;
    }

    protected override void OnSettled()
    {
        Tween.Value(0, 1, GrowTime, alpha => PartTypeIcon.Tint = Colour.White.WithOpacity(alpha)).For(PartTypeIcon).InRealTime();
        if (!_isRecommended)
            return;
        RecommendedBar.ActiveSelf = true;
        RecommendedBar.Transform.LocalScale = new(1, 0, 1);
        RecommendedBar.Transform.ScaleTo(1, GrowTime).With(Ease.OutBack).InRealTime();
    }
}
