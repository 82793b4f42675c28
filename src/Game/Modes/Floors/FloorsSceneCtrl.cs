/*
 * Leads a run on the floors in and out. InitModule enters the level, starts the routine that ends
 * with OnReady, and shows the banner; both ways out hide it again after the base class has done
 * its part.
 */
using System.Collections;
using Engine.Scenes;
using Game.Profile.Records;
using Game.Profile.Remote;
using Game.Shell.Mediation;
using Game.Shell.Phases;

namespace Game.Modes.Floors;

/// <summary>Reports the floors to the phase framework, and leads back to the menu.</summary>
public sealed class FloorsSceneCtrl : ABattleSceneModule
{
    private const string Banner = AdConstants.APP_BANNER;
    private const float AfterInterstitial = 0.5f;

    public override void EndModuleAndLoadMainMenu(EndModuleType endType, object?[] data)
    {
        base.EndModuleAndLoadMainMenu(endType, data);
        NetworkMediator.HideBanner(Banner);
    }

    public override void Leave()
    {
        base.Leave();
        NetworkMediator.HideBanner(Banner);
    }

    protected override void InitModule(int levelIndex, ABasePhaseData phase, UserCustomData userData)
    {
        Enter(levelIndex, phase);
        // The banner below doesn't wait for this routine, which may pause for an interstitial.
        StartRoutine(OnReadyConfirm());
        NetworkMediator.ShowBanner(Banner);
    }

    private IEnumerator OnReadyConfirm()
    {
        // Without a remote config, or with the flag off, OnReady follows with no pause.
        if (NetworkMediator.TryGetRemoteConfig(out RemoteConfigs? remote) && remote.clicker.interstitialBattleStart)
        {
            AdsManager.showInterstitial(AdConstants.BATTLE_START);
            // A fixed half second from the request, whatever becomes of the interstitial.
            yield return new WaitSeconds(AfterInterstitial);
        }
        OnReady();
    }
}
