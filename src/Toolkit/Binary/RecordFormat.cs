using System.Formats.Nrbf;
using System.Reflection;
using System.Security.Cryptography;

namespace Toolkit.Binary;

/// <summary>
/// The published binary record format (MS-NRBF) for a closed set of record types. Reading decodes data into these types;
/// it never makes one that a file names. A checksum follows the record, where other readers of the format don't look:
/// a damaged number would pass for a good one.
/// </summary>
/// <param name="names">The names that files know the types by. They stand whatever a type is called today.</param>
/// <param name="library">The library that files say the types come from. Any is accepted.</param>
internal sealed class RecordFormat(IReadOnlyDictionary<Type, string> names, string library)
{
    public const string SetLibrary = "System.Core, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";
    public const int ChecksumLength = 16;
    private const string CoreLibrary = "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";

    public string Library => library;

    /// <summary>For a single type of plain values.</summary>
    public static RecordFormat Of(Type type) =>
        new(
            new Dictionary<Type, string> { [type] = type.GetCustomAttribute<StoredAsAttribute>()?.Name ?? type.FullName! },
            type.Assembly.GetName().Name!
        );

    public byte[] Write(object record)
    {
        byte[] data = RecordWriter.Write(record, this);
        return [.. data, .. Checksum(data)];
    }

    /// <exception cref="InvalidDataException">The file holds something else.</exception>
    public T Read<T>(byte[] data)
        where T : notnull => (T)Read(Decode(data), typeof(T))!;

    /// <summary>Makes an object of a type out of decoded data; none stays none.</summary>
    public object? Read(object? stored, Type type) => new RecordReader(names).Read(stored, type);

    /// <summary>Files from before there was a checksum end with the record, and are read as they are.</summary>
    /// <exception cref="InvalidDataException">The record isn't what was written.</exception>
    public static ClassRecord Decode(byte[] data)
    {
        using var stream = new MemoryStream(data);
        ClassRecord record = NrbfDecoder.DecodeClassRecord(stream, leaveOpen: true);
        int end = (int)stream.Position;
        if (end < data.Length && !data.AsSpan(end).SequenceEqual(Checksum(data.AsSpan(0, end))))
            throw new InvalidDataException("Its checksum is wrong.");
        return record;
    }

    public string LibraryOf(Type type)
    {
        if (type.IsArray)
            return LibraryOf(type.GetElementType()!);
        if (names.ContainsKey(type))
            return library;
        return type.IsGenericType && type.GetGenericTypeDefinition() == typeof(HashSet<>) ? SetLibrary : CoreLibrary;
    }

    public bool IsOfSystem(Type type) => LibraryOf(type) == CoreLibrary;

    public string NameOf(Type type)
    {
        if (type.IsArray)
            return NameOf(type.GetElementType()!) + "[]";
        if (type.IsGenericType)
        {
            IEnumerable<string> arguments = type.GetGenericArguments().Select(one => $"[{NameOf(one)}, {LibraryOf(one)}]");
            return $"{NameOfKind(type)}[{string.Join(',', arguments)}]";
        }
        if (type.IsPrimitive || type == typeof(string))
            return type.FullName!;
        return names.GetValueOrDefault(type) ?? throw new NotSupportedException($"{type} has no name in saved files.");
    }

    /// <summary>Also for other files of the player's.</summary>
    public static ReadOnlySpan<byte> Checksum(ReadOnlySpan<byte> record) => SHA256.HashData(record).AsSpan(0, ChecksumLength);

    private static string NameOfKind(Type type)
    {
        Type kind = type.GetGenericTypeDefinition();
        if (kind != typeof(KeyComparer<>))
            return kind.FullName!;
        string keys = type.GetGenericArguments()[0].IsEnum ? "Enum" : "Generic";
        return $"System.Collections.Generic.{keys}EqualityComparer`1";
    }
}
