using System.Numerics;
using Engine.Composition;
using Engine.Scenes;
using Engine.Storage;
using Game.Kinds;
using Game.Merge;
using Game.Merge.Table;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Commands;
using Game.Shell.Mediation;
using Game.Shell.Phases;
using Game.Shell.Popups;
using Game.Shell.Popups.Rewards;
using Game.Shell.Tutorials;
using Toolkit.Events;
using Toolkit.Utils;
using IInitializable = Engine.Composition.IInitializable;

namespace Game.Menu.WelcomeBack;

/// <summary>
/// Remembers when the player was last seen, and has a present for one who comes back after hours. While it waits to be taken
/// that time stands still, so whoever closes the game over it finds it again; taking it moves the time on in the same save.
/// </summary>
public sealed class Patch_offline(
    GameLoop loop,
    Master master,
    SavesService saves,
    PopupsService popups,
    GameEconomyService economy,
    CurrenciesService currencies,
    TimeProvider calendar,
    TutorialsService? tutorials = null,
    DataProvider<MenuQueue>? menu = null
) : IInitializable, ITickable, IDisposable
{
    public const string File = "welcome-back";

    private const float _delay_storeTime = 60;
    private const double Hour = 3_600_000;

    /// <summary>A time that lies further ahead than this was a mistake of the clock; a nearer one has to pass first.</summary>
    private const double MostAhead = 48 * Hour;

    /// <summary>Upgrades of tapping grow dearer without end: at more than so many parts, being away would pay more than fighting.</summary>
    private const double MostParts = 2;

    private static readonly DateTimeOffset s_beginning = new(1900, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private OfflineData? _dataReward;
    private float _tickCounter;

    /// <summary>The record falls back to the last save when a battle is lost; the time must not.</summary>
    private double _lastSeen;

    public bool IsRewardDue => _dataReward is not null;

    /// <summary>In milliseconds since 1900.</summary>
    public double LocalTime => (calendar.GetUtcNow() - s_beginning).TotalMilliseconds;

    private TimeContainer Times => saves.ActualData.SurvivorData.TimeDataContainer;

    public static void Declare(ContentFolder content) => content.Declare<OfflineData[]>(File);

    public void Initialize()
    {
        master.OnAppLoseFocus += StoreTimeOnLeaving;
        menu?.OnValueChanged += QueueUp;
        Welcome();
    }

    public void Tick()
    {
        _tickCounter += loop.Clock.Delta;
        if (_tickCounter < _delay_storeTime)
            return;
        _tickCounter = 0;
        StoreTime(saveCache: false);
    }

    public void Dispose()
    {
        master.OnAppLoseFocus -= StoreTimeOnLeaving;
        menu?.OnValueChanged -= QueueUp;
    }

    public void StoreTime(bool saveCache)
    {
        if (IsRewardDue)
            return;
        _lastSeen = Math.Max(Math.Max(LocalTime, _lastSeen), Times.OnClose);
        if (_lastSeen <= Times.OnClose)
            return;
        Times.OnClose = _lastSeen;
        if (saveCache)
            saves.SaveCachedData();
    }

    /// <summary>To try it out: as if the player had left so long ago and just come back.</summary>
    public void PretendAway(double hours)
    {
        Times.OnClose = LocalTime - hours * Hour;
        _lastSeen = 0;
        Welcome();
        saves.SaveCachedData();
    }

    public void InvokeReward()
    {
        CurrencyPack pack = Worth();
        float factor = _dataReward?.FinalMultiplyByAd ?? 1;
        if (AdsManager.ShowsAdvertisements)
            AdsManager.trackRewardedOffer(AdConstants.MULTIPLY_OFFLINE_EARN);
        popups.ShowReward(
            RewardPreset.Offline,
            new RewardAndAdData(
                pack.amount,
                OnAccept: (place, _) => Take(pack, place),
                factor,
                OnAddCall: (place, _, onTaken) => TakeMore(pack with { amount = pack.amount * factor }, place, onTaken)
            )
        );
    }

    /// <summary>An advertisement that is broken off takes nothing away.</summary>
    private void TakeMore(CurrencyPack pack, Vector2 place, Action onTaken)
    {
        popups.AskForPresent(
            AdConstants.MULTIPLY_OFFLINE_EARN,
            isEarned =>
            {
                if (!isEarned)
                    return;
                Take(pack, place);
                onTaken();
            }
        );
    }

    private void Welcome()
    {
        double now = LocalTime;
        if (Times.OnClose - now > MostAhead)
            Times.OnClose = now;
        bool isKnown = Times.OnClose > 0 && tutorials?.IsPending(TutorialScreen.Menu_FirstEnter) != true;
        _dataReward = isKnown ? FindTier((now - Times.OnClose) / Hour) : null;
        StoreTime(saveCache: false);
    }

    private OfflineData? FindTier(double hoursAway)
    {
        OfflineData best = default;
        foreach (OfflineData tier in (master.GetPhaseData() as CustomPhases)?.OfflineRewardsData ?? [])
            if (tier.Hours > best.Hours && tier.Hours <= hoursAway)
                best = tier;
        return best.Hours > 0 ? best : null;
    }

    private void QueueUp(MenuQueue? queue) =>
        queue?.Add(new(MenuTurn.Reward, () => IsRewardDue, InvokeReward) { Repeats = true });

    /// <summary>Goes by what the player buys: upgrades of tapping only count for who has begun with them.</summary>
    public CurrencyPack Worth()
    {
        CurrencyPack part = economy.GetNextPartCost(isMeta: true);
        double price = part.amount;
        if (economy.GetCurrUpgradeClickIncLvlIndex() > 0)
            price = Math.Clamp(economy.GetUpgradeClickIncCost().amount, price, price * MostParts);
        return part with { amount = price * (_dataReward?.Multiplicator ?? 0) };
    }

    private void Take(CurrencyPack pack, Vector2 place)
    {
        if (!IsRewardDue)
            return;
        _dataReward = null;
        currencies.Transfer(pack);
        StoreTime(saveCache: false);
        saves.SaveCachedData();
        EventAggregator.Invoke(new CoinsEarned(place, pack));
    }

    private void StoreTimeOnLeaving() =>
        StoreTime(saveCache: master.GetPhaseData(master.GetCurrentPhaseIndex(), out AMainMenuPhase? _));
}
