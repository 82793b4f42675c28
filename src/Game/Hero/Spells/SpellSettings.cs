using System.Reflection;
using System.Text.Json;

namespace Game.Hero.Spells;

/// <summary>
/// The settings of one kind of spell. A number that was forgotten would make a spell do nothing, or divide by zero: all
/// have to be above 0, and nothing may be missing, unless <see cref="OptionalAttribute"/> says so.
/// </summary>
public sealed class SpellSettings<T> : ISpellSettings
    where T : struct
{
    public T data = new();

    public void Check()
    {
        object boxed = data;
        foreach (FieldInfo field in typeof(T).GetFields())
            if (field.GetCustomAttribute<OptionalAttribute>() is null && IsEmpty(field.GetValue(boxed)))
                throw new JsonException($"'{JsonNamingPolicy.CamelCase.ConvertName(field.Name)}' needs a value above 0.");
    }

    private static bool IsEmpty(object? value) =>
        value switch
        {
            null => true,
            float number => number <= 0,
            int number => number <= 0,
            _ => false,
        };
}

/// <summary>A setting that may be missing or 0.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OptionalAttribute : Attribute;
