namespace Game.Merge.Board;

/// <summary>Whether two items on the grid are alike.</summary>
public readonly record struct CanMergePairOnGrid(bool isActive);

/// <summary>Asks for everything to be merged that can be.</summary>
public readonly record struct DoAutoMergeEvent;
