/*
 * Checks how the player's record changes in memory: heroes, battle rewards, quest rewards, roster
 * places and the reset for a new act. The constructor gives each test a new record with Gray as
 * its start hero, after setting up a game loop and a style table that decides which grid a part
 * belongs to. Tests then change the record directly, call the operation in question and compare
 * the fields it leaves behind. Monsters and HeroOf look things up anew on each use, so they show
 * the state after the call.
 */
using Engine.Diagnostics;
using Engine.Scenes;
using Engine.Storage;
using Engine.Tests.Storage;
using Game.Kinds;
using Game.Profile.Records;

namespace Game.Tests.Shell.Records;

public sealed class PlayerRecordTests : IDisposable
{
    private readonly List<LogLine> _log = [];
    private readonly IDisposable _capture;
    private readonly SurvivorUserData _record = new();

    public PlayerRecordTests()
    {
        _capture = Log.Capture(_log);
        _ = new GameLoop(); // the styles belong to the game of this thread
        PartTypeToComplectExtensions.ItemComplectsDataAsset = new OneStyle();
        _record.Heroes.Initialize(HeroesType.Gray);
    }

    public void Dispose() => _capture.Dispose();

    /// <summary>Heads are monsters; nothing else has a style.</summary>
    private sealed class OneStyle : IPartStyles
    {
        /// <summary>
        /// Head_Skull thus belongs to the Monster grid, while Legs_Tank gets Undefined and finds no
        /// grid to go to, which the victory test relies on.
        /// </summary>
        public ItemComplectType GetComplectType(PartType part) =>
            part.ToSlotType() == PlayerItemType.Head ? ItemComplectType.Monster : ItemComplectType.Undefined;

        public int GetSlotPosIndex(PartType part) => -1;

        /// <summary>
        /// Throws, so a test fails if a record operation tries to change the styles.
        /// </summary>
        public void SetPartTypeToSlotIndex(PartType part, int slotPosIndex) => throw new NotSupportedException();
    }

    /// <summary>
    /// Gives null when the current hero has no such grid; a test that then uses the result stops
    /// with a NullReferenceException.
    /// </summary>
    private GridSave Monsters =>
        _record.Heroes.TryGetGridSaveForCurrentHero(ItemComplectType.Monster, out GridSave? grid) ? grid : null!;

    private HeroData HeroOf(HeroesType type) => _record.Heroes.TryGetHeroData(type, out HeroData? data) ? data : null!;

    [Fact]
    public void A_new_player_has_the_start_hero_and_nobody_is_announced()
    {
        Assert.Equal((HeroesType.Gray, HeroesType.None), (_record.Heroes.ActiveHero, _record.Heroes.UnlockedNewHero));
        Assert.True(HeroOf(HeroesType.Gray) is { isUnlocked: true, isDefaultHero: true });
        // Lago isn't unlocked, so activating it is refused.
        Assert.False(_record.Heroes.ActivateHero(HeroesType.Lago));

        // A second Initialize with another hero must neither change the active one nor reset
        // progress, hence the 4 that has to survive. Lago has an entry afterwards, but a locked
        // one.
        HeroOf(HeroesType.Gray).nextFloorIndex = 4;
        _record.Heroes.Initialize(HeroesType.Lago);
        Assert.Equal((HeroesType.Gray, 4), (_record.Heroes.ActiveHero, HeroOf(HeroesType.Gray).nextFloorIndex));
        Assert.False(HeroOf(HeroesType.Lago).isUnlocked);
    }

    /// <summary>
    /// Coins start at 10 and the run drops 5, so the result is 15 with applySoft and 10 without.
    /// The currency drop is emptied in both cases, so coins held back don't wait for a later call.
    /// </summary>
    [Theory]
    [InlineData(true, 15)]
    [InlineData(false, 10)]
    public void A_victory_brings_each_drop_home_once(bool applySoft, double expectedCoins)
    {
        var head = new SurvivorUserData.CellItemSave(PartType.Head_Skull, 2, 5);
        var stray = new SurvivorUserData.CellItemSave(PartType.Legs_Tank, 0, -1);
        Dictionary<CurrencyType, double> money = _record.currenciesData.currencies;
        money[CurrencyType.GameSoft] = money[CurrencyType.Hard] = 10;
        LevelData run = _record.LvlData;
        run.BattlePartsDropList.AddRange([head, stray]);
        // These two add up to 2.9 and the hero gets 2: fractions are cut, where rounding would
        // give 3.
        run.AddHeroShardDrop(new HeroShardPack(HeroesType.Lago, 1.4));
        run.AddHeroShardDrop(new HeroShardPack(HeroesType.Lago, 1.5));
        // No hero has the number 99, so these shards find no taker and must stay in the drop.
        run.AddHeroShardDrop(new HeroShardPack((HeroesType)99, 3));
        run.AddCurrencyDrop(new CurrencyPack(CurrencyType.GameSoft, 5));
        run.AddCurrencyDrop(new CurrencyPack(CurrencyType.GunsToken, 3));
        // A negative amount takes nothing away: Hard stays at 10, yet no entry is left in the
        // drop.
        run.AddCurrencyDrop(new CurrencyPack(CurrencyType.Hard, -4));

        _record.ApplyBattleRewards(applySoft);
        // The second call must find nothing left to give; paying again would show as 20 coins or a
        // second head.
        _record.ApplyBattleRewards(applySoft);

        Assert.Equal([head], Monsters.ReservItems);
        Assert.Equal(2, HeroOf(HeroesType.Lago).shards_amount);
        Assert.Equal(
            (expectedCoins, 3, 10),
            (money[CurrencyType.GameSoft], money[CurrencyType.GunsToken], money[CurrencyType.Hard])
        );
        // What nobody can take is neither lost nor in the way of the rest.
        Assert.Equal([stray], run.BattlePartsDropList);
        Assert.Equal([(HeroesType)99], run.HeroShardDrop.Keys);
        Assert.Empty(run.CurrencyDrop);
    }

