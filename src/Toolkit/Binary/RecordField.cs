using System.Collections.Concurrent;
using System.Reflection;

namespace Toolkit.Binary;

/// <summary>A field of a record type under its stored name.</summary>
internal sealed record RecordField(string Name, FieldInfo Info)
{
    private static readonly ConcurrentDictionary<Type, RecordField[]> s_known = new();

    /// <summary>The fields in the order they are written: as declared, the type's own before those of its base.</summary>
    public static RecordField[] Of(Type type) => s_known.GetOrAdd(type, Find);

    private static RecordField[] Find(Type type)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var fields = new List<RecordField>();
        for (Type? declaring = type; declaring is not null; declaring = declaring.BaseType)
        {
            foreach (FieldInfo field in declaring.GetFields(Own).OrderBy(field => field.MetadataToken))
                fields.Add(new RecordField(field.GetCustomAttribute<StoredAsAttribute>()?.Name ?? field.Name, field));
        }
        return [.. fields];
    }
}
