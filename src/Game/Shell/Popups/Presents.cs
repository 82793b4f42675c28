using Game.Shell.Mediation;

namespace Game.Shell.Popups;

/// <summary>How the player asks for what an advertisement pays.</summary>
public static class Presents
{
    /// <summary>Shows the advertisement of this place, or says that there is none at the moment.</summary>
    /// <param name="onClose">Hears whether it was earned; nothing if there was none.</param>
    public static void AskForPresent(this PopupsService? popups, string place, Action<bool> onClose)
    {
        if (AdsManager.isRewardedAvailable(place))
            AdsManager.showRewarded(place, onClose);
        else
            popups.TellNotReady();
    }

    public static void TellNotReady(this PopupsService? popups) =>
        popups?.ShowAutoHideNotification(AutoNotificationPreset.AdIsNotReady);
}
