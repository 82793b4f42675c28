using Game.Hero.Spells;

namespace Game.Hero.Catalogue;

/// <summary>The spell that a part grants, and its numbers.</summary>
public struct SpellData
{
    public DropDownSpell? spell;
    public ISpellSettings? settings;

    public readonly bool _isSpellValid => spell?.Value is not null;
}
