/*
 * Turns a hero's content into the data that the game reads, and groups the parts of its styles by
 * the position where they are worn. The constructor leaves AllParts and the slots empty;
 * OrganizeParts has to fill them from the catalogue of styles before GetSlotData and
 * TryGetRandomPartTypeBySlot have anything to give. Calling it again starts from nothing, so parts
 * don't pile up.
 */
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Sculpting;
using Game.Hero.Assembly;
using Game.Hero.Catalogue;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Merge.Board;
using Game.Profile.Records;

namespace Game.Hero.Roster;

/// <summary>A hero as the game uses it, with the parts of its styles sorted by where they are worn.</summary>
public sealed class HeroAsset
{
    private PlayerSlotData[] _heroSlotData = [];

    public HeroAsset(HeroContent content)
    {
        Hero = content.Hero;
        Limbs = [.. content.Limbs.Select(limb => new ModelKey(limb))];
        // Cast to a nullable key, so that a hero without a head limb gives null and not a default
        // key; shardsSprite is then null too.
        ModelKey? face = Limbs.Cast<ModelKey?>().FirstOrDefault(limb => HeroFigure.SlotOf(limb!.Value) == "head");
        Data = new HeroAssetData
        {
            info = new HeroAssetInfo(
                content.Name,
                content.Description,
                Colour.TryParse(content.Colour, out Colour colour) ? colour : Colour.White
            ),
            fakeSkinPrefab = MainHeroProvider.TemplateOf(content.Name, Limbs),
            battleSkinPrefab = MainHeroProvider.TemplateOf(content.Name, Limbs),
            rosterAsset = new HeroPartsRosterAsset([.. content.Rosters.Select(roster => new AbstractRosterData(roster))]),
            UseInFloorsOnly = content.UseInFloorsOnly,
            complects = content.Styles,
            shardsSprite = face is { } model ? new IconData(model) : null,
            equipedItems = [.. content.Equipment.Select(part => new SurvivorUserData.CellItemSave(part.type, part.level, 0))],
        };
    }

    public HeroesType Hero { get; }
    public HeroAssetData Data { get; }

    /// <summary>The sculptures of its own body.</summary>
    public IReadOnlyList<ModelKey> Limbs { get; }

    /// <summary>Of all its styles, in their order.</summary>
    public IReadOnlyList<PartType> AllParts { get; private set; } = [];

    private string Name => Data.info.heroName;

    /// <summary>Sorts the parts of the hero's styles into its slots. Styles that don't exist are passed over.</summary>
    public void OrganizeParts(ItemComplectsDataAsset styles)
    {
        (_heroSlotData, AllParts) = ([], []);
        if (Data.complects.Length == 0)
        {
            Log.Warning($"[{Name}] Hero has no predefined complects.");
            return;
        }
        // Indexed by the number of the position, so the values of PositionType have to run from 0
        // without gaps. A mask is made when the first part for its position turns up.
        var masks = new SlotMask?[Enum.GetValues<PositionType>().Length];
        var parts = new List<PartType>();
        foreach (ItemComplectType type in Data.complects)
        {
            if (!styles.TryGetComplect(type, out ItemComplect style))
                continue;
            foreach (PartData part in style.parts)
            {
                parts.Add(part.type);
                (masks[(int)part.positionType] ??= new SlotMask()).Add(part.type);
            }
        }
        AllParts = parts;
        // Positions without a part keep their slot, with a null mask, so list index and position
        // number still agree.
        _heroSlotData = [.. masks.Select((mask, i) => new PlayerSlotData(mask, 0, i))];
    }

    public IReadOnlyList<PlayerSlotData> GetSlotData()
    {
        // Empty before OrganizeParts has run, or when the hero has no styles; the caller still
        // gets a list, not null.
        if (_heroSlotData.Length == 0)
            Log.Error($"[{Name}] Slot data not found :(");
        return _heroSlotData;
    }

    /// <summary>Any part that the hero could wear there; false where no style has one.</summary>
    public bool TryGetRandomPartTypeBySlot(PositionType position, Random random, out PartType part)
    {
        IReadOnlyList<PartType> parts =
            GetSlotData().FirstOrDefault(slot => slot.slotIndex == (int)position).slotMask?.IncludeParts ?? [];
        // Random is drawn from only when there is a choice; otherwise part is a mere default.
        part = parts.Count > 0 ? parts[random.Next(parts.Count)] : default;
        return parts.Count > 0;
    }
}
