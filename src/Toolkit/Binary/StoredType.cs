/*
 * Decides which members a type shows in a file and how their values are read from an object. Of
 * picks the layout by type: enums, lists, maps, sets and the comparer have fixed ones, and
 * anything else goes by its RecordField entries. Members and ValuesOf must agree in count and
 * order, since RecordWriter pairs them by index.
 */
using System.Collections;

namespace Toolkit.Binary;

/// <summary>How a type appears in a file: its members, and how to take their values out of an object.</summary>
internal sealed record StoredType((string Name, Type Type)[] Members, Func<object, object?[]> ValuesOf)
{
    public static StoredType Of(Type type)
    {
        // The cast unboxes, so it works only for enums based on int, which is also what
        // RecordReader reads back.
        if (type.IsEnum)
            return new StoredType([("value__", typeof(int))], value => [(int)value]);
        Type? kind = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        Type[] arguments = type.GetGenericArguments();
        if (kind == typeof(List<>))
            return new StoredType(
                [("_items", arguments[0].MakeArrayType()), ("_size", typeof(int)), ("_version", typeof(int))],
                list => [ToArray(list, arguments[0]), ((ICollection)list).Count, 0]
            );
        if (kind == typeof(Dictionary<,>))
            return Hashed(arguments[0], "HashSize", "KeyValuePairs", typeof(KeyValuePair<,>).MakeGenericType(arguments));
        if (kind == typeof(HashSet<>))
            return Hashed(arguments[0], "Capacity", "Elements", arguments[0]);
        if (kind == typeof(KeyComparer<>))
            return new StoredType([], _ => []);
        RecordField[] fields = RecordField.Of(type);
        return new StoredType(
            Array.ConvertAll(fields, field => (field.Name, field.Info.FieldType)),
            record => Array.ConvertAll(fields, field => field.Info.GetValue(record))
        );
    }

    private static StoredType Hashed(Type key, string sizeName, string elementsName, Type element)
    {
        object comparer = Activator.CreateInstance(typeof(KeyComparer<>).MakeGenericType(key))!;
        return new StoredType(
            [
                ("Version", typeof(int)),
                ("Comparer", typeof(object)),
                (sizeName, typeof(int)),
                (elementsName, element.MakeArrayType()),
            ],
            hashed =>
            {
                // One array serves both values: a set of three gives 0, the comparer, 3 and an
                // array of 3.
                Array elements = ToArray(hashed, element);
                return [0, comparer, elements.Length, elements];
            }
        );
    }

    private static Array ToArray(object collection, Type element)
    {
        // Array.Copy unboxes the items into a typed array, whose element type RecordWriter needs
        // for its description.
        object[] items = [.. ((IEnumerable)collection).Cast<object>()];
        var array = Array.CreateInstance(element, items.Length);
        Array.Copy(items, array, items.Length);
        return array;
    }
}

/// <summary>Stands for the usual comparer of keys, which readers of the format want to find with each set and map.</summary>
internal sealed class KeyComparer<TKey>;
