/*
 * Read finds the spell, lets NumbersAt work out the numbers of one level, scales the damage, and
 * has the result deserialized into the spell's own settings type and checked. Nothing is kept
 * between calls, so levels can be read in any order.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Game.Hero.Spells;

namespace Game.Hero.Catalogue;

/// <summary>Turns what a content file says about a spell into the settings of each level.</summary>
internal sealed class SpellReader(SpellTemplates spells, JsonSerializerOptions options)
{
    private const string Damage = "damage";

    /// <param name="strength">Of all damage.</param>
    /// <exception cref="JsonException">The spell or one of its numbers doesn't exist, or can't work.</exception>
    public SpellData Read(SpellContent content, int level, double strength = 1)
    {
        AAdditionalSpell spell = spells.Find(content.Name) ?? throw new JsonException($"There is no spell '{content.Name}'.");
        var data = new SpellData { spell = new DropDownSpell { Value = spell } };
        // A spell without a settings type comes back with settings null, and numbers in its
        // content go unread.
        if (spell.SettingsType is not { } type)
            return data;
        JsonObject numbers = NumbersAt(content, level);
        // Comes after NumbersAt, so strength also applies to damage that grows or is listed by
        // level.
        if (numbers[Damage] is { } damage)
            numbers[Damage] = damage.GetValue<double>() * strength;
        var record = new JsonObject { ["data"] = numbers };
        data.settings = (ISpellSettings)record.Deserialize(type, options)!;
        data.settings.Check();
        return data;
    }

    private static JsonObject NumbersAt(SpellContent content, int level)
    {
        // Later steps win over earlier ones: a name in both Growth and ByLevel gets its value from
        // the list.
        var numbers = new JsonObject();
        foreach ((string name, JsonElement value) in content.Settings)
            numbers[name] = JsonNode.Parse(value.GetRawText());
        foreach ((string name, double factor) in content.Growth)
        {
            if (!content.Settings.TryGetValue(name, out JsonElement first) || first.ValueKind != JsonValueKind.Number)
                throw new JsonException($"'{name}' can't grow: the settings give it no number.");
            numbers[name] = first.GetDouble() * Math.Pow(factor, level);
        }
        foreach ((string name, JsonElement[] values) in content.ByLevel)
        {
            if (values.Length == 0)
                throw new JsonException($"'{name}' has no values by level.");
            // With three values, level 5 takes the one at index 2.
            numbers[name] = JsonNode.Parse(values[Math.Min(level, values.Length - 1)].GetRawText());
        }
        return numbers;
    }
}
