using Engine.Scenes;
using Game.Hero.Skins;
using Toolkit.LocalEvents;

namespace Game.Hero.Assembly;

/// <summary>A small thing that belongs to a part but sits elsewhere on the body.</summary>
public sealed class SubUnitPart : Component
{
    /// <summary>The part's spell comes from here.</summary>
    public bool IsSpellAnchor { get; set; }

    /// <summary>The exact place of the spell; none: this object's.</summary>
    public Transform? CustomSpellAnchor { get; set; }
    public bool UseCustomSpellAnchor => CustomSpellAnchor is not null;
    public CharacterSkinComponent.SkinType SkinType { get; set; }

    /// <summary>The place round the hero that its part has.</summary>
    public int SlotIndex { get; set; }
    public LESAggregator? Aggregator => Object.Get<LESAggregator>();
}
