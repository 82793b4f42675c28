/*
 * Describes the arena to the shell as one game mode: its scene, windows, result views, content and
 * single phase. Phase registers the act and the level in the asset catalogue under their keys and
 * returns data that refers to them by the same keys. The level itself is put together by
 * BuildLevel when its template is built. Tuning, act and growth all come from the content that
 * Mode declares.
 */
using Engine.Scenes;
using Game.Battle.Rooms.Pieces;
using Game.Battle.Space;
using Game.Battle.Waves;
using Game.Hero;
using Game.Hero.Skills;
using Game.Kinds;
using Game.Modes.Survivor.Display;
using Game.Modes.Survivor.Growth;
using Game.Modes.Survivor.Heal;
using Game.Modes.Survivor.Results;
using Game.Shell;
using Game.Shell.Phases;
using Orix.Addressed;

namespace Game.Modes.Survivor;

internal static class SurvivorMode
{
    /// <summary>
    /// Serves both as the key in the catalogue and in the phase's reference, so the two can't drift
    /// apart.
    /// </summary>
    private const string PitLevel = "the-pit-level";

    public static readonly GameMode Mode = new(SurvivorScene.Name, SurvivorScene.Build)
    {
        Models = static loop => [.. HeroBuilderService.BattleModelsOfActiveHero(loop)],
        Phases = static loop => [Phase(loop)],
        Windows =
        [
            new(GameScreen.SurvivorGamePlay, ArenaLayouts.Display, 110),
            new(GameScreen.ChoiseBodyPart, ChoiceLayouts.BodyParts, 150),
            new(GameScreen.ChoisePassiveSkill, ChoiceLayouts.PassiveSkills, 150),
            new(GameScreen.PassiveAbilityRewardOffer, PassiveAbilityOfferWindow.Template, 151),
            new(GameScreen.HealReward, UIPlayerHealRewardWindow.Layout, 152),
            // Over the result that waits for it.
            new(GameScreen.SubPhaseResult, UISubWinLoseWindow.Template, 196),
        ],
        EndViews = ArenaResults.Views,
        Content = static content =>
        {
            // Phase and BuildLevel read their values from these three, so a new source of content
            // has to be declared here as well.
            ArenaTuning.Declare(content);
            ActContent.Declare(content);
            GrowthContent.Declare(content);
        },
    };

    private static SurvivorGameData Phase(GameLoop loop)
    {
        // Only ways to make the assets are handed in here; the act is read and the level built
        // when the catalogue calls them.
        AssetCatalogue assets = loop.GetOrCreate<AssetCatalogue>();
        assets.Add(ActContent.Pit, () => GameContent.Of(loop).Read<ActData>(ActContent.Pit));
        assets.Add(PitLevel, () => new Template(PitLevel, root => BuildLevel(root, loop)));
        // The number of waves is counted from the same act that ActWaves refers to, so a longer
        // act needs no change here.
        return new SurvivorGameData
        {
            name = "The Pit",
            Level = new ObjectReference<SurvivorLevelCtrl>(PitLevel),
            ActWaves = new ObjectReference<ActData>(ActContent.Pit),
            TotalWaves = GameContent.Of(loop).Read<ActData>(ActContent.Pit).Waves.Length,
            OpensAfterFloors = ArenaTuning.Of(loop).OpensAfterFloors,
            unlockHero = HeroesType.None,
            UsingPassiveSkillRoster = [new([.. PassiveSkillsData.Of(loop).AllTypes], UpgradeOfferFrequency: 0)],
            UsingBodyPartsData = GrowthContent.Read(GameContent.Of(loop)).Parts,
            __Addressable = true,
        };
    }

    private static void BuildLevel(SceneObject root, GameLoop loop) =>
        root.Add<SurvivorLevelCtrl>(level =>
        {
            // The hero's starting place is a child of the level's root, and moves with it.
            level.PlayerSpawnPoint = root.AddChild("Start").Add<SpawnPoint>().Transform;
            level.ArenaData = new ArenaData(
                EnvType.Graveyard,
                LevelType.Infinity,
                ArenaTuning.Of(loop).SpawnSettings,
                ActContent.ReadGround(GameContent.Of(loop))
            );
        });
}
