/*
 * Collects rewards and shows them together once none has come for 0.65 seconds. Each public Show
 * starts that wait anew; when it runs out, EveryFrame merges the hero shards and hands the rewards
 * to AmountFx with their index, which makes later ones appear later. The list is then emptied for
 * the next batch.
 */
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Loot;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Looks;

namespace Game.Battle.Display;

/// <summary>Gathers what the hero picks up, and shows it in one go when nothing more comes for a moment.</summary>
public sealed class AmountFxManager : Component
{
    private const float Wait = 0.65f;

    private readonly List<OnShowLevelReward> _rewards = [];
    private ObjectPools _pools = null!;
    private float _showTimeLeft;

    public void Show(OnShowLevelReward reward)
    {
        _rewards.Add(reward);
        _showTimeLeft = Wait;
    }

    protected override void WhenCreated() => _pools = new ObjectPools(Object.Scene!);

    protected override void EveryFrame()
    {
        // The countdown runs only while something waits, because an empty list ends the test
        // before the subtraction.
        if (_rewards.Count == 0 || (_showTimeLeft -= Clock.Delta) > 0)
            return;
        MergeShards();
        for (int i = 0; i < _rewards.Count; i++)
            Show(_rewards[i], i);
        _rewards.Clear();
    }

    private void MergeShards()
    {
        int first = _rewards.FindIndex(IsShard);
        if (first < 0)
            return;
        // The sum has to be taken before the shards are removed. Shards 2, currency 50, shards 3
        // become shards 5, currency 50: the merged reward stands where the first shards stood,
        // since nothing before them is removed.
        double amount = _rewards.Where(IsShard).Sum(reward => reward.heroShardPack.amount);
        OnShowLevelReward merged = _rewards[first];
        merged.heroShardPack = merged.heroShardPack with { amount = amount };
        _rewards.RemoveAll(IsShard);
        _rewards.Insert(first, merged);

        static bool IsShard(OnShowLevelReward reward) => reward.rewardType == LevelRewardType.HeroShard;
    }

    private void Show(in OnShowLevelReward reward, int index)
    {
        double amount = reward.rewardType switch
        {
            LevelRewardType.Currency => reward.currencyPack.amount,
            LevelRewardType.HeroShard => reward.heroShardPack.amount,
            LevelRewardType.BodyPart => reward.partsCount,
            _ => 0,
        };
        // Without a model library the number is shown alone. An undefined reward is skipped but
        // keeps its index, so those after it don't move up.
        if (reward.rewardType != LevelRewardType.Undefined)
            AmountFx.Show(_pools, Object, amount, Loop.TryGet<ModelLibrary>() is null ? null : PictureOf(reward), index);
    }

    private Surface? PictureOf(in OnShowLevelReward reward) =>
        reward.rewardType switch
        {
            LevelRewardType.BodyPart => PartInfosContent.Of(Loop).GetIcon(reward.partType, 0),
            LevelRewardType.HeroShard => HeroesCollectionData.Of(Loop).FaceOf(reward.heroShardPack.type),
            _ => PartPictures.Of(Loop).Get(reward.currencyPack.type.Model()),
        };
}
