using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Engine.Storage;

namespace Game.Profile.Remote;

/// <summary>
/// A JSON object whose members are the keys of tunable records. What a record leaves out keeps its built-in value; lists
/// are replaced as a whole.
/// </summary>
internal sealed class RemoteDocument
{
    /// <summary>Far more than all records take. Nobody waits for what is larger.</summary>
    public const int MostBytes = 1 << 20;

    private const string SourceKey = "source";

    private static readonly JsonDocumentOptions s_loose = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
        AllowDuplicateProperties = false,
    };

    private static readonly JsonSerializerOptions s_builtIn = ContentJson.Options();
    private static readonly JsonSerializerOptions s_options = LooseOptions();
    private static readonly JsonSerializerOptions s_knownOnly = new(s_options)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    private readonly JsonObject _members;

    /// <exception cref="JsonException">It is no such object.</exception>
    public RemoteDocument(byte[] text)
    {
        if (text.Length > MostBytes)
            throw new JsonException($"It is longer than {MostBytes >> 20} MB.");
        _members =
            JsonNode.Parse(ContentJson.SkipMark(text), nodeOptions: null, s_loose) as JsonObject
            ?? throw new JsonException("An object with the records' keys was expected.");
        // Parsing passes over some broken characters. Read here, they make the whole document unreadable.
        Source = _members[SourceKey] is JsonValue value && value.TryGetValue(out string? source) ? source : null;
        Keys = [.. _members.Select(member => member.Key).Where(key => key != SourceKey)];
    }

    /// <summary>Where the document would rather be read from.</summary>
    public string? Source { get; }

    /// <summary>The keys of the records that it speaks of, known to the game or not.</summary>
    public IReadOnlyList<string> Keys { get; }

    /// <summary>The record of a key; none when the document doesn't speak of it.</summary>
    /// <param name="unknown">Names a member that the record doesn't have, most likely misspelt, if there is one.</param>
    /// <exception cref="JsonException">It is no such record, or one that can't be played with.</exception>
    public object? Read(RemoteConfigInfo entry, out JsonException? unknown)
    {
        unknown = null;
        if (!_members.TryGetPropertyValue(entry.name, out JsonNode? found))
            return null;
        if (found is not JsonObject changes)
            throw new JsonException("An object was expected.");
        JsonNode? record = JsonSerializer.SerializeToNode(entry.getDefaultInstance?.Invoke(), entry.type, s_builtIn);
        JsonNode whole = Overlay(record, changes)!;
        object made = whole.Deserialize(entry.type, s_options)!;
        // Not every number stands for a name, and money of no kind would stay among the player's.
        _ = JsonSerializer.SerializeToNode(made, entry.type, s_builtIn).Deserialize(entry.type, s_builtIn);
        entry.check?.Invoke(made);
        try
        {
            _ = whole.Deserialize(entry.type, s_knownOnly);
        }
        catch (JsonException e)
        {
            unknown = e;
        }
        return made;
    }

    private static JsonNode? Overlay(JsonNode? record, JsonNode? changes)
    {
        if (record is not JsonObject members || changes is not JsonObject found)
            return changes?.DeepClone();
        foreach ((string name, JsonNode? value) in found)
            members[name] = Overlay(members[name], value);
        return members;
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
