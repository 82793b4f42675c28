using Engine.Scenes;
using Game.Battle;
using Game.Looks;

namespace Game.Shell.Phases;

/// <summary>The phases of this game, and what stands between them.</summary>
internal static class GamePhases
{
    public const string TransitionScene = "Transition";

    public static GameData Create() =>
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
            SaveOnQuit = true,
        };
}
