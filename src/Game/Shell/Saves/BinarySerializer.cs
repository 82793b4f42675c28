using System.Formats.Nrbf;
using Game.Shell.Records;
using Game.Shell.Saves.Binary;

namespace Game.Shell.Saves;

/// <summary>The format of the framework's files. Reading decodes data; it never makes a type that a file names.</summary>
internal static class BinarySerializer
{
    public static byte[] Serialize(object record) => RecordWriter.Write(record);

    public static T Deserialize<T>(byte[] data)
        where T : class => (T)RecordReader.Read(Decode(data), typeof(T))!;

    /// <param name="isWhole">False when a part was there but couldn't be read and is new now.</param>
    public static UserCustomData DeserializeUser(byte[] data, out bool isWhole) =>
        UserRecordReader.Read(Decode(data), out isWhole);

    public static UserCustomData Clone(UserCustomData record) => DeserializeUser(Serialize(record), out _);

    private static ClassRecord Decode(byte[] data)
    {
        using var stream = new MemoryStream(data);
        return NrbfDecoder.DecodeClassRecord(stream);
    }
}
