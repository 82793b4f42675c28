using System.Text.Json;
using Engine.Storage;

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
    }

    public static LevelsSequenceAsset ReadSequence(ContentFolder content) => content.Read<LevelsSequenceAsset>(Sequence);

    /// <summary>A floor by the name that the sequence gives it.</summary>
    /// <exception cref="ContentException">Its file is missing or wrong.</exception>
    public static FloorPlan ReadFloor(ContentFolder content, string floor) => new(content.Read<FloorData>(Levels + floor));

    private static void Check(FloorData data)
    {
        if (FloorCheck.FindFault(data) is { } fault)
            throw new JsonException(fault);
    }
}
