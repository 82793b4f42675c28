using System.Text.Json;
using Engine.Scenes;
using Engine.Storage;

namespace Game.Profile.Remote;

/// <summary>Keeps a record's built-in values and hands everyone the one in use.</summary>
public abstract class Base_RemoteData<T>(T defaultData)
    where T : class
{
    /// <summary>The record in use. It is there before the first scene and stays the same for the whole run.</summary>
    public static T Configs => GameLoop.Current.TryGet<T>()!;

    public T DefaultData => defaultData;

    /// <summary>Only the first record counts; none means the built-in one.</summary>
    public void Initialize(T? config)
    {
        if (GameLoop.Current.TryGet<T>() is null)
            GameLoop.Current.Install(config ?? defaultData);
    }

    /// <summary>A copy that shares nothing with the built-in record.</summary>
    public T GetDefaultDataClone()
    {
        JsonSerializerOptions options = ContentJson.Options();
        return JsonSerializer.Deserialize<T>(JsonSerializer.SerializeToUtf8Bytes(defaultData, options), options)!;
    }
}

public sealed class SurvRemoteData(RemoteConfigs defaultData) : Base_RemoteData<RemoteConfigs>(defaultData);

public sealed class AdsWatchCountRemoteData(AdsWatchCountConfig defaultData) : Base_RemoteData<AdsWatchCountConfig>(defaultData);

public sealed class GlobalAdsRemoteData(GlobalAdsConfig defaultData) : Base_RemoteData<GlobalAdsConfig>(defaultData);
