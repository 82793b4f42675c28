using Toolkit.Binary;

namespace Game.Kinds;

/// <summary>What a level-up in battle can grant. Saved by number.</summary>
[StoredAs("PassiveSkillType")]
public enum PassiveSkillType
{
    RestoringHealth = 0,
    AdditionalDamage = 1,
    MaxHealthValue = 2,
    MoveSpeed = 3,
    BlockTakeDamage = 4,
    AdditionalIncome = 5,
    DamageByLowHealth = 6,
    ExpIncome = 7,
    MagnetRadius = 8,
}
