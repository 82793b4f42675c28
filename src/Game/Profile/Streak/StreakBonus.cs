using Engine.Interface;
using Engine.Scenes;
using Toolkit.Texts;

namespace Game.Profile.Streak;

/// <summary>Shows what the player has taken from an offer. Without an offer there is nothing to show.</summary>
public sealed class StreakBonus : Component
{
    public bool UseAdOffer { get; set; }
    public AdOffer? AdOffer { get; set; }
    public Image IconField { get; set; } = null!;
    public Label BonusTField { get; set; } = null!;

    /// <summary>How much of it is left.</summary>
    public float BonusVal { get; private set; }

    public void Init()
    {
        if (!UseAdOffer || AdOffer is not { } offer)
        {
            Object.ActiveSelf = false;
            return;
        }
        offer.OnOfferActive = () => Object.ActiveSelf = false;
        offer.OnOfferUsed = () => Show(offer);
    }

    private void Show(AdOffer offer)
    {
        Object.ActiveSelf = true;
        Object.SiblingIndex = int.MaxValue;
        IconField.Surface = offer.OfferIcon.Surface;
        BonusTField.Append(offer.OfferText).End();
        BonusVal = offer.OfferVal;
    }
}
