/*
 * Stores a struct as a single class record in the .NET binary format (NRBF) and reads it back
 * without BinaryFormatter. Saving builds all the bytes in memory with Write and then hands them to
 * a SafeFile; loading gives that file Read as its parser. Both sides find the fields by
 * reflection, but Write depends on their order and Read on their names.
 */
using System.Formats.Nrbf;
using System.Reflection;
using System.Text;
using Engine.Scenes;
using Engine.Storage;

namespace Orix.Utils;

/// <summary>
/// Small counters, each in a file of its own beside the saves. A record is a struct whose public fields are plain numbers
/// or switches; the files name them, so the names stand.
/// </summary>
public static class DataUtils
{
    /// <summary>
    /// These bytes are record and member types fixed by the NRBF format; another value makes files
    /// that a decoder can't follow.
    /// </summary>
    private const byte Header = 0;
    private const byte Class = 5;
    private const byte End = 11;
    private const byte Library = 12;
    private const byte PrimitiveMember = 0;
    private const int RecordId = 1;
    private const int LibraryId = 2;

    /// <summary>False, and a line in the log, when the disk refused.</summary>
    public static bool SaveAsFile<T>(T data, string fileName, string fileExtention)
        where T : struct => FileOf<T>(fileName, fileExtention).Save(Write(data));

    /// <summary>The stored record, or one of zeros.</summary>
    public static T LoadFromFile<T>(string fileName, string fileExtention)
        where T : struct => FileOf<T>(fileName, fileExtention).TryLoad(out T data) ? data : default;

    /// <summary>
    /// The int merely fills the type argument; the path is built from the name as for saving. The
    /// extension must bring its own dot, since none is added.
    /// </summary>
    public static bool DeleteFile(string fileName, string fileExtention) => FileOf<int>(fileName, fileExtention).Delete();

    private static SafeFile<T> FileOf<T>(string fileName, string fileExtention)
        where T : struct => new(GameLoop.Current.Get<DataFolder>(), fileName + fileExtention, Read<T>);

    private static FieldInfo[] FieldsOf(Type type) => type.GetFields(BindingFlags.Instance | BindingFlags.Public);

    private static byte[] Write<T>(T data)
        where T : struct
    {
        // One array serves names, kinds and values, because the format matches them by position
        // alone.
        FieldInfo[] fields = FieldsOf(typeof(T));
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Encoding.UTF8);
        writer.Write(Header);
        // The header's four integers: id of the root record, header id, then major and minor
        // version. The root id must equal the one written after Class.
        foreach (int number in (ReadOnlySpan<int>)[RecordId, -1, 1, 0])
            writer.Write(number);
        writer.Write(Library);
        writer.Write(LibraryId);
        // BinaryWriter puts a 7-bit encoded length before a string, which is just how NRBF stores
        // its own.
        writer.Write(typeof(T).Assembly.GetName().Name!);
        writer.Write(Class);
        writer.Write(RecordId);
        writer.Write(typeof(T).FullName!);
        writer.Write(fields.Length);
        foreach (FieldInfo field in fields)
            writer.Write(field.Name);
        foreach (FieldInfo _ in fields)
            writer.Write(PrimitiveMember);
        foreach (FieldInfo field in fields)
            writer.Write(KindOf(field));
        writer.Write(LibraryId);
        foreach (FieldInfo field in fields)
            WriteValue(writer, field.GetValue(data)!);
        writer.Write(End);
        return stream.ToArray();
    }

    /// <summary>
    /// The numbers are NRBF's codes for primitive types. An unsupported type throws while the bytes
    /// are still in memory, so nothing reaches the disk.
    /// </summary>
    private static byte KindOf(FieldInfo field) =>
        Type.GetTypeCode(field.FieldType) switch
        {
            TypeCode.Boolean => 1,
            TypeCode.Double => 6,
            TypeCode.Int32 => 8,
            TypeCode.Int64 => 9,
            TypeCode.Single => 11,
            _ => throw new NotSupportedException($"{field.DeclaringType?.Name}.{field.Name} is no plain number."),
        };

    private static void WriteValue(BinaryWriter writer, object value)
    {
        // The type of the boxed value picks the overload and so the width: an int 5 becomes 05 00
        // 00 00, a bool a single byte.
        switch (value)
        {
            case bool number:
                writer.Write(number);
                break;
            case double number:
                writer.Write(number);
                break;
            case int number:
                writer.Write(number);
                break;
            case long number:
                writer.Write(number);
                break;
            case float number:
                writer.Write(number);
                break;
        }
    }

    /// <summary>Takes the numbers out of the bytes; which classes the file names makes nothing run.</summary>
    private static T Read<T>(byte[] bytes)
        where T : struct
    {
        if (bytes.Length == 0)
            return default;
        using var stream = new MemoryStream(bytes);
        ClassRecord stored = NrbfDecoder.DecodeClassRecord(stream);
        if (!stored.TypeNameMatches(typeof(T)))
            throw new InvalidDataException($"It holds a {stored.TypeName.FullName}, not a {typeof(T).FullName}.");
        // Boxed on purpose: SetValue on a struct variable would fill a temporary box and lose the
        // value.
        object data = default(T);
        foreach (FieldInfo field in FieldsOf(typeof(T)))
            if (stored.HasMember(field.Name))
                field.SetValue(data, stored.GetRawValue(field.Name));
        return (T)data;
    }
}
