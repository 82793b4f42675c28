using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine.Storage;

/// <summary>
/// How content files are read: camelCase names, comments welcome, and nothing guessed. Unknown, missing and doubled members,
/// nulls where a value must stand and numbers out of range are errors.
/// </summary>
public static class ContentJson
{
    public static JsonSerializerOptions Options(params IEnumerable<JsonConverter> converters)
    {
        var options = new JsonSerializerOptions(JsonSerializerOptions.Strict)
        {
            PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
            ReadCommentHandling = JsonCommentHandling.Skip,
            AllowTrailingCommas = true,
            IncludeFields = true,
        };
        foreach (JsonConverter converter in converters)
            options.Converters.Add(converter);
        options.Converters.Add(new NamedEnums());
        options.Converters.Add(new Vector2Json());
        options.Converters.Add(new Vector3Json());
        options.Converters.Add(new FiniteFloat());
        options.Converters.Add(new FiniteDouble());
        return options;
    }

    /// <summary>Some editors put a mark before the text, which the parser takes for a part of it.</summary>
    public static ReadOnlySpan<byte> SkipMark(ReadOnlySpan<byte> text) =>
        text.StartsWith((ReadOnlySpan<byte>)[0xEF, 0xBB, 0xBF]) ? text[3..] : text;

    /// <exception cref="ContentException">The text doesn't describe a <typeparamref name="T"/>.</exception>
    public static T Parse<T>(ReadOnlySpan<byte> text, string file, JsonSerializerOptions options)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(SkipMark(text), options)
                ?? throw new ContentException(file, "$", "The file holds nothing.");
        }
        catch (JsonException e)
        {
            string line = e is not NestedJsonException && e.LineNumber is long number ? $" (line {number + 1})" : "";
            throw new ContentException(file, PlaceOf(e), ReasonOf(e) + line, e);
        }
    }

    /// <summary>Reads a value whose type was chosen by a name, and keeps the whole way to what is wrong inside it.</summary>
    /// <param name="place">Where the value stands in what the caller reads, such as "[2].Explosion".</param>
    public static T ReadNested<T>(JsonElement value, string place, JsonSerializerOptions options)
    {
        try
        {
            return value.Deserialize<T>(options) ?? throw new JsonException("A value was expected.");
        }
        catch (JsonException e)
        {
            throw new NestedJsonException(place + PlaceOf(e)[1..], ReasonOf(e), e);
        }
    }

    /// <summary>Where in the file an error lies; "$" is the whole of it.</summary>
    public static string PlaceOf(JsonException error) => (error.Path ?? "$") + (error as NestedJsonException)?.Place;

    /// <summary>The message without the path and line that the library appends.</summary>
    public static string ReasonOf(JsonException error)
    {
        int tail = error.Message.IndexOf(" Path: ", StringComparison.Ordinal);
        return tail < 0 ? error.Message : error.Message[..tail];
    }

    // JSON itself allows 1e999, which would read as infinity.
    private sealed class FiniteFloat : JsonConverter<float>
    {
        public override float Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Number && reader.TryGetSingle(out float value) && float.IsFinite(value)
                ? value
                : throw new JsonException("A number was expected, of a size that fits.");

        public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options) =>
            writer.WriteNumberValue(value);
    }

    private sealed class FiniteDouble : JsonConverter<double>
    {
        public override double Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Number && reader.TryGetDouble(out double value) && double.IsFinite(value)
                ? value
                : throw new JsonException("A number was expected, of a size that fits.");

        public override void Write(Utf8JsonWriter writer, double value, JsonSerializerOptions options) =>
            writer.WriteNumberValue(value);
    }
}
