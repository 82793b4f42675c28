using Engine.Scenes;
using Game.Kinds;

namespace Game.Hero.Stats;

/// <summary>The spot on the hero that a stat line of this slot points at.</summary>
public sealed class BodyPartUIAnchor : Component
{
    public PlayerItemType PartType { get; set; }
}
