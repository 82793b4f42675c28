namespace Engine.Storage;

/// <summary>The few things storage asks of a disk, each of them whole or failed. Tests put a disk here that breaks on purpose.</summary>
public interface IFiles
{
    bool Exists(string path);

    byte[] Read(string path);

    /// <summary>Writes a whole file, making its folder if need be, and returns once the bytes are on the disk.</summary>
    void Write(string path, byte[] data);

    /// <summary>Renames in one stroke; a file already there is replaced.</summary>
    void Move(string from, string to);

    void Delete(string path);

    /// <summary>Holds a file for this process alone until disposed; none when another process holds it.</summary>
    IDisposable? TryLock(string path);
}
