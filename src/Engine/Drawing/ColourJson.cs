/*
 * Reads and writes a Colour as a hex string, and throws a JsonException for any other token or a
 * malformed text.
 */
using System.Buffers.Binary;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine.Drawing;

/// <summary>Colours are "RRGGBB" or "RRGGBBAA" in data files.</summary>
internal sealed class ColourJson : JsonConverter<Colour>
{
    public override Colour Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.String && Colour.TryParse(reader.GetString(), out Colour colour)
            ? colour
            : throw new JsonException("A colour was expected: \"RRGGBB\" or \"RRGGBBAA\".");

    /// <summary>
    /// Packed holds red lowest, so its bytes are turned round: 0xFF2E9AFF becomes "FF9A2EFF".
    /// Opacity is written even when full.
    /// </summary>
    public override void Write(Utf8JsonWriter writer, Colour value, JsonSerializerOptions options) =>
        writer.WriteStringValue(BinaryPrimitives.ReverseEndianness(value.Packed).ToString("X8", CultureInfo.InvariantCulture));
}
