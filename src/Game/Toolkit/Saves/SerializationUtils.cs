using System.Globalization;
using System.Text;

namespace Orix.Saves.Utils;

/// <summary>
/// The bytes of a save file: version, time of saving, number of records; then for each its key, its class, the length of its
/// JSON in UTF-16 units, and the JSON. Players have such files, so the layout stands.
/// </summary>
internal static class SerializationUtils
{
    private const int Version = 1;

    // A key, a class name (both may be empty) and the length of the text.
    private const int LeastContainerSize = 1 + 1 + 4;

    private static readonly UTF8Encoding s_encoding = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    public static byte[] SerializeFileData(IReadOnlyDictionary<string, Container> containers, DateTimeOffset now)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, s_encoding);
        writer.Write(Version);
        writer.Write(now.UtcDateTime.ToBinary());
        writer.Write(containers.Count(entry => entry.Value.Text.Length > 0));
        foreach ((string key, Container container) in containers)
        {
            if (container.Text.Length == 0)
                continue;
            string text = EscapePairs(container.Text);
            writer.Write(key);
            writer.Write(container.TypeName);
            writer.Write(text.Length);
            writer.Write(s_encoding.GetBytes(text));
        }
        return stream.ToArray();
    }

    /// <exception cref="InvalidDataException">Or another one, whatever the bytes provoke: they are no save file.</exception>
    public static Dictionary<string, Container> DeserializeFileData(byte[] data)
    {
        using var stream = new MemoryStream(data);
        using var reader = new BinaryReader(stream, s_encoding);
        _ = reader.ReadInt32();
        _ = reader.ReadInt64();
        int count = ReadCount(LeastContainerSize);
        var containers = new Dictionary<string, Container>(count);
        for (int i = 0; i < count; i++)
        {
            string key = reader.ReadString();
            string typeName = reader.ReadString();
            int length = ReadCount(1);
            char[] text = reader.ReadChars(length);
            if (text.Length < length)
                throw new EndOfStreamException($"The record '{key}' is cut off.");
            containers[key] = new Container(typeName, new string(text));
        }
        return stream.Position == stream.Length
            ? containers
            : throw new InvalidDataException($"{stream.Length - stream.Position} bytes follow after the last record.");

        // Checked before anything of that size is set aside in memory.
        int ReadCount(int leastSize)
        {
            int read = reader.ReadInt32();
            return read >= 0 && read <= (stream.Length - stream.Position) / leastSize
                ? read
                : throw new InvalidDataException($"A count of {read} can't be right.");
        }
    }

    /// <summary>The layout has no room for signs outside the first 65,536, but JSON can spell them out.</summary>
    private static string EscapePairs(string json)
    {
        if (!json.AsSpan().ContainsAnyInRange('\uD800', '\uDFFF'))
            return json;
        var escaped = new StringBuilder(json.Length + 16);
        foreach (char unit in json)
        {
            if (char.IsSurrogate(unit))
                escaped.Append(CultureInfo.InvariantCulture, $"\\u{(int)unit:X4}");
            else
                escaped.Append(unit);
        }
        return escaped.ToString();
    }
}
