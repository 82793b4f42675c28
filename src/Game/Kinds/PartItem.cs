namespace Game.Kinds;

/// <summary>A part at a level.</summary>
public readonly record struct PartItem(PartType type, int index);
