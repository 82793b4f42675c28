using Game.Kinds;
using Game.Profile.Remote;
using Game.Shell.Mediation;
using Game.Shell.Tutorials;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Menu;

/// <summary>Asks for an interstitial each time the player has stayed in the menu for so long, if the remote record wants any.</summary>
internal sealed class MenuInterstitials(TutorialsService? tutorials)
{
    private const float PutOffSeconds = 3;

    private float _interstitial_delayCall = DelayCall;

    /// <summary>Below 0 there are none.</summary>
    private static float DelayCall =>
        NetworkMediator.TryGetRemoteConfig(out RemoteConfigs? remote) ? remote.clicker.interstitialDelayCall : -1;

    private bool IsPlayerBusy =>
        tutorials?.IsAnyTutorialActive(TutorialPriority.Critical) == true
        || UIEvents.IsAnyWindowOpen<Screens3D>()
        || UIEvents.IsWindowOpen(MainMenu.TorsoSelection)
        || UIEvents.IsWindowOpen(MainMenu.BattlePass)
        || UIEvents.IsWindowOpen(TutorialScreen.Menu_UnlockGrid);

    public void Pass(float seconds)
    {
        if (_interstitial_delayCall < 0)
            return;
        _interstitial_delayCall -= seconds;
        if (_interstitial_delayCall > 0)
            return;
        if (IsPlayerBusy)
        {
            _interstitial_delayCall += PutOffSeconds;
            return;
        }
        _interstitial_delayCall = DelayCall;
        AdsManager.showInterstitial(AdConstants.MAIN_MENU_AD_BYTIME);
    }
}
