/*
 * Wraps a SavesHelper that works in the game's DataFolder and hands each ISavesHelper call on to
 * it. The constructor also subscribes to the master's OnUserDataSaved, so the typed records are
 * written out when the player's record is saved. Between those saves a caller can write sooner
 * through WriteAllToDisk or WriteToDisk.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Storage;
using Game.Shell.Phases;
using Orix.Saves;

namespace Game.Profile.Saves;

/// <summary>Keeps records that have a file of their own kind. They are written whenever the player's record is, so that both tell one story.</summary>
public sealed class SavesServiceV2 : ISavesHelper, IDisposable
{
    private readonly SavesHelper _saves;

    public SavesServiceV2(Master master)
    {
        _saves = new SavesHelper(master.Loop.Get<DataFolder>());
        _saves.Initialize(SavesHelper.Settings.Default with { DefaultFileName = SaveFileNames.Default });
        // Needs the lambda: a method with an optional parameter can't be subscribed directly to an
        // event whose handlers take no arguments.
        master.OnUserDataSaved += () => WriteAllToDisk();
    }

    public IJsonSerializer JsonSerializer => _saves.JsonSerializer;

    /// <summary>
    /// The helper is created by this class, so it is disposed of here too.
    /// </summary>
    public void Dispose() => _saves.Dispose();

    public void DeleteData<T>()
        where T : class, new() => _saves.DeleteData<T>();

    public void DeleteData(string fileName, string key) => _saves.DeleteData(fileName, key);

    public void SetData<T>(T data)
        where T : class, new() => _saves.SetData(data);

    public T GetDataOrDefault<T>()
        where T : class, new() => _saves.GetDataOrDefault<T>();

    public bool TryGetData<T>([NotNullWhen(true)] out T? data)
        where T : class, new() => _saves.TryGetData(out data);

    public void WriteAllToDisk(Action<bool>? done = null) => _saves.WriteAllToDisk(done);

    public void WriteToDisk(string fileName, Action<bool>? done = null) => _saves.WriteToDisk(fileName, done);

    public void ReadFromDisk(string fileName) => _saves.ReadFromDisk(fileName);

    public void ReadFromDisk<T>()
        where T : class, new() => _saves.ReadFromDisk<T>();
}
