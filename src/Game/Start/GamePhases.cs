/*
 * Builds the GameData that the phase framework runs on: the phases of all modes in one list, the
 * conditions that unlock parts of the menu, the cover and end screens, and the data of a new
 * player. It reads content files through the loop, so those must be installed before Create is
 * called.
 */
using Engine.Scenes;
using Game.Menu.WelcomeBack;
using Game.Modes.EndGame;
using Game.Modes.Survivor;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell;
using Game.Shell.Covers;
using Game.Shell.Phases;

namespace Game.Start;

/// <summary>The phases of all modes, and what stands between them.</summary>
internal static class GamePhases
{
    /// <summary>
    /// Also the name under which GameScenes registers the scene; both must stay the same.
    /// </summary>
    public const string TransitionScene = "Transition";

    public static GameData Create(GameLoop loop)
    {
        // The numbers of wins that open the heroes, the duels and the wardrobe come from this
        // content, not from code.
        MenuDoors doors = MenuDoors.Of(loop);
        return new()
        {
            TransitionScene = TransitionScene,
            Phases = new CustomPhases
            {
                Levels = [.. GameModes.All.SelectMany(mode => mode.Phases(loop))],
                StateWaveChill = ArenaTuning.Of(loop).Calm,
                LockRestoreGameSession = false,
                OfflineRewardsData = GameContent.Of(loop).Read<OfflineData[]>(Patch_offline.File),
                LockHeroSelector = true,
                UnlockHeroSelectorConditions = new WinLoseCommonCounterData { WinAmount = doors.Heroes },
                LockPVP = true,
                UnlockPvpConditions = new WinLoseCounterData { WinAmount = doors.Duels },
                LockCusomizer = true,
                UnlockCustomizerConditions = { WinAmount = doors.Wardrobe },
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
    }
}
