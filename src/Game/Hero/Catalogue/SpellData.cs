using Game.Hero.Spells;

namespace Game.Hero.Catalogue;

/// <summary>The spell that a part grants, and its numbers.</summary>
public struct SpellData
{
    public DropDownSpell? spell;
    public ISpellSettings? settings;

    public readonly bool _isSpellValid => spell?.Value is not null;

    /// <summary>Gives the spell settings of the class it asks for, unless it has them.</summary>
    public void Generate()
    {
        if (spell?.Value?.SettingsType is { } type && settings?.GetType() != type)
            settings = (ISpellSettings)Activator.CreateInstance(type)!;
    }
}
