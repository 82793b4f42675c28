using System.Security.Cryptography;
using Engine.Diagnostics;

namespace Engine.Storage;

/// <summary>
/// Tells what several files are about to become. Whoever is cut off while they are written finishes at the next start, so
/// that all of them are saved or none.
/// </summary>
internal sealed class SaveJournal(IFiles files, string path, Func<string, string> pathOf)
{
    private bool _isStale;

    /// <returns>False, and nothing lost, when the disk refuses: the files are still written one by one.</returns>
    public bool Write(IReadOnlyCollection<(string Name, byte[] Data)> saves)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(saves.Count);
        foreach ((string name, byte[] data) in saves)
        {
            writer.Write(name);
            writer.Write(data.Length);
            writer.Write(data);
        }
        byte[] entries = stream.ToArray();
        return Try(() => files.Write(path, [.. SHA256.HashData(entries), .. entries]));
    }

    public bool Clear() => !(_isStale = !Try(() => files.Delete(path)));

    /// <summary>What couldn't be deleted must not come back over a save that follows.</summary>
    public void ClearIfStale()
    {
        if (_isStale)
            Clear();
    }

    /// <summary>
    /// A journal that was cut off itself is thrown away: no file has been touched then. Where there is no room for all of its
    /// files, all stay as they were.
    /// </summary>
    public void Finish()
    {
        if (!files.Exists(path))
            return;
        bool isDone = Try(() =>
        {
            byte[] all = files.Read(path);
            byte[] entries = all[Math.Min(SHA256.HashSizeInBytes, all.Length)..];
            if (!SHA256.HashData(entries).AsSpan().SequenceEqual(all.AsSpan(0, all.Length - entries.Length)))
                return;
            var written = new List<string>();
            using var reader = new BinaryReader(new MemoryStream(entries));
            for (int left = reader.ReadInt32(); left > 0; left--)
            {
                string file = pathOf(reader.ReadString());
                files.Write($"{file}.new", reader.ReadBytes(reader.ReadInt32()));
                written.Add(file);
            }
            foreach (string file in written)
                files.Move($"{file}.new", file);
        });
        _isStale = !isDone;
        if (isDone)
            Clear();
    }

    private static bool Try(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The files of one save can't be kept together now: {e.Message}");
            return false;
        }
    }
}
