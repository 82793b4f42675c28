/*
 * Converts vectors to and from JSON lists of exactly as many finite numbers as they have
 * components. Each converter lends a stack buffer of its own length to FloatList, which checks the
 * tokens and fills it, and then builds the vector from it. Writing passes the components in the
 * same order, X first.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine.Storage;

/// <summary>Points and sizes are lists in data files: <c>[0, 2.5, 0]</c>.</summary>
internal sealed class Vector3Json : JsonConverter<Vector3>
{
    public override Vector3 Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        Span<float> numbers = stackalloc float[3];
        FloatList.Read(ref reader, numbers);
        return new Vector3(numbers);
    }

    public override void Write(Utf8JsonWriter writer, Vector3 value, JsonSerializerOptions options) =>
        FloatList.Write(writer, [value.X, value.Y, value.Z]);
}

internal sealed class Vector2Json : JsonConverter<Vector2>
{
    public override Vector2 Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        Span<float> numbers = stackalloc float[2];
        FloatList.Read(ref reader, numbers);
        return new Vector2(numbers);
    }

    public override void Write(Utf8JsonWriter writer, Vector2 value, JsonSerializerOptions options) =>
        FloatList.Write(writer, [value.X, value.Y]);
}

internal static class FloatList
{
    /// <summary>
    /// Starts on the opening bracket and ends on the closing one, where the serializer expects a
    /// converter to stop. The scoped span can't be kept by the reader, which lets callers pass
    /// stack memory.
    /// </summary>
    public static void Read(ref Utf8JsonReader reader, scoped Span<float> numbers)
    {
        bool fits = reader.TokenType == JsonTokenType.StartArray;
        // The first misfit ends the loop: in [1, 2] read for three, the third token is the closing
        // bracket, not a number. IsFinite turns away 1e999, which parses as infinity.
        for (int i = 0; fits && i < numbers.Length; i++)
            fits =
                reader.Read()
                && reader.TokenType == JsonTokenType.Number
                && reader.TryGetSingle(out numbers[i])
                && float.IsFinite(numbers[i]);
        // Catches lists that are too long: after three of [1, 2, 3, 4] comes a number.
        if (!fits || !reader.Read() || reader.TokenType != JsonTokenType.EndArray)
            throw new JsonException($"A list of {numbers.Length} numbers was expected.");
    }

    public static void Write(Utf8JsonWriter writer, ReadOnlySpan<float> numbers)
    {
        writer.WriteStartArray();
        foreach (float number in numbers)
            writer.WriteNumberValue(number);
        writer.WriteEndArray();
    }
}
