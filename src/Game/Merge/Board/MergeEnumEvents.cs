namespace Game.Merge.Board;

/// <summary>What happens to one item or one cell, told on its own aggregator.</summary>
public enum MergeEnumEvents
{
    OnItemEnable = 0,
    OnTakeItem = 1,
    OnCellSelect = 2,
    OnCellUnselect = 3,
    OnStandItem = 4,
    OnMerge = 5,
}
