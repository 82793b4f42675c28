/*
 * Stores records as JSON texts in named files. Initialize has to come before records are used. A
 * request leads through SaveTypeCache to a file name and key; GetFileData reads the file once and
 * keeps it in _filesData, and TryGetData turns a container's text into a living object on demand.
 * Writing goes the other way: Compose renews the texts from the living objects, then
 * SerializationUtils packs them and hands the bytes to the disk.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text;
using Engine.Diagnostics;
using Engine.Storage;
using Orix.Saves.Utils;

namespace Orix.Saves;

/// <summary>
/// Keeps records of many classes in a few files, each read when one of its records is first asked for.
/// One record that fails costs the others nothing.
/// </summary>
public sealed class SavesHelper(DataFolder folder) : ISavesHelper, IDisposable
{
    /// <summary>
    /// By file name without folder or extension; an entry appears when GetFileData first reads the
    /// file and then stays.
    /// </summary>
    private readonly Dictionary<string, (SafeFile<FileData> Disk, FileData Data)> _filesData = [];
    private Settings? _settings;
    private Encoding _encoding = null!;

    /// <param name="Folder">Inside the data folder; ends with a slash.</param>
    /// <param name="DefaultFileName">For records that name no file.</param>
    public sealed record Settings(string Folder = "Saves/", string DefaultFileName = "Data", string FileExtension = ".s")
    {
        public static Settings Default { get; } = new();

        /// <summary>Of all text in the files.</summary>
        public Encoding Encoding { get; init; } = Encoding.UTF8;
    }

    public IJsonSerializer JsonSerializer { get; set; } = new FullJsonSerializer();

    /// <summary>
    /// Also serves as the guard: methods that discard its value call it only to throw before
    /// Initialize.
    /// </summary>
    public Settings CurrentSettings => _settings ?? throw new InvalidOperationException("not initialized");

    /// <summary>Only the first call counts.</summary>
    public void Initialize(Settings? settings = null)
    {
        if (_settings is not null)
            return;
        settings ??= Settings.Default;
        if (settings.DefaultFileName.Length == 0)
            throw new ArgumentException("Default file name is not set", nameof(settings));
        if (settings.Folder.Length == 0)
            throw new ArgumentException("Folder is not set", nameof(settings));
        if (settings.FileExtension.Length == 0)
            throw new ArgumentException("File extension is not set", nameof(settings));
        // Set only after the checks, so a call that throws there leaves the store uninitialized
        // and Initialize can be called again.
        _settings = settings;
        // What the encoding has no room for must not turn into question marks.
        _encoding = Encoding.GetEncoding(
            settings.Encoding.CodePage,
            EncoderFallback.ExceptionFallback,
            DecoderFallback.ExceptionFallback
        );
        SavesRuntimeCache.Add(this);
    }

    /// <summary>Leaves the list of stores in use. What it holds can still be read and saved.</summary>
    public void Dispose() => SavesRuntimeCache.Remove(this);

    public void DeleteData<T>()
        where T : class, new() => DeleteData(FileOf<T>(), SaveTypeCache<T>.SaveKey);

    /// <summary>
    /// Only marks the record. Its text stays until Compose removes the container, so ReadFromDisk
    /// can still undo the deletion.
    /// </summary>
    public void DeleteData(string fileName, string key)
    {
        if (Find(fileName, key) is { } container)
            (container.RuntimeObject, container.IsDeleteRequested) = (null, true);
    }

    public void SetData<T>(T data)
        where T : class, new()
    {
        ArgumentNullException.ThrowIfNull(data, typeof(T).Name);
        // Reading the file first keeps its other records in memory, so the next write carries them
        // along.
        Dictionary<string, Container> containers = GetFileData(FileOf<T>()).Containers;
        string typeName = SaveTypeCache<T>.FullNameWithAssembly;
        if (!containers.TryGetValue(SaveTypeCache<T>.SaveKey, out Container? container))
            containers[SaveTypeCache<T>.SaveKey] = container = new Container(typeName);
        (container.RuntimeObject, container.IsDeleteRequested, container.TypeName) = (data, false, typeName);
    }

    public T GetDataOrDefault<T>()
        where T : class, new()
    {
        GetFileData(FileOf<T>());
        if (TryGetData(out T? stored))
            return stored;
        // Stored before its callback runs, so a callback that asks for the same record gets this
        // object instead of making another.
        var fresh = new T();
        SetData(fresh);
        TellDeserialized(fresh);
        return fresh;
    }

    public bool TryGetData<T>([NotNullWhen(true)] out T? data)
        where T : class, new()
    {
        (string fileName, string key) = (FileOf<T>(), SaveTypeCache<T>.SaveKey);
        Container? container = Find(fileName, key);
        data = container?.RuntimeObject as T;
        // A living object wins over the text. The text is parsed only if the record isn't marked
        // as deleted and has any.
        if (data is not null || container is null || container.IsDeleteRequested || container.Text.Length == 0)
            return data is not null;
        try
        {
            data = JsonSerializer.Deserialize<T>(container.Text);
        }
        catch (Exception e)
        {
            SetAside(fileName, key, container, e);
        }
        if (data is null)
            return false;
        SetData(data);
        TellDeserialized(data);
        return true;
    }

    public void WriteAllToDisk(Action<bool>? done = null)
    {
        _ = CurrentSettings;
        // Copied because OnBeforeSerialize callbacks may ask for records in further files and so
        // add to _filesData during the loop.
        string[] fileNames = [.. _filesData.Keys];
        // Set to the full count before any write starts, so an early answer can't finish the
        // tally: with three files it goes 3, 2, 1, 0 and done is called once.
        int waiting = fileNames.Length;
        bool areSafe = true;
        if (waiting == 0)
            done?.Invoke(true);
        foreach (string fileName in fileNames)
            WriteToDisk(
                fileName,
                isSafe =>
                {
                    areSafe &= isSafe;
                    if (--waiting == 0)
                        done?.Invoke(areSafe);
                }
            );
    }

    public void WriteToDisk(string fileName, Action<bool>? done = null)
    {
        _ = CurrentSettings;
        if (!_filesData.TryGetValue(fileName, out var file))
        {
            done?.Invoke(true);
            return;
        }
        // Must come before serializing, which writes the containers' texts and doesn't look at
        // living objects. A record that failed makes done hear false even if the disk write
        // succeeds.
        bool isComplete = Compose(fileName, file.Data.Containers);
        (file.Data.Version, file.Data.LastSaveTime) = (FileData.CurrentVersion, TimeProvider.System.GetUtcNow().UtcDateTime);
        SerializationUtils.SerializeToFile(
            file.Disk,
            _encoding,
            file.Data,
            done is null ? null : isSaved => done(isSaved && isComplete)
        );
    }

    /// <summary>
    /// A file already read isn't read again: Forget drops the living objects, and the next request
    /// parses a new one from the kept text. Objects handed out earlier are then no longer tied to
    /// the store.
    /// </summary>
    public void ReadFromDisk(string fileName)
    {
        if (!_filesData.TryGetValue(fileName, out var file))
            GetFileData(fileName);
        else
            foreach (Container container in file.Data.Containers.Values)
                container.Forget();
    }

    public void ReadFromDisk<T>()
        where T : class, new() => Find(FileOf<T>(), SaveTypeCache<T>.SaveKey)?.Forget();

    private string FileOf<T>()
        where T : class => SaveTypeCache<T>.FileName is { Length: > 0 } fileName ? fileName : CurrentSettings.DefaultFileName;

    /// <summary>
    /// Null when the file hasn't been read or has no such key; the disk isn't touched.
    /// </summary>
    private Container? Find(string fileName, string key)
    {
        _ = CurrentSettings;
        return _filesData.TryGetValue(fileName, out var file) ? file.Data.Containers.GetValueOrDefault(key) : null;
    }

    private FileData GetFileData(string fileName)
    {
        Settings settings = CurrentSettings;
        if (_filesData.TryGetValue(fileName, out var known))
            return known.Data;
        var disk = new SafeFile<FileData>(
            folder,
            settings.Folder + fileName + settings.FileExtension,
            bytes => SerializationUtils.DeserializeFileData(bytes, _encoding)
        );
        // A missing or unreadable file gives empty data, which is kept too, so later calls don't
        // try the disk again.
        FileData data = SerializationUtils.DeserializeFromFile(disk) ?? new FileData();
        _filesData[fileName] = (disk, data);
        return data;
    }

    /// <summary>Brings the texts up to date; false when a record had to keep its old one.</summary>
    private bool Compose(string fileName, Dictionary<string, Container> containers)
    {
        // The callbacks may ask for other records and so add to the file.
        foreach (Container container in containers.Values.ToArray())
            if (container.RuntimeObject is ISerializationCallback record)
                Try(record.OnBeforeSerialize, record);

        bool isComplete = true;
        // A second copy, so records that the callbacks added are written too and removing entries
        // doesn't disturb the loop.
        foreach ((string key, Container container) in containers.ToArray())
        {
            // Empty is, for example, a new record that was forgotten before its first write.
            if (container.IsDeleteRequested || container.IsEmpty)
            {
                containers.Remove(key);
                continue;
            }
            if (container.RuntimeObject is not { } record)
                continue;
            try
            {
                container.Text = JsonSerializer.Serialize(record);
            }
            catch (Exception e)
            {
                isComplete = false;
                Log.Error($"The record '{key}' in '{fileName}' can't be written and stays as it was saved before.", e);
            }
        }
        return isComplete;
    }

    /// <summary>The new record will take the key, so what the old one said moves to another in the same file.</summary>
    private void SetAside(string fileName, string key, Container container, Exception reason)
    {
        Dictionary<string, Container> containers = _filesData[fileName].Data.Containers;
        // Takes the first free number: if 'Score.damaged1' exists, the text goes to
        // 'Score.damaged2'.
        int number = 1;
        while (containers.ContainsKey($"{key}.damaged{number}"))
            number++;
        string aside = $"{key}.damaged{number}";
        containers[aside] = new Container(container.TypeName, container.Text);
        // Cleared so that TryGetData doesn't parse it again; the copy goes into the file with the
        // next write.
        container.Text = "";
        Log.Error($"The record '{key}' in '{fileName}' can't be read and is set aside as '{aside}'.", reason);
    }

    private static void TellDeserialized(object record)
    {
        if (record is IDeserializationCallback listener)
            Try(listener.OnDeserialized, record);
    }

    private static void Try(Action callback, object record)
    {
        // A callback that throws is logged and goes no further, so the other records are still
        // handled.
        try
        {
            callback();
        }
        catch (Exception e)
        {
            Log.Error($"{record.GetType().Name} failed at {callback.Method.Name}.", e);
        }
    }
}
