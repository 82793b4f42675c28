using Game.Menu.Customize;
using Game.Modes.Floors.Chest;

namespace Game.Tests.Modes;

public class ChestTests
{
    [Theory]
    [InlineData(0, 0, 0, 3)]
    [InlineData(1, 0, 1, 3)]
    [InlineData(3, 2, 3, 3)]
    [InlineData(4, 0, 1, 5)]
    [InlineData(8, 4, 5, 5)]
    [InlineData(9, 0, 1, 5)]
    [InlineData(13, 4, 5, 5)]
    public void Victories_fill_one_chest_after_another(int wins, int current, int next, int length) =>
        Assert.Equal((current, next, length), CasinoChestRewardService.GetWinProgress([3, 5], wins));

    [Theory]
    [InlineData(2, 0, 0)]
    [InlineData(3, 0, 1)]
    [InlineData(5, 0, 1)]
    [InlineData(6, 1, 2)]
    [InlineData(9, 2, 3)]
    [InlineData(10, 3, 3)]
    public void The_way_to_a_pet_is_cut_into_stretches(int floor, int from, int to) =>
        Assert.Equal((from / 3f, to / 3f), new LevelProgressCondition([3, 6, 9]).GetFillRangePercents(floor));
}
