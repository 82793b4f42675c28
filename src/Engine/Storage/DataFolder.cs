namespace Engine.Storage;

/// <summary>
/// The one folder that holds what the player would miss. It belongs to one running game at a time,
/// and names that lead out of it are refused.
/// </summary>
public sealed class DataFolder : IDisposable
{
    private readonly IDisposable _lock;
    private readonly SaveJournal _journal;
    private List<(FileSave Save, Action<bool>? Done)>? _together;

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
        try
        {
            _journal.Finish();
        }
        catch (IOException)
        {
            _lock.Dispose();
            throw;
        }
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
        catch (Exception e) when (e is UnauthorizedAccessException or IOException)
        {
            throw new IOException(
                $"The game can't write into the folder '{Root}', where it keeps your progress. "
                    + $"Allow it to, or name another folder with --data. ({e.Message})",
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
            bool[] areSaved = [];
            for (int i = 0; i < saves.Count; i++)
            {
                int place = i;
                Queue.Add(
                    () =>
                    {
                        if (place == 0)
                            areSaved = Commit([.. saves.Select(one => one.Save)]);
                        return areSaved[place];
                    },
                    saves[i].Done
                );
            }
        }
    }

    internal void SaveLater(FileSave save, Action<bool>? done)
    {
        if (_together is { } saves)
            saves.Add((save, done));
        else
            Queue.Add(() => Commit([save])[0], done);
    }

    /// <summary>Writes all of them or, where that can't be made sure of, none; says of each whether it is in its place.</summary>
    internal bool[] Commit(IReadOnlyCollection<FileSave> saves)
    {
        bool isTold = saves.Count > 1 || saves.Any(save => _journal.Tells(save.Name));
        bool mayWrite = !isTold || _journal.Write(saves);
        return [.. saves.Select(Put)];

        bool Put(FileSave save)
        {
            bool isSaved = mayWrite && save.Write();
            if (isSaved && isTold)
                _journal.Settle(save.Name);
            Troubles.NoteSave(save, isSaved);
            return isSaved;
        }
    }

    /// <summary>The newest bytes of a file that another program has kept from being replaced.</summary>
    internal byte[]? ReadWaiting(string name) => _journal.Read(name);

    /// <inheritdoc cref="SaveJournal.Forget"/>
    internal bool Forget(string name) => _journal.Forget(name);

    /// <summary>Tries again, in the background, what the disk has refused. Some of it may belong together, so all of it is one save.</summary>
    public void SaveAgain()
    {
        if (Troubles.IsAnythingUnsaved)
            Queue.Add(() => Commit(Troubles.Unsaved()).All(isSaved => isSaved), done: null);
    }

    /// <summary>Finishes what is still to be written, then lets the folder go.</summary>
    public void Dispose()
    {
        SaveAgain();
        Queue.Dispose();
        _lock.Dispose();
    }
}
