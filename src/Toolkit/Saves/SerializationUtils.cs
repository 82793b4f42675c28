using System.Globalization;
using System.Text;
using Engine.Storage;
using Toolkit.Binary;

namespace Orix.Saves.Utils;

/// <summary>
/// The bytes of a save file: version, time of saving, number of records; then for each its key, its class, the length of its
/// JSON in UTF-16 units, and the JSON. Then a checksum. Players have such files, so the layout stands.
/// </summary>
internal static class SerializationUtils
{
    // A key, a class name (both may be empty) and the length of the text.
    private const int LeastContainerSize = 1 + 1 + 4;

    /// <summary>The whole file is put together before the disk is touched; there it replaces the old one at once.</summary>
    public static void SerializeToFile(SafeFile<FileData> file, Encoding encoding, FileData data, Action<bool>? done = null)
    {
        using var stream = new MemoryStream();
        SerializeFileData(stream, encoding, data);
        byte[] records = stream.ToArray();
        file.SaveLater([.. records, .. RecordFormat.Checksum(records)], done);
    }

    /// <summary>None if there is no file that can be read; a damaged one is set aside.</summary>
    public static FileData? DeserializeFromFile(SafeFile<FileData> file) => file.TryLoad(out FileData? data) ? data : null;

    public static void SerializeFileData(Stream stream, Encoding encoding, FileData data)
    {
        using var writer = new BinaryWriter(stream, encoding, leaveOpen: true);
        writer.Write(data.Version);
        writer.Write(data.LastSaveTime.ToBinary());
        writer.Write(data.Containers.Count(entry => entry.Value.Text.Length > 0));
        foreach ((string key, Container container) in data.Containers)
        {
            if (container.Text.Length == 0)
                continue;
            string text = EscapePairs(container.Text);
            writer.Write(key);
            writer.Write(container.TypeName);
            writer.Write(text.Length);
            writer.Write(encoding.GetBytes(text));
        }
    }

    /// <summary>Files from before there was a checksum end with the last record, and are read as they are.</summary>
    /// <exception cref="InvalidDataException">Or another one, whatever the bytes provoke: they are no save file.</exception>
    public static FileData DeserializeFileData(byte[] bytes, Encoding encoding)
    {
        using var stream = new MemoryStream(bytes);
        using var reader = new BinaryReader(stream, encoding, leaveOpen: true);
        var data = new FileData { Version = reader.ReadInt32(), LastSaveTime = DateTime.FromBinary(reader.ReadInt64()) };
        int count = ReadCount(LeastContainerSize);
        for (int i = 0; i < count; i++)
        {
            string key = reader.ReadString();
            string typeName = reader.ReadString();
            int length = ReadCount(1);
            char[] text = reader.ReadChars(length);
            if (text.Length < length)
                throw new EndOfStreamException($"The record '{key}' is cut off.");
            data.Containers[key] = new Container(typeName, new string(text));
        }
        int end = (int)stream.Position;
        return end == bytes.Length || bytes.AsSpan(end).SequenceEqual(RecordFormat.Checksum(bytes.AsSpan(0, end)))
            ? data
            : throw new InvalidDataException("Its checksum is wrong.");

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
