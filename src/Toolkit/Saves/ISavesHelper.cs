using System.Diagnostics.CodeAnalysis;

namespace Orix.Saves;

/// <summary>
/// Keeps records by their class. A record is a living object: change it in place, and the next write takes the change along.
/// </summary>
public interface ISavesHelper
{
    IJsonSerializer JsonSerializer { get; }

    void DeleteData<T>()
        where T : class, new();

    /// <summary>The record leaves its file with the next write.</summary>
    void DeleteData(string fileName, string key);

    void SetData<T>(T data)
        where T : class, new();

    /// <summary>The record, read from disk if need be, or a new one; later calls give the same object.</summary>
    T GetDataOrDefault<T>()
        where T : class, new();

    /// <summary>The record if its file was read before; the disk isn't touched.</summary>
    bool TryGetData<T>([NotNullWhen(true)] out T? data)
        where T : class, new();

    /// <summary>
    /// Writes every file that was read, in the background. <paramref name="done"/> hears on the main thread
    /// whether everything is safe.
    /// </summary>
    void WriteAllToDisk(Action<bool>? done = null);

    /// <inheritdoc cref="WriteAllToDisk"/>
    void WriteToDisk(string fileName, Action<bool>? done = null);

    /// <summary>Reads a file, or takes its records back to how they were last read or written.</summary>
    void ReadFromDisk(string fileName);

    /// <summary>Takes one record back to how it was last read or written.</summary>
    void ReadFromDisk<T>()
        where T : class, new();
}
