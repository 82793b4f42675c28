using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Game.Kinds;
using Game.Profile.Saves;
using Game.Shell.Mediation;
using Game.Shell.WorldWindows;
using Gloomhold;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Merge.Board;

/// <summary>What becomes of two equal items, and which items on the grid are better than those worn.</summary>
public sealed class MergeRule(MergeController controller, SavesService saves)
{
    /// <summary>Leaves the new item in peace while its window opens.</summary>
    private const float NewLevelDelay = 1;

    /// <summary>Raised with the new item, and the cell that one of the old ones has left.</summary>
    public event Action<BodyItem, ACell>? Merged;

    /// <summary>Makes one item of the next level out of two equal ones, on the second cell. Both stay when that can't be.</summary>
    public bool TryMergeItems(ACell? from, ACell? to)
    {
        if (!CanMerge(from, to) || from.Item is not { } item)
            return false;
        (PartType part, int level) = (item.Type, item.Level + 1);
        if (!controller.ItemsPool.TryInstantiateBodyItem(part, level, out BodyItem? made))
        {
            Log.Error($"Item (type:{part}, lvl:{level}, cell:{to.Object.Name}, item:none) not created;");
            return false;
        }
        from.DestroyItem();
        to.DestroyItem();
        to.SetItem(made, remove: false);
        Announce(made);
        AudioManager.Instance.PlayOnMerge(made.Level);
        Merged?.Invoke(made, from);
        Gloomhold.Services.CallOnCreateNewItemAfterMerge(made);
        Gloomhold.Services.CallOnMergeItemsMerged();
        Gloomhold.Services.CallOnButtonCheckView();
        TellWhatIsPossible();
        return true;
    }

    /// <summary>Lights or dims the buttons that equip and merge by themselves.</summary>
    public void TellWhatIsPossible()
    {
        Gloomhold.Services.CallOnCheckEquipBest(TrySendEquipBest());
        NotifyMergePairAvailability();
    }

    public void NotifyMergePairAvailability()
    {
        bool canMerge = controller.Grid.TryGetAvailableMergePair(
            item => item.Cell is { IsBlock: false } && controller.ItemsPool.CanMergeToNextLevel(item),
            out _,
            out _
        );
        foreach (PlayerItemCell slot in controller.PlayerItemsManager.ItemCells)
        {
            bool hasTwin = FindTwin(slot) is not null;
            slot.ShowTwin(hasTwin);
            canMerge |= hasTwin;
        }
        EventAggregator.Invoke(new CanMergePairOnGrid(canMerge));
    }

    /// <summary>Makes what is worn better, as long as its like lies on the grid.</summary>
    public void MergeIntoWorn()
    {
        foreach (PlayerItemCell slot in controller.PlayerItemsManager.ItemCells)
            while (FindTwin(slot) is { } twin && TryMergeItems(twin, slot)) { }
    }

    private Cell? FindTwin(PlayerItemCell slot)
    {
        foreach (Cell cell in controller.Grid.Cells)
            if (!cell.IsReward && CanMerge(cell, slot))
                return cell;
        return null;
    }

    public bool TrySendEquipBest()
    {
        foreach (PlayerItemCell slot in controller.PlayerItemsManager.ItemCells)
            if (CheckEquipBest(slot, out _))
                return true;
        return false;
    }

    /// <summary>The first item on the grid that is better than the one in the slot. What lies on a closed board has to wait.</summary>
    public bool CheckEquipBest(PlayerItemCell slot, [NotNullWhen(true)] out BodyItem? better)
    {
        better = null;
        if (slot.IsFrozen)
            return false;
        int worn = StrengthOf(slot.Item);
        foreach (Cell cell in controller.Grid.Cells)
            if (cell is { IsReward: false, IsBlock: false, Item: { } item } && StrengthOf(item) > worn && slot.Admits(item))
            {
                better = item;
                return true;
            }
        return false;
    }

    internal static int StrengthOf(BodyItem? item) => item is null ? -1 : item.DamageValue + item.HealthValue;

    public void TryEquipBestItems()
    {
        foreach (PlayerItemCell slot in controller.PlayerItemsManager.ItemCells)
        {
            // Each swap makes the slot stronger, so this ends with the best.
            while (CheckEquipBest(slot, out BodyItem? better))
                if (slot.Item is null)
                    slot.SetItem(better, remove: true);
                else
                    slot.SwitchItems(better);
        }
        Gloomhold.Services.CallOnCheckEquipBest(false);
        NotifyMergePairAvailability();
        // What went to an empty slot has left room on the board.
        Gloomhold.Services.CallOnButtonCheckView();
    }

    private bool CanMerge([NotNullWhen(true)] ACell? from, [NotNullWhen(true)] ACell? to) =>
        from is { IsInReach: true, Item: { } item }
        && to is { IsFrozen: false }
        && to.Admits(item)
        && from.CanMergeWith(to.Item)
        && to.CanMergeWith(item)
        && controller.ItemsPool.CanMergeToNextLevel(to.Item);

    private void Announce(BodyItem made)
    {
        made.Aggregator?.Invoke(MergeEnumEvents.OnMerge);
        if (!saves.ActualData.SurvivorData.MetaData.TrySetMaxLvl(made.Type, made.Level, out bool isNewTier))
        {
            made.Show(0, showFx: true, showIndicator: true);
            return;
        }
        UIEvents.ShowWindow(Screens3D.NewLevelBodyPart, new BodyPartNewLvlData(made.Type, made.Level, isNewTier));
        made.Show(NewLevelDelay, showFx: true, showIndicator: true);
        NetworkMediator.TrackEvent($"ItemsG2:{made.Type.ToSlotType()}:{made.Level + 1}");
    }
}
