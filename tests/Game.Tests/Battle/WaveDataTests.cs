/*
 * Checks the arithmetic behind waves: experience turned into levels and rewards, experience shared
 * out among units and split into orbs, the upper limit of spawned units, and the times at which
 * body parts drop. The tests call the data classes directly with small numbers, without a battle,
 * so each expected value can be worked out by hand.
 */
using Game.Battle.Loot;
using Game.Battle.Waves;

namespace Game.Tests.Battle;

public class WaveDataTests
{
    /// <summary>
    /// Three levels cost 10, 20 and 30, 60 in all. With 15 experience, 10 pay for the first level
    /// and 5 of 20 are inside level 2, a fill of 0.25. From 60 on the level is -1, yet the last
    /// cost goes on repeating: at 75, 15 of the next 30 are still to come.
    /// </summary>
    private static readonly ExpProgressData s_levels = new([RewardType.Merge], [new(10), new(20), new(30, [RewardType.None])]);

    [Theory]
    [InlineData(0, 1, 0, 10, 0)]
    [InlineData(15, 2, 5, 15, 0.25)]
    [InlineData(60, -1, -1, 30, 1)]
    [InlineData(75, -1, -1, 15, 1)]
    public void Experience_becomes_levels(int exp, int level, int inside, int toNext, float fill)
    {
        Assert.Equal((level, inside), (s_levels.ExpToLevel(exp), s_levels.GetExpAmountOfCurrentLevel(exp)));
        Assert.Equal((toNext, fill), (s_levels.GetExpAmountToNextLevel(exp), s_levels.ExpFillAmountOfLevel(exp)));
    }

    /// <summary>
    /// Levels count from 1, so the third entry is the step up to level 4 and its own reward
    /// replaces the common one. Level 9 lies past the list and takes the last entry's reward.
    /// </summary>
    [Fact]
    public void Special_levels_bring_their_own_rewards_and_the_last_goes_on()
    {
        Assert.Equal([RewardType.Merge], s_levels.GetLevelUpRewards(2));
        Assert.Equal([RewardType.None], s_levels.GetLevelUpRewards(4));
        Assert.Equal([RewardType.None], s_levels.GetLevelUpRewards(9));
    }

    [Fact]
    public void No_fraction_of_a_waves_experience_is_lost()
    {
        var bank = new ExpWaveService(1, 10, 5) { UseDebtRestore = true };
        // This 5 is issued for 0 units and cannot be handed out, so it is carried over. With the
        // next 5 it makes 10 for 4 units, 2.5 each, given as 2, 3, 2, 3.
        bank.CalculateExpIssuance(5, 0);
        bank.CalculateExpIssuance(5, 4);
        Assert.Equal([2, 3, 2, 3], Enumerable.Range(0, 4).Select(_ => bank.GetUnitExp()));
        var orbs = new List<Orb>();
        // 27 is split from the largest orb down: two of 10, one of 5 and two of 1.
        bank.GetOrbsFromExp(orbs, 27, remainderToBank: false);
        Assert.Equal([10, 10, 5, 1, 1], orbs.Select(orb => orb.exp));
    }

    [Fact]
    public void A_wave_knows_how_many_may_come()
    {
        var part = new SubWave
        {
            time = 30,
            enemies =
            [
                new()
                {
                    prefab = "a",
                    spawnRate = 2,
                    packCount = 3,
                    maxOnScene = 9,
                },
                new()
                {
                    prefab = "b",
                    spawnRate = 4,
                    maxOnScene = 9,
                },
                new()
                {
                    prefab = "never",
                    spawnRate = 0,
                    maxOnScene = 9,
                },
            ],
        };
        // The first enemy comes 30 / 2 = 15 times in packs of 3, which is 45; the second 30 / 4 =
        // 7.5 times, cut to 7; a spawnRate of 0 adds nothing instead of dividing by zero.
        // maxOnScene does not limit the sum.
        Assert.Equal(52, part.MaxPossibleNumOfSpawnedUnits);
        Assert.Equal(104, new Wave { SubWaves = [part, part] }.MaxPossibleNumOfSpawnedUnits);
    }

    [Theory]
    [InlineData(10, 3, "5:3 20:3 35:3 50:1")]
    [InlineData(6, 3, "5:3 50:3")]
    [InlineData(1, 1, "5:1")]
    [InlineData(5, 0, "")]
    public void Parts_fall_evenly_over_a_wave(int total, int atOnce, string expected)
    {
        // Drops run from 5 to 60 - 10 = 50. Ten items by 3 need four drops, so the gap is 45 / 3 =
        // 15 and the last drop carries the 1 left over. A single drop falls at the start, and 0 at
        // once gives none.
        var drops = new List<WaveBodyPartsDropData.DropInfo>();
        new WaveBodyPartsDropData
        {
            startDropTimeOffset = 5,
            endDropTimeOffset = 10,
            totalItemsToDrop = total,
            dropItemsAtOnce = atOnce,
        }.FillData(drops, 60);
        Assert.Equal(expected, string.Join(' ', drops.Select(drop => $"{drop.time}:{drop.itemsAmount}")));
    }
}
