namespace Game.Kinds;

/// <summary>An amount of one hero's shards.</summary>
public record struct HeroShardPack(HeroesType type, double amount)
{
    public HeroesType type = type;
    public double amount = amount;
}
