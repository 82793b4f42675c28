using System.Collections;
using Engine.Composition;
using Engine.Scenes;
using Game.Kinds;
using Game.Profile.Records;
using Game.Profile.Remote;
using Game.Profile.Saves;
using Game.Shell.Covers;
using Game.Shell.Mediation;
using Game.Shell.Phases;
using Toolkit.Windows;

namespace Game.Modes.Floors;

/// <summary>Reports the floors to the phase framework, and leads back to the menu.</summary>
public sealed class FloorsSceneCtrl : ACustomSceneModule
{
    private const string Banner = "ad_banner_gameplay";
    private const float AfterInterstitial = 0.5f;

    private Container _diContainer = null!;

    public override Container ModuleDiContainer => _diContainer;

    public int mainMenuPhaseIndex => GetAllPhasesByType<AMainMenuPhase>()[0].PhaseIndex;

    public void Construct(Container diContainer) => _diContainer = diContainer;

    /// <summary>Shows how the run went, and then the menu.</summary>
    public void EndModuleAndLoadMainMenu(EndModuleType endType, object?[] data)
    {
        EndModuleAndLoadPhaseByIndex(endType, mainMenuPhaseIndex, data);
        NetworkMediator.HideBanner(Banner);
    }

    /// <summary>Straight to the menu.</summary>
    public void Leave()
    {
        LaunchPhase(mainMenuPhaseIndex);
        NetworkMediator.HideBanner(Banner);
    }

    protected override void InitModule(int levelIndex, ABasePhaseData phase, UserCustomData userData)
    {
        DataPhaseMediator.Instance.Enter(levelIndex, phase, this);
        DataPhaseMediator.Instance.LocationData.ColdLaunch = false;
        FirstLoadScreen.Destroy();
        StartRoutine(OnReadyConfirm());
        NetworkMediator.ShowBanner(Banner);
    }

    /// <summary>Whoever turns to another window has paused, as if by the button.</summary>
    protected override void WhenFocusChanged(bool hasFocus)
    {
        if (hasFocus || !UIEvents.IsWindowOpen(GameScreen.Default))
            return;
        UIEvents.HideWindow(GameScreen.Default);
        UIEvents.ShowWindow(GameScreen.Pause);
    }

    private IEnumerator OnReadyConfirm()
    {
        if (NetworkMediator.TryGetRemoteConfig(out RemoteConfigs? remote) && remote.clicker.interstitialBattleStart)
        {
            AdsManager.showInterstitial(AdConstants.BATTLE_START);
            yield return new WaitSeconds(AfterInterstitial);
        }
        OnReady();
    }
}
