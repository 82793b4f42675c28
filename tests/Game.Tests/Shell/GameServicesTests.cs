/*
 * Plays the game from its menu and checks the services behind acts, taps, arena rewards and
 * opponents. Get takes a service from the game's container, while InSlot reads a slot that is null
 * when the menu service isn't there. Part of the work ends in later frames, so the tests run the
 * game before they look at scenes, messages or automatic income. Some also write to the player's
 * record directly, to set up what a battle would have left there.
 */
using Engine.Composition;
using Engine.Scenes;
using Game.Battle.Loot;
using Game.Battle.Waves;
using Game.Kinds;
using Game.Menu;
using Game.Menu.QuestRewards;
using Game.Merge;
using Game.Merge.Taps;
using Game.Modes.PvP;
using Game.Profile.Records;
using Game.Profile.Remote;
using Game.Shell;
using Game.Tests.Menu;
using Toolkit.Texts;
using Toolkit.Utils;

namespace Game.Tests.Shell;

/// <summary>Services that live as long as the game, and the slots through which they see those of the menu.</summary>
public sealed class GameServicesTests : IDisposable
{
    private readonly MenuGame _game = new();

    public void Dispose() => _game.Dispose();

    private T Get<T>()
        where T : class => _game.Loop.Get<Container>().Resolve<T>();

    private T? InSlot<T>()
        where T : class => Get<DataProvider<T>>().Value;

    [Fact]
    public void An_act_can_be_chosen_and_played_once_its_hero_is_won()
    {
        LevelsSelectorService levels = InSlot<LevelsSelectorService>()!;
        // Refused before RefreshData, after which the first phase is selected.
        Assert.False(levels.LaunchLevel());
        levels.RefreshData();

        Assert.Same(levels.Phases[0], levels.SelectedPhase);
        Assert.True(levels.SelectedPhase is { isOpen: true, isCurrentLocation: true, TotalWaves: > 0, UnlockMess: "" });
        Assert.Equal(levels.Phases.Count > 1, levels.CanGetNextPhase);
        // Both ends are guarded: there is no phase before the first, and an index equal to Count
        // is one past the last.
        Assert.False(levels.SelectPrevPhase());
        Assert.False(levels.SelectPhase(levels.Phases.Count));
        // Asked as a condition because there may be just one phase. The second is open exactly
        // when its hero is unlocked.
        if (levels.SelectNextPhase())
            Assert.Equal(levels.SelectedPhase.isOpen, _game.Player.Heroes.IsHeroUnlocked(levels.SelectedPhase.AssignedHero));

        levels.SelectPhase(0);
        Assert.True(levels.LaunchLevel());
        _game.RunUntil(() => _game.Scene == "GameFloors");
        // The menu is gone with its scene, so its slots are empty again.
        Assert.Null(InSlot<MergeClickerService>());
        Assert.Null(InSlot<ItemComplectsService>());
    }

    [Fact]
    public void A_tap_pays_and_a_better_one_costs()
    {
        MergeClickerService clicker = InSlot<MergeClickerService>()!;
        CurrenciesService money = Get<CurrenciesService>();
        StateSnapshot before = clicker.GetStateSnapshot();
        (double price, double income) = (before.incUpgradeCost.amount, before.incByTapPack.amount);
        // One coin short, so the first purchase fails. The two clicks then both pay, which makes
        // price - 1 + 2 * income, but ClickType.None raises no OnUserClick, so one is heard.
        money.Set(CurrencyType.GameSoft, price - 1);
        int heard = 0;
        clicker.OnUserClick += () => heard++;
        Assert.False(clicker.TryBuyIncUpgrade(isFree: false));
        clicker.SimulateClick(new(0.5f), MergeClickerService.ClickType.User);
        clicker.SimulateClick(new(0.5f), MergeClickerService.ClickType.None);

        Assert.Equal((price - 1 + 2 * income, 1), (money.GetBalance(CurrencyType.GameSoft), heard));
        Assert.True(clicker.GetStateSnapshot().canBuyIncUpgrade);
        Assert.True(clicker.TryBuyIncUpgrade(isFree: false));
        Assert.Equal(2 * income - 1, money.GetBalance(CurrencyType.GameSoft));
        StateSnapshot better = clicker.GetStateSnapshot();
        Assert.True(better is { incUpgradeLvlIndex: 1, canBuyIncUpgrade: false });
        Assert.True(better.incByTapPack.amount > income);

        // Time alone earns nothing; with the automatic clicks on, 22 seconds bring two taps at the
        // better income.
        _game.Run(3);
        Assert.Equal(2 * income - 1, money.GetBalance(CurrencyType.GameSoft));
        clicker.AutoClicksModule.IsActive = true;
        _game.Run(22);
        Assert.Equal(2 * income - 1 + 2 * better.incByTapPack.amount, money.GetBalance(CurrencyType.GameSoft));
    }

