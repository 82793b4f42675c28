namespace Engine.Storage;

/// <summary>What became of a file that couldn't be read.</summary>
public enum Damage
{
    /// <summary>The one before it was read in its place.</summary>
    TookBackup,

    /// <summary>There was nothing left to read.</summary>
    Lost,
}

/// <summary>What the player has to hear about their files, and the saves that the disk has refused so far.</summary>
public sealed class SaveTroubles
{
    private readonly Lock _gate = new();
    private readonly Dictionary<string, FileSave> _unsaved = [];
    private readonly Queue<(string File, Damage Damage)> _damaged = new();

    /// <summary>Something of the player's is in memory alone.</summary>
    public bool IsAnythingUnsaved
    {
        get
        {
            lock (_gate)
                return _unsaved.Count > 0;
        }
    }

    /// <summary>Each file is told of once.</summary>
    public bool TryTakeDamage(out (string File, Damage Damage) found)
    {
        lock (_gate)
            return _damaged.TryDequeue(out found);
    }

    internal void NoteDamage(string file, Damage damage)
    {
        lock (_gate)
            _damaged.Enqueue((file, damage));
    }

    /// <summary>A later save of the same file takes the place of an earlier one, whether it worked or not.</summary>
    internal void NoteSave(FileSave save, bool isSaved)
    {
        lock (_gate)
        {
            if (_unsaved.TryGetValue(save.Name, out FileSave? waiting) && waiting.Turn > save.Turn)
                return;
            if (isSaved)
                _unsaved.Remove(save.Name);
            else
                _unsaved[save.Name] = save;
        }
    }

    internal FileSave[] Unsaved()
    {
        lock (_gate)
            return [.. _unsaved.Values];
    }
}
