using Game.Kinds;

namespace Game.Merge.Board;

/// <summary>Whether two items on the grid are alike.</summary>
public readonly record struct CanMergePairOnGrid(bool isActive);

/// <summary>The player has seen that a style is open, and wants to see its board.</summary>
public readonly record struct StyleCelebrated(ItemComplectType Style);

/// <summary>Asks for everything to be merged that can be.</summary>
public readonly record struct DoAutoMergeEvent;
