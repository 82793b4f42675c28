using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;

namespace Engine.Storage;

/// <summary>
/// A file that is never half written. The new text is written beside it and swapped in; the one before stays as a backup.
/// What can't be read any more is set aside under a number, never deleted. Use one instance for each file.
/// </summary>
/// <param name="parse">Turns the bytes into the record, and throws when they aren't one.</param>
public sealed class SafeFile<T>(DataFolder folder, string name, Func<byte[], T> parse)
    where T : notnull
{
    private readonly IFiles _files = folder.Files;
    private readonly string _path = folder.PathOf(name);
    private readonly Lock _gate = new();
    private bool _mainIsGood;
    private bool _mainWasPassedOver;
    private long _lastAsked;
    private long _lastWritten;

    private string Backup => _path + ".backup";

    /// <summary>Reads the file, or its backup when the file itself is missing or damaged; false when there is neither.</summary>
    public bool TryLoad([MaybeNullWhen(false)] out T record)
    {
        lock (_gate)
        {
            if (TryReadWaiting(out record))
                return true;
            bool wasThere = _files.Exists(_path);
            if (TryRead(_path, out record))
            {
                _mainIsGood = true;
                _mainWasPassedOver = false;
                return true;
            }
            _mainWasPassedOver = _files.Exists(_path);
            wasThere |= _files.Exists(Backup);
            if (!TryRead(Backup, out record))
            {
                if (wasThere)
                    folder.Troubles.NoteDamage(name, Damage.Lost);
                return false;
            }
            Log.Warning($"'{name}' was read from its backup.");
            folder.Troubles.NoteDamage(name, Damage.TookBackup);
            return true;
        }
    }

    /// <summary>Saves now; false, and a line in the log, when the disk refused. The record before is then still there.</summary>
    public bool Save(byte[] data) => folder.Commit([NextSave(data)])[0];

    /// <summary>Saves in the background, in the order asked. <paramref name="done"/> hears on the main thread whether it worked.</summary>
    public void SaveLater(byte[] data, Action<bool>? done = null) => folder.SaveLater(NextSave(data), done);

    /// <summary>Keeps a numbered copy of the file that was read, for a caller that understood it only in part and is about to replace it.</summary>
    public void KeepCopy()
    {
        lock (_gate)
        {
            try
            {
                string source = _files.Exists(_path) ? _path : Backup;
                if (!_files.Exists(source))
                    return;
                string copy = FreeName(_path);
                _files.Write(copy, _files.Read(source));
                Log.Warning($"A copy of '{name}' was kept as '{Path.GetFileName(copy)}'.");
            }
            catch (Exception e) when (IsDiskTrouble(e))
            {
                Log.Error($"No copy of '{name}' could be kept.", e);
            }
        }
    }

    /// <summary>Deletes the record on purpose, backup first: a cut in between leaves the newest one, not an old one.</summary>
    public bool Delete()
    {
        long turn = Interlocked.Increment(ref _lastAsked);
        lock (_gate)
        {
            try
            {
                if (!folder.Forget(name))
                    return false;
                _files.Delete(Backup);
                _files.Delete(_path);
                _mainIsGood = false;
                _lastWritten = turn;
                return true;
            }
            catch (Exception e) when (IsDiskTrouble(e))
            {
                Log.Error($"'{name}' could not be deleted.", e);
                return false;
            }
        }
    }

    private FileSave NextSave(byte[] data)
    {
        long turn = Interlocked.Increment(ref _lastAsked);
        return new FileSave(name, data, turn, () => TryWrite(data, turn));
    }

    private bool TryWrite(byte[] data, long turn)
    {
        lock (_gate)
        {
            // A save that waited in the queue must not undo a later one that was made at once.
            if (turn < _lastWritten)
                return true;
            try
            {
                string fresh = _path + ".new";
                _files.Write(fresh, data);
                // A file that was only locked at the start may hold more than the record the game went on with.
                if (_mainWasPassedOver && _files.Exists(_path))
                    _files.Move(_path, FreeName(_path));
                _mainWasPassedOver = false;
                // Only a readable file may take the place of the backup.
                if (_mainIsGood || TryRead(_path, out _))
                    _files.Move(_path, Backup);
                else if (_files.Exists(_path))
                    throw new IOException("The damaged file in its place can't be set aside.");
                _mainIsGood = false;
                _files.Move(fresh, _path);
                _mainIsGood = true;
                _lastWritten = turn;
                return true;
            }
            catch (Exception e) when (IsDiskTrouble(e))
            {
                _mainIsGood = false;
                Log.Error($"'{name}' could not be saved.", e);
                return false;
            }
        }
    }

    private bool TryReadWaiting([MaybeNullWhen(false)] out T record)
    {
        record = default;
        if (folder.ReadWaiting(name) is not { } data)
            return false;
        try
        {
            record = parse(data);
            return true;
        }
        catch (Exception e)
        {
            Log.Error($"The newest '{name}' can't be read, so the one before is.", e);
            return false;
        }
    }

    private bool TryRead(string path, [MaybeNullWhen(false)] out T record)
    {
        record = default;
        if (!_files.Exists(path))
            return false;
        try
        {
            record = parse(_files.Read(path));
            return true;
        }
        // Whatever a parser throws at damaged bytes, the player's game goes on.
        catch (Exception e)
        {
            string aside = FreeName(path);
            Log.Error($"'{Path.GetFileName(path)}' can't be read and is set aside as '{Path.GetFileName(aside)}'.", e);
            SetAside(path, aside);
            return false;
        }
    }

    private void SetAside(string path, string aside)
    {
        try
        {
            _files.Move(path, aside);
        }
        catch (Exception e) when (IsDiskTrouble(e))
        {
            Log.Error($"'{Path.GetFileName(path)}' could not be set aside.", e);
        }
    }

    private string FreeName(string path)
    {
        int number = 1;
        while (_files.Exists($"{path}.damaged{number}"))
            number++;
        return $"{path}.damaged{number}";
    }

    private static bool IsDiskTrouble(Exception e) => e is IOException or UnauthorizedAccessException;
}
