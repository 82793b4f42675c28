/*
 * Holds the found records in two dictionaries, by class and by key, both filled in RegisterConfig.
 * The public Initialize keeps the callback and hands over to the subclass's own Initialize. That
 * one passes records to RegisterConfig, or to LoadOfflineConfig for built-in values, and ends with
 * SubmitInitializationResult, which reports to the callback.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Game.Shell.Mediation;

namespace Game.Profile.Remote;

/// <summary>Keeps the records that a source has found, by class and by key. Whatever goes wrong, a record's built-in values are there.</summary>
public abstract class AbstractRemoteDataMediator : IRemoteDataMediator
{
    private readonly Dictionary<Type, object> _typeToData = [];
    private readonly Dictionary<string, object> _keyToData = [];
    private Action<bool>? _onInitResultCallback;

    public bool IsInitialized { get; private set; }

    public Task Initialize(IReadOnlyList<RemoteConfigInfo> entries, Action<bool>? callback = null)
    {
        // Kept before the subclass starts, because it may finish and report within the call, as
        // Dummy_RemoteDataMediator does.
        _onInitResultCallback = callback;
        return Initialize(entries);
    }

    public bool TryGetRemoteConfig<T>([NotNullWhen(true)] out T? config)
        where T : class
    {
        config = _typeToData.GetValueOrDefault(typeof(T)) as T;
        return config is not null;
    }

    public bool TryGetRemoteConfig<T>(string key, [NotNullWhen(true)] out T? config)
        where T : class
    {
        config = _keyToData.GetValueOrDefault(key) as T;
        return config is not null;
    }

    public virtual void Dispose() => GC.SuppressFinalize(this);

    protected abstract Task Initialize(IReadOnlyList<RemoteConfigInfo> entries);

    protected void RegisterConfig(RemoteConfigInfo entry, object? value)
    {
        if (value is null)
        {
            Log.Warning("Not added. Value is null. Key: " + entry.name);
            return;
        }
        // The class must match exactly; even a subclass is refused, since lookups go by the very
        // type.
        if (value.GetType() != entry.type)
        {
            Log.Warning(
                $"Type mismatch. Trying to add value of type {value.GetType()} to remote data with type {entry.type}. Key: {entry.name}"
            );
            return;
        }
        _typeToData[entry.type] = value;
        _keyToData[entry.name] = value;
        // The record is stored by now and stays so if its receiver throws; the other entries still
        // get their turn.
        try
        {
            entry.loadResultCallback?.Invoke(value);
        }
        catch (Exception e)
        {
            Log.Error($"RegisterConfig.loadResultCallback. {e.Message}", e);
        }
    }

    protected void LoadOfflineConfigs(IReadOnlyList<RemoteConfigInfo> entries)
    {
        foreach (RemoteConfigInfo entry in entries)
            LoadOfflineConfig(entry);
    }

    /// <summary>
    /// A null built-in value is only warned about in RegisterConfig, and the result is still true.
    /// </summary>
    protected bool LoadOfflineConfig(RemoteConfigInfo entry)
    {
        try
        {
            RegisterConfig(entry, entry.getDefaultInstance?.Invoke());
            return true;
        }
        catch (Exception e)
        {
            Log.Error($"The built-in values of '{entry.name}' can't be had.", e);
            return false;
        }
    }

    /// <summary>
    /// After a success further calls do nothing; after a failure a later one may still succeed.
    /// </summary>
    protected void SubmitInitializationResult(bool success)
    {
        if (IsInitialized)
            return;
        IsInitialized = success;
        Action<bool>? callback = _onInitResultCallback;
        // Cleared before the call, so that a callback which starts Initialize again doesn't lose
        // its new one.
        _onInitResultCallback = null;
        callback?.Invoke(success);
    }
}
