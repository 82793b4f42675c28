using Engine.Diagnostics;
using Engine.Scenes;
using Game.Kinds;

namespace Game.Merge.Board;

/// <summary>The slots round the hero. Whoever shows the hero listens here for what to put on it and take off.</summary>
public sealed class PlayerItemsManager : Component
{
    private MergeController _mergeController = null!;

    /// <summary>The hero wears a part now, at a level.</summary>
    public event Action<PartType, int>? Equipped;
    public event Action<PartType>? Unequipped;

    /// <summary>After any change of what is worn.</summary>
    public event Action? ContentChanged;

    /// <summary>An item went from a slot to the board of its own style, which isn't on show.</summary>
    public event Action<BodyItem>? SentHome;

    public IReadOnlyList<PlayerItemCell> ItemCells { get; set; } = [];

    /// <summary>What is worn can't be taken off by hand.</summary>
    public bool IsNotRemovableItems { get; set; }
    public bool IsBlock { get; private set; }

    public void Init(MergeController controller)
    {
        _mergeController = controller;
        foreach (PlayerItemCell cell in ItemCells)
        {
            cell.Init(this);
            cell.ContentChanged += () => ContentChanged?.Invoke();
        }
    }

    /// <summary>Sets the slots up for a hero; tells how many are open at its progress.</summary>
    public int SetCellsData(IReadOnlyList<PlayerSlotData>? data, int progress)
    {
        if (data is null or { Count: 0 })
        {
            Log.Error($"[{Object.Name}] SetCellsData: data is null or empty");
            return 0;
        }
        foreach (PlayerSlotData slot in data)
            ItemCells[slot.slotIndex].SetData(slot.slotMask ?? new SlotMask(), slot.unlockLevelIndex);
        return data.Count(slot => slot.unlockLevelIndex <= progress);
    }

    public PlayerItemCell? GetCellForPart(PartType part)
    {
        foreach (PlayerItemCell cell in ItemCells)
            if (cell.SlotMask.Has(part))
                return cell;
        return null;
    }

    /// <summary>True also for a part that no slot takes.</summary>
    public bool IsSlotEmpty(PartType part) => GetCellForPart(part)?.Item is null;

    /// <summary>Keeps the player's hand off all slots, or lets it back.</summary>
    public void SetBlock(bool block)
    {
        IsBlock = block;
        foreach (PlayerItemCell cell in ItemCells)
            cell.IsFrozen = block;
    }

    public void OnSwitchGrid(bool gridIsLock)
    {
        foreach (PlayerItemCell cell in ItemCells)
            cell.ShowLockCell(gridIsLock);
    }

    public void DestroyPlayerItems()
    {
        foreach (PlayerItemCell cell in ItemCells)
            cell.DestroyItem();
    }

    public MergeGrid GetGrid() => _mergeController.Grid;

    internal void OnTakeItem(ItemComplectType style) => _mergeController.SelectStyle(style);

    internal void OnSetBodyItem(BodyItem item) => Equipped?.Invoke(item.Type, item.Level);

    internal void OnRemoveItem(BodyItem item) => Unequipped?.Invoke(item.Type);

    internal bool CheckComplectType(ItemComplectType style) => _mergeController.CheckComplectType(style);

    internal bool AddedReservItem(BodyItem item) => _mergeController.AddedReservItem(item);

    internal void TellSentHome(BodyItem item) => SentHome?.Invoke(item);
}
