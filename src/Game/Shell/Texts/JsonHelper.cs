using System.Text.Json;

namespace Game.Shell.Texts;

/// <summary>Writes an array as a document of its own, for readers that expect an object.</summary>
public static class JsonHelper
{
    private static readonly JsonSerializerOptions s_plain = new() { IncludeFields = true };
    private static readonly JsonSerializerOptions s_pretty = new(s_plain) { WriteIndented = true };

    /// <exception cref="JsonException">The text is no such document.</exception>
    public static T[] FromJson<T>(string json) => JsonSerializer.Deserialize<Wrapper<T>>(json, s_plain)?.Items ?? [];

    public static string ToJson<T>(T[] array, bool prettyPrint = false) =>
        JsonSerializer.Serialize(new Wrapper<T>(array), prettyPrint ? s_pretty : s_plain);

    private sealed record Wrapper<T>(T[]? Items);
}
