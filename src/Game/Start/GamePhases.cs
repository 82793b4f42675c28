using Engine.Scenes;
using Game.Hero.Roster;
using Game.Modes.EndGame;
using Game.Modes.Floors.Levels;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell;
using Game.Shell.Covers;
using Game.Shell.Phases;
using Game.Shell.Texts;

namespace Game.Start;

/// <summary>The phases of this game, and what stands between them.</summary>
internal static class GamePhases
{
    public const string TransitionScene = "Transition";

    /// <summary>The menu comes first: a pause leads back to phase 0, and a floors phase there would never count as new.</summary>
    public static GameData Create(GameLoop loop) =>
        new()
        {
            TransitionScene = TransitionScene,
            Phases = new CustomPhases
            {
                Levels =
                [
                    MenuPhase(MenuTexts.Of(loop), HeroContent.ReadPrices(GameContent.Of(loop))),
                    FloorsPhase(FloorsContent.ReadSequence(GameContent.Of(loop))),
                ],
                DisableHeroSelector = true,
                DisablePVP = true,
            }
                .AssignDataToMainMenu()
                .AssignDataToSurvivor(),
            CustomCover = LoadScreens.Cover,
            LoadingScr = LoadScreens.Loading,
            LoseScr = EndScreens.Lost,
            WinScr = EndScreens.Won,
            Saves = new UserData { InitData = NewPlayer.Create(GameContent.Of(loop)) },
            SaveOnQuit = true,
        };

    /// <summary>The first floor only teaches how to move, so it doesn't come again.</summary>
    private static FloorsOneHeroGridsGameData FloorsPhase(LevelsSequenceAsset floors) =>
        new() { Floors = floors, StartFloorNumberLoopMode = Math.Min(floors.RepeatFrom, floors.levels.Length) };

    private static MainMenuOneHeroGridsData MenuPhase(MenuTexts texts, MainMenuOneHeroGridsData.Heroes[] heroes) =>
        new()
        {
            DisabledTags = { Customizer = true },
            hero = heroes[0].Type,
            heroes = heroes,
            unlockMessage = texts.UnlockHero,
            tabName_merge = texts.Merge,
            tabName_heroSel = texts.Heroes,
            tabName_pvp = texts.Pvp,
            tabName_customizer = texts.Customize,
        };
}