    [Fact]
    public void Settings_are_found_by_their_path()
    {
        Assert.Equal(100, ObjectsFactory.Instance.GetSOFromResource<RemoteConfigs>("economy")?.player.startHp);
        Assert.Null(ObjectsFactory.Instance.GetSOFromResource<RemoteConfigs>("remote/nowhere"));
    }

    [Fact]
    public void A_waves_reward_is_paid_once()
    {
        QuestRewardsClaimerService quests = Get<QuestRewardsClaimerService>();
        var paid = new Wave { QuestRewards = [new(new MetaCurrency(30)), new(new MetaWeapon(PartType.Hands_Handgun, 2))] };
        _game.Player.OnWaveQuestReward("act", 1);
        // The wave is won before its rewards are known. Claiming now must not use the wave up,
        // since the same wave is claimed below.
        quests.AutoClaimAll();
        double before = Get<CurrenciesService>().GetBalance(CurrencyType.GameSoft);
        // Both waves hold the reward but the player has earned one of them, and the second
        // AutoClaimAll must find nothing left.
        quests.SetQRDataRef("act", new ActData { Waves = [paid, paid] });
        Assert.True(quests.HasUnclaimedRewards);
        quests.AutoClaimAll();
        quests.AutoClaimAll();
        string coins = RichTextEx.ShortNum(Math.Ceiling(Get<IPartPrices>().GetCharacterPartsCost(30).amount));
        _game.RunUntil(() => _game.Texts.Contains($"+{coins} coins"));

        Assert.False(quests.HasUnclaimedRewards);
        // Promised in parts, paid in what buys them, to the coin.
        Assert.Equal(
            Math.Ceiling(Get<IPartPrices>().GetCharacterPartsCost(30).amount),
            Get<CurrenciesService>().GetBalance(CurrencyType.GameSoft) - before
        );
        // The weapon goes to the reserve of the grid for its own kind of part, with its level of 2
        // kept.
        _game.Player.Heroes.TryGetGridSaveForCurrentHero(PartType.Hands_Handgun.ToComplectType(), out var grid);
        Assert.Equal((PartType.Hands_Handgun, 2), (Assert.Single(grid!.ReservItems).type, grid.ReservItems[0].level));
    }

    [Fact]
    public void Each_time_the_arena_pays_it_says_so_before_it_says_what()
    {
        QuestRewardsClaimerService quests = Get<QuestRewardsClaimerService>();
        var paid = new Wave { QuestRewards = [new(new MetaCurrency(30))] };
        quests.SetQRDataRef("act", new ActData { Waves = [paid, paid] });
        for (int wave = 0; wave < 2; wave++)
        {
            _game.Player.OnWaveQuestReward("act", wave);
            // Each wave is won and claimed by itself, and the greeting has to be there one second
            // later, for the second as for the first.
            quests.AutoClaimAll();
            _game.Run(1);
            Assert.Contains("Your prizes from the arena are here!", _game.Texts);
            _game.Run(3);
        }
    }

    [Theory]
    [InlineData(false, PartType.Head_Wazowski)]
    [InlineData(true, PartType.Head_Skull)]
    public void A_part_from_the_arena_is_worth_wearing(bool hasSpirits, PartType expected)
    {
        QuestRewardsClaimerService quests = Get<QuestRewardsClaimerService>();
        Assert.True(
            _game.Player.Heroes.TryGetGridSaveForCurrentHero(PartType.Head_Skull.ToComplectType(), out GridSave? spirits)
        );
        // The grid of the skull part decides: while it isn't bought the promised part arrives as
        // it is, and once it is bought a skull part arrives instead.
        spirits.isBought = hasSpirits;
        _game.Player.OnWaveQuestReward("act", 0);
        quests.SetQRDataRef(
            "act",
            new ActData { Waves = [new() { QuestRewards = [new(new MetaWeapon(PartType.Head_Wazowski, -3))] }] }
        );
        quests.AutoClaimAll();
        _game.Player.Heroes.TryGetGridSaveForCurrentHero(expected.ToComplectType(), out GridSave? grid);
        Assert.Equal(expected, Assert.Single(grid!.ReservItems).type);
    }

    [Fact]
    public void An_opponent_waits_in_the_record()
    {
        AIPlayerService opponents = InSlot<AIPlayerService>()!;
        Assert.False(opponents.GetNextEnemyInfo(out _, out _));
        // Written straight into the player's record after the service was fetched, so the service
        // has to look at the record when it is asked.
        _game.Player.aIPlayerSave.nextAIPlayerHeroType = HeroesType.Morty;
        _game.Player.aIPlayerSave.AIPlayerEquipement.Add((PartType.Hands_Handgun, 3));

        Assert.True(opponents.GetNextEnemyInfo(out _, out var equipment));
        Assert.Equal((PartType.Hands_Handgun, 3), Assert.Single(equipment));
        opponents.ClearNextEnemyInfo();
        Assert.False(opponents.GetNextEnemyInfo(out _, out _));
    }
}
