using Game.Battle.Puzzles;
using Game.Battle.Rooms.Maps;
using Game.Battle.Signals;

namespace Game.Modes.Floors.Levels;

/// <summary>
/// A file below "floors/levels/". The map is seen from above, a sign for each 10 by 10: a digit is the floor of that room,
/// "+" a corridor, and a letter stands for a thing in the room around it (<see cref="Looks.Rooms.RoomThings"/>).
/// </summary>
public sealed record FloorData
{
    /// <summary>Both are read in the moment before the hero sets out.</summary>
    public string Name { get; init; } = "";
    public string Hint { get; init; } = "";
    public Mood Mood { get; init; }
    public required string[] Map { get; init; }
    public required RoomSettings[] Rooms { get; init; }

    /// <summary>Gates that stay shut until all their keys were called, mostly by guards who fell, or their buttons pressed.</summary>
    public RoomLock[] Locks { get; init; } = [];

    /// <summary>Once a gate has all its keys, whoever still sleeps wakes up and comes.</summary>
    public bool HasAlarm { get; init; }

    /// <summary>Rooms whose way in has a roof, and a present below it.</summary>
    public int[] RoofedWaysTo { get; init; } = [];
}

public sealed record RoomLock
{
    /// <summary>All of its gates are shut.</summary>
    public required int Room { get; init; }

    /// <summary>World events, each as often as it must be heard.</summary>
    public TextIDProperty[] Keys { get; init; } = [];

    /// <summary>In place of keys: the order in which the buttons on the map have to be pressed.</summary>
    public ColorLockType[] Buttons { get; init; } = [];
}
