/*
 * Declares the menu as a game mode: the scene with its builder, the models, the phase, the
 * content, the lesson queries and the windows. The phase and the content are lambdas, so their
 * work waits until a loop or the content is at hand. Asking for the phases also registers the
 * countryside backdrop, which the phase data then names by key alone, and draws the tab names and
 * the words about duels from the menu's texts.
 */
using Game.Hero.Roster;
using Game.Kinds;
using Game.Menu.Backdrop;
using Game.Menu.BossChests;
using Game.Menu.Customize;
using Game.Menu.Footer;
using Game.Menu.Heroes;
using Game.Menu.Lessons;
using Game.Menu.Pass;
using Game.Menu.QuestRewards;
using Game.Menu.Torso;
using Game.Menu.WelcomeBack;
using Game.Shell;
using Game.Shell.Phases;
using Game.Shell.Texts;
using Orix.Addressed;

namespace Game.Menu;

internal static class MenuMode
{
    public static readonly GameMode Mode = new(MenuScene.Name, MenuScene.Build)
    {
        Models = static _ => MenuScene.Models,
        Phases = static loop =>
        {
            // Registered before the phase is returned, because the phase holds only the key and
            // the catalogue has to know how to make what it names.
            loop.GetOrCreate<AssetCatalogue>().Add(MenuCountryside.Key, MenuCountryside.Make);
            return [Phase(MenuTexts.Of(loop), HeroContent.ReadPrices(GameContent.Of(loop)))];
        },
        Content = static content =>
        {
            WardrobeEntry.Declare(content);
            Patch_offline.Declare(content);
            BattlePassContent.Declare(content);
        },
        Queries = LessonQueries.AddTo,
        MenuWindows =
        [
            new(MainMenu.SelectedItemInfo, MergeTabLayout.Info, 230),
            new(MainMenu.MainMerge, MergeTabLayout.Main, 220),
            new(MainMenu.Customize, CustomizeLayout.Window, 225),
            new(MainMenu.BossChests, ChestsLayout.Window, 295),
            new(MainMenu.HeroSelect, HeroesTabLayout.Tab, 230),
            new(MainMenu.TorsoSelection, TorsoLayout.Window, 291),
            new(MainMenu.QuestRewards, QuestRewardsLayout.Window, 295),
            new(MainMenu.DefaultOverlay, FooterLayout.Overlay, 290),
            new(MainMenu.BattlePass, BattlePassLayout.Window, 294),
        ],
    };

    /// <summary>
    /// The first hero on the list becomes the phase's own, so the list of prices must hold at least
    /// one.
    /// </summary>
    private static MainMenuOneHeroGridsData Phase(MenuTexts texts, MainMenuOneHeroGridsData.Heroes[] heroes) =>
        new()
        {
            hero = heroes[0].Type,
            MenuParallaxBG = new(MenuCountryside.Key),
            heroes = heroes,
            unlockMessage = texts.UnlockHero,
            tabName_merge = texts.Merge,
            tabName_heroSel = texts.Heroes,
            tabName_pvp = texts.Pvp,
            tabName_customizer = texts.Customize,
            pvp_title = texts.Pvp,
            pvp_description = texts.DuelsAbout,
            pvp_ratingTitle = texts.DuelsRating,
            pvp_ratingContent = "{#}",
            pvp_btnTitle = texts.DuelsFind,
        };
}
