/*
 * Turns decoded records back into live objects. Read compares a stored value with the type its
 * caller expects, then passes lists, maps, sets and plain records to a method of their own, and
 * these call Read again for what they hold. The expected type picks what is created, while the
 * stored name is only compared with the table of names. A mismatch ends the whole read with an
 * InvalidDataException.
 */
using System.Collections;
using System.Formats.Nrbf;

namespace Toolkit.Binary;

/// <summary>
/// Builds records from decoded data. The game's own types say what is looked for, so a file can't make anything else.
/// A member that is missing or empty keeps the value of a new record; one of another kind is an error.
/// </summary>
internal sealed class RecordReader(IReadOnlyDictionary<Type, string> names)
{
    /// <summary>
    /// Null comes back as null, and the caller decides what that means: ReadFields may keep the
    /// value already there, ReadElements throws.
    /// </summary>
    public object? Read(object? stored, Type type)
    {
        if (stored is null)
            return null;
        type = Nullable.GetUnderlyingType(type) ?? type;
        // The match is exact, with no widening: an int stored for a long field is an error.
        if (type.IsPrimitive || type == typeof(string))
            return stored.GetType() == type ? stored : throw Unexpected(stored, type);
        if (stored is not ClassRecord record)
            throw Unexpected(stored, type);
        if (names.TryGetValue(type, out string? name) && record.TypeName.FullName != name)
            throw Unexpected(stored, type);
        if (type.IsEnum)
            return Enum.ToObject(type, record.GetInt32("value__"));
        Type? kind = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        if (kind == typeof(List<>))
            return ReadList(record, type);
        if (kind == typeof(Dictionary<,>))
            return ReadMap(record, type);
        return kind == typeof(HashSet<>) ? ReadSet(record, type) : ReadFields(record, type);
    }

    private object ReadFields(ClassRecord record, Type type)
    {
        // A struct stays boxed in this variable, so SetValue below changes the box itself and not
        // a copy.
        object result = Activator.CreateInstance(type, nonPublic: true)!;
        foreach (RecordField field in RecordField.Of(type))
        {
            if (!record.HasMember(field.Name))
                continue;
            object? value = Read(record.GetRawValue(field.Name), field.Info.FieldType);
            // A stored null reaches only Nullable fields. An int? becomes null, but a list keeps
            // what the constructor gave it.
            if (value is not null || Nullable.GetUnderlyingType(field.Info.FieldType) is not null)
                field.Info.SetValue(result, value);
        }
        return result;
    }

    private IList ReadList(ClassRecord record, Type type)
    {
        var list = (IList)Activator.CreateInstance(type)!;
        // The array has room to grow at its end.
        int count = record.GetInt32("_size");
        foreach (object? item in ReadElements(record, "_items", type.GetGenericArguments()[0], count))
            list.Add(item);
        // With _size 5 and four stored items the loop stops at four, and this check reports it.
        return list.Count == count ? list : throw new InvalidDataException($"A list of {count} holds only {list.Count} things.");
    }

    private IDictionary ReadMap(ClassRecord record, Type type)
    {
        var map = (IDictionary)Activator.CreateInstance(type)!;
        Type pair = typeof(KeyValuePair<,>).MakeGenericType(type.GetGenericArguments());
        // Part relies on the key's field coming first and the value's second.
        RecordField[] fields = RecordField.Of(pair);
        foreach (object? item in ReadElements(record, "KeyValuePairs", pair))
            map.Add(Part(fields[0], item), Part(fields[1], item));
        return map;

        static object Part(RecordField field, object? pair) =>
            field.Info.GetValue(pair) ?? throw new InvalidDataException($"A {field.Name} of a map is missing.");
    }

    private object ReadSet(ClassRecord record, Type type)
    {
        Type element = type.GetGenericArguments()[0];
        var items = new ArrayList();
        foreach (object? item in ReadElements(record, "Elements", element))
            items.Add(item);
        // A HashSet has no untyped Add, so the items go to its constructor as one typed array.
        return Activator.CreateInstance(type, items.ToArray(element))!;
    }

    private IEnumerable<object?> ReadElements(ClassRecord record, string name, Type element, int count = int.MaxValue)
    {
        // Empty maps and sets are stored without the member.
        if (!record.HasMember(name) || record.GetArrayRecord(name) is not { } array)
            yield break;
        Array items = array is SZArrayRecord<SerializationRecord> records
            ? records.GetArray()
            : array.GetArray(element.MakeArrayType());
        // For a list with _size 3 and an array of 4, only indexes 0 to 2 are read, so the spare
        // null at the end raises no error.
        for (int i = 0; i < Math.Min(count, items.Length); i++)
            yield return Read(items.GetValue(i), element)
                ?? throw new InvalidDataException($"A {element.Name} is missing among others.");
    }

    private static InvalidDataException Unexpected(object stored, Type type) =>
        new($"{(stored as SerializationRecord)?.TypeName.FullName ?? stored.GetType().Name} stands where {type.Name} should be.");
}
