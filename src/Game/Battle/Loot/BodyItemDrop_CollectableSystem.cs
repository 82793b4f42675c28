/*
 * Settles a collected body part by its collect type: it is either for show, or recorded among the
 * run's dropped parts and shown to the collector as a reward.
 */
using Engine.Diagnostics;
using Engine.Worlds;
using Game.Battle.Views;
using Game.Profile.Records;
using Game.Profile.Saves;

namespace Game.Battle.Loot;

public sealed class BodyItemDrop_CollectableSystem(
    World world,
    EventBus events,
    CollectableFactory factory,
    CollectableAspect collectables,
    LESFeedbacksAspect feedbacks,
    RunRecord record
) : Base_CollectableSystem<BodyItemDrop, BodyItemMarker>(world, events, factory, collectables, feedbacks)
{
    private const int NoCell = -1;

    protected override void OnCollected(int entity, in BodyItemDrop item)
    {
        switch (item.collectType)
        {
            case BodyItemDrop.CollectType.VisualOnly:
                break;
            case BodyItemDrop.CollectType.AddOnMetaGrid:
                // The part is saved with type and level but with NoCell as its cell, since no
                // place on a grid has been chosen for it.
                record.LvlData.BattlePartsDropList.Add(new SurvivorUserData.CellItemSave(item.type, item.level, NoCell));
                OnPickUpFeedbacks(entity, new OnShowLevelReward(LevelRewardType.BodyPart, partsCount: 1, partType: item.type));
                break;
            default:
                // AddOnBattleGrid ends up here too: it is logged and brings nothing.
                Log.Error("Only meta items are supported");
                break;
        }
    }
}
