/*
 * Turns the style files into the asset in which the game looks styles up. Declare registers their
 * type together with Check, which holds the rules for a single file. Load reads them all, and Make
 * adds the looks that the files don't contain. Of does this once for a game loop, installs the
 * asset there and returns the same one from then on. An asset straight from Load finds nothing
 * until Initialize has filled its tables, which Of sees to.
 */
using System.Text.Json;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Storage;
using Game.Kinds;
using Game.Looks;
using Game.Merge.Table;
using Game.Shell;

namespace Game.Hero.Styles;

/// <summary>A style as its content file tells it.</summary>
public sealed class StyleContent
{
    public required ItemComplectType Type { get; init; }
    public required string Name { get; init; }
    /// <summary>
    /// The asset keeps one style for each token, so two styles with the same token can't both be
    /// found by it.
    /// </summary>
    public required CurrencyType Token { get; init; }

    /// <summary>Tokens that open the style.</summary>
    public required double Cost { get; init; }
    public required PartData[] Parts { get; init; }
    public required BodyItemData[] Preview { get; init; }
}

/// <summary>Reads the files below "styles/", in the order of the styles' numbers.</summary>
public static class StylesContent
{
    public const string Folder = "styles/";

    /// <summary>Each of them takes a cell of the board.</summary>
    private const int MostLockedParts = 9;

    public static void Declare(ContentFolder content) => content.Declare<StyleContent>(Folder, Check);

    /// <summary>The running game's styles, read at the first call.</summary>
    public static ItemComplectsDataAsset Of(GameLoop loop)
    {
        if (loop.TryGet<ItemComplectsDataAsset>() is { } known)
            return known;
        ItemComplectsDataAsset styles = loop.Install(Load(GameContent.Of(loop)));
        styles.Initialize();
        return styles;
    }

    /// <exception cref="ContentException">One can't be used, or is there twice.</exception>
    public static ItemComplectsDataAsset Load(ContentFolder content)
    {
        // Sorting by the type's number keeps the order free of file names, and TryAdd refuses a
        // second file for a type instead of letting one replace the other.
        var styles = new SortedDictionary<ItemComplectType, StyleContent>();
        foreach (string key in content.Keys(Folder))
        {
            var style = content.Read<StyleContent>(key);
            if (!styles.TryAdd(style.Type, style))
                throw new ContentException(key + ".json", "$.type", $"Another file describes {style.Type}.");
        }
        return new([.. styles.Values.Select(Make)]);
    }

    /// <summary>
    /// Card, colour and board tint come from the same StyleCards entry and so match. Only the
    /// secret style replaces its tab; null leaves the others the usual one.
    /// </summary>
    private static ItemComplect Make(StyleContent style) =>
        new()
        {
            type = style.Type,
            openCost = new CurrencyPack(style.Token, style.Cost),
            parts = style.Parts,
            previewDummyParts = style.Preview,
            visualInfo = new VisualInfo
            {
                name = style.Name,
                card = StyleCards.Of(style.Type),
                color = StyleCards.Of(style.Type).Bottom,
                gridBGMaterial = new ModelLook { Tint = StyleCards.Of(style.Type).Bottom },
                lockedItem = LockedPartLook.Template,
                overrideTabButton = style.Type == ItemComplectType.Secret ? StyleTab.Secret : null,
                patternSprite = StyleSigns.Of(style.Type),
                diceSprite = style.Token.Model() with { Name = "style-dice" },
            },
        };

    private static void Check(StyleContent style)
    {
        Require(style.Token.IsToken(), "A style is opened with tokens.");
        // Both sides have to agree: Monster with a cost of 50 fails, and so does Guns with 0.
        Require(style.Cost > 0 == (style.Type != ItemComplectType.Monster), "Every style but the first has its price.");
        // An empty list doesn't match either, so there is at least one part from here on.
        Require(style.Parts is [{ unlockCondition: 0 }, ..], "A style's first part is open from the start.");
        // Pairs each part with the next: 0, 3, 3, 8 gives (0, 3), (3, 3) and (3, 8) and passes,
        // since equal conditions are allowed. A single part makes no pair and passes too.
        Require(
            style.Parts.Zip(style.Parts.Skip(1)).All(pair => pair.First.unlockCondition <= pair.Second.unlockCondition),
            "Parts stand in the order in which they open."
        );
        // Open parts don't count, so nine locked ones pass beside any number of them, and a tenth
        // fails.
        Require(
            style.Parts.Count(part => part.unlockCondition > 0) <= MostLockedParts,
            $"Only {MostLockedParts} parts can be locked, or there is no room left to merge."
        );
        Require(style.Parts.DistinctBy(part => part.type).Count() == style.Parts.Length, "A part is listed twice.");
    }

    private static void Require(bool isSo, string otherwise)
    {
        if (!isSo)
            throw new JsonException(otherwise);
    }
}
