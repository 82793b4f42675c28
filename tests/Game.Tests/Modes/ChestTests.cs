/*
 * Checks at which victories the chests open, what they hold, and that the winnings survive a
 * restart. The tests set the count of victories in the player's record by hand and then ask the
 * chest service for the next step, which both reads that count and moves the service's own
 * progress on. So the order of the counts matters, and a second question at the same count is a
 * test of its own. The last test also follows the prizes into the reserve of the merge board, the
 * wardrobe and the costume worn.
 */
using Engine.Composition;
using Game.Hero;
using Game.Kinds;
using Game.Menu.Customize;
using Game.Merge.Taps;
using Game.Modes.Floors.Chest;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Tests.Menu;
using Toolkit.Features;

namespace Game.Tests.Modes;

public sealed class ChestTests : IDisposable
{
    private readonly MenuGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Resolved from the current loop's container at each use, so it can't hold on to a service
    /// from before a restart.
    /// </summary>
    private CasinoChestRewardService Chests
    {
        get
        {
            _game.Loop.Get<Container>().Resolve<FeaturesService>().TryGetFeature(out CasinoChestRewardService? chests);
            return chests!;
        }
    }

    [Fact]
    public void Chests_that_were_filled_unseen_open_one_after_another()
    {
        var opened = new List<int>();
        // Between 7 and 14 lie two chests of the usual row, 8 and 13. One step opens one chest, so
        // they come at 14 and 15, and 16 finds none left.
        foreach (int wins in (int[])[7, 14, 15, 16])
        {
            _game.Player.ActWinLoseAmount.WinAmount = wins;
            if (Chests.NextChestProgressionStep().Reward is not NoReward)
                opened.Add(wins);
        }
        Assert.Equal([14, 15], opened);
    }

    /// <summary>His record was damaged. What has a file of its own still counts with the old victories.</summary>
    [Fact]
    public void Whoever_has_to_begin_anew_gets_his_chests_and_bonuses_like_anybody()
    {
        var opened = new List<int>();
        var upgrades = new UpgradesModule.Data();
        // The count falls from 40 to 1 as if the record were new: the row starts over, and its
        // first chest comes at 3.
        foreach (int wins in (int[])[40, 1, 2, 3])
        {
            _game.Player.ActWinLoseAmount.WinAmount = wins;
            if (Chests.NextChestProgressionStep().Reward is not NoReward)
                opened.Add(wins);
            // Used at 40, the bonus must be free again at 1, although that is the smaller number.
            Assert.True(upgrades.IsFree(BonusesModule.BonusType.MultiplyIncome, wins));
            upgrades.UseFree(BonusesModule.BonusType.MultiplyIncome, wins);
        }
        Assert.Equal([3], opened);
    }

    [Fact]
    public void Chests_open_at_their_victories_and_once_each_whatever_is_lost_between()
    {
        var opened = new List<int>();
        var kinds = new List<RewardsType>();
        CasinoChestRewardService chests = Chests;
        for (int wins = 1; wins <= 40; wins++)
        {
            _game.Player.ActWinLoseAmount.WinAmount = wins;
            CasinoChestRewardData won = chests.NextChestProgressionStep();
            // The first call moves the position on by exactly one; the second, made inside the
            // assertion at the same count, must bring nothing.
            Assert.Equal((won.nextPos - 1, NoReward.Instance), (won.currPos, chests.NextChestProgressionStep().Reward));
            if (won.Reward is null or NoReward)
                continue;
            opened.Add(wins);
            kinds.Add(won.Reward.RewardType);
            Assert.NotEqual("", won.Reward.Name);
            Assert.Equal(3, won.Reward.Taps.Count);
        }
        // The first comes at 3 and the others five victories apart: 3 + 7 * 5 = 38 is the eighth
        // and last up to 40.
        Assert.Equal([3, 8, 13, 18, 23, 28, 33, 38], opened);
        Assert.Equal(
            [
                RewardsType.BodyItem,
                RewardsType.Gold,
                RewardsType.Pet,
                RewardsType.BodyItem,
                RewardsType.BodySkin,
                RewardsType.Gold,
                RewardsType.BodySkin,
                RewardsType.BodyItem,
            ],
            kinds
        );
    }

    [Fact]
    public void What_comes_out_of_a_chest_is_in_the_record_and_an_empty_kind_gives_way_to_the_next()
    {
        CustomizeService wardrobe = _game.Loop.Get<Container>().Resolve<CustomizeService>();
        // With these pets owned, the chest at 13, which holds a pet in the row above, has to bring
        // the body part that follows it.
        foreach (PetType pet in (PetType[])[PetType.Piggy, PetType.Ninja, PetType.Minion, PetType.Sponge])
            wardrobe.SetUnlockState(pet, isUnlocked: true);
        _game.Player.ActWinLoseAmount.WinAmount = 13;
        var part = Assert.IsType<BodyItem>(Chests.NextChestProgressionStep().Reward);
        Assert.True(_game.Player.Heroes.TryGetGridSaveForCurrentHero(ItemComplectType.Monster, out GridSave? board));
        SurvivorUserData.CellItemSave waiting = Assert.Single(board.ReservItems);
        Assert.Equal((part.ItemBody.Type, part.ItemBody.Level), (waiting.type, waiting.level));

        _game.Player.ActWinLoseAmount.WinAmount = 18;
        // Its prize doesn't matter here; the chest is opened so that the one at 23 is next in
        // turn.
        Chests.NextChestProgressionStep();
        _game.Player.ActWinLoseAmount.WinAmount = 23;
        var skin = Assert.IsType<BodySkin>(Chests.NextChestProgressionStep().Reward);
        // Saved before the restart, because what follows must come from the record and not from
        // memory.
        DataPhaseMediator.Instance.StraelMaster.Save();
        _game.Restart();
        Assert.True(_game.Loop.Get<Container>().Resolve<CustomizeService>().IsUnlocked(skin.BodySkinReward));
        Assert.Equal(skin.BodySkinReward, _game.Loop.Get<Container>().Resolve<HeroCostume>().Source());
        Assert.NotEqual(skin.BodySkinReward, skin.Before);
    }
}
