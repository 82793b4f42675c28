/*
 * Fills a choice card with a body part: SetPartType hands picture and texts to the base card, and
 * OnSettled reveals the rest once the spin is over. SetPartType has to come before the card
 * settles, since it makes the place icon transparent and only OnSettled fades it in.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Shell.Phases;

namespace Game.Modes.Survivor.Growth;

/// <summary>A part on offer, with the place that it takes: some hands are worn as a hat.</summary>
public sealed class BodyPartRogueLikeButton : ARogueLikeButton
{
    private const float GrowTime = 0.25f;

    public Image PartTypeIcon { get; set; } = null!;
    public ChoiceBadge RecommendedBar { get; set; } = null!;
    public PartType Type { get; private set; }

    public void SetPartType(RogueLikeBodyPart part, int level, PartItemToInfoDB infos)
    {
        Type = part.type;
        ItemToInfo info = infos.GetInfo(part.type);
        SetOffer(infos.GetIcon(part.type, level), info.itemName ?? "", info.descrition ?? "");
        // The slot index is cast to an item type, so this icon shows the place on the body and not
        // the part.
        PartTypeIcon.Surface = infos.GetIcon((PlayerItemType)part.type.ToSlotPosIndex());
        PartTypeIcon.Tint = Colour.White.WithOpacity(0);
        RecommendedBar.Set(part.isRecommended ? "Top pick" : null);
    }

    protected override void OnSettled()
    {
        Tween.Value(0, 1, GrowTime, alpha => PartTypeIcon.Tint = Colour.White.WithOpacity(alpha)).For(PartTypeIcon).InRealTime();
        RecommendedBar.Show();
    }
}
