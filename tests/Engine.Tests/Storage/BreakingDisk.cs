using Engine.Storage;

namespace Engine.Tests.Storage;

/// <summary>A disk in memory that fails at a chosen write step, with only the first bytes of it done.</summary>
internal sealed class BreakingDisk : IFiles
{
    public Dictionary<string, byte[]> Content { get; private init; } = [];

    public int Steps { get; private set; }

    /// <summary>The step that fails, counted from 0; with <see cref="Dead"/> set every later one fails too, as after a power cut.</summary>
    public int FailAt { get; set; } = int.MaxValue;

    public int BytesDone { get; set; }

    public bool Dead { get; set; }

    /// <summary>A file that another program holds: it is there, but can't be read, moved or replaced.</summary>
    public string? Held { get; set; }

    /// <summary>The same disk after the machine was started again.</summary>
    public BreakingDisk Restarted() => new() { Content = new Dictionary<string, byte[]>(Content) };

    public bool Exists(string path) => Content.ContainsKey(path);

    public byte[] Read(string path) =>
        path == Held ? throw new IOException("Another program uses it.")
        : Content.TryGetValue(path, out byte[]? data) ? data
        : throw new FileNotFoundException(path);

    public void Write(string path, byte[] data)
    {
        if (path == Held)
            throw new UnauthorizedAccessException("Another program uses it.");
        if (Fails())
        {
            Content[path] = data[..Math.Min(BytesDone, data.Length)];
            throw new IOException("The disk is full.");
        }
        Content[path] = data;
    }

    public void Move(string from, string to)
    {
        if (from == Held || to == Held || Fails())
            throw new IOException("The disk is gone.");
        Content[to] = Read(from);
        Content.Remove(from);
    }

    public void Delete(string path)
    {
        if (path == Held || Fails())
            throw new IOException("The disk is gone.");
        Content.Remove(path);
    }

    public IDisposable? TryLock(string path) => new MemoryStream();

    private bool Fails()
    {
        int step = Steps++;
        return step == FailAt || (Dead && step > FailAt);
    }
}
