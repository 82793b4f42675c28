using System.Text.Json;
using Engine.Storage;
using Game.Battle.Loot;
using Game.Battle.Rooms.Maps;
using Game.Looks.Rooms;

namespace Game.Modes.PvP.Arena;

/// <summary>The file that a duel's ground is built from.</summary>
public sealed record ArenaData
{
    private const string File = "duels/arena";

    public Mood Mood { get; init; }

    /// <summary>One room, drawn as those of the floors are.</summary>
    public required string[] Map { get; init; }

    /// <summary>How far from each other both heroes begin.</summary>
    public required float Apart { get; init; }

    /// <summary>What the chest in the middle holds.</summary>
    public required UnitDropData Chest { get; init; }

    public static void Declare(ContentFolder content) => content.Declare<ArenaData>(File, Check);

    public static ArenaData Read(ContentFolder content) => content.Read<ArenaData>(File);

    private static void Check(ArenaData data)
    {
        FloorMap map;
        try
        {
            map = new FloorMap(data.Map);
        }
        catch (FormatException e)
        {
            throw new JsonException(e.Message);
        }
        if (map.Things.FirstOrDefault(thing => RoomThings.Find(thing.Sign) is null) is { Sign: not '\0' } unknown)
            throw new JsonException($"Nothing is known as '{unknown.Sign}'.");
        if (map.RoomCount != 1 || map.Corridors.Count > 0)
            throw new JsonException("A duel is fought in one room.");
        float room = MathF.Min(map.HalfSize.X, map.HalfSize.Y) * 2;
        if (!(data.Apart > 0 && data.Apart < room))
            throw new JsonException("Both heroes must begin inside the walls.");
    }
}
