/*
 * Tests the present for time spent away, worked out from the time stored when the game was last
 * closed. Create builds the service from a real record, the real rewards file and a clock that
 * stands still. Each test then sets Stored relative to the service's LocalTime, calls Initialize,
 * and looks at whether a reward is due and what happens to the stored time. The order matters,
 * since Stored is reckoned from the service and Initialize reads it.
 */
using Game.Menu.WelcomeBack;
using Game.Merge;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Game.Shell.Popups;
using Game.Start;
using Game.Tests.Shell.Phases;

namespace Game.Tests.Menu;

public sealed class WelcomeBackTests : IDisposable
{
    /// <summary>
    /// One hour in milliseconds, the unit of LocalTime and of the stored time.
    /// </summary>
    private const double Hour = 3_600_000;

    private readonly PhaseGame _game = new(hasMenu: true);
    private readonly Calendar _calendar = new();
    /// <summary>
    /// Filled by Create, so a test has to call that before it asks for costs.
    /// </summary>
    private GameEconomyService _economy = null!;

    public void Dispose() => _game.Dispose();

    [Theory]
    // hours away; whether there is a present; hours that the stored time then lies back
    [InlineData(0.5, false, 0)]
    [InlineData(1.1, true, 1.1)]
    [InlineData(5, true, 5)]
    [InlineData(500, true, 500)]
    // The clock was turned back: that time has to come round again, unless it was nonsense.
    [InlineData(-3, false, -3)]
    [InlineData(-60, false, 0)]
    public void Time_away_is_worth_a_present_that_waits(double hours, bool isDue, double left)
    {
        Patch_offline welcome = Create();
        Stored = welcome.LocalTime - hours * Hour;
        welcome.Initialize();
        Assert.Equal(isDue, welcome.IsRewardDue);
        welcome.StoreTime(saveCache: false);
        // Compared to six decimal places, because the hours went through milliseconds and back.
        Assert.Equal(left, (welcome.LocalTime - Stored) / Hour, 6);
    }

    [Fact]
    public void A_new_player_has_not_been_away()
    {
        Patch_offline welcome = Create();
        // Zero means that no time was ever stored. Counted as a real one it would be an absence of
        // decades, so Initialize gives nothing and writes the present time itself.
        Stored = 0;
        welcome.Initialize();
        Assert.False(welcome.IsRewardDue);
        Assert.Equal(welcome.LocalTime, Stored);
    }

    /// <summary>What he gets buys the next upgrade, which would bring him more the next time.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void Being_away_is_never_worth_more_than_a_floor_or_two(int upgrades)
    {
        Patch_offline welcome = Create();
        _game.Master.GetUserSaveData()!.SurvivorData.gameEconomy.clickerData.incUpgradeLvl = upgrades;
        Stored = welcome.LocalTime - 24 * Hour;
        welcome.Initialize();
        // A whole day must be worth 4 to 8 of the next parts, at level 0 as well as at 30, so the
        // reward has to grow in step with the costs.
        Assert.InRange(welcome.Worth().amount / _economy.GetNextPartCost(isMeta: true).amount, 4, 8);
    }

    private double Stored
    {
        get => _game.Master.GetUserSaveData()!.SurvivorData.TimeDataContainer.OnClose;
        set => _game.Master.GetUserSaveData()!.SurvivorData.TimeDataContainer.OnClose = value;
    }

    private Patch_offline Create()
    {
        // The levels are read from the old data before the new is assigned, so they are carried
        // over while the rewards are added from their file.
        _game.Master.GameData = new GameData
        {
            Phases = new CustomPhases
            {
                Levels = _game.Master.GameData.Phases!.Levels,
                OfflineRewardsData = ContentFiles.Open().Read<OfflineData[]>(Patch_offline.File),
            },
        };
        // One SavesService is shared by the currencies, the economy and the tested service, so
        // they all work on the same record.
        var saves = new SavesService(_game.Master);
        var currencies = new CurrenciesService(saves);
        _economy = new GameEconomyService(_game.Loop, saves, currencies);
        return new Patch_offline(
            _game.Loop,
            _game.Master,
            saves,
            new PopupsService(PopupsCollection.Of(ContentFiles.Open())),
            _economy,
            currencies,
            _calendar
        );
    }

    private sealed class Calendar : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(2026, 5, 1, 12, 0, 0, TimeSpan.Zero);
    }
}
