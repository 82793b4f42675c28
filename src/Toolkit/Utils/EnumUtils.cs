/*
 * Builds tables for an enumeration once, on first use of that type, and answers all look-ups of
 * names and places from them. Values, Names and InspectorNames run in parallel, so one place fits
 * all three. The dictionary leads from a member's integer to that place; only attributes are still
 * read by reflection on each call.
 */
using System.Reflection;

namespace Toolkit.Utils;

/// <summary>
/// The members of an enumeration in tables, so that a name or a place costs one look-up. Ordered by value, negative ones last.
/// </summary>
public static class EnumUtils<TEnum>
    where TEnum : unmanaged, Enum
{
    private static readonly Dictionary<int, int> s_places = [];

    static EnumUtils()
    {
        Values = Enum.GetValues<TEnum>();
        Names = Enum.GetNames<TEnum>();
        // Needs Names to be filled already; a member without the attribute keeps its plain name.
        InspectorNames = Array.ConvertAll(
            Names,
            static name => Field(name).GetCustomAttribute<InspectorNameAttribute>()?.DisplayName ?? name
        );
        // If two names share a value, the later place overwrites the earlier: with A = 1 and B =
        // 1, both are found at B.
        for (int i = 0; i < Values.Length; i++)
            s_places[UnsafeUtils.ToInt(Values[i])] = i;
    }

    public static TEnum[] Values { get; }
    public static string[] Names { get; }
    public static string[] InspectorNames { get; }

    public static string? GetName(TEnum value) => GetArrayIndex(value) is >= 0 and int place ? Names[place] : null;

    public static string? GetInspectorName(TEnum value) =>
        GetArrayIndex(value) is >= 0 and int place ? InspectorNames[place] : null;

    /// <summary>The value's place in <see cref="Values"/>, or -1.</summary>
    public static int GetArrayIndex(TEnum value) => GetArrayIndex(UnsafeUtils.ToInt(value));

    public static int GetArrayIndex(int hashCode) => s_places.GetValueOrDefault(hashCode, -1);

    /// <summary>
    /// The key is a member's integer, not its place: with members 10 and 20, key 10 gives the first
    /// and key 1 gives the default.
    /// </summary>
    public static TEnum GetValueByIndex(int key) => TryGetValueByIndex(key, out TEnum value) ? value : default;

    public static bool TryGetValueByIndex(int key, out TEnum value)
    {
        int place = GetArrayIndex(key);
        value = place >= 0 ? Values[place] : default;
        return place >= 0;
    }

    /// <summary>
    /// Null if the member lacks the attribute. A value without a name of its own turns into digits
    /// or a list of names, and Field throws.
    /// </summary>
    public static TAttribute? GetAttributeOfType<TAttribute>(TEnum value)
        where TAttribute : Attribute => Field(value.ToString()).GetCustomAttributes<TAttribute>().FirstOrDefault();

    private static FieldInfo Field(string name) =>
        typeof(TEnum).GetField(name) ?? throw new ArgumentException($"{name} is not a member of {typeof(TEnum).Name}.");
}
