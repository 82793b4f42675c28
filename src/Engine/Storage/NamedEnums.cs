using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine.Storage;

/// <summary>
/// Reads enumerations by name and, for a wrong one, tells the designer which names there are. The library's own reader does
/// more, and is compiled anew for each of the many enumerations while the game starts.
/// </summary>
internal sealed class NamedEnums : JsonConverterFactory
{
    public override bool CanConvert(Type type) => type.IsEnum;

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Named<>).MakeGenericType(type))!;

    /// <summary>Numbers would outlive the names they once stood for.</summary>
    private static object Parse(Type type, string? text) =>
        text is { Length: > 0 }
        && !char.IsAsciiDigit(text[0])
        && text[0] is not ('-' or '+')
        && Enum.TryParse(type, text, ignoreCase: true, out object? value)
            ? value
            : throw new JsonException($"One of these was expected: {string.Join(", ", Enum.GetNames(type))}.");

    private sealed class Named<T> : JsonConverter<T>
        where T : struct, Enum
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            (T)Parse(type, reader.TokenType == JsonTokenType.String ? reader.GetString() : null);

        public override T ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            (T)Parse(type, reader.GetString());

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.ToString());

        public override void WriteAsPropertyName(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WritePropertyName(value.ToString());
    }
}
