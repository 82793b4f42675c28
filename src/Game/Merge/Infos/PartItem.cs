using Game.Kinds;

namespace Game.Merge.Infos;

/// <summary>A part at a level.</summary>
public readonly record struct PartItem(PartType type, int index);
