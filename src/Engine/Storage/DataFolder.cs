namespace Engine.Storage;

/// <summary>
/// The one folder that holds what the player would miss. It belongs to one running game at a time,
/// and names that lead out of it are refused.
/// </summary>
public sealed class DataFolder : IDisposable
{
    private readonly IDisposable _lock;
    private readonly SaveJournal _journal;
    private List<(string Name, byte[] Data, Func<bool> Save, Action<bool>? Done)>? _together;

    /// <exception cref="IOException">Another running game uses the folder, or it can't be written.</exception>
    public DataFolder(string path, IFiles? files = null)
    {
        Root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(path));
        Files = files ?? new DiskFiles();
        _lock =
            Lock()
            ?? throw new IOException(
                $"The game is already running with the folder '{Root}'. Close it first, or name another folder."
            );
        _journal = new SaveJournal(Files, Path.Combine(Root, "saves.new"), PathOf);
        _journal.Finish();
    }

    public string Root { get; }

    public IFiles Files { get; }

    /// <summary>Writes in the background; its results are handed out by the main thread.</summary>
    public SaveQueue Queue { get; } = new();

    public SaveTroubles Troubles { get; } = new();

    private IDisposable? Lock()
    {
        try
        {
            return Files.TryLock(Path.Combine(Root, "in-use.lock"));
        }
        catch (UnauthorizedAccessException e)
        {
            throw new IOException(
                $"The game may not write into the folder '{Root}', where it keeps your progress. "
                    + "Allow it to, or name another folder with --data.",
                e
            );
        }
    }

    /// <summary>Where the platform keeps a program's data for the user who runs it.</summary>
    public static string OfUser(string gameName)
    {
        string home = Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify
        );
        return home.Length > 0
            ? Path.Combine(home, gameName)
            : throw new IOException("This user has no folder for program data. Name one on the command line.");
    }

    /// <summary>The full path of a file in this folder, such as "Save/settings".</summary>
    public string PathOf(string name)
    {
        string[] steps = name.Split('/', '\\');
        if (steps.Any(step => step.Trim(' ', '.').Length == 0 || step.AsSpan().ContainsAny(':', '\0')))
            throw new ArgumentException($"'{name}' is no name for a file inside the data folder.", nameof(name));
        return Path.Combine([Root, .. steps]);
    }

    /// <summary>
    /// What is asked to be saved meanwhile belongs together: after a power cut the disk has all of it or nothing. For the
    /// main thread.
    /// </summary>
    public void SaveTogether(Action askForSaves)
    {
        if (_together is not null)
        {
            askForSaves();
            return;
        }
        var saves = _together = [];
        try
        {
            askForSaves();
        }
        finally
        {
            _together = null;
            if (saves.Count > 1)
                Queue.Add(() => _journal.Write([.. saves.Select(one => (one.Name, one.Data))]), done: null);
            foreach ((_, _, Func<bool> save, Action<bool>? done) in saves)
                Queue.Add(save, done);
            if (saves.Count > 1)
                Queue.Add(_journal.Clear, done: null);
        }
    }

    internal void SaveLater(string name, byte[] data, Func<bool> save, Action<bool>? done)
    {
        if (_together is { } saves)
            saves.Add((name, data, save, done));
        else
            Queue.Add(
                () =>
                {
                    _journal.ClearIfStale();
                    return save();
                },
                done
            );
    }

    /// <summary>Tries again, in the background, what the disk has refused.</summary>
    public void SaveAgain()
    {
        foreach (Func<bool> save in Troubles.Unsaved())
            Queue.Add(save, done: null);
    }

    /// <summary>Finishes what is still to be written, then lets the folder go.</summary>
    public void Dispose()
    {
        SaveAgain();
        Queue.Dispose();
        _lock.Dispose();
    }
}
