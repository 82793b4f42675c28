/*
 * Books a collected hero shard in the run's level data, then has the base class tell of it with an
 * OnShowLevelReward that carries the same pack, so the record is written before the news goes out.
 */
using Engine.Worlds;
using Game.Battle.Views;
using Game.Profile.Saves;

namespace Game.Battle.Loot;

public sealed class HeroShard_CollectableSystem(
    World world,
    EventBus events,
    CollectableFactory factory,
    CollectableAspect collectables,
    LESFeedbacksAspect feedbacks,
    RunRecord record
) : Base_CollectableSystem<HeroShard, OrbMarker>(world, events, factory, collectables, feedbacks)
{
    protected override void OnCollected(int entity, in HeroShard item)
    {
        record.LvlData.AddHeroShardDrop(item.pack);
        OnPickUpFeedbacks(entity, new OnShowLevelReward(LevelRewardType.HeroShard, heroShardPack: item.pack));
    }
}
