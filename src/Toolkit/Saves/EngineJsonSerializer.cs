using System.Text.Json;
using Engine.Storage;

namespace Orix.Saves;

/// <summary>As the engine reads its content: a record that isn't exactly as expected is refused.</summary>
public sealed class EngineJsonSerializer : IJsonSerializer
{
    private static readonly JsonSerializerOptions s_options = ContentJson.Options();

    public string Serialize(object record) => JsonSerializer.Serialize(record, s_options);

    public string Serialize<T>(T record) => JsonSerializer.Serialize(record, s_options);

    public object? Deserialize(string json, Type type) => JsonSerializer.Deserialize(json, type, s_options);

    public T? Deserialize<T>(string json) => JsonSerializer.Deserialize<T>(json, s_options);
}
