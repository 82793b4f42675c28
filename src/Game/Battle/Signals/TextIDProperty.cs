using System.Text.Json;
using System.Text.Json.Serialization;
using Toolkit.Utils;

namespace Game.Battle.Signals;

/// <summary>A name kept as its hash. Data files hold the text.</summary>
[JsonConverter(typeof(TextIDPropertyJson))]
public struct TextIDProperty
{
    public static readonly ulong INVALID_HASH = HashCodeUtils.GetHashCode("");

    public ulong value;

    /// <summary>The number was given as it is, not made from a text.</summary>
    public bool disableAutoHash;

    public TextIDProperty(string? text) => value = HashCodeUtils.GetHashCode(text);

    public TextIDProperty(ulong hash) => value = hash;

    public readonly bool IsValid => value != (disableAutoHash ? 0 : INVALID_HASH);
}

internal sealed class TextIDPropertyJson : JsonConverter<TextIDProperty>
{
    public override TextIDProperty Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.String
            ? new TextIDProperty(reader.GetString())
            : throw new JsonException("A name was expected.");

    public override void Write(Utf8JsonWriter writer, TextIDProperty value, JsonSerializerOptions options) =>
        throw new NotSupportedException("The text behind a hash is lost.");
}
