/*
 * Works out what a floor pays and turns a finished run into the FloorDoneData that the end screen
 * shows. SetLevel and SetFloorData load the floor's figures first, since the prices and
 * CollectEndData read what they stored. CollectEndData takes the end reward, adds the coins
 * gathered in the run, then the streak bonus, then the level's extra packs. On a win it also tops
 * up the run's own tallies, so it changes the record as well as reading it. The run's end states
 * call it while the finished floor is still uncounted.
 */
using Engine.Scenes;
using Game.Battle.Loot;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Modes.Floors.Levels;
using Game.Profile.Records;
using Game.Profile.Remote;
using Game.Profile.Saves;
using Game.Profile.Streak;
using Toolkit.Features;

namespace Game.Modes.Floors.Rewards;

/// <summary>Prices what a floor pays, and sums up in the end what the run has brought.</summary>
public sealed class FloorRewardsDistributor(
    GameLoop loop,
    IPartPrices prices,
    RunRecord record,
    HeroesService heroes,
    NextTokens nextTokens,
    FeaturesService features,
    WinStreakService? streak = null
) : IOrbSource
{
    private const int DropEachGet = 2;
    /// <summary>
    /// With 0 or 1 wins on record the claim offer stays hidden; it can show from 2 on.
    /// </summary>
    private const int WinsBeforeOffers = 2;

    /// <summary>Of what a lost run may pay: dying at once must not be a trade, but nobody goes home with nothing.</summary>
    private const float LeastForLosing = 0.2f;

    /// <summary>
    /// Flips between 0 and 1, and is not reset when a new level is set.
    /// </summary>
    private int _getRequestsCount;
    private int _lastFloor;

    /// <summary>In parts.</summary>
    public int OnWinRewardAmount { get; set; }
    public int OnLoseRewardsAmount { get; set; }
    public IReadOnlyList<CurrencyPack> AdditionalOnWinRewards { get; private set; } = [];
    public IReadOnlyList<CurrencyPack> AdditionalOnLoseRewards { get; private set; } = [];
    public int TotalRooms { get; private set; }

    private WinLoseConfig Factors => WinLoseConfig.Of(loop);

    /// <summary>
    /// A level without amounts of its own falls back on the sequence's default. Tokens in the extra
    /// packs are exchanged here, so their type stays as chosen now until the next call, and they
    /// drop out if NextTokens finds no style left to pay for.
    /// </summary>
    public void SetLevel(LevelsSequenceAsset floors, LevelsSequenceAsset.LevelData level)
    {
        (OnWinRewardAmount, OnLoseRewardsAmount) = level.OnWinLoseRewardAmount ?? floors.DefaultWinLoseMetaAmount;
        _lastFloor = floors.levels.Length;
        AdditionalOnWinRewards = nextTokens.PutInto(level.AdditionalOnWin);
        AdditionalOnLoseRewards = nextTokens.PutInto(level.AdditionalOnLose);
    }

    public void SetFloorData(FloorSettingsAsset settings) => TotalRooms = settings.rooms.Length;

    /// <summary>
    /// The amounts are counted in parts, so they are scaled by the win or lose factor and then
    /// priced as money. Nothing is rounded here; callers do that after their own sums.
    /// </summary>
    public CurrencyPack GetEndCurrencyPack(bool isWin) =>
        prices.GetCharacterPartsCost(
            isWin ? Factors.multiplyWin * OnWinRewardAmount : Factors.multiplyLose * OnLoseRewardsAmount
        );

    /// <summary>Only shown when a room is left.</summary>
    public CurrencyPack GetRewardByRoom() => Whole(GetEndCurrencyPack(isWin: false) / TotalRooms);

    private static CurrencyPack Whole(CurrencyPack pack) => pack with { amount = Math.Ceiling(pack.amount) };

    /// <summary>Every other enemy carries one.</summary>
    public bool TryGetOrb(out Orb orb)
    {
        orb = default;
        // Starting from 0, the first call gives 1 and returns true, the second gives 0 and returns
        // false, and so on.
        _getRequestsCount = (_getRequestsCount + 1) % DropEachGet;
        return _getRequestsCount != 0;
    }

    /// <summary>
    /// Sums the run up before the next floor is counted. Tokens, parts and shards come home from a won run only, so a lost
    /// one doesn't list them.
    /// </summary>
    public FloorDoneData CollectEndData(bool isWin, RoomProgression? rooms)
    {
        LevelData run = record.LvlData;
        // Must come before the sums, because on a win the list below is built from these same
        // tallies.
        if (isWin && rooms is not null)
            AddWhatWasMissed(run, rooms);

        CurrencyPack reward = GetEndCurrencyPack(isWin);
        if (!isWin)
            reward *= Math.Max(rooms?.ShareDone ?? 0, LeastForLosing);
        // Whole coins, so that the balance grows by just what the player has read.
        double earned = Math.Ceiling(reward.amount + run.CurrencyDrop.GetValueOrDefault(reward.type));
        // The streak raises the reward and the gathered coins together. With a reward of 100.4, 20
        // gathered and a multiplier of 0.1, earned is 121, the total rounds from 133.1 to 133, and
        // the bonus is 12. Without a streak service the bonus is 0.
        reward.amount = Math.Round(earned * (1 + (streak?.CurrentRewardMultiplier ?? 0)));
        var bonus = new CurrencyPack(reward.type, reward.amount - earned);
        // A win works on the run's own dictionary, not a copy, so extras added below end up in the
        // run too. A loss starts empty, which keeps gathered tokens off its list; the gathered
        // coins are already in the reward.
        Dictionary<CurrencyType, double> packs = isWin ? run.CurrencyDrop : [];
        foreach (CurrencyPack extra in isWin ? AdditionalOnWinRewards : AdditionalOnLoseRewards)
        {
            // Extras of the reward's own type join it after the bonus was taken, so the streak
            // doesn't multiply them.
            if (extra.type == reward.type)
                reward.amount += extra.amount;
            else
                packs[extra.type] = packs.GetValueOrDefault(extra.type) + extra.amount;
        }
        // The run's entry for the reward's type gives way to the full reward, which already holds
        // those coins; listing both would count them twice. If there is no such entry, the reward
        // is appended below.
        IEnumerable<CurrencyPack> listed = packs.Select(pack =>
            pack.Key == reward.type ? reward : new CurrencyPack(pack.Key, pack.Value)
        );
        WinLoseConfig factors = Factors;
        return new FloorDoneData
        {
            RewardCurrencyPack = packs.ContainsKey(reward.type) ? [.. listed] : [.. listed, reward],
            RewardCurrencyPack_afterAD = reward * (isWin ? factors.multiplyWinByAd : factors.multiplyLoseByAd),
            RewardShardPacks = isWin ? [.. run.HeroShardDrop.Select(shards => new HeroShardPack(shards.Key, shards.Value))] : [],
            BattlePartsDropList = isWin
                ? run.BattlePartsDropList.CountBy(part => part.type).ToDictionary()
                : new Dictionary<PartType, int>(),
            CurrentFloorNr = heroes.TotalFloorsCompleteByAllHeroes + 1,
            Win = isWin,
            IsEndOfRoad = isWin && heroes.TotalFloorsCompleteByAllHeroes + 1 == _lastFloor,
            HideClaimAdReward = record.Player.ActWinLoseAmount.WinAmount < WinsBeforeOffers,
            StreakReward = bonus,
        };
    }

    /// <summary>A won run holds at least what the floor's enemies carried, picked up or not.</summary>
    private void AddWhatWasMissed(LevelData run, RoomProgression rooms)
    {
        // Both features must be on, and only tokens are topped up; other currencies stay as
        // gathered.
        if (features.Has<AddMissedTokensOnWin>() && features.Has<LevelCurrencies>())
            Raise(
                run.CurrencyDrop,
                rooms,
                drop => drop.currencies.Where(pack => pack.type.IsToken()).Select(pack => (pack.type, pack.amount))
            );
        if (features.Has<AddMissedShardsOnWin>() && features.Has<LevelShards>())
            Raise(run.HeroShardDrop, rooms, drop => drop.heroShards.Select(pack => (pack.type, pack.amount)));
    }

    /// <summary>
    /// Lifts each kind to the total its carriers held and never lowers it: 3 gathered of 5 carried
    /// becomes 5, while 7 gathered stays 7.
    /// </summary>
    private static void Raise<TKind>(
        Dictionary<TKind, double> gathered,
        RoomProgression rooms,
        Func<UnitDropData, IEnumerable<(TKind Kind, double Amount)>> read
    )
        where TKind : struct, Enum
    {
        // The new dictionary is the running total that the callback fills for each drop, so the
        // run's tallies stay untouched until the comparison below.
        Dictionary<TKind, double> carried = rooms.RewardsQuery(
            (_, drop, totals) =>
            {
                foreach ((TKind kind, double amount) in read(drop))
                    totals[kind] = totals.GetValueOrDefault(kind) + amount;
            },
            totals => totals,
            new Dictionary<TKind, double>()
        )!;
        foreach ((TKind kind, double amount) in carried)
            if (amount > gathered.GetValueOrDefault(kind))
                gathered[kind] = amount;
    }
}
