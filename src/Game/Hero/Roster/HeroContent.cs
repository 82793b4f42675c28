using System.Text.Json;
using Engine.Storage;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Looks;
using Game.Shell.Phases;

namespace Game.Hero.Roster;

/// <summary>A hero as its content file tells it.</summary>
public sealed class HeroContent
{
    public const string Folder = "heroes/";

    public required HeroesType Hero { get; init; }
    public required string Name { get; init; }
    public required string Description { get; init; }

    /// <summary>Of the stage it stands on, such as "#9BE04A".</summary>
    public required string Colour { get; init; }

    /// <summary>The sculptures of its own body. What stands behind the last dash is the limb.</summary>
    public required string[] Limbs { get; init; }

    /// <summary>The styles it can wear, its favourite first.</summary>
    public required ItemComplectType[] Styles { get; init; }

    /// <summary>What it wears when it is new.</summary>
    public required BodyItemData[] Equipment { get; init; }

    /// <summary>Its way is counted in floors, not in waves.</summary>
    public bool UseInFloorsOnly { get; init; } = true;

    /// <summary>The order in which parts are offered, over and over; a list for each stage of a style.</summary>
    public required AbstractPartType[][] Rosters { get; init; }

    /// <summary>Shards of its own that win it; 0 for the hero that everyone has.</summary>
    public required int Shards { get; init; }

    public static void Declare(ContentFolder content) => content.Declare<HeroContent>(Folder, Check);

    /// <summary>All heroes in the order of their numbers.</summary>
    /// <exception cref="ContentException">One can't be used, or is there twice.</exception>
    public static IReadOnlyList<HeroContent> ReadAll(ContentFolder content)
    {
        var heroes = new SortedDictionary<HeroesType, HeroContent>();
        foreach (string key in content.Keys(Folder))
        {
            var hero = content.Read<HeroContent>(key);
            if (!heroes.TryAdd(hero.Hero, hero))
                throw new ContentException(key + ".json", "$.hero", $"Another file describes {hero.Hero}.");
        }
        return [.. heroes.Values];
    }

    /// <summary>What each hero costs in shards, for the menu that offers them.</summary>
    public static MainMenuOneHeroGridsData.Heroes[] ReadPrices(ContentFolder content) =>
        [.. ReadAll(content).Select(hero => new MainMenuOneHeroGridsData.Heroes(hero.Hero, hero.Shards))];

    private static void Check(HeroContent hero)
    {
        Require(Engine.Drawing.Colour.TryParse(hero.Colour, out _), $"'{hero.Colour}' is no colour; write it like \"#9BE04A\".");
        foreach (string limb in hero.Limbs)
            Require(Sculptures.Has(limb), $"There is no sculpture '{limb}'.");
        Require(hero.Styles.Length > 0, "A hero without a style could wear nothing.");
        Require(hero.Equipment.Length > 0, "A hero needs a weapon to begin with.");
        Require(hero.Rosters.Length > 0 && hero.Rosters.All(roster => roster.Length > 0), "A roster offers nothing.");
        Require(hero.Shards > 0 == (hero.Hero != HeroesType.Morty), "Every hero but the first has its price in shards.");
    }

    private static void Require(bool isSo, string otherwise)
    {
        if (!isSo)
            throw new JsonException(otherwise);
    }
}
