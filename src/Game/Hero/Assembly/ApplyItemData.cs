using Game.Hero.Catalogue;
using Game.Kinds;

namespace Game.Hero.Assembly;

/// <summary>A part that a hero has just put on.</summary>
public readonly record struct ApplyItemData(PlayerItemType type, int level, ItemData data);
