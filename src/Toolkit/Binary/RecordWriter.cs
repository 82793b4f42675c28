/*
 * Writes an object and all it refers to as one stream of numbered entries. WriteAll puts the
 * header and libraries first, then empties a queue: WriteObject or WriteArray writes one entry and
 * hands its values to WriteMember, which writes primitives, text and structs in place and queues
 * the rest under a new number. StoredType supplies the members and values, RecordFormat the names
 * and libraries. The numbers, queue and described types belong to a single output, so Write makes
 * a new writer for each call.
 */
using System.Text;

namespace Toolkit.Binary;

/// <summary>
/// Writes a record and all it holds in the published binary record format (MS-NRBF). Values stand where they are used;
/// objects and arrays follow one after another and are referred to by number.
/// </summary>
internal sealed class RecordWriter
{
    private const int OwnLibraryId = 1;
    private const int SetLibraryId = 2;

    private readonly RecordFormat _format;
    private readonly BinaryWriter _out;
    /// <summary>
    /// Each entry already has a number that a written reference points to, so all must be written
    /// before the end mark.
    /// </summary>
    private readonly Queue<(int Id, object Value)> _waiting = new();
    /// <summary>
    /// FirstId is the object that was written with the full description of its type; later objects
    /// of that type point to it.
    /// </summary>
    private readonly Dictionary<Type, (StoredType Type, int FirstId)> _described = [];
    /// <summary>
    /// Starts at the higher library number, so the first object gets 3 and never shares a number
    /// with a library.
    /// </summary>
    private int _lastId = SetLibraryId;

    private RecordWriter(RecordFormat format, BinaryWriter output) => (_format, _out) = (format, output);

    /// <summary>
    /// These values are the bytes that open each entry in the file, so changing one makes the
    /// output unreadable.
    /// </summary>
    private enum Mark : byte
    {
        Header = 0,
        ObjectOfKnownType = 1,
        ObjectOfSystemType = 4,
        Object = 5,
        Text = 6,
        Array = 7,
        Reference = 9,
        Null = 10,
        End = 11,
        Library = 12,
        ArrayOfPrimitives = 15,
    }

    private enum Kind : byte
    {
        Primitive = 0,
        Text = 1,
        Anything = 2,
        SystemType = 3,
        OwnType = 4,
        ArrayOfPrimitives = 7,
    }

    public static byte[] Write(object record, RecordFormat format)
    {
        using var bytes = new MemoryStream();
        using var output = new BinaryWriter(bytes, Encoding.UTF8);
        new RecordWriter(format, output).WriteAll(record);
        return bytes.ToArray();
    }

    private void WriteAll(object root)
    {
        int rootId = _lastId + 1;
        Put(Mark.Header);
        foreach (int number in (ReadOnlySpan<int>)[rootId, -1, 1, 0])
            _out.Write(number);
        // A lone text takes its number in WriteMember, which raises _lastId from 2 to 3 and so
        // meets the rootId in the header. That is why _lastId is raised only after this branch.
        if (root is string)
        {
            WriteMember(root, typeof(string));
            Put(Mark.End);
            return;
        }
        _lastId = rootId;
        // Libraries come before the objects, whose descriptions refer to them by number.
        PutLibrary(OwnLibraryId, _format.Library);
        PutLibrary(SetLibraryId, RecordFormat.SetLibrary);
        _waiting.Enqueue((rootId, root));
        // Writing an entry can add more to the queue, so the loop runs until nothing new is
        // referred to.
        while (_waiting.TryDequeue(out (int Id, object Value) next))
        {
            if (next.Value is Array array)
                WriteArray(next.Id, array);
            else
                WriteObject(next.Id, next.Value);
        }
        Put(Mark.End);
    }

    private void PutLibrary(int id, string name)
    {
        Put(Mark.Library);
        _out.Write(id);
        _out.Write(name);
    }

    private void WriteObject(int id, object value)
    {
        // If objects 3 and 5 share a type, 3 carries the description and 5 is written as mark 1,
        // then 5, then 3, followed by its values.
        if (_described.TryGetValue(value.GetType(), out (StoredType Type, int FirstId) known))
        {
            Put(Mark.ObjectOfKnownType);
            _out.Write(id);
            _out.Write(known.FirstId);
        }
        else
        {
            known = _described[value.GetType()] = (StoredType.Of(value.GetType()), id);
            Describe(id, value.GetType(), known.Type.Members);
        }
        // Values carry no names, so they must come in the same order as Members.
        object?[] values = known.Type.ValuesOf(value);
        for (int i = 0; i < values.Length; i++)
            WriteMember(values[i], known.Type.Members[i].Type);
    }

