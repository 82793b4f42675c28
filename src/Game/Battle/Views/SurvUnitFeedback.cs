namespace Game.Battle.Views;

/// <summary>What a unit's effects, sounds and movements answer to.</summary>
public enum SurvUnitFeedback
{
    OnSpawn = 0,
    OnDead = 1,
    OnRemove = 2,
    OnPickup = 3,
    OnAttack = 4,
    OnHealed = 5,
    OnTargetAcquired = 6,
    OnTargetLost = 7,

    /// <summary>A boss lets fly in all directions.</summary>
    OnVolley = 8,

    /// <summary>A boss runs at the hero.</summary>
    OnRush = 9,
}
