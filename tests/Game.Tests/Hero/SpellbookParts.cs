/*
 * Serves the real parts table to tests with the results altered on the way out. Lookups are
 * delegated to one BodyItemsData, and TryGetItem then puts a CountingSpell into the item, sets its
 * PvP values from PvpHealth and may swap or repeat its body part. TryGetItemByQueue goes through
 * the same method, so both routes give the same altered item. CountingSpell does nothing but
 * record whether it is active and how much time it was given.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Scenes;
using Game.Hero.Assembly;
using Game.Hero.Catalogue;
using Game.Hero.Spells;
using Game.Kinds;
using Game.Start;

namespace Game.Tests.Hero;

/// <summary>The game's parts, each with a spell that only counts.</summary>
internal sealed class SpellbookParts : IBodyPartsDB
{
    /// <summary>
    /// Static, so the content is read once and shared by all instances, whatever their settings.
    /// </summary>
    private static readonly BodyItemsData s_parts = Read();
    private static readonly Template s_spell = new("Spell", root => root.Add<CountingSpell>());

    /// <summary>Worn in place of whatever the game has.</summary>
    public Template? Worn { get; init; }

    /// <summary>Of how many objects each part is made.</summary>
    public int Objects { get; init; } = 1;

    /// <summary>What parts bring in duels; none: the same as elsewhere.</summary>
    public int? PvpHealth { get; init; }

    public bool HasItem(PartType type, int levelIndex) => s_parts.HasItem(type, levelIndex);

    public bool TryGetItemByQueue(PartType type, int levelIndex, out ItemData data) => TryGetItem(type, levelIndex, out data);

    public bool TryGetSlotData(PlayerItemType type, [NotNullWhen(true)] out PlayerBodyItemData? data) =>
        s_parts.TryGetSlotData(type, out data);

    public bool TryGetItemTypeData(PartType type, [NotNullWhen(true)] out PlayerItemData? data) =>
        s_parts.TryGetItemTypeData(type, out data);

    /// <summary>
    /// The result is the table's own answer, but the spell and PvP values are filled in for an
    /// unknown part too. A PvpHealth of null gives (false, 0), while 0 gives (true, 0).
    /// </summary>
    public bool TryGetItem(PartType type, int levelIndex, out ItemData data)
    {
        bool isKnown = s_parts.TryGetItem(type, levelIndex, out data);
        data.useOverrideForPvp = false;
        data.spellSettings.spell = new DropDownSpell { Value = s_spell.Prototype.Require<CountingSpell>() };
        if (Worn is not null)
            data.bodyPart = [new BodyPartData { bodyPart = new DropDownUnitPart { Value = Worn.Prototype.Require<UnitPart>() } }];
        // Comes after the swap above, so the copies are of Worn where it is set: with Objects at 3
        // the item gets three entries of it. The check on isKnown keeps an unknown part from being
        // indexed.
        if (isKnown)
            data.bodyPart = [.. Enumerable.Repeat(data.bodyPart![0], Objects)];
        (data.overridePvpStats, data.AdditionalHealthValuePvP) = (PvpHealth is not null, PvpHealth ?? 0);
        return isKnown;
    }

    private static BodyItemsData Read()
    {
        BodyItemsData parts = PartsContent.Load(ContentFiles.Open());
        parts.Initialize();
        return parts;
    }
}

internal sealed class CountingSpell : AAdditionalSpell
{
    public override Type? SettingsType => null;
    public bool IsActive { get; private set; }
    public float Time { get; private set; }

    public override void Activate() => IsActive = true;

    public override void Diactivate() => IsActive = false;

    public override void OnUpdate(float deltaTime) => Time += deltaTime;
}
