using System.Security.Cryptography;
using Engine.Diagnostics;

namespace Engine.Storage;

/// <summary>One file's new bytes. <paramref name="Write"/> puts them in place and answers whether the disk took them.</summary>
/// <param name="Turn">Counts the saves of one file.</param>
internal sealed record FileSave(string Name, byte[] Data, long Turn, Func<bool> Write);

/// <summary>
/// Tells what several files are about to become. They are saved with the moment this is on the disk: a file that can't be
/// replaced then, because of a power cut or because another program holds it, is read from here until it can.
/// </summary>
internal sealed class SaveJournal(IFiles files, string path, Func<string, string> pathOf)
{
    private readonly Lock _gate = new();
    private readonly HashSet<string> _waiting = [];

    /// <summary>What stands on the disk, replaced as a whole: asking for it must not wait for the disk.</summary>
    private volatile Dictionary<string, byte[]> _told = [];

    /// <summary>A save of this file must be told here first, or an older one would come back over it.</summary>
    public bool Tells(string name) => _told.ContainsKey(name);

    /// <summary>The newest bytes of a file that could not be replaced yet.</summary>
    public byte[]? Read(string name)
    {
        lock (_gate)
            return _waiting.Contains(name) ? _told[name] : null;
    }

    /// <returns>False when the disk refuses: then none of the files may be touched.</returns>
    public bool Write(IReadOnlyCollection<FileSave> saves)
    {
        lock (_gate)
        {
            var told = _waiting.ToDictionary(name => name, name => _told[name]);
            foreach (FileSave save in saves)
                told[save.Name] = save.Data;
            if (!Replace(told))
                return false;
            _waiting.UnionWith(saves.Select(save => save.Name));
            return true;
        }
    }

    /// <summary>The file is in place. With the last one there is nothing left to tell.</summary>
    public void Settle(string name)
    {
        lock (_gate)
        {
            _waiting.Remove(name);
            if (_waiting.Count == 0)
                Clear();
        }
    }

    /// <returns>False when the disk refuses, and the file would come back.</returns>
    public bool Forget(string name)
    {
        lock (_gate)
        {
            if (!Tells(name))
                return true;
            var told = _waiting.Where(other => other != name).ToDictionary(other => other, other => _told[other]);
            if (!(told.Count == 0 ? Clear() : Replace(told)))
                return false;
            _waiting.Remove(name);
            return true;
        }
    }

    /// <summary>Puts in place what was cut off. What was cut off while it was written here itself is thrown away: no file was touched then.</summary>
    /// <exception cref="IOException">It is there and can't be read: going on could tear apart what belongs together.</exception>
    public void Finish()
    {
        if (!files.Exists(path))
            return;
        try
        {
            _told = Parse(files.Read(path));
        }
        catch (HugeFileException damaged)
        {
            Log.Warning(damaged.Message);
        }
        catch (Exception e) when (IsRefusal(e))
        {
            throw new IOException(
                $"Your newest progress is in '{path}', which can't be read now. Does another program use it?",
                e
            );
        }
        _waiting.UnionWith(_told.Keys);
        foreach ((string name, byte[] data) in _told)
        {
            string file = pathOf(name);
            if (
                Try(() =>
                {
                    files.Write($"{file}.new", data);
                    files.Move($"{file}.new", file);
                })
            )
                _waiting.Remove(name);
        }
        if (_waiting.Count == 0)
            Clear();
    }

    private static Dictionary<string, byte[]> Parse(byte[] all)
    {
        var told = new Dictionary<string, byte[]>();
        byte[] entries = all[Math.Min(SHA256.HashSizeInBytes, all.Length)..];
        if (!SHA256.HashData(entries).AsSpan().SequenceEqual(all.AsSpan(0, all.Length - entries.Length)))
            return told;
        using var reader = new BinaryReader(new MemoryStream(entries));
        for (int left = reader.ReadInt32(); left > 0; left--)
            told[reader.ReadString()] = reader.ReadBytes(reader.ReadInt32());
        return told;
    }

    private bool Replace(Dictionary<string, byte[]> told)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(told.Count);
        foreach ((string name, byte[] data) in told)
        {
            writer.Write(name);
            writer.Write(data.Length);
            writer.Write(data);
        }
        byte[] entries = stream.ToArray();
        bool isDone = Try(() =>
        {
            files.Write($"{path}.part", [.. SHA256.HashData(entries), .. entries]);
            files.Move($"{path}.part", path);
        });
        if (isDone)
            _told = told;
        return isDone;
    }

    /// <summary>What can't be deleted stays told, so that later saves take its place.</summary>
    private bool Clear()
    {
        bool isDone = Try(() => files.Delete(path));
        if (isDone)
            _told = [];
        return isDone;
    }

    private static bool Try(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception e) when (IsRefusal(e))
        {
            Log.Warning($"The files of one save can't be put in place together now: {e.Message}");
            return false;
        }
    }

    private static bool IsRefusal(Exception e) => e is IOException or UnauthorizedAccessException;
}
