/*
 * Pairs a file's format version and save time with its containers, looked up by record key.
 */
namespace Orix.Saves;

/// <summary>What a save file holds.</summary>
internal sealed class FileData
{
    public const int CurrentVersion = 1;

    public int Version { get; set; } = CurrentVersion;
    public DateTime LastSaveTime { get; set; }
    public Dictionary<string, Container> Containers { get; } = [];
}
