using Game.Profile.Records;
using Toolkit.Binary;

namespace Game.Profile.Saves;

/// <summary>Turns the framework's records into the bytes of their files and back.</summary>
internal static class BinarySerializer
{
    private static readonly RecordFormat s_format = new(
        StoredNames.Within(typeof(UserCustomData), typeof(PhaseData), typeof(SettingsData)),
        "Game, Version=1.0.0.0, Culture=neutral, PublicKeyToken=null"
    );

    public static byte[] Serialize(object record) => s_format.Write(record);

    public static T Deserialize<T>(byte[] data)
        where T : class => s_format.Read<T>(data);

    /// <param name="isWhole">False when a part was there but couldn't be read and is new now.</param>
    public static UserCustomData DeserializeUser(byte[] data, out bool isWhole) =>
        UserRecordReader.Read(RecordFormat.Decode(data), s_format, out isWhole);

    public static UserCustomData Clone(UserCustomData record) => DeserializeUser(Serialize(record), out _);
}
