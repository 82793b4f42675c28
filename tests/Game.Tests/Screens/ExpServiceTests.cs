/*
 * Checks that gathered experience brings the rewards of each level passed and enters the record of
 * the run once. The constructor builds a new service for each test and collects in _rewards what
 * OnLevelUp hands out.
 */
using Game.Battle.Display;
using Game.Battle.Waves;
using Game.Profile.Saves;
using Xunit;

namespace Game.Tests.Screens;

public class ExpServiceTests
{
    private readonly RunRecord _record = new();
    private readonly List<RewardType> _rewards = [];
    private readonly ExpService _service;

    public ExpServiceTests()
    {
        _ = new Engine.Scenes.GameLoop();
        _service = new ExpService(
            _record,
            new ExpProgressData([RewardType.Merge], [new(10), new(20, [RewardType.BodyParts]), new(30, [RewardType.None])])
        );
        _service.OnLevelUp += _rewards.AddRange;
    }

    /// <summary>
    /// Levels cost 10, 20 and then 30 each, the last cost repeating: 125 passes the marks 10, 30,
    /// 60, 90 and 120. The first level names no rewards, so it gives the general Merge.
    /// </summary>
    [Theory]
    [InlineData(9, "")]
    [InlineData(10, "Merge")]
    [InlineData(35, "Merge BodyParts")]
    [InlineData(125, "Merge BodyParts None None None")]
    public void Every_level_brings_its_rewards_with_or_without_a_bar(int gained, string rewards)
    {
        _service.Transfer(gained);
        Assert.Equal(rewards, string.Join(' ', _rewards));
        Assert.Equal(gained, _service.Total);
    }

    [Fact]
    public void What_was_gathered_is_noted_once()
    {
        _service.Transfer(7);
        Assert.Equal(0, _record.LvlData.LaunchedPhaseData.UserExp);
        _service.Recoil();
        _service.Recoil();
        // Had the second Recoil counted too, the record would hold 14.
        Assert.Equal((7, 7), (_record.LvlData.LaunchedPhaseData.UserExp, _service.Total));
    }
}
