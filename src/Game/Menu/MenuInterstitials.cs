using System.Collections;
using Engine.Scenes;
using Game.Kinds;
using Game.Profile.Remote;
using Game.Shell.Covers;
using Game.Shell.Mediation;
using Game.Shell.Tutorials;
using Game.Shell.WorldWindows;
using Toolkit.Windows;

namespace Game.Menu;

/// <summary>Asks for an interstitial each time the player has stayed in the menu for so long, if the remote record wants any.</summary>
internal sealed class MenuInterstitials(TutorialsService? tutorials)
{
    private const float PutOffSeconds = 3;
    private const float LaunchPatience = 5;
    private const float LaunchStep = 0.25f;
    private const float LaunchLingers = 0.5f;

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

    /// <summary>The first load screen stays until there is an advertisement to open the game with, but not for long.</summary>
    public static IEnumerator ShowOnLaunch()
    {
        for (
            float left = LaunchPatience;
            left > 0 && !AdsManager.isInterstitialAvailable(AdConstants.APP_LAUNCH);
            left -= LaunchStep
        )
            yield return new WaitSeconds(LaunchStep);
        AdsManager.showAppOpenAd(AdConstants.APP_LAUNCH);
        yield return new WaitSeconds(LaunchLingers);
        FirstLoadScreen.Destroy();
    }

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
