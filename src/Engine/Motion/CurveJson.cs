/*
 * Reads a curve from JSON and writes it back. Read takes a preset's name or a list; for a list,
 * ReadKey collects the numbers of each key, then Build fills in missing slopes and makes the
 * curve. Input of the wrong shape ends in a JsonException.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine.Motion;

internal sealed class CurveJson : JsonConverter<Curve>
{
    public override Curve Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType == JsonTokenType.String)
        {
            string name = reader.GetString()!;
            // Hands out the shared preset itself, which works because a curve's keys can't be
            // changed from outside.
            return Curve.Presets.TryGetValue(name, out Curve? preset)
                ? preset
                : throw new JsonException($"There is no curve preset '{name}'. Known: {string.Join(", ", Curve.Presets.Keys)}.");
        }
        if (reader.TokenType != JsonTokenType.StartArray)
            throw new JsonException("A curve is a preset's name or a list of keys.");
        var keys = new List<float[]>();
        // ReadKey stops on the bracket that closes its key, so this Read moves on to the next key
        // or to the end of the list. An empty list gives a curve without keys.
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            keys.Add(ReadKey(ref reader));
        return Build(keys);
    }

    private static float[] ReadKey(ref Utf8JsonReader reader)
    {
        if (reader.TokenType != JsonTokenType.StartArray)
            throw new JsonException("A curve's key is a list of numbers.");
        var numbers = new List<float>(4);
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            numbers.Add(
                reader.TokenType == JsonTokenType.Number
                    ? reader.GetSingle()
                    : throw new JsonException("A curve's key is a list of numbers.")
            );
        return numbers.Count is >= 2 and <= 4
            ? [.. numbers]
            : throw new JsonException(
                "A curve's key is [time, value], [time, value, slope] or [time, value, slopeIn, slopeOut]."
            );
    }

    private static Curve Build(List<float[]> rows)
    {
        // A missing slope comes from the neighbours, so the points are gathered first. In [0, 0],
        // [1, 2], [3, 2] the middle key comes in at slope 2 and leaves at 0.
        var points = new (float, float)[rows.Count];
        for (int i = 0; i < points.Length; i++)
            points[i] = (rows[i][0], rows[i][1]);
        var keys = new CurveKey[rows.Count];
        for (int i = 0; i < keys.Length; i++)
        {
            float[] row = rows[i];
            // With three numbers, row[2] and row[^1] are the same one, used on both sides.
            keys[i] = new CurveKey(
                row[0],
                row[1],
                row.Length > 2 ? row[2] : Curve.Slope(points, i - 1),
                row.Length > 2 ? row[^1] : Curve.Slope(points, i)
            );
        }
        // The constructor checks the order of the keys and that they are finite; its complaint is
        // passed on as an error in the data.
        try
        {
            return new Curve(keys);
        }
        catch (ArgumentException e)
        {
            throw new JsonException(e.Message, e);
        }
    }

    public override void Write(Utf8JsonWriter writer, Curve value, JsonSerializerOptions options)
    {
        // Writes all four numbers, for presets too, so that no slope has to be worked out on
        // reading.
        writer.WriteStartArray();
        foreach (CurveKey key in value.Keys)
        {
            writer.WriteStartArray();
            writer.WriteNumberValue(key.Time);
            writer.WriteNumberValue(key.Value);
            writer.WriteNumberValue(key.SlopeIn);
            writer.WriteNumberValue(key.SlopeOut);
            writer.WriteEndArray();
        }
        writer.WriteEndArray();
    }
}
