using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine.Storage;

/// <summary>Reads enumerations by name and, for a wrong one, tells the designer which names there are.</summary>
internal sealed class NamedEnums : JsonConverterFactory
{
    private readonly JsonStringEnumConverter _names = new(namingPolicy: null, allowIntegerValues: false);

    public override bool CanConvert(Type type) => _names.CanConvert(type);

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Named<>).MakeGenericType(type), _names.CreateConverter(type, options))!;

    private sealed class Named<T>(JsonConverter inner) : JsonConverter<T>
        where T : struct, Enum
    {
        private readonly JsonConverter<T> _inner = (JsonConverter<T>)inner;

        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            try
            {
                return _inner.Read(ref reader, type, options);
            }
            catch (JsonException e)
            {
                throw Unknown(e);
            }
        }

        public override T ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            try
            {
                return _inner.ReadAsPropertyName(ref reader, type, options);
            }
            catch (JsonException e)
            {
                throw Unknown(e);
            }
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            _inner.Write(writer, value, options);

        public override void WriteAsPropertyName(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            _inner.WriteAsPropertyName(writer, value, options);

        private static JsonException Unknown(JsonException cause) =>
            new($"One of these was expected: {string.Join(", ", Enum.GetNames<T>())}.", cause);
    }
}
