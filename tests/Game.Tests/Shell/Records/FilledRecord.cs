/*
 * Fills a UserCustomData by reflection and turns records into text, so that a test can compare
 * them field by field. Make goes down through the types and draws values from one running count,
 * which makes a lost or swapped field likely to show. Describe walks the same fields in the same
 * order by way of FieldsOf, so records with equal contents give equal texts. A field added to a
 * record is taken in without a change here.
 */
using System.Collections;
using System.Reflection;
using System.Text;
using Game.Profile.Records;

namespace Game.Tests.Shell.Records;

/// <summary>Records with something of its own in every field, and texts of them to compare.</summary>
internal static class FilledRecord
{
    /// <summary>
    /// DeclaredOnly goes with the climb in FieldsOf: without it inherited fields that are not
    /// private would come up more than once.
    /// </summary>
    private const BindingFlags Fields =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static UserCustomData Make()
    {
        int count = 0;
        return (UserCustomData)Make(typeof(UserCustomData), ref count);
    }

    /// <summary>All fields with their values, one a line.</summary>
    public static string Describe(object? value)
    {
        var text = new StringBuilder();
        Describe(value, "", text);
        return text.ToString();
    }

    private static object Make(Type type, ref int count)
    {
        // Goes up for each value made, objects and collections included. A type that contains
        // itself would never come to an end.
        count++;
        // Unwrapped so that an optional value is filled too and not left null.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return $"Ключ {count}";
        if (type == typeof(bool))
            return true;
        // The count picks the member: with 3 values and a count of 7 it is the one at index 1.
        if (type.IsEnum)
            return Enum.GetValuesAsUnderlyingType(type) is Array values
                ? Enum.ToObject(type, values.GetValue(count % values.Length)!)
                : throw new InvalidOperationException();
        // Doubles get a half so that lost fractions show. A count too large for a small type such
        // as byte throws and does not wrap.
        if (type.IsPrimitive)
            return Convert.ChangeType(count + (type == typeof(double) ? 0.5 : 0), type, null);

        object result = Activator.CreateInstance(type, nonPublic: true)!;
        if (result is IEnumerable && type.IsGenericType)
        {
            MethodInfo add = type.GetMethod("Add")!;
            for (int i = 0; i < 2; i++)
            {
                // Add tells how many values an entry needs: one for a list, two for a dictionary.
                // Each is made from its own count.
                var arguments = new object[add.GetParameters().Length];
                for (int k = 0; k < arguments.Length; k++)
                    arguments[k] = Make(add.GetParameters()[k].ParameterType, ref count);
                add.Invoke(result, arguments);
            }
            return result;
        }
        // Version keeps what the constructor gave it.
        foreach (FieldInfo field in FieldsOf(type))
            if (field.Name != "Version")
                field.SetValue(result, Make(field.FieldType, ref count));
        return result;
    }

    private static void Describe(object? value, string path, StringBuilder text)
    {
        // Strings must be caught here, because they can be enumerated too and would otherwise be
        // listed letter by letter.
        if (value is null || value is string || value.GetType().IsPrimitive || value.GetType().IsEnum)
        {
            text.AppendLine($"{path} = {value ?? "none"}");
            return;
        }
        if (value is IEnumerable items)
        {
            int index = 0;
            foreach (object? item in items)
                Describe(item, $"{path}[{index++}]", text);
            // Written after the items, so an empty collection still leaves a line, "has 0", and
            // differs from a missing one.
            text.AppendLine($"{path} has {index}");
            return;
        }
        foreach (FieldInfo field in FieldsOf(value.GetType()))
            Describe(field.GetValue(value), $"{path}.{field.Name}", text);
    }

    /// <summary>
    /// Starts at the type itself and climbs to its bases, which is the way to reach their private
    /// fields, those behind automatic properties included.
    /// </summary>
    private static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        for (Type? declaring = type; declaring is not null; declaring = declaring.BaseType)
            foreach (FieldInfo field in declaring.GetFields(Fields))
                yield return field;
    }
}
