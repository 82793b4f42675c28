using Engine.Scenes;
using Game.Hero;

namespace Game.Screens.Stats;

/// <summary>The spot on the hero that a stat line of this slot points at.</summary>
public sealed class BodyPartUIAnchor : Component
{
    public PlayerItemType PartType { get; set; }
}
