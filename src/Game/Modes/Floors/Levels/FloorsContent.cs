using System.Text.Json;
using Engine.Diagnostics;
using Engine.Storage;
using Game.Modes.Floors.Chest;

namespace Game.Modes.Floors.Levels;

/// <summary>Where the floors' files lie.</summary>
public static class FloorsContent
{
    private const string Sequence = "floors/sequence";
    private const string Levels = "floors/levels/";

    public static void Declare(ContentFolder content)
    {
        content.Declare<LevelsSequenceAsset>(Sequence);
        content.Declare<FloorData>(Levels, Check);
        ChestsData.Declare(content);
    }

    public static LevelsSequenceAsset ReadSequence(ContentFolder content) => content.Read<LevelsSequenceAsset>(Sequence);

    /// <summary>A floor by the name that the sequence gives it.</summary>
    /// <exception cref="ContentException">Its file is missing or wrong.</exception>
    public static FloorPlan ReadFloor(ContentFolder content, string floor) => new(content.Read<FloorData>(Levels + floor));

    /// <summary>A floor with the enemies that the sequence puts there. If those can't be, it keeps its own.</summary>
    /// <param name="round">How often the road has been walked to its end.</param>
    /// <exception cref="ContentException">The floor's file is missing or wrong.</exception>
    public static FloorPlan ReadFloor(ContentFolder content, LevelsSequenceAsset.LevelData level, int round = 0) =>
        new(FloorAgain.Turn(ReadData(content, level), round));

    private static FloorData ReadData(ContentFolder content, LevelsSequenceAsset.LevelData level)
    {
        FloorData floor = content.Read<FloorData>(Levels + level.PrefabRef);
        if (level.OverrideSettings is not { } name)
            return floor;
        try
        {
            FloorData changed = floor with { Rooms = content.Read<FloorData>(Levels + name).Rooms };
            if (FloorCheck.FindFault(changed) is not { } fault)
                return changed;
            Log.Error($"The rooms of '{name}' don't fit the floor '{level.PrefabRef}': {fault}");
        }
        catch (ContentException e)
        {
            Log.Error($"The floor '{level.PrefabRef}' keeps its own settings.", e);
        }
        return floor;
    }

    private static void Check(FloorData data)
    {
        if (FloorCheck.FindFault(data) is { } fault)
            throw new JsonException(fault);
    }
}
