using Game.Kinds;

namespace Game.Battle.Loot;

/// <summary>What falls out of one unit, besides its share of the wave's experience.</summary>
public sealed record UnitDropData
{
    public int exp { get; init; }

    /// <summary>How many body parts.</summary>
    public int metaItems { get; init; }

    /// <summary>Money for so many parts, at today's price.</summary>
    public float dropMaxBuyCostNTimes { get; init; }
    public CurrencyPack[] currencies { get; init; } = [];
    public HeroShardPack[] heroShards { get; init; } = [];

    /// <summary>Only a promise: they show what a skin looks like, and grant nothing.</summary>
    public BodySkinType[] bodySkins { get; init; } = [];
}
