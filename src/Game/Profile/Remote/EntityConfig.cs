using System.Text.Json.Serialization;
using Game.Kinds;

namespace Game.Profile.Remote;

/// <summary>Changes of health, damage and speed. Zero changes nothing.</summary>
[method: JsonConstructor]
public readonly record struct EntityConfig(float hpMult, float dmgMult, float spdMult)
{
    public static EntityConfig operator +(EntityConfig a, EntityConfig b) =>
        new(a.hpMult + b.hpMult, a.dmgMult + b.dmgMult, a.spdMult + b.spdMult);

    public static EntityConfig operator *(EntityConfig a, EntityConfig b) =>
        new(a.hpMult * b.hpMult, a.dmgMult * b.dmgMult, a.spdMult * b.spdMult);

    public static EntityConfig operator *(EntityConfig a, float k) => new(a.hpMult * k, a.dmgMult * k, a.spdMult * k);

    /// <summary>Scales by <paramref name="config"/>; a speed above the cap is the cap, and a cap of zero or less is none.</summary>
    public EntityConfig AdjustModifierForMultiplier(EntityConfig config, float capSpeed) =>
        (this * config) with
        {
            spdMult = MathUtils.MultiplyModifier(spdMult, config.spdMult, capSpeed),
        };

    /// <summary>Modifiers say by how much more: those of 0 become the whole growth.</summary>
    public EntityConfig Grow(float strength) =>
        this with
        {
            hpMult = (1 + hpMult) * strength - 1,
            dmgMult = (1 + dmgMult) * strength - 1,
        };
}
