using System.Text.Json;
using System.Text.Json.Serialization;
using Engine.Diagnostics;

namespace Engine.Storage;

/// <summary>
/// The designer's tables, one JSON file a thing. A file's key is its path without the ending: "enemies/biter".
/// Each part of the game declares what its files hold, so that one check can read them all.
/// </summary>
public sealed class ContentFolder
{
    /// <summary>Names, a line each, all that the build has put here.</summary>
    private const string FileList = "files.list";

    private readonly string _root;
    private readonly JsonSerializerOptions _options;
    private readonly List<Kind> _kinds = [];
    private readonly SortedDictionary<string, Entry> _entries = new(StringComparer.Ordinal);

    /// <param name="converters">For values whose shape depends on a name, such as lists of components.</param>
    public ContentFolder(string root, params IEnumerable<JsonConverter> converters)
    {
        _root = Path.GetFullPath(root);
        _options = ContentJson.Options(converters);
        FindFiles();
    }

    /// <summary>The folder that is built beside the program.</summary>
    public static string BesideProgram => Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>
    /// Says that a file ("prices") or every file of a folder ("enemies/") holds a <typeparamref name="T"/>.
    /// <paramref name="check"/> may refuse what a type can't express, by throwing a <see cref="JsonException"/>.
    /// </summary>
    public void Declare<T>(string keyOrFolder, Action<T>? check = null)
        where T : class => _kinds.Add(new Kind(keyOrFolder, typeof(T), (text, file) => Parse(text, file, check)));

    public bool Has(string key) => _entries.ContainsKey(key);

    /// <summary>The keys that start so, in alphabetical order.</summary>
    public IEnumerable<string> Keys(string start = "") =>
        _entries.Keys.Where(key => key.StartsWith(start, StringComparison.Ordinal));

    /// <summary>Reads a record once; later calls give the same one until its file changes.</summary>
    /// <exception cref="ContentException">The file is missing or wrong.</exception>
    public T Read<T>(string key)
        where T : class
    {
        if (!_entries.TryGetValue(key, out Entry? entry))
            throw new ContentException(key + ".json", "$", "There is no such file.");
        entry.Record ??= Load(key, entry);
        return entry.Record as T
            ?? throw new ContentException(
                key + ".json",
                "$",
                $"It holds a {entry.Record.GetType().Name}, not a {typeof(T).Name}."
            );
    }

    /// <summary>Reads everything there is and returns all that is wrong with it.</summary>
    public IReadOnlyList<ContentException> CheckAll()
    {
        List<ContentException> errors = [];
        foreach ((string key, Entry entry) in _entries)
        {
            try
            {
                entry.Record ??= Load(key, entry);
            }
            catch (ContentException e)
            {
                errors.Add(e);
            }
        }
        foreach (Kind kind in _kinds.Where(kind => !_entries.Keys.Any(kind.Covers)))
            errors.Add(
                new ContentException(kind.KeyOrFolder, "$", $"No file holds the {kind.Type.Name} that the game asks for.")
            );
        return errors;
    }

    /// <summary>
    /// For development: rereads what was edited since and returns its keys. A file that is wrong just now is logged
    /// and its last good record stays.
    /// </summary>
    public IReadOnlyList<string> Refresh()
    {
        FindFiles();
        List<string> changed = [];
        foreach ((string key, Entry entry) in _entries)
        {
            if (entry.Record is null || File.GetLastWriteTimeUtc(entry.File) == entry.Written)
                continue;
            try
            {
                entry.Record = Load(key, entry);
                changed.Add(key);
            }
            catch (ContentException e)
            {
                Log.Error(e.Message);
            }
        }
        return changed;
    }

    private void FindFiles()
    {
        if (!Directory.Exists(_root))
            return;
        string list = Path.Combine(_root, FileList);
        IEnumerable<string> built = File.Exists(list)
            ? File.ReadLines(list).Select(name => Path.Combine(_root, name.Replace('\\', '/')))
            : [];
        // What was built and is gone is an error as soon as somebody reads it, or all of its folder.
        foreach (string file in Directory.EnumerateFiles(_root, "*.json", SearchOption.AllDirectories).Concat(built))
        {
            string key = Path.ChangeExtension(Path.GetRelativePath(_root, file), null).Replace('\\', '/');
            _entries.TryAdd(key, new Entry(file));
        }
    }

    private object Load(string key, Entry entry)
    {
        string shown = key + ".json";
        Kind kind =
            _kinds.Find(kind => kind.Covers(key))
            ?? throw new ContentException(shown, "$", "Nothing in the game reads this file.");
        try
        {
            entry.Written = File.GetLastWriteTimeUtc(entry.File);
            return kind.Parse(File.ReadAllBytes(entry.File), shown);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new ContentException(shown, "$", e.Message, e);
        }
    }

    private T Parse<T>(byte[] text, string file, Action<T>? check)
    {
        T record = ContentJson.Parse<T>(text, file, _options);
        try
        {
            check?.Invoke(record);
        }
        catch (JsonException e)
        {
            throw new ContentException(file, ContentJson.PlaceOf(e), ContentJson.ReasonOf(e), e);
        }
        return record;
    }

    private sealed record Kind(string KeyOrFolder, Type Type, Func<byte[], string, object> Parse)
    {
        public bool Covers(string key) =>
            KeyOrFolder.EndsWith('/') ? key.StartsWith(KeyOrFolder, StringComparison.Ordinal) : key == KeyOrFolder;
    }

    private sealed class Entry(string file)
    {
        public string File => file;
        public object? Record;
        public DateTime Written;
    }
}
