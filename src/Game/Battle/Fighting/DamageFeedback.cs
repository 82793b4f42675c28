/*
 * Maps the damage types that have a body feedback of their own, electric, fire, acid and frost, to
 * that feedback, and reports false for the rest.
 */
using Game.Battle.Stats;

namespace Game.Battle.Fighting;

/// <summary>What a body shows when something other than a plain blow hurts it.</summary>
public enum SurvivorFeedbacksEnemiesDamage
{
    ElectricCharge = 0,
    FireTorch = 1,
    AcidSplash = 2,
    FrostBlast = 3,
}

public static class DamageTypeEx
{
    /// <summary>
    /// On false the feedback is the enum's zero value, which is ElectricCharge, so the result must
    /// be checked before feedback is used.
    /// </summary>
    public static bool TryConvertToEvent(this DamageType type, out SurvivorFeedbacksEnemiesDamage feedback)
    {
        (bool isFound, feedback) = type switch
        {
            DamageType.Electric => (true, SurvivorFeedbacksEnemiesDamage.ElectricCharge),
            DamageType.Fire => (true, SurvivorFeedbacksEnemiesDamage.FireTorch),
            DamageType.Acid => (true, SurvivorFeedbacksEnemiesDamage.AcidSplash),
            DamageType.Frost => (true, SurvivorFeedbacksEnemiesDamage.FrostBlast),
            _ => default,
        };
        return isFound;
    }
}
