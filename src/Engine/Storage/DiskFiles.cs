/*
 * Carries out the storage code's file work through the platform's own calls. Failures reach the
 * callers as exceptions, which they sort into damage or refusal; only a lock held elsewhere comes
 * back as null.
 */
namespace Engine.Storage;

/// <summary>The real disk.</summary>
public sealed class DiskFiles : IFiles
{
    /// <summary>A hundred times what a long career takes. Damage can make a file as large as the disk.</summary>
    private const int MostBytes = 64 << 20;

    /// <summary>
    /// Too large for an int, hence unchecked. The two below are bare errno values, which .NET puts
    /// in HResult on Unix.
    /// </summary>
    private const int SharingViolationOnWindows = unchecked((int)0x80070020);
    private const int WouldBlockOnLinux = 11;
    private const int WouldBlockOnMac = 35;

    public bool Exists(string path) => File.Exists(path);

    public byte[] Read(string path)
    {
        // Measured before reading, so that an oversized file never fills memory; exactly
        // 67,108,864 bytes still pass.
        long length = new FileInfo(path).Length;
        return length <= MostBytes
            ? File.ReadAllBytes(path)
            : throw new HugeFileException($"{length} bytes are more than a file of the player's ever has.");
    }

    public void Write(string path, byte[] data)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Create empties a file already there, so callers write under a spare name and then Move.
        using var stream = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0);
        stream.Write(data);
        stream.Flush(flushToDisk: true);
    }

    public void Move(string from, string to) => File.Move(from, to, overwrite: true);

    public void Delete(string path)
    {
        if (File.Exists(path))
            File.Delete(path);
    }

    public IDisposable? TryLock(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        try
        {
            // The open stream is the lock: disposing it lets others in, and the file stays.
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e) when (e.HResult is SharingViolationOnWindows or WouldBlockOnLinux or WouldBlockOnMac)
        {
            return null;
        }
    }
}

/// <summary>Damage has made a file larger than any that the game writes.</summary>
internal sealed class HugeFileException(string message) : IOException(message);
