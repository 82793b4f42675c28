using Engine.Scenes;
using Engine.Sculpting;
using Game.Toolkit.LocalEvents;

namespace Game.Hero.Assembly;

/// <summary>
/// A part as the hero wears it. Its object rides on a joint of the body, with the part's spell below it, and goes when the
/// part is taken off.
/// </summary>
public sealed class UnitPart : Component
{
    public PartType PartType { get; private set; }
    public int Level { get; private set; }

    /// <summary>The sculpture that takes the place of the default limb.</summary>
    public ModelKey Model { get; set; }

    /// <summary>Where on the body it is; a part of the same limb takes its place.</summary>
    public string Limb => HeroFigure.SlotOf(Model);

    /// <summary>Counts where the part is the legs.</summary>
    public Gait Gait { get; set; }

    /// <summary>None on a template.</summary>
    public PlayerHero? Hero { get; internal set; }
    public LESAggregator? Aggregator => Object.Get<LESAggregator>();

    /// <summary>The joint it rides on.</summary>
    public string Bone =>
        Limb switch
        {
            "head" or "hat" => "head",
            "hands" => "handR",
            "legs" => "hips",
            "back" or "shoulders" => "back",
            "knees" => "footR",
            _ => "torso",
        };

    public void Init(PartType partType, int level) => (PartType, Level) = (partType, level);
}
