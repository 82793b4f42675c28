/*
 * Turns a time into a colour by mixing between sorted keys, and carries those keys to and from
 * JSON. The constructor checks and copies the keys, so the lookup can rely on their order. The
 * converter gathers pairs from the JSON and hands them to that same constructor, so gradients from
 * data files obey the same rules as those built in code.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine.Drawing;

namespace Engine.Motion;

/// <summary>
/// Colours over time, mixed between keys, held outside them. In data files: <c>[[0, "FF9A2E"], [1, "FF9A2E00"]]</c>.
/// </summary>
[JsonConverter(typeof(GradientJson))]
public sealed class Gradient
{
    private readonly (float Time, Colour Colour)[] _keys;

    public Gradient(params ReadOnlySpan<(float Time, Colour Colour)> keys)
    {
        // NaN needs its own test, since comparing with it is false and would pass as ordered.
        // Equal times are allowed and make a hard step.
        for (int i = 0; i < keys.Length; i++)
            if (!float.IsFinite(keys[i].Time) || (i > 0 && keys[i].Time < keys[i - 1].Time))
                throw new ArgumentException($"Key {i} of a gradient is out of order.");
        _keys = keys.ToArray();
    }

    public ReadOnlySpan<(float Time, Colour Colour)> Keys => _keys;

    /// <summary>White where there are no keys, so that an unset gradient tints nothing.</summary>
    public Colour At(float time)
    {
        if (_keys.Length == 0)
            return Colour.White;
        int next = 0;
        // Stops at the first key later than the time. With keys at 0, 1, 1 and 2, time 1 gives
        // next = 3, so the last of equal keys wins.
        while (next < _keys.Length && _keys[next].Time <= time)
            next++;
        if (next == 0 || next == _keys.Length)
            return _keys[Math.Max(0, next - 1)].Colour;
        (float start, Colour from) = _keys[next - 1];
        (float end, Colour to) = _keys[next];
        // The divisor is above zero even where keys share a time, because start <= time < end.
        return Colour.Lerp(from, to, (time - start) / (end - start));
    }
}

internal sealed class GradientJson : JsonConverter<Gradient>
{
    private const string Form = "A gradient is a list of [time, \"RRGGBB\" or \"RRGGBBAA\"].";

    public override Gradient Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        Expect(reader.TokenType == JsonTokenType.StartArray);
        var keys = new List<(float, Colour)>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            Expect(reader.TokenType == JsonTokenType.StartArray);
            Expect(reader.Read() && reader.TokenType == JsonTokenType.Number);
            float time = reader.GetSingle();
            Expect(reader.Read() && reader.TokenType == JsonTokenType.String);
            Expect(Colour.TryParse(reader.GetString(), out Colour colour));
            Expect(reader.Read() && reader.TokenType == JsonTokenType.EndArray);
            keys.Add((time, colour));
        }
        try
        {
            return new Gradient(keys.ToArray());
        }
        catch (ArgumentException e)
        {
            // Keys out of order then surface as the same exception type as a malformed list.
            throw new JsonException(e.Message, e);
        }
    }

    private static void Expect(bool holds)
    {
        if (!holds)
            throw new JsonException(Form);
    }

    public override void Write(Utf8JsonWriter writer, Gradient value, JsonSerializerOptions options)
    {
        writer.WriteStartArray();
        foreach ((float time, Colour colour) in value.Keys)
        {
            // Puts the lowest byte first in the text: 0x44332211 is written as 11223344.
            uint packed = System.Buffers.Binary.BinaryPrimitives.ReverseEndianness(colour.Packed);
            writer.WriteStartArray();
            writer.WriteNumberValue(time);
            writer.WriteStringValue(packed.ToString("X8", System.Globalization.CultureInfo.InvariantCulture));
            writer.WriteEndArray();
        }
        writer.WriteEndArray();
    }
}