    private void Describe(int id, Type type, (string Name, Type Type)[] members)
    {
        bool isOfSystem = _format.IsOfSystem(type);
        Put(isOfSystem ? Mark.ObjectOfSystemType : Mark.Object);
        _out.Write(id);
        _out.Write(_format.NameOf(type));
        _out.Write(members.Length);
        foreach ((string name, _) in members)
            _out.Write(name);
        // Kinds and details are separate runs, each in member order. For an int and a string the
        // kinds are 0 and 1, then comes the single detail byte 8, since text has no details.
        foreach ((_, Type member) in members)
            _out.Write((byte)KindOf(member));
        foreach ((_, Type member) in members)
            WriteDetails(member);
        if (!isOfSystem)
            _out.Write(LibraryIdOf(type));
    }

    private void WriteArray(int id, Array array)
    {
        Type element = array.GetType().GetElementType()!;
        // Items of a primitive array follow as bare values with no mark each, because the
        // element's code is given once in front.
        if (element.IsPrimitive)
        {
            Put(Mark.ArrayOfPrimitives);
            _out.Write(id);
            _out.Write(array.Length);
            WriteDetails(element);
        }
        else
        {
            const byte OneRow = 0;
            Put(Mark.Array);
            _out.Write(id);
            _out.Write(OneRow);
            _out.Write(1);
            _out.Write(array.Length);
            _out.Write((byte)KindOf(element));
            WriteDetails(element);
        }
        foreach (object? value in array)
            WriteMember(value, element);
    }

    private void WriteMember(object? value, Type declared)
    {
        // The declared type decides, as the description has already told the reader to expect a
        // bare value here.
        if (declared.IsPrimitive)
        {
            WritePrimitive(value!);
            return;
        }
        switch (value)
        {
            case null:
                Put(Mark.Null);
                break;
            case string text:
                Put(Mark.Text);
                _out.Write(++_lastId);
                _out.Write(text);
                break;
            // Structs are written in the middle of their owner, yet still use up a number. Enums
            // come this way too, as a record with one int. This case must stay above the default,
            // which would queue them.
            case ValueType:
                WriteObject(++_lastId, value);
                break;
            // Each reference gets a new number, even to an object met before, so one held in two
            // places is written twice. The graph must have no cycles, or the queue would never run
            // empty.
            default:
                Put(Mark.Reference);
                _out.Write(++_lastId);
                _waiting.Enqueue((_lastId, value));
                break;
        }
    }

    /// <summary>
    /// The type of the value picks the overload and so the width: 1 byte for a bool, 4 for an int,
    /// 8 for a double. The types here must match those in CodeOf.
    /// </summary>
    private void WritePrimitive(object value)
    {
        switch (value)
        {
            case bool flag:
                _out.Write(flag);
                break;
            case double number:
                _out.Write(number);
                break;
            case int number:
                _out.Write(number);
                break;
            case float number:
                _out.Write(number);
                break;
            case long number:
                _out.Write(number);
                break;
            case uint number:
                _out.Write(number);
                break;
            default:
                throw new NotSupportedException($"{value.GetType()} has no place in saved files.");
        }
    }

    /// <summary>
    /// Text and Anything write nothing, as their kind alone says enough.
    /// </summary>
    private void WriteDetails(Type type)
    {
        switch (KindOf(type))
        {
            case Kind.Primitive:
                _out.Write(CodeOf(type));
                break;
            case Kind.ArrayOfPrimitives:
                _out.Write(CodeOf(type.GetElementType()!));
                break;
            case Kind.SystemType:
                _out.Write(_format.NameOf(type));
                break;
            case Kind.OwnType:
                _out.Write(_format.NameOf(type));
                _out.Write(LibraryIdOf(type));
                break;
        }
    }

    private void Put(Mark mark) => _out.Write((byte)mark);

    private int LibraryIdOf(Type type) => _format.LibraryOf(type) == RecordFormat.SetLibrary ? SetLibraryId : OwnLibraryId;

    /// <summary>
    /// Text, object and primitive arrays have kinds of their own, so they are tested before the
    /// question of system or own type.
    /// </summary>
    private Kind KindOf(Type type)
    {
        if (type.IsPrimitive)
            return Kind.Primitive;
        if (type == typeof(string))
            return Kind.Text;
        if (type == typeof(object))
            return Kind.Anything;
        if (type.IsArray && type.GetElementType()!.IsPrimitive)
            return Kind.ArrayOfPrimitives;
        return _format.IsOfSystem(type) ? Kind.SystemType : Kind.OwnType;
    }

    private static byte CodeOf(Type type) =>
        Type.GetTypeCode(type) switch
        {
            TypeCode.Boolean => 1,
            TypeCode.Double => 6,
            TypeCode.Int32 => 8,
            TypeCode.Int64 => 9,
            TypeCode.Single => 11,
            TypeCode.UInt32 => 15,
            _ => throw new NotSupportedException($"{type} has no place in saved files."),
        };
}
