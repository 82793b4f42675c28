using Game.Kinds;

namespace Game.Battle.Loot;

/// <summary>Shards of one hero.</summary>
public struct HeroShard
{
    public HeroShardPack pack;
}

public struct BodyItemDrop
{
    public PartType type;

    /// <summary>Counts from 0.</summary>
    public int level;
    public CollectType collectType;

    public enum CollectType
    {
        /// <summary>Brings nothing.</summary>
        VisualOnly = 0,

        /// <summary>It is the player's once the run is over.</summary>
        AddOnMetaGrid = 1,
        AddOnBattleGrid = 2,
    }
}

/// <summary>A unit's own loot. It only ever lies in a container.</summary>
public struct SpecialDrop
{
    public UnitDropData? value;
}
