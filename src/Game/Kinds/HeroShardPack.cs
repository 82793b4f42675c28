namespace Game.Kinds;

/// <summary>An amount of one hero's shards.</summary>
public record struct HeroShardPack(HeroesType type, double amount)
{
    public HeroesType type = type;
    public double amount = amount;

    public static HeroShardPack operator *(HeroShardPack pack, double factor) => pack with { amount = pack.amount * factor };

    /// <summary>Sharing among nobody leaves the pack whole.</summary>
    public static HeroShardPack operator /(HeroShardPack pack, double divisor) =>
        divisor == 0 ? pack : pack with { amount = pack.amount / divisor };
}
