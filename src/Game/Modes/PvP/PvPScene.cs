/*
 * Builds the scene in which a duel is fought and lists the models it needs. Build makes the camera
 * and the scene module first, since the installers take them, then composes the container, and
 * only then can the stick get its Joystick from it. Models gathers those of the floor, the
 * spectators and the player's hero, and adds those of the opponent that AIPlayerService keeps in
 * the save.
 */
using Engine.Composition;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Cameras;
using Game.Battle.Players;
using Game.Battle.Rooms.Maps;
using Game.Hero;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Looks;
using Game.Modes.PvP.Arena;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Composition;
using Game.Shell.Lights;
using Gloomhold;

namespace Game.Modes.PvP;

/// <summary>The scene of a duel. The arena itself is built when the duel begins.</summary>
internal static class PvPScene
{
    public const string Name = "GamePvP";

    public static void Build(Scene scene)
    {
        // Until somebody shouts "Fight!".
        AudioManager.Instance.PlayMusic(play: false);
        Camera camera = BattleCamera.AddTo(scene);
        PvPSceneCtrl module = scene.Create("Module").Add<PvPSceneCtrl>();
        Container container = scene.Compose(
            new MainCameraInstaller(camera),
            new LightInstaller(isMainMenu: false, EnvType.OutdoorLab),
            new CleanupPoolsOnSceneExitInstaller(),
            new PVP_GameLoopInstaller(scene),
            new InitStraelSceneCtrlWithInjectInstaller(module),
            new PVP_OrdersInstaller()
        );
        scene.AddCanvas("Stick").Add<UIProvider>(stick => stick.Joystick = container.Resolve<Joystick>());
    }

    /// <summary>The opponent's as well, or he would drop in without his limbs.</summary>
    public static IReadOnlyCollection<ModelKey> Models(GameLoop loop)
    {
        IEnumerable<ModelKey> models =
        [
            .. FloorScenery.Models,
            .. Spectators.Models,
            .. HeroBuilderService.BattleModelsOfActiveHero(loop),
        ];
        AIPlayerService.SaveData next = DataPhaseMediator.Instance.SurvivorDataSaved.aIPlayerSave;
        // With no opponent saved, or no asset for his hero type, the list stays as it is above.
        if (
            next.nextAIPlayerHeroType is { } type
            && loop.Get<Container>().Resolve<HeroesService>().TryGetHeroAsset(type, out HeroAsset? hero)
        )
        {
            // The save keeps parts as pairs of type and level, while BattleModelsOf is given
            // CellItemSave, so each pair is converted.
            var worn = next.AIPlayerEquipement.Select(part => new SurvivorUserData.CellItemSave(part.Type, part.Level, 0));
            models = models.Concat(HeroBuilderService.BattleModelsOf(hero, worn, PartsContent.Of(loop)));
        }
        // Concat and Distinct run only now. The caller gets a finished collection, in which a
        // model that both heroes need is listed once.
        return [.. models.Distinct()];
    }
}
