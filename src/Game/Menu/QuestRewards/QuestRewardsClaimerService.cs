using Engine.Interface;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Loot;
using Game.Battle.Waves;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Looks;
using Game.Merge;
using Game.Merge.Grids;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.DebugTools;
using Game.Shell.Phases;
using Game.Shell.Popups;
using Orix.Addressed;
using Toolkit.Texts;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Menu.QuestRewards;

/// <summary>Pays the prizes that the arena promises for its waves, once the player has got there.</summary>
public sealed class QuestRewardsClaimerService(
    GameLoop loop,
    CurrenciesService currenciesService,
    SavesService savesService,
    PartItemToInfoDB iconsData,
    HeroesService heroes,
    IPartPrices prices,
    DataProvider<MergeGridsService> boards,
    Master? master = null
)
{
    private const int Reached = 1;

    private string _key = "";
    private IReadOnlyList<Wave> _waves = [];

    public bool HasUnclaimedRewards => _waves.Count > 0 && Player.HasUnclaimedQuestRewards(_key);

    private SurvivorUserData Player => savesService.ActualData.SurvivorData;

    /// <summary>Turns to the arena's act; there is one for all heroes.</summary>
    public void FollowArena()
    {
        if (_waves.Count == 0 && master?.GetAllPhasesByType<SurvivorGameData>()?.FirstOrDefault()?.ActWaves is { } act)
            SetQRDataRef(act.AssetGUID, AssetsDB.Manager.Load(act));
        else
            BuildChestClaim();
    }

    /// <summary>Turns to another act.</summary>
    /// <param name="key">Under which the battle notes the waves that were reached.</param>
    public void SetQRDataRef(string key, ActData? act)
    {
        (_key, _waves) = (key, act?.Waves ?? []);
        BuildChestClaim();
    }

    public void BuildChestClaim() =>
        UIEvents.SendData(
            MainMenu.HeroSelect,
            new QuestRewardClaimerData(_waves.Any(wave => wave.QuestRewards.Length > 0), HasUnclaimedRewards)
        );

    /// <summary>Opens the window with a line for each wave that has a prize.</summary>
    public void OpenQuestRewardsClaimer()
    {
        if (_waves.Count == 0)
        {
            PopupsService.ShowAutoNotification("The arena has no prizes yet.", 3, DesignType.Alert);
            return;
        }
        UIEvents.ShowWindow(
            MainMenu.QuestRewards,
            new QuestRewardActData([
                .. Enumerable.Range(0, _waves.Count).Where(wave => _waves[wave].QuestRewards.Length > 0).Select(BuildLine),
            ])
        );
    }

    /// <summary>For those who have no chest to open yet: whatever waits is theirs.</summary>
    public void AutoClaimAll()
    {
        if (!HasUnclaimedRewards)
            return;
        PopupsService.ShowAutoNotification("Your prizes from the arena are here!", 3);
        for (int i = 0; i < _waves.Count; i++)
        {
            if (!Player.SetQuestRewardAsClaimed(_key, i))
                continue;
            Pay(_waves[i]);
            foreach (WaveQuestsRewardsData reward in _waves[i].QuestRewards)
                Test_autoClaimQuestRewards.Instance.ClaimQuestRewardsINFO(Name(reward.QuestRewardData));
        }
        savesService.SaveCachedData();
        BuildChestClaim();
    }

    private RewardLineData BuildLine(int wave)
    {
        RewardItemData[] items = [.. _waves[wave].QuestRewards.Select(reward => Describe(reward.QuestRewardData))];
        int state = Player.Get_QuestReward_StateAccess(_key, wave);
        return new RewardLineData
        {
            WaveIndex = wave,
            StateAccess = state,
            Items = items,
            OnClaim = state == Reached ? multiplier => Claim(wave, items, multiplier) : null,
        };
    }

    /// <summary>Marks and pays in one go, and saves both at once: a prize is never lost, and never paid again.</summary>
    private void Claim(int wave, RewardItemData[] items, int multiplier)
    {
        if (multiplier < 1 || !Player.SetQuestRewardAsClaimed(_key, wave))
            return;
        for (int i = 0; i < multiplier; i++)
            Pay(_waves[wave]);
        savesService.SaveCachedData();
        UIEvents.SendData(MainMenu.QuestRewards, new QuestRewardClaimed(items, multiplier, MustWait(_waves[wave])));
        BuildChestClaim();
    }

    private void Pay(Wave wave)
    {
        foreach (WaveQuestsRewardsData reward in wave.QuestRewards)
        {
            if (reward.QuestRewardData is not MetaWeapon promised)
            {
                currenciesService.Transfer(CurrencyType.GameSoft, WorthOf(reward.QuestRewardData));
                continue;
            }
            (PartType part, int level) = Find(promised);
            if (Player.Heroes.TryGetGridSaveForCurrentHero(part.ToComplectType(), out GridSave? grid))
                grid.ReservItems.Add(new SurvivorUserData.CellItemSave(part, level, 0));
        }
    }

    private bool MustWait(Wave wave) =>
        wave.QuestRewards.Any(reward =>
            reward.QuestRewardData is MetaWeapon promised
            && boards.Value?.HasRoomForReserve(Find(promised).Part.ToComplectType()) != true
        );

    private string Name(IQuestReward reward) =>
        reward is MetaWeapon part
            ? $"New on your board: {iconsData.GetInfo(Find(part).Part).itemName}"
            : $"+{RichTextEx.Amount(WorthOf(reward))} coins";

    private RewardItemData Describe(IQuestReward reward)
    {
        if (reward is not MetaWeapon promised)
            return new(PartPictures.Of(loop).Get(new ModelKey("coin")), WorthOf(reward), -1);
        (PartType part, int level) = Find(promised);
        return new(iconsData.GetIcon(part, level) ?? Icons.Star, 1, level);
    }

    /// <summary>Money is promised in parts, at today's price. Nothing can be bought with tickets, so they are coins too.</summary>
    private double WorthOf(IQuestReward reward) =>
        Math.Ceiling(
            prices
                .GetCharacterPartsCost(
                    reward switch
                    {
                        MetaCurrency money => money.Amount,
                        Tickets tickets => tickets.Amount,
                        _ => 0,
                    }
                )
                .amount
        );

    /// <summary>
    /// A level below 0 counts down from the best that the player wears. The part then belongs to his strongest style: one of
    /// the first would be worth nothing any more.
    /// </summary>
    private (PartType Part, int Level) Find(MetaWeapon promised)
    {
        if (promised.Level >= 0 || !Player.Heroes.TryGetCurrentHeroData(out HeroData? hero))
            return (promised.WeaponType, Math.Max(promised.Level, 0));
        int best = hero.EquipedItems.Select(item => item.level).DefaultIfEmpty(0).Max();
        return (heroes.FindStrongestPart(PartsContent.Of(loop)) ?? promised.WeaponType, Math.Max(best + promised.Level, 0));
    }
}
