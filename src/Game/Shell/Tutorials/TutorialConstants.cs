/*
 * Ties elements on the screen to lessons through shared strings. A layout calls AddAnchor with one
 * of the names below, which puts a TutorialWorldObject with that id on the element, and a lesson
 * can then look for the same name.
 */
using Engine.Scenes;

namespace Game.Shell.Tutorials;

/// <summary>Gives elements of the interface names by which lessons find them.</summary>
internal static class TutorialAnchors
{
    /// <summary>
    /// The id and the screen mark are set together while the component is being added.
    /// AddAnchor(Names.InMenuFightButton) gives the id "InMenuFightButton" with the mark true, so
    /// this is for elements of the interface, not for things in the world.
    /// </summary>
    public static void AddAnchor(this SceneObject element, string name) =>
        element.Add<TutorialWorldObject>(anchor => (anchor.id, anchor.IsScreenSpaceObject) = (name, true));
}

/// <summary>The names of the places that lessons point at.</summary>
public static class TutorialConstants
{
    public static readonly NamesConstants Names = new();

    /// <summary>
    /// Each value repeats its property's name and has no setter. Two properties with equal strings
    /// would make their anchors indistinguishable, so a new one needs a string of its own.
    /// </summary>
    public sealed record NamesConstants
    {
        public string InGamePlayer { get; } = "InGamePlayer";
        public string InGameMergeEnter { get; } = "InGameMergeEnter";
        public string InGameLevelExit { get; } = "InGameLevelExit";
        public string InMenuPetSpawnAnchor { get; } = "InMenuPetSpawnAnchor";
        public string InMenuBodyPartBuyButton { get; } = "InMenuBodyPartBuyButton";
        public string InMenuStrongerParts { get; } = "InMenuStrongerParts";
        public string InMenuFightButton { get; } = "InMenuFightButton";
        public string InMenuArenaButton { get; } = "InMenuArenaButton";
        public string InMenuFasterClicks { get; } = "InMenuFasterClicks";
        public string InMenuDoubleCoins { get; } = "InMenuDoubleCoins";
        public string InMenuHeroesTab { get; } = "InMenuHeroesTab";
        public string InMenuLookCloser { get; } = "InMenuLookCloser";
        public string InMenuPreviousHero { get; } = "InMenuPreviousHero";
        public string InMenuNextHero { get; } = "InMenuNextHero";
        public string InMenuWinHero { get; } = "InMenuWinHero";
        public string InMenuPlayHero { get; } = "InMenuPlayHero";
        public string InMenuBattlePass { get; } = "InMenuBattlePass";
        public string InMenuTakeRewards { get; } = "InMenuTakeRewards";
        public string InMenuCloseBattlePass { get; } = "InMenuCloseBattlePass";

        /// <summary>The hero on the menu's stage.</summary>
        public string PlayerCenter { get; } = "PlayerCenter";
    }
}
