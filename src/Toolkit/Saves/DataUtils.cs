using System.Formats.Nrbf;
using Engine.Scenes;
using Engine.Storage;
using Toolkit.Binary;

namespace Orix.Utils;

/// <summary>
/// Small counters, each in a file of its own beside the saves. A record is a struct whose fields are plain numbers
/// or switches; the files name them, so the names stand.
/// </summary>
public static class DataUtils
{
    /// <summary>False, and a line in the log, when the disk refused.</summary>
    public static bool SaveAsFile<T>(T data, string fileName, string fileExtention)
        where T : struct => FileOf<T>(fileName, fileExtention).Save(RecordFormat.Of(typeof(T)).Write(data));

    /// <summary>The stored record, or one of zeros.</summary>
    public static T LoadFromFile<T>(string fileName, string fileExtention)
        where T : struct => FileOf<T>(fileName, fileExtention).TryLoad(out T data) ? data : default;

    public static bool DeleteFile(string fileName, string fileExtention) => FileOf<int>(fileName, fileExtention).Delete();

    /// <summary>A text in the same format as the files, fit for places that take only plain signs.</summary>
    public static string JsonToBase64String(string json) =>
        Convert.ToBase64String(new RecordFormat(new Dictionary<Type, string>(), "").Write(json));

    /// <exception cref="FormatException">It isn't Base64; or another one, if it holds no text.</exception>
    public static string Base64ToString(string base64)
    {
        using var stream = new MemoryStream(Convert.FromBase64String(base64));
        return ((PrimitiveTypeRecord<string>)NrbfDecoder.Decode(stream)).Value;
    }

    private static SafeFile<T> FileOf<T>(string fileName, string fileExtention)
        where T : struct => new(GameLoop.Current.Get<DataFolder>(), fileName + fileExtention, Read<T>);

    private static T Read<T>(byte[] bytes)
        where T : struct
    {
        try
        {
            return bytes.Length == 0 ? default : RecordFormat.Of(typeof(T)).Read<T>(bytes);
        }
        catch (Exception e)
        {
            throw new InvalidDataException($"LoadFromFile exeption: {e.Message}", e);
        }
    }
}
