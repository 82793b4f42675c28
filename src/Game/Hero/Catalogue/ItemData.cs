namespace Game.Hero.Catalogue;

/// <summary>A part at one merge level: how it lies on the board, what it puts on the hero, what it brings.</summary>
public struct ItemData
{
    public DropDownMergeItem? Item;
    public bool overridePvpStats;
    public int AdditionalHealthValue;

    /// <summary>For show: what hurts is the spell.</summary>
    public int AdditionalDamageValue;
    public int AdditionalHealthValuePvP;
    public List<BodyPartData>? bodyPart;
    public bool useOverrideForPvp;
    public SpellData spellSettings;
    public SpellDataRef? pvpSpellSettings;

    /// <summary>What the hero has more of with it on: some spells bring health, too.</summary>
    public readonly int HealthInAll =>
        spellSettings is { spell.Value: { } spell, settings: { } settings }
            ? (int)MathF.Round(AdditionalHealthValue + spell.HealthOf(settings))
            : AdditionalHealthValue;

    public readonly bool IsValid() => Item?.Value is not null && bodyPart is { Count: > 0 };

    /// <summary>A spell that may be missing.</summary>
    public sealed class SpellDataRef
    {
        public SpellData value;
    }
}

public struct BodyPartData
{
    public DropDownUnitPart? bodyPart;
}
