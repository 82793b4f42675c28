/*
 * Holds the menu's wording as one immutable record, filled from a content file. Declare makes the
 * file known to the content folder, and Of fetches the record through the running game's content.
 * Labels can then pick a text by a function from MenuTexts to string.
 */
using Engine.Scenes;
using Engine.Storage;

namespace Game.Shell.Texts;

/// <summary>What the menu says. Written in content/menu.json.</summary>
public sealed record MenuTexts(
    string Merge,
    string Heroes,
    string Pvp,
    string Customize,
    string DuelsAbout,
    string DuelsRating,
    string DuelsFind,
    string Win,
    string Wins,
    string Battle,
    string Battles,
    string Settings,
    string Music,
    string Sounds,
    string Haptic,
    string UnlockHero,
    string WinHero,
    string BuyPart,
    string MergeAll,
    string Wear,
    string Sell,
    string PerTap,
    string Seconds,
    string WinFloor,
    string HowToOpen,
    string NewPart,
    string NewLevel,
    string NewStyle,
    string NewHero,
    string Great,
    string Hello,
    string GiftTitle,
    string GiftYes,
    string GiftNo,
    string WantsToJoin,
    string LetsSee,
    string FindsFirst,
    string AtHomeIn
)
{
    /// <summary>
    /// Declare and Of share this key, so what is read is what was declared.
    /// </summary>
    private const string File = "menu";

    public static void Declare(ContentFolder content) => content.Declare<MenuTexts>(File);

    public static MenuTexts Of(GameLoop loop) => GameContent.Of(loop).Read<MenuTexts>(File);
}
