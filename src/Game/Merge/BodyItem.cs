using Game.Hero;
using Orix.Pool;

namespace Game.Merge;

/// <summary>A body part as it lies on the merge board: its model and its level.</summary>
public sealed class BodyItem : PoolableComponent<BodyItem>
{
    public PlayerItemType PlayerItemType { get; private set; }
    public PartType Type { get; private set; }
    public int Level { get; private set; }
    public int MaxLevel { get; private set; }
    public ItemComplectType GridType { get; set; } = ItemComplectType.Monster;
    public int HealthValue { get; private set; }
    public int DamageValue { get; private set; }

    public void SetData(PlayerItemType slot, PartType type, int level) => (PlayerItemType, Type, Level) = (slot, type, level);

    public void SetMaxLevel(int level) => MaxLevel = level;

    public void Init(int health, int damage) => (HealthValue, DamageValue) = (health, damage);
}
