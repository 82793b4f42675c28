/*
 * Describes the duel mode to the rest of the game as one GameMode value: its scene, menu services,
 * phases, windows, result view, handbook query and content. The content files are declared in one
 * place and read later, when the menu's services, the scene or the phases are set up. Phases ties
 * the ratings and the arena to the PvPGameData that stands for the duel.
 */
using Engine.Scenes;
using Game.Kinds;
using Game.Modes.PvP.Arena;
using Game.Modes.PvP.Results;
using Game.Modes.PvP.Run;
using Game.Modes.PvP.Search;
using Game.Profile.Saves;
using Game.Shell;
using Game.Shell.Composition;
using Game.Shell.Phases;
using Game.Shell.WorldWindows;
using Orix.Addressed;

namespace Game.Modes.PvP;

internal static class PvPMode
{
    private const string Arena = "Duel arena";

    public static readonly GameMode Mode = new(PvPScene.Name, PvPScene.Build)
    {
        Models = PvPScene.Models,
        MenuServices = static menu =>
        {
            // AIPlayerService takes its settings as an optional argument and falls back to a
            // default preset without them, so they are bound here as well as in the duel's scene.
            menu.BindFromInstance(PvPFakePlayerGenSettings.Read(GameContent.Of(menu.Resolve<GameLoop>())));
            menu.BindFromNew<AIPlayerService>();
            menu.BindFromNew<DuelBook>();
        },
        Phases = Phases,
        Windows =
        [
            new(GameScreen.PvPDefault, UIGamePVPWindow.Layout, 110),
            new(GameScreen.PvP_WinLose_3D, global::PvP.UI_WinLoseWindow.Layout, 195),
        ],
        MenuWindows = [new(MainMenu.PVP, DuelTabLayout.Tab, 225)],
        WorldWindows =
        [
            new(Screens3D.PVPSearch, DuelSearchLayout.Window, 510, PreCreate: false),
            new(Screens3D.WinLose_pvp, global::PvP.WinLose3D.Layout, 510, PreCreate: false),
        ],
        EndViews = [DuelResultLayout.View],
        Queries = static (handbook, _) =>
            handbook.AddQuery(
                "rating",
                "what duels have made of the player",
                static _ => $"{DataPhaseMediator.Instance.SurvivorDataSaved.Heroes.PvpRate}"
            ),
        Content = static content =>
        {
            ArenaData.Declare(content);
            DuelRating.Declare(content);
            PvPFakePlayerGenSettings.Declare(content);
            FakeUsersData.Declare(content);
        },
    };

    private static IReadOnlyList<ABasePhaseData> Phases(GameLoop loop)
    {
        DuelRating rating = DuelRating.Read(GameContent.Of(loop));
        // Only a factory is registered, so the arena's data is not read until the factory runs.
        // testArena refers to it by the same name.
        loop.GetOrCreate<AssetCatalogue>().Add(Arena, () => PvPLevelView.TemplateOf(ArenaData.Read(GameContent.Of(loop))));
        return
        [
            new PvPGameData
            {
                // DuelRating's check lets Lose be zero at most, so LoseReward already carries its
                // sign.
                StartRate = rating.Start,
                WinReward = rating.Win,
                LoseReward = rating.Lose,
                testArena = new ObjectReference<PvPLevelView>(Arena),
            },
        ];
    }
}
