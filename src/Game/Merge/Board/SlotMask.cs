using Game.Kinds;

namespace Game.Merge.Board;

/// <summary>The parts that a slot of the hero takes.</summary>
public sealed class SlotMask(params IEnumerable<PartType> include)
{
    private readonly List<PartType> _include = [.. include];

    public IReadOnlyList<PartType> IncludeParts => _include;

    public PlayerItemType SlotIconType => _include.Count > 0 ? _include[0].ToSlotType() : PlayerItemType.Undefined;

    public bool Has(PartType part) => _include.Contains(part);

    public void Add(PartType part)
    {
        if (!Has(part))
            _include.Add(part);
    }
}

/// <summary>How one slot is set up for a hero.</summary>
/// <param name="unlockLevelIndex">The progress from which it counts as open.</param>
public readonly record struct PlayerSlotData(SlotMask? slotMask, int unlockLevelIndex, int slotIndex);
