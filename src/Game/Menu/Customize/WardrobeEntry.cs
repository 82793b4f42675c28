using System.Text.Json;
using Engine.Storage;
using Game.Kinds;
using Game.Looks;

namespace Game.Menu.Customize;

/// <summary>Something for the hero's wardrobe, as content/wardrobe lists it.</summary>
/// <param name="Type">Its number in the enumeration of its kind.</param>
/// <param name="Key">Players' files know it by this one.</param>
public sealed record WardrobeEntry(int Type, string Key, string Name)
{
    public const string Pets = "wardrobe/pets";
    public const string Skins = "wardrobe/skins";

    public string? Model { get; init; }

    // What unlocks it, in this order. All left out: it comes out of a chest.
    public int[] Floors { get; init; } = [];
    public double Coins { get; init; }

    /// <summary>Raises the coins to what so many parts cost by then.</summary>
    public double Parts { get; init; }
    public int Presents { get; init; }

    public static void Declare(ContentFolder content)
    {
        content.Declare<WardrobeEntry[]>(Pets, Check);
        content.Declare<WardrobeEntry[]>(Skins, CheckSkins);
    }

    private static void CheckSkins(WardrobeEntry[] skins)
    {
        Check(skins);
        if (Array.Find(skins, skin => !Enum.IsDefined((BodySkinType)skin.Type)) is { } unknown)
            throw new JsonException($"{unknown.Name}: {nameof(BodySkinType)} has no number {unknown.Type}.");
    }

    private static void Check(WardrobeEntry[] items)
    {
        foreach (WardrobeEntry item in items)
        {
            // Whoever got one of them would have both.
            if (items.Count(other => other.Type == item.Type || other.Key == item.Key) > 1)
                throw new JsonException($"{item.Name} needs a type and a key of its own.");
            if (item.Model is { } model && !Sculptures.Has(model))
                throw new JsonException($"{item.Name}: there is no sculpture '{model}'.");
        }
    }
}
