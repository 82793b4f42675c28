/*
 * Sets up the services of a duel's scene and the order in which they run. PVP_GameLoopInstaller
 * binds the shared battle services for the PvP gamemode and adds the duel's own, while
 * PVP_OrdersInstaller only gives order numbers to types. PvPScene.Build hands both to the scene's
 * container.
 */
using Engine.Composition;
using Engine.Scenes;
using Game.Battle.Players;
using Game.Battle.Running;
using Game.Battle.Waves;
using Game.Kinds;
using Game.Menu;
using Game.Modes.PvP.Run;
using Game.Shell;
using Game.Shell.Composition;
using Game.Shell.Phases;
using Game.Shell.WorldWindows;

namespace Game.Modes.PvP;

/// <summary>The battle as it is fought between two heroes.</summary>
internal sealed class PVP_GameLoopInstaller(Scene scene) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        BattleServices.Bind(Container, scene, Gamemode.PvP);
        BindFromInstance(CameraPreset.Of(scene.Loop));
        BindFromInstance(PvPFakePlayerGenSettings.Read(GameContent.Of(scene.Loop)));
        BindFromNew<CreatePlayerService>();
        BindFromNew<LevelsWinLoseAnalytics>();
        BindFromNew<AIPlayerService>();
        // Its Initialize books a duel that is still marked open as lost, so Open may be called
        // only after that.
        BindFromNew<DuelBook>();
        Container.Bind<BattlePace>(Contracts.Self);
        BindFromNew<PvPGameCtrl>();
        BindFromNewPrefab<UIOverlay3DCtrl>(WorldWindowLayouts.Manager);
    }
}

/// <summary>The player's hero stands before the battle takes him in, and the duel finds both.</summary>
internal sealed class PVP_OrdersInstaller : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        InitOrder<TimeService>(-200);
        InitOrder<CreatePlayerService>(-89);
        InitOrder<EcsStartupService>(-81);
        // Has to stay behind -89 and -81, or the duel would be set up before the hero and the
        // battle are there.
        InitOrder<PvPGameCtrl>(-79);
        InitOrder<StraelSceneModuleRunner>(100);
        FixedUpdateOrder<PvPGameCtrl>(-102);
    }
}
