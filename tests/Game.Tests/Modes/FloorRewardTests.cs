/*
 * Checks what a floor run is worth: the multipliers of a streak, the steps of its badge, a boss's
 * keys, the share paid for a lost run and the record drawn up at its end. The first two tests feed
 * plain values to the streak asset and to a static method. The others start a FloorsGame and enter
 * a floor before they read the run's progress or rewards, as these belong to the run in play.
 * Kills, drops and the win are written or called directly, so no fight has to be fought out.
 */
using Engine.Composition;
using Game.Battle.Running;
using Game.Kinds;
using Game.Menu.BossChests;
using Game.Modes.Floors.Levels;
using Game.Modes.Floors.Rewards;
using Game.Profile.Remote;
using Game.Profile.Saves;
using Game.Profile.Streak;
using Game.Shell.DebugTools;
using Game.Shell.Indicators;
using static Game.Shell.Indicators.UIWinStreakIndicator.StateConditionType;

namespace Game.Tests.Modes;

public class FloorRewardTests
{
    /// <summary>
    /// Level 0 gives nothing and level n takes entry n - 1, so level 2 reads 0.2 and 0.02. Beyond
    /// the three entries the linear step is added to the last one: level 5 gives 0.4 + 2 * 0.1 =
    /// 0.6 health and 0.04 + 2 * 0.04 = 0.12 speed. At level 9 speed would be 0.28 and is held at
    /// 0.15.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(2, 0.2f, 0.02f)]
    [InlineData(5, 0.6f, 0.12f)]
    [InlineData(9, 1, 0.15f)]
    public void A_streak_goes_on_beyond_its_list_up_to_the_caps(int level, float health, float speed)
    {
        WinStreakDataAsset.WinStreakData Step(float hp, float spd) => new(new EntityConfig(hp, 0, spd), hp);
        var streak = new WinStreakDataAsset
        {
            OverrideStreak = [Step(0.1f, 0), Step(0.2f, 0.02f), Step(0.4f, 0.04f)],
            LinearStreakEachLvl = Step(0.1f, 0.04f),
            CapSpeed = 0.15f,
        };
        EntityConfig found = streak.GetStreak(level).unitMults;
        Assert.Equal(
            (health, speed),
            (found.hpMult, found.spdMult),
            (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 1e-4f
        );
    }

    /// <summary>
    /// The first step sets the badge to the state it had before, and the others play the change. An
    /// unchanged streak therefore has one step, and a rise from 0 needs both DoActive and DoUp.
    /// </summary>
    [Theory]
    [InlineData(0, 0, new[] { SetNull })]
    [InlineData(3, 3, new[] { SetActive })]
    [InlineData(0, 1, new[] { SetNull, DoActive, DoUp })]
    [InlineData(2, 0, new[] { SetActive, DoNull })]
    [InlineData(4, 3, new[] { SetActive, DoDown })]
    public void The_badge_plays_how_the_streak_has_changed(int from, int to, UIWinStreakIndicator.StateConditionType[] steps) =>
        Assert.Equal(steps, UIWinStreakIndicator.StepsOf(from, to));

    [Theory]
    [InlineData(14, 0)]
    [InlineData(15, 3)]
    public void A_boss_leaves_keys_even_if_he_brought_his_people(int floor, int keys)
    {
        using var game = new FloorsGame();
        Container services = game.Loop.Get<Container>();
        var buttons = new DebugHotButtons();
        // Bound before the floor is entered, so that the run finds this instance and hooks its win
        // handler to it; OnWinCall is only called once the run is under way.
        services.BindInstance(buttons, Contracts.Self);
        game.Enter(floor);
        Assert.True(game.Play(until: () => game.Run.GameplayState == GameplayState.Running));
        buttons.OnWinCall!();
        game.Game.Run(0.2f);
        Assert.Equal(keys, services.Resolve<SavesServiceV2>().GetDataOrDefault<BossChestData>().Keys);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    public void Who_fell_counts_for_the_pay_of_a_lost_run_guards_as_well(int floor)
    {
        using var game = new FloorsGame();
        game.Enter(floor);
        game.Services.Resolve<BattleStatisticsService>().Player_TotalKills = 10;
        Assert.InRange(game.Run.RoomsProgression!.ShareDone, 0.05f, 0.95f);
    }

    /// <summary>Eggs that were broken in time hatch nobody, and a bloater may blow himself up.</summary>
    [Fact]
    public void A_cleared_room_counts_whole_for_the_pay_of_a_lost_run()
    {
        using var game = new FloorsGame();
        game.Enter(14);
        RoomProgression rooms = game.Run.RoomsProgression!;
        rooms.GetRoomProgression(1, 0, out _, out int first);
        // Leaves the kills 18 short of room 1, yet the room must count in full. With rooms of 40
        // and 60 the kills would be 22, room 2 would report nobody fallen and the share would be
        // 0.4, not 0.22.
        game.Services.Resolve<BattleStatisticsService>().Player_TotalKills = first - 18;
        rooms.GetRoomProgression(2, 0, out int fallen, out int second);
        Assert.Equal((0, (float)first / (first + second)), (fallen, rooms.ShareDone));
    }

    [Fact]
    public void The_record_of_a_run_lists_what_is_paid()
    {
        using var game = new FloorsGame();
        // Set ahead of the run, so that the multiplier is above 1 and the bonus shows up in the
        // sums below.
        game.Player.WinStreak.level = 3;
        game.Enter(3);
        var rewards = game.Services.Resolve<FloorRewardsDistributor>();
        game.Player.LvlData.AddCurrencyDrop(new CurrencyPack(CurrencyType.GameSoft, 40));
        game.Player.LvlData.AddCurrencyDrop(new CurrencyPack(CurrencyType.GunsToken, 3));
        double end = rewards.GetEndCurrencyPack(isWin: true).amount;
        double share = 1 + game.Services.Resolve<WinStreakService>().CurrentRewardMultiplier;
        Assert.True(share > 1);
        // Nobody has fallen yet: a lost run pays by how far it came, but never nothing.
        double consolation = rewards.GetEndCurrencyPack(isWin: false).amount * 0.2f;

        // Only one pack comes back, so the three gun tokens are not paid for a loss. The coins are
        // rounded up before the streak multiplies them, and rounded again afterwards.
        FloorDoneData lost = rewards.CollectEndData(isWin: false, game.Run.RoomsProgression);
        CurrencyPack only = Assert.Single(lost.RewardCurrencyPack);
        Assert.Equal(Math.Round(Math.Ceiling(consolation + 40) * share), only.amount);

        // Collected from the same run again: the drops are still there after the first record. An
        // end pay of 100 and a share of 1.2 would give 140 earned, 168 paid and a StreakReward of
        // 28, which is already part of the 168. Tokens are not multiplied.
        FloorDoneData won = rewards.CollectEndData(isWin: true, game.Run.RoomsProgression);
        double earned = Math.Ceiling(end + 40);
        Assert.Equal(Math.Round(earned * share), won.RewardCurrencyPack[0].amount);
        Assert.Equal(won.RewardCurrencyPack[0].amount - earned, won.StreakReward.amount);
        Assert.Contains(new CurrencyPack(CurrencyType.GunsToken, 3), won.RewardCurrencyPack);
        // The floor's enemies carry five tokens, of the style that is next; nobody picked them up.
        Assert.Contains(
            won.RewardCurrencyPack,
            pack => pack.type.IsToken() && pack.type != CurrencyType.GunsToken && pack.amount >= 5
        );
        Assert.Equal(3, won.CurrentFloorNr);
    }
}
