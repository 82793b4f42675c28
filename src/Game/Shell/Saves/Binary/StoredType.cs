/*
 * Describes how a .NET type is laid out in the binary save format: its names, its members and how
 * to get their values. Of picks the layout by the kind of type: enum, list, map, set, comparer or,
 * failing these, a record with fields. NameOf and LibraryOf call themselves to work through arrays
 * and generic arguments. ValuesOf must match Members one for one, in count and order, so the two
 * halves of a layout have to change together.
 */
using System.Collections;

namespace Game.Shell.Saves.Binary;

/// <summary>How a type appears in a file: its full name, the library it is said to come from, and its members.</summary>
internal sealed class StoredType
{
    public const string OwnLibrary = "Game, Version=1.0.0.0, Culture=neutral, PublicKeyToken=null";
    public const string SetLibrary = "System.Core, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";
    private const string CoreLibrary = "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";

    private readonly Func<object, object?[]> _valuesOf;

    private StoredType(Type type, (string, Type)[] members, Func<object, object?[]> valuesOf)
    {
        Name = NameOf(type);
        Library = LibraryOf(type);
        Members = members;
        _valuesOf = valuesOf;
    }

    public string Name { get; }

    public string Library { get; }

    public (string Name, Type Type)[] Members { get; }

    /// <summary>The values of an object's members, in their order.</summary>
    public object?[] ValuesOf(object value) => _valuesOf(value);

    public static StoredType Of(Type type)
    {
        // The cast unboxes straight to int, so the enum must have int beneath it; one based on
        // byte would throw InvalidCastException.
        if (type.IsEnum)
            return new StoredType(type, [("value__", typeof(int))], value => [(int)value]);
        Type? kind = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        Type[] arguments = type.GetGenericArguments();
        // The array holds just the items in use, and the version is written as 0. A list of 3
        // items with room for 4 gives an array of 3, then 3, then 0.
        if (kind == typeof(List<>))
            return new StoredType(
                type,
                [("_items", arguments[0].MakeArrayType()), ("_size", typeof(int)), ("_version", typeof(int))],
                list => [ToArray(list, arguments[0]), ((ICollection)list).Count, 0]
            );
        if (kind == typeof(Dictionary<,>))
            return Hashed(type, "HashSize", "KeyValuePairs", typeof(KeyValuePair<,>).MakeGenericType(arguments));
        if (kind == typeof(HashSet<>))
            return Hashed(type, "Capacity", "Elements", arguments[0]);
        if (kind == typeof(KeyComparer<>))
            return new StoredType(type, [], _ => []);
        // Names and values both come from this one array, which keeps them in the same order.
        RecordField[] fields = RecordField.Of(type);
        return new StoredType(
            type,
            Array.ConvertAll(fields, field => (field.Name, field.Info.FieldType)),
            record => Array.ConvertAll(fields, field => field.Info.GetValue(record))
        );
    }

    public static string LibraryOf(Type type)
    {
        if (type.IsArray)
            return LibraryOf(type.GetElementType()!);
        if (RecordNames.TryGet(type, out _))
            return OwnLibrary;
        // Whatever is neither a known record nor a set counts as mscorlib. Only the outer type
        // decides: a List of records is mscorlib too, and its argument carries its own library
        // inside the name.
        return type.IsGenericType && type.GetGenericTypeDefinition() == typeof(HashSet<>) ? SetLibrary : CoreLibrary;
    }

    /// <summary>
    /// False for a HashSet as well as for records, because sets have a library of their own.
    /// </summary>
    public static bool IsOfSystem(Type type) => LibraryOf(type) == CoreLibrary;

    public static string NameOf(Type type)
    {
        if (type.IsArray)
            return NameOf(type.GetElementType()!) + "[]";
        if (type.IsGenericType)
        {
            // Each argument brings its library along in brackets. Dictionary<string, int> becomes
            // System.Collections.Generic.Dictionary`2[[System.String, mscorlib,
            // ...],[System.Int32, mscorlib, ...]].
            IEnumerable<string> arguments = type.GetGenericArguments().Select(one => $"[{NameOf(one)}, {LibraryOf(one)}]");
            return $"{NameOfKind(type)}[{string.Join(',', arguments)}]";
        }
        return type.IsPrimitive || type == typeof(string) ? type.FullName! : RecordNames.Of(type);
    }

    private static string NameOfKind(Type type)
    {
        Type kind = type.GetGenericTypeDefinition();
        if (kind != typeof(KeyComparer<>))
            return kind.FullName!;
        // The private KeyComparer goes into the file under a framework name instead of its own,
        // and keys that are enums get a different one from all others.
        string keys = type.GetGenericArguments()[0].IsEnum ? "Enum" : "Generic";
        return $"System.Collections.Generic.{keys}EqualityComparer`1";
    }

    private static StoredType Hashed(Type type, string sizeName, string elementsName, Type element)
    {
        // The key is the first argument of a map and the only one of a set, so this serves both.
        Type key = type.GetGenericArguments()[0];
        object comparer = Activator.CreateInstance(typeof(KeyComparer<>).MakeGenericType(key))!;
        return new StoredType(
            type,
            [
                ("Version", typeof(int)),
                ("Comparer", typeof(object)),
                (sizeName, typeof(int)),
                (elementsName, element.MakeArrayType()),
            ],
            hashed =>
            {
                Array elements = ToArray(hashed, element);
                return [0, comparer, elements.Length, elements];
            }
        );
    }

    private static Array ToArray(object collection, Type element)
    {
        // Items are boxed first, and Array.Copy then unboxes them into an array of the exact
        // element type, in the order of enumeration.
        object[] items = [.. ((IEnumerable)collection).Cast<object>()];
        var array = Array.CreateInstance(element, items.Length);
        Array.Copy(items, array, items.Length);
        return array;
    }

    /// <summary>Stands for the usual comparer of keys, which readers of the format want to find with each set and map.</summary>
    private sealed class KeyComparer<TKey>;
}
