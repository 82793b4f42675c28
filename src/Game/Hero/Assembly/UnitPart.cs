using Engine.Scenes;
using Engine.Sculpting;

namespace Game.Hero.Assembly;

/// <summary>How a part is put on the hero's model.</summary>
public sealed class UnitPart : Component
{
    public SetupBodyPartType SetupType { get; set; }
    public PartType PartType { get; private set; }
    public int Level { get; private set; }

    /// <summary>The sculpture that takes the place of the default limb.</summary>
    public ModelKey Model { get; set; }

    /// <summary>Where on the body it is; a part of the same limb takes its place.</summary>
    public string Limb => Model.Name[(Model.Name.LastIndexOf('-') + 1)..];

    /// <summary>Counts where the part is the legs.</summary>
    public Gait Gait { get; set; }

    public void Init(PartType partType, int level) => (PartType, Level) = (partType, level);

    public void SetLevel(int level) => Level = level;
}

public enum SetupBodyPartType
{
    /// <summary>Another mesh for a limb that is there.</summary>
    Reskin = 0,

    /// <summary>An object of its own on the model's anchors.</summary>
    Override = 1,
}
