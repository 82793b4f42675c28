using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Modes.EndGame;
using Game.Modes.Floors.Rewards;
using Game.Shell.Mediation;

namespace Game.Modes.Floors.Results;

/// <summary>The ways to take a reward: as it is or, where there are advertisements, raised by watching one.</summary>
public sealed class ClaimButtons : Component
{
    private float _delay;

    public ButtonInfo XADClaimBtn { get; set; } = null!;
    public ButtonInfo X1ClaimBtn { get; set; } = null!;

    /// <summary>What the plain claim says when it stands alone.</summary>
    public string X1ClaimMessOnFirstLaunch { get; set; } = "Claim {#}";

    /// <summary>On even where none would be shown, to see how it looks.</summary>
    public bool OffersAdvertisement { get; set; }

    /// <summary>How the plain claim looks and lies when it stands alone, and beside the other.</summary>
    public (PanelLook Look, float Width, float X) Alone { get; set; }
    public (PanelLook Look, float Width, float X) Beside { get; set; }

    /// <param name="plain">None if the run has brought no coins.</param>
    /// <param name="delayAppearClaimX1">In seconds, for a plain claim beside another.</param>
    public void Show(FloorDoneData done, CurrencyPack? plain, float delayAppearClaimX1)
    {
        bool isAlone = done.HideClaimAdReward || !(OffersAdvertisement || AdsManager.ShowsAdvertisements);
        _delay = isAlone ? 0 : delayAppearClaimX1;
        XADClaimBtn.Btn.Object.ActiveSelf = !isAlone;
        XADClaimBtn.Say(done.RewardCurrencyPack_afterAD.amount);
        XADClaimBtn.SetButtonState(!isAlone, bubble: !isAlone);
        X1ClaimBtn.Say(plain?.amount, isAlone ? X1ClaimMessOnFirstLaunch : null);
        X1ClaimBtn.SetButtonState(interactable: true, bubble: isAlone);
        (PanelLook look, float width, float x) = isAlone ? Alone : Beside;
        X1ClaimBtn.Btn.Object.Require<Panel>().Look = look;
        Rect place = X1ClaimBtn.Btn.Object.Require<Rect>();
        place.Sized(width, place.Size.Y).At(x, place.AnchoredPosition.Y);
    }

    /// <summary>From now on the plain claim is awaited.</summary>
    public void BeginDelay() => ButtonInfo.DelayShow(X1ClaimBtn.Btn, _delay);

    public void Lock()
    {
        XADClaimBtn.SetButtonState(interactable: false, bubble: false);
        X1ClaimBtn.SetButtonState(interactable: false, bubble: false);
    }
}
