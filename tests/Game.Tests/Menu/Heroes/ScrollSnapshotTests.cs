using Game.Menu.Heroes;

namespace Game.Tests.Menu.Heroes;

public class ScrollSnapshotTests
{
    /// <summary>Anchors that carry no act tell -1.</summary>
    [Theory]
    [InlineData(0, new[] { -1, -1, 0, 1 })]
    [InlineData(-1, new[] { 2, -1, 0, 1 })]
    [InlineData(-1.4f, new[] { 2, 3, 0, 1 })]
    [InlineData(-9, new[] { -1, 7, 8, 9 })]
    public void Four_anchors_go_round_and_carry_the_acts_in_sight(float time, int[] levels) =>
        Assert.Equal(
            levels,
            Enumerable
                .Range(0, 4)
                .Select(anchor => ScrollSnapshot.LevelOn(time, anchor) is >= 0 and < 10 and var level ? level : -1)
        );

    [Theory]
    // Halfway it snaps to the left, while the nearest act is the one with the even number.
    [InlineData(-0.5f, 10, 0, 0)]
    [InlineData(-1.5f, 10, -1, 2)]
    [InlineData(-1.6f, 10, -2, 2)]
    // Beyond an end it stands at the end.
    [InlineData(0.3f, 10, 0, 0)]
    [InlineData(-9.4f, 10, -9, 9)]
    [InlineData(-0.4f, 1, 0, 0)]
    public void It_knows_where_it_would_come_to_rest(float time, int acts, float closestTime, int closestAct)
    {
        var now = ScrollSnapshot.At(time, acts);
        Assert.Equal((closestTime, closestAct), (now.ClosestT, now.closestLevel));
    }

    [Fact]
    public void An_act_passes_the_middle_and_comes_back_on_the_other_side() =>
        Assert.Equal([0f, -1, -2, 1], new[] { 0f, -1, -2, -3 }.Select(time => ScrollSnapshot.PlaceOf(time, 2)));
}
