/*
 * Offers a locked part in a reward window and, if the player accepts, asks the popups service to
 * present the advertisement. UnlockItem hands the window its callbacks, and OnTryClaimItem runs
 * the caller's action only when the outcome counts as earned. Install has to run first, since it
 * finds the popups service. No record of the part is kept here: the caller's action does the
 * unlocking.
 */
using Engine.Scenes;
using Game.Hero.Events;
using Game.Merge.Shows;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Game.Shell.WorldWindows;
using Toolkit.Features;
using Toolkit.Windows;

namespace Game.Merge.Grids;

/// <summary>Lets the player open a locked part early by watching an advertisement.</summary>
public sealed class ItemUnlockByAd : AScriptableObjectFeature
{
    private const string Place = AdConstants.BODYITEM_UNLOCK;

    private PopupsService? _popupsService;

    public string headerTitle_bodyPart { get; init; } = "Open it early?";
    public bool changeClaimTitle { get; init; } = true;
    public string claimTitle_adBtn { get; init; } = "Open it";
    public bool useXCloseButton { get; init; }

    public override void Install(IDiProvider diProvider)
    {
        base.Install(diProvider);
        _popupsService = (diProvider as InjectDiProvider)?.Container.Resolve<PopupsService>();
    }

    /// <param name="itemModel">What stands for the part on the board.</param>
    /// <param name="onUnlock">Runs once the advertisement has been watched.</param>
    /// <param name="description">How the part opens otherwise.</param>
    public void UnlockItem(Template itemModel, Action onUnlock, string description)
    {
        // A tap while one of these windows is open is dropped, and onUnlock with it.
        if (UIEvents.IsAnyWindowOpen<Screens3D>())
            return;
        var offer = new RewardBodyItemData(
            OnShow: static () => AdsManager.trackRewardedOffer(Place),
            OnGetFree: () => OnTryClaimItem(onUnlock),
            OnClose,
            useXCloseButton,
            changeClaimTitle,
            claimTitle_adBtn
        );
        UIEvents.ShowWindow(
            Screens3D.UIPopUpItemReward,
            offer,
            new RewardItemInfo(itemLevel: 0, useOnlyTextMess: true, description),
            new RewardItemModel(itemModel, headerTitle_bodyPart)
        );
        // Paired with the false in OnClose, so hiding the window by another way would leave
        // listeners believing it is still up.
        UIEventServices.CallOnShowRewardPopUp(true);
    }

    private static void OnClose()
    {
        UIEvents.HideWindow(Screens3D.UIPopUpItemReward);
        UIEventServices.CallOnShowRewardPopUp(false);
    }

    private void OnTryClaimItem(Action onUnlock)
    {
        _popupsService.AskForPresent(
            Place,
            isEarned =>
            {
                if (!isEarned)
                {
                    // The offer isn't closed here, so the player can try again.
                    _popupsService.TellNotReady();
                    return;
                }
                // Closed first, so that whatever onUnlock shows comes after the offer is gone.
                OnClose();
                onUnlock();
            }
        );
    }
}
