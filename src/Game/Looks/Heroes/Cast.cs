using Game.Hero;

namespace Game.Looks.Heroes;

/// <summary>What a hero is called and looks like before it wears anything.</summary>
public sealed record HeroLook(HeroesType Hero, string Name, string Model)
{
    /// <summary>Where the hands and legs of this model are parts for sale, the hero is born with others.</summary>
    public string Limbs { get; init; } = Model;

    /// <summary>The sculptures that make the whole figure.</summary>
    public IReadOnlyList<string> Parts => [$"{Model}-body", $"{Model}-head", $"{Limbs}-hands", $"{Limbs}-legs"];
}

/// <summary>The ten heroes in the order of their numbers.</summary>
public static class Cast
{
    public static IReadOnlyList<HeroLook> All { get; } =
    [
        new(HeroesType.Morty, "Gribble", "monster"),
        new(HeroesType.EmoNemo, "Drizzle", "cloud"),
        new(HeroesType.Lago, "Noodle", "newt"),
        new(HeroesType.Gray, "Mossop", "golem"),
        new(HeroesType.GunHead, "Static", "robot") { Limbs = "robot-plain" },
        new(HeroesType.Police, "Captain Bristle", "walrus"),
        new(HeroesType.Prisoner, "Pockets", "raccoon"),
        new(HeroesType.Malaya, "Prickle", "pineapple"),
        new(HeroesType.Winecraft, "Mumble", "grapes"),
        new(HeroesType.Yokai, "Flicker", "lantern"),
    ];
}
