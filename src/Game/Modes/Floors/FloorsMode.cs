/*
 * Describes the floors as a game mode: the scene with its builder, the models and content it
 * needs, its single phase, and its windows on the screen and in the world.
 */
using Game.Hero;
using Game.Kinds;
using Game.Modes.Floors.Chest;
using Game.Modes.Floors.Display;
using Game.Modes.Floors.Levels;
using Game.Modes.Floors.Results;
using Game.Shell;
using Game.Shell.Phases;
using Game.Shell.WorldWindows;

namespace Game.Modes.Floors;

internal static class FloorsMode
{
    /// <summary>
    /// One object serves the whole program, so whatever depends on a game is a function of the
    /// loop: the models include those of the hero active when it is called, and the phase reads the
    /// floors from that loop's content. The start of the repetition is capped at the number of
    /// levels: with RepeatFrom at 2 and a single level it becomes 1.
    /// </summary>
    public static readonly GameMode Mode = new(FloorsScene.Name, FloorsScene.Build)
    {
        Models = static loop => [.. FloorsScene.Models, .. HeroBuilderService.BattleModelsOfActiveHero(loop)],
        Phases = static loop => [Phase(FloorsContent.ReadSequence(GameContent.Of(loop)))],
        Content = FloorsContent.Declare,
        Windows =
        [
            new(GameScreen.FloorsUIDefault, FloorsLayouts.Display, 110),
            new(GameScreen.LevelProgress, FloorsLayouts.Rooms, 115),
            new(GameScreen.Floors_WinLose_3D, FloorResultLayout.Bridge, 195),
        ],
        WorldWindows =
        [
            new(Screens3D.WinLose_floors, FloorResultLayout.Window, 510, PreCreate: false),
            new(Screens3D.CasinoChestReward, ChestLayout.Window, 520, PreCreate: false),
        ],
    };

    /// <summary>The first floor only teaches how to move, so it doesn't come again.</summary>
    private static FloorsOneHeroGridsGameData Phase(LevelsSequenceAsset floors) =>
        new() { Floors = floors, StartFloorNumberLoopMode = Math.Min(floors.RepeatFrom, floors.levels.Length) };
}
