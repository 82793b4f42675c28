using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Styles;
using Game.Looks;
using Game.Merge.Board;

namespace Game.Hero.Roster;

/// <summary>A hero as the game uses it: its content, with the parts of its styles sorted by where they are worn.</summary>
public sealed class HeroAsset
{
    private readonly PlayerSlotData[] _heroSlotData;

    public HeroAsset(HeroContent data, ItemComplectsDataAsset styles)
    {
        Data = data;
        var masks = new SlotMask[Enum.GetValues<PositionType>().Length];
        for (int i = 0; i < masks.Length; i++)
            masks[i] = new SlotMask();
        var parts = new List<PartType>();
        foreach (ItemComplectType type in data.Styles)
        {
            if (!styles.TryGetComplect(type, out ItemComplect style))
                continue;
            foreach (PartData part in style.parts)
            {
                parts.Add(part.type);
                masks[(int)part.positionType].Add(part.type);
            }
        }
        AllParts = parts;
        _heroSlotData = [.. masks.Select((mask, i) => new PlayerSlotData(mask, 0, i))];
    }

    public HeroContent Data { get; }

    /// <summary>Of all its styles, in their order.</summary>
    public IReadOnlyList<PartType> AllParts { get; }

    /// <summary>Its shards bear its face.</summary>
    public Surface? ShardsSprite =>
        Data.Limbs.FirstOrDefault(limb => limb.EndsWith("-head", StringComparison.Ordinal)) is { } head
            ? PartPictures.Of(GameLoop.Current).Get(new ModelKey(head))
            : null;

    public IReadOnlyList<PlayerSlotData> GetSlotData() => _heroSlotData;

    /// <summary>Any part that the hero could wear there; false where no style has one.</summary>
    public bool TryGetRandomPartTypeBySlot(PositionType position, Random random, out PartType part)
    {
        IReadOnlyList<PartType> parts = _heroSlotData[(int)position].slotMask?.IncludeParts ?? [];
        part = parts.Count > 0 ? parts[random.Next(parts.Count)] : default;
        return parts.Count > 0;
    }

    /// <summary>The place in a style's list of parts that is offered next. Past the last roster, the last one holds.</summary>
    public int GetIndexElement(int rosterIndex, int itemIndex)
    {
        AbstractPartType[] roster = Data.Rosters[Math.Clamp(rosterIndex, 0, Data.Rosters.Length - 1)];
        return (int)roster[itemIndex % roster.Length];
    }
}
