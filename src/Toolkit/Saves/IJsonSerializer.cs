using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Orix.Saves;

public interface IJsonSerializer
{
    string Serialize(object record);

    string Serialize<T>(T record);

    object? Deserialize(string json, Type type);

    T? Deserialize<T>(string json);
}

/// <summary>Reads and writes by one set of rules.</summary>
public abstract class AJsonSerializer(JsonSerializerOptions options) : IJsonSerializer
{
    public string Serialize(object record) => JsonSerializer.Serialize(record, options);

    public string Serialize<T>(T record) => JsonSerializer.Serialize(record, options);

    public object? Deserialize(string json, Type type) => JsonSerializer.Deserialize(json, type, options);

    public T? Deserialize<T>(string json) => JsonSerializer.Deserialize<T>(json, options);
}

/// <summary>
/// Fields and properties by their names. Reading is lenient: what a record doesn't know is skipped and what is missing keeps
/// its default, so that older and newer saves both load.
/// </summary>
public sealed class FullJsonSerializer() : AJsonSerializer(s_options)
{
    private static readonly JsonSerializerOptions s_options = new()
    {
        IncludeFields = true,
        PropertyNameCaseInsensitive = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString | JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };
}
