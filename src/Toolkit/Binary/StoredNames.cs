using System.Reflection;

namespace Toolkit.Binary;

/// <summary>
/// The names that players' files know record types by. Each type says its own, which stands whatever the type is called
/// today. A file can name no type beyond those that its root holds.
/// </summary>
internal static class StoredNames
{
    public static string Of(Type type) =>
        type.GetCustomAttribute<StoredAsAttribute>(inherit: false)?.Name
        ?? throw new NotSupportedException($"{type} has no name in saved files.");

    /// <summary>Of records, and of all types that their fields can hold.</summary>
    public static IReadOnlyDictionary<Type, string> Within(params IEnumerable<Type> roots)
    {
        var names = new Dictionary<Type, string>();
        foreach (Type root in roots)
            Add(root, names);
        return names;
    }

    private static void Add(Type type, Dictionary<Type, string> names)
    {
        if (type.IsArray)
            Add(type.GetElementType()!, names);
        foreach (Type argument in type.GetGenericArguments())
            Add(argument, names);
        if (type.IsGenericType || type.IsArray || type.IsPrimitive || type == typeof(string) || !names.TryAdd(type, Of(type)))
            return;
        if (type.IsEnum)
            return;
        foreach (RecordField field in RecordField.Of(type))
            Add(field.Info.FieldType, names);
    }
}
