using System.Numerics;

namespace Game.Looks.Rooms;

/// <summary>What a sign on a floor's map stands for.</summary>
/// <param name="Model">None: it only marks a place.</param>
public sealed record RoomThing(char Sign, string? Model)
{
    public float Size { get; init; } = 5;

    /// <summary>In degrees about the upward axis.</summary>
    public float Turn { get; init; }

    /// <summary>Half the room that it takes on the ground; zero: one walks over it.</summary>
    public Vector2 Blocks { get; init; }

    /// <summary>Shots fly over it.</summary>
    public bool IsLow { get; init; }

    /// <summary>A lamp of this colour so high above its foot.</summary>
    public int? Glow { get; init; }
    public float GlowHeight { get; init; } = 4;

    /// <summary>An entity of its own, such as a trap, in place of a model.</summary>
    public string? Entity { get; init; }
}

public static class RoomThings
{
    public const char Start = 'S';
    public const char Exit = 'X';

    /// <summary>A piece of the bars that cut a room in two now and then.</summary>
    public const char InnerGate = '=';

    /// <summary>Water with a pair of portals, one at its left and one at its right.</summary>
    public const char Portals = 'T';

    /// <summary>It rolls off along its rails when it is called, and <see cref="CartPlate"/> calls it.</summary>
    public const char Cart = 'm';
    public const char CartPlate = 'c';
    public const char EndOfRails = 'e';

    /// <summary>Calls for the gate that waits for its light.</summary>
    public const char LaserEye = '@';

    /// <summary>Buttons for doors of colour, in the order of their colours.</summary>
    public const string Buttons = "rgbypo";

    /// <summary>Each mood has its own.</summary>
    public const string Stump = "stump";

    public static readonly RoomThing[] All =
    [
        new(Start, null),
        new(Exit, null),
        new('P', Stump) { Blocks = new Vector2(2.4f) },
        new('B', "barrel") { Blocks = new Vector2(2.2f), Turn = 20 },
        new('C', "crystal")
        {
            Size = 6.5f,
            Blocks = new Vector2(2.6f),
            Glow = Palette.Teal,
        },
        new('R', "rug") { Size = 6 },
        new('G', "glow-caps")
        {
            Size = 6,
            Blocks = new Vector2(2.6f),
            Glow = Palette.Mint,
        },
        new('H', "shrub") { Blocks = new Vector2(2.4f) },
        new('K', "crucible")
        {
            Size = 5.5f,
            Blocks = new Vector2(2.8f),
            Glow = Palette.Orange,
            GlowHeight = 6,
        },
        new('A', "anvil") { Blocks = new Vector2(2.4f), Turn = 25 },
        new('[', "runner"),
        new(']', "runner") { Turn = 180 },
        new('L', "lily-pond")
        {
            Size = 5.2f,
            Glow = Palette.Teal,
            GlowHeight = 2.5f,
        },
        new('|', "rails") { Turn = 90 },
        new('M', "cart")
        {
            Turn = 90,
            Blocks = new Vector2(2.6f, 3.6f),
            Glow = Palette.Orange,
            GlowHeight = 6,
        },
        new(InnerGate, null),
        new('W', "lily-pond")
        {
            Size = 5.2f,
            Blocks = new Vector2(5),
            IsLow = true,
        },
        new(Portals, "lily-pond")
        {
            Size = 5.2f,
            Blocks = new Vector2(5),
            IsLow = true,
            Entity = "things/portals",
        },
        // Water with a leaf that takes the hero across, from its right to its left and back.
        new('F', "lily-pond")
        {
            Size = 5.2f,
            Blocks = new Vector2(5),
            IsLow = true,
            Entity = "things/ferry",
        },
        new('Z', null) { Entity = "things/roller" },
        // Low, or it would stop its own fire.
        new('Y', null)
        {
            Blocks = new Vector2(2.8f),
            IsLow = true,
            Entity = "things/fire-wheel",
        },
        .. Buttons.Select(button => new RoomThing(button, null)),
        new('-', "rails"),
        new(Cart, "rails"),
        new(CartPlate, null),
        // Where a cart comes to rest, and nobody gets in its way.
        new(EndOfRails, "rails") { Blocks = new Vector2(4, 3), IsLow = true },
        // Its beam goes down the map.
        new('>', null)
        {
            Blocks = new Vector2(2.4f),
            IsLow = true,
            Entity = "things/laser-gun",
        },
        new(LaserEye, null)
        {
            Blocks = new Vector2(2.4f),
            IsLow = true,
            Entity = "things/laser-eye",
        },
        new('^', null) { Entity = "things/fire-vent" },
        new('*', null) { Entity = "things/spore-vent" },
    ];

    public static RoomThing? Find(char sign) => Array.Find(All, thing => thing.Sign == sign);
}
