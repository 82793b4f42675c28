using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Engine.Diagnostics;
using Engine.Storage;

namespace Game.Profile.Remote;

/// <summary>
/// Takes records from a file in the player's folder: one JSON object whose members are the records' keys.
/// What a record there leaves out keeps its built-in value. Most players have no such file.
/// </summary>
public sealed class LocalRemoteDataMediator(DataFolder data) : AbstractRemoteDataMediator
{
    public const string FileName = "remote.json";

    private static readonly JsonDocumentOptions s_loose = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
        AllowDuplicateProperties = false,
    };

    private static readonly JsonSerializerOptions s_options = LooseOptions();

    protected override Task Initialize(IReadOnlyList<RemoteConfigInfo> entries)
    {
        if (data.Files.Exists(data.PathOf(FileName)))
            LoadFile(entries);
        else
            LoadOfflineConfigs(entries);
        SubmitInitializationResult(true);
        return Task.CompletedTask;
    }

    private void LoadFile(IReadOnlyList<RemoteConfigInfo> entries)
    {
        try
        {
            using JsonDocument document = JsonDocument.Parse(data.Files.Read(data.PathOf(FileName)), s_loose);
            if (document.RootElement.ValueKind != JsonValueKind.Object)
                throw new JsonException("An object with the records' keys was expected.");
            foreach (RemoteConfigInfo entry in entries)
                Load(entry, document.RootElement);
        }
        // Broken characters are an invalid operation to the parser.
        catch (Exception e) when (e is JsonException or InvalidOperationException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{FileName} can't be read, so the built-in values are used: {e.Message}");
            LoadOfflineConfigs(entries);
        }
    }

    private void Load(RemoteConfigInfo entry, JsonElement document)
    {
        try
        {
            if (document.TryGetProperty(entry.name, out JsonElement found))
            {
                object record = Complete(found, entry).Deserialize(entry.type, s_options)!;
                RegisterConfig(entry, record);
                Log.Info($"'{entry.name}' comes from {FileName}.");
                return;
            }
        }
        catch (JsonException e)
        {
            string place = $"$.{entry.name}{ContentJson.PlaceOf(e)[1..]}";
            Log.Error($"{FileName}, {place}: {ContentJson.ReasonOf(e)} The built-in values of '{entry.name}' are used.");
        }
        LoadOfflineConfig(entry);
    }

    /// <summary>Lays what was found over the built-in values, member by member. A list or a formula's number counts as one value.</summary>
    private static JsonObject Complete(JsonElement found, RemoteConfigInfo entry)
    {
        if (found.ValueKind != JsonValueKind.Object)
            throw new JsonException("An object was expected.");
        JsonObject changes = JsonObject.Create(found)!;
        if (entry.getDefaultInstance?.Invoke() is not { } builtIn)
            return changes;
        JsonObject all = JsonSerializer.SerializeToNode(builtIn, entry.type, s_options)!.AsObject();
        Lay(changes, all);
        return all;
    }

    private static void Lay(JsonObject changes, JsonObject over)
    {
        foreach ((string name, JsonNode? value) in changes)
        {
            if (value is JsonObject inner && over[name] is JsonObject old)
                Lay(inner, old);
            else
                over[name] = value?.DeepClone();
        }
    }

    // Such documents may be older or newer than the game, and write enumerations as numbers.
    private static JsonSerializerOptions LooseOptions()
    {
        var options = new JsonSerializerOptions(ContentJson.Options())
        {
            UnmappedMemberHandling = JsonUnmappedMemberHandling.Skip,
            RespectRequiredConstructorParameters = false,
        };
        options.Converters.Insert(0, new JsonStringEnumConverter());
        return options;
    }
}
