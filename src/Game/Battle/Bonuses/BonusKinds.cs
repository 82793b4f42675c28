namespace Game.Battle.Bonuses;

/// <summary>Draws in all that lies about.</summary>
public struct BonusMagnet
{
    public float AttractionRadius;
}

/// <summary>Inside of a box.</summary>
public struct BoxContainer
{
    public IBonus? BonusData;
}

public struct BonusBomb
{
    public float ExplosionRadius;
    public float Damage;
}

public struct BonusHeal
{
    /// <summary>A share of all the health that the collector can have.</summary>
    public float HealValue;
}

public sealed class MagnetData : BaseBonus<BonusMagnet>
{
    public override BonusType Type => BonusType.Magnet;
}

public sealed class BombData : BaseBonus<BonusBomb>
{
    public override BonusType Type => BonusType.Bomb;
}

public sealed class HealData : BaseBonus<BonusHeal>
{
    public override BonusType Type => BonusType.Heal;
}

public static class BonusesUtils
{
    /// <summary>As strong as such a bonus usually is; none for a type that has no kind of its own.</summary>
    public static IBonus? CreateBonusByType(BonusType type) =>
        type switch
        {
            BonusType.Magnet => new MagnetData { Data = new BonusMagnet { AttractionRadius = 120 } },
            BonusType.Bomb => new BombData
            {
                Data = new BonusBomb { ExplosionRadius = 30, Damage = 40 },
            },
            BonusType.Heal => new HealData { Data = new BonusHeal { HealValue = 0.3f } },
            _ => null,
        };
}
