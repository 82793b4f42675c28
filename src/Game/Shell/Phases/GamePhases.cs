/*
 * Assembles the GameData that the phase framework runs on. The order of Levels matters, because a
 * phase's place there is its index: the menu has 0, where Master begins unless UseStartPhaseIndex
 * is set.
 */
using Engine.Scenes;
using Game.Battle;
using Game.Looks;
using Game.Shell.Records;
using Game.Shell.Saves;

namespace Game.Shell.Phases;

/// <summary>The phases of this game, and what stands between them.</summary>
internal static class GamePhases
{
    /// <summary>
    /// Must not be empty, or GameData.IsValid turns false.
    /// </summary>
    public const string TransitionScene = "Transition";

    public static GameData Create(GameLoop loop) =>
        new()
        {
            TransitionScene = TransitionScene,
            Phases = new CustomPhases { Levels = [new MainMenuOneHeroGridsData(), new YardPhase()] }.AssignDataToMainMenu(),
            CustomCover = LoadScreens.Cover,
            Screens = new Dictionary<PhaseScreenType, Template>
            {
                [PhaseScreenType.Loading] = LoadScreens.Loading,
                [PhaseScreenType.Win] = LoadScreens.Win,
                [PhaseScreenType.Lose] = LoadScreens.Lose,
            },
            Saves = new UserData { InitData = NewPlayer.Create(GameContent.Of(loop)) },
            SaveOnQuit = true,
        };
}
