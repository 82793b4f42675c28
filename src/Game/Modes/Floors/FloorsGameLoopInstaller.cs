/*
 * Fills the container with what a battle on the floors needs: first the services common to
 * battles, then those for rewards, levels, boosters and the run. The order in which some of them
 * start and step is set apart from this, in FloorsOrdersInstaller.
 */
using Engine.Composition;
using Engine.Scenes;
using Game.Battle.Loot;
using Game.Battle.Players;
using Game.Battle.Running;
using Game.Battle.Waves;
using Game.Kinds;
using Game.Menu;
using Game.Modes.Floors.Boosters;
using Game.Modes.Floors.Levels;
using Game.Modes.Floors.Rewards;
using Game.Modes.Floors.Run;
using Game.Shell.Composition;
using Game.Shell.WorldWindows;

namespace Game.Modes.Floors;

/// <summary>The battle as it is played on the floors.</summary>
internal sealed class FloorsGameLoopInstaller(Scene scene) : SerializedSceneInstaller
{
    protected override void InstallBindings()
    {
        // The game mode is passed along here, so the common services are bound for the floors.
        BattleServices.Bind(Container, scene, Gamemode.Floors);
        // The preset is worked out at once from the scene's loop and bound as a finished object,
        // unlike the types below.
        BindFromInstance(CameraPreset.Of(scene.Loop));
        BindFromNew<CreatePlayerService>();
        BindFromNew<LevelsWinLoseAnalytics>();
        BindFromNew<NextShards>();
        BindFromNew<NextTokens>();
        BindFromNew<FloorRewardsDistributor>();
        Container.Bind<LevelContext>(Contracts.Self);
        Container.Bind<FloorsLevelCtrl>(Contracts.Self);
        Container.Bind<BattlePace>(Contracts.Self);
        Container.Bind<UIBoosterService>(Contracts.Self);
        BindFromNew<FloorsGameCtrl>();
        // Made from a template, because it needs a scene object to live on.
        BindFromNewPrefab<UIOverlay3DCtrl>(WorldWindowLayouts.Manager);
    }
}
