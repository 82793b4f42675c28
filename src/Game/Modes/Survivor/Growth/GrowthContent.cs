/*
 * Reads the lists of body parts from one content path, and hands over with its declaration a check
 * that throws a JsonException as soon as one list holds two parts of the same type; different
 * lists may share a type.
 */
using System.Text.Json;
using Engine.Storage;
using Game.Shell.Phases;

namespace Game.Modes.Survivor.Growth;

/// <summary>What the arena lends to a hero.</summary>
internal sealed record GrowthContent(RogueLikeBodyPartsData[] Parts)
{
    private const string File = "arena/growth";

    public static void Declare(ContentFolder content) => content.Declare<GrowthContent>(File, Check);

    public static GrowthContent Read(ContentFolder content) => content.Read<GrowthContent>(File);

    private static void Check(GrowthContent growth)
    {
        foreach (RogueLikeBodyPartsData list in growth.Parts)
            if (list.UsingParts.DistinctBy(part => part.type).Count() != list.UsingParts.Length)
                throw new JsonException("A part is listed twice.");
    }
}
