using Engine.Sculpting;
using Game.Looks.Creatures;
using Game.Looks.Heroes;
using Game.Looks.Pets;
using Game.Looks.Rooms;
using Game.Looks.Things;

namespace Game.Looks;

/// <summary>Every model of the game by name. The cache, the gallery and the tests go through this list.</summary>
public static class Sculptures
{
    public static IReadOnlyList<Sculpture> All { get; } =
    [.. HeroModels.All, .. CreatureModels.All, .. PetModels.All, .. RoomModels.All, .. ThingModels.All];

    private static readonly HashSet<string> s_names = [.. All.Select(sculpture => sculpture.Name)];

    public static bool Has(string name) => s_names.Contains(name);
}