    [Fact]
    public void A_wave_is_rewarded_once()
    {
        // The order matters: a reward must be earned before it can be claimed, and each of the two
        // steps answers true just once. After the claim the wave can't be earned again either.
        Assert.False(_record.HasUnclaimedQuestRewards("act"));
        Assert.False(_record.SetQuestRewardAsClaimed("act", 3));
        Assert.True(_record.OnWaveQuestReward("act", 3));
        Assert.False(_record.OnWaveQuestReward("act", 3));
        Assert.True(_record.HasUnclaimedQuestRewards("act"));
        Assert.True(_record.SetQuestRewardAsClaimed("act", 3));
        Assert.False(_record.SetQuestRewardAsClaimed("act", 3));
        Assert.False(_record.OnWaveQuestReward("act", 3));
        // The state is 2 after the claim; wave 4 was never rewarded and reads 0.
        Assert.Equal((2, 0), (_record.Get_QuestReward_StateAccess("act", 3), _record.Get_QuestReward_StateAccess("act", 4)));
    }

    /// <summary>
    /// The roster index is taken over in each case, even backwards from 3 to 2. The item index 7
    /// returns to 0 just when the new index is greater, as from 3 to 5.
    /// </summary>
    [Theory]
    [InlineData(5, 3, 5, 0)]
    [InlineData(2, 3, 2, 7)]
    [InlineData(3, 3, 3, 7)]
    public void Only_a_step_forward_starts_the_roster_anew(int asked, int before, int expected, int expectedItem)
    {
        (Monsters.rosterIndex, Monsters.rosterItemIndex) = (before, 7);
        _record.Heroes.SetHeroRosterIndex(HeroesType.Gray, ItemComplectType.Monster, asked);
        Assert.Equal((expected, expectedItem), (Monsters.rosterIndex, Monsters.rosterItemIndex));
    }

    [Fact]
    public void A_new_act_starts_afresh_and_leaves_the_players_settings_alone()
    {
        using var folder = new DataFolder("/data", new BreakingDisk());
        var preferences = new Preferences(folder);
        string[] forgotten = ["VisitsWithoutMerge"];
        string[] kept = ["SettingsMusic", "CameraPreset", nameof(PartType.Hands_Bulba)];
        foreach (string name in forgotten.Concat(kept))
            preferences.SetInt(name, 1);
        LevelData act = _record.LvlData;
        // BaseHealth differs from the other numbers, so the expected 80 for Health and MaxHealth
        // can come from it alone. Additional must fall back to 0.
        act.LaunchedPhaseData.PlayerHealth = new()
        {
            BaseHealth = 80,
            Health = 3,
            Additional = 9,
            MaxHealth = 50,
        };
        act.LaunchedPhaseData.PlayerAbillitiesIndex.Add(1);
        act.GameBodyPartsUsed.Add(PartType.Bat);
        // Unlike the uncompleted phase, which becomes the 4 passed to the reset, this index
        // survives as 6.
        act.RevealedPhaseIndex = 6;

        act.ResetTempData(4, preferences);

        Assert.Equal((4, 6), (act.LaunchedPhaseData.PhaseIndexUncompleted, act.RevealedPhaseIndex));
        Assert.Equal(
            new()
            {
                BaseHealth = 80,
                Health = 80,
                MaxHealth = 80,
            },
            act.LaunchedPhaseData.PlayerHealth
        );
        Assert.Empty(act.LaunchedPhaseData.PlayerAbillitiesIndex);
        Assert.Empty(act.GameBodyPartsUsed);
        // The filter keeps the order of the joined list, so this holds only if the forgotten name
        // is gone and the kept ones are all there.
        Assert.Equal(kept, forgotten.Concat(kept).Where(preferences.Has));
    }
}
