using Game.Kinds;

namespace Game.Battle.Fighting;

/// <summary>
/// From what an attack names to what it takes, and back. Bonuses and resistances are added up before they count, and every
/// attack brings a bonus of its own, so whoever means a share of health or of a blow asks here.
/// </summary>
public static class DamageRule
{
    /// <summary>What a blow takes that names 1, when neither side changes it.</summary>
    private static readonly float s_plain = Take(1, 0);

    /// <param name="modifier">What both sides bring.</param>
    public static float Take(float named, float modifier) =>
        MathUtils.ApplyPosOrNegModifier(named, DamageSystem.DEFAULT_DAMAGE_MULTS.physical + modifier);

    /// <summary>What a plain attack must name to take so much.</summary>
    public static float Name(float taken) => taken / s_plain;

    /// <summary>
    /// Raises a bonus to damage so that the blow grows by that share of itself, whatever else is at work. For a resistance to take
    /// such a share away, hand its negative over and back.
    /// </summary>
    public static float Raise(float bonus, float share) => MathUtils.ApplyGlobalMult(s_plain + bonus, share) - s_plain;
}
