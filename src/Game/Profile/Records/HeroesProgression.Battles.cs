/*
 * Changes hero records and shared grids as battles, duels and shards come in. Methods that work on
 * the active hero go through TryGetCurrentHeroData: the setters do nothing without a record, while
 * the completion counters go through FindActiveHero, which logs an error first. Methods that index
 * _heroesData by hero throw when the hero has no record, so Initialize has to run before them.
 */
using Engine.Diagnostics;
using Game.Kinds;

namespace Game.Profile.Records;

// What battles, shards and grids change on the heroes.
public sealed partial class HeroesProgression
{
    public ItemComplectType GetLastOpenedGridCurrentHero() =>
        TryGetCurrentHeroData(out HeroData? data) ? data.lastOpenedGrid : ItemComplectType.Undefined;

    public void SaveLastOpenGridCurrentHero(ItemComplectType style)
    {
        if (TryGetCurrentHeroData(out HeroData? data))
            data.lastOpenedGrid = style;
    }

    /// <summary>Moves a style's shop to another roster; only a step forward starts it from its first part.</summary>
    public void SetHeroRosterIndex(HeroesType hero, ItemComplectType style, int rosterIndex)
    {
        if (!TryGetGridSaveForCurrentHero(style, out GridSave? grid))
        {
            Log.Error($"Grid save for {style} not found");
            return;
        }
        // Compared before the new index is stored. From roster 1 at item 3, going to 2 starts at
        // item 0, while setting 1 again or going back to 0 keeps item 3.
        if (rosterIndex > grid.rosterIndex)
            grid.rosterItemIndex = 0;
        grid.rosterIndex = rosterIndex;
    }

    /// <summary>Tells a hero its phases; one without floors goes straight to its end game.</summary>
    public void LinkToPhaseIndex(HeroesType hero, int floors, int endGame, int pvp)
    {
        HeroData data = _heroesData[hero];
        data.linkedPhaseIndex_floors = floors;
        data.linkedPhaseIndex_endGame = endGame;
        data.linkedPhaseIndex_pvp = pvp;
        // The |= only ever turns the end game on: linking floors later doesn't take a hero back
        // out of it.
        data.endGameIsActivated |= floors == -1;
    }

    public void SetNextWaveIndex(int waveIndex)
    {
        if (TryGetCurrentHeroData(out HeroData? data))
            data.nextWaveIndex = waveIndex;
    }

    public void SetNextFloorIndex(int floorIndex, bool affectAllHeroes)
    {
        foreach ((HeroesType hero, HeroData data) in _heroesData)
        {
            // Only the records are changed, not the dictionary's entries, so the loop may go on
            // while it writes.
            if (affectAllHeroes || hero == _activeHero)
                data.nextFloorIndex = floorIndex;
        }
    }

    public void OnWaveComplete()
    {
        if (FindActiveHero() is { } data)
            data.wavesCompleted++;
    }

    public void OnFloorComplete()
    {
        if (FindActiveHero() is { } data)
            data.floorsCompleted++;
    }

    public void OnPvpDone(bool win)
    {
        if (FindActiveHero() is not { } data)
            return;
        if (win)
            data.pvp_winAmount++;
        else
            data.pvp_loseAmount++;
    }

    public int FloorsAmountCompleteByAllHeroes() => _heroesData.Values.Sum(data => data.floorsCompleted);

    /// <summary>Sets where a hero's rating starts, as long as it has fought no duel.</summary>
    public void PvpSetInitRate(HeroesType hero, int rate)
    {
        // Wins and losses both count as duels, so one lost duel is enough to keep the rating from
        // being set again.
        if (TryGetHeroData(hero, out HeroData? data) && DuelsOf(data) == 0)
            data.pvp_rate = rate;
    }

    /// <summary>
    /// Sets the shared PvpRate, not the heroes' own ratings, and only while the duels of all heroes
    /// add up to 0.
    /// </summary>
    public void PvpSetInitRate(int rate)
    {
        if (_heroesData.Values.Sum(DuelsOf) == 0)
            PvpRate = rate;
    }

    public int PvpTotalRating() => _heroesData.Values.Sum(data => data.pvp_rate);

    public void SetChunkLength(HeroesType hero, int length) => _heroesData[hero].chunkLength = length;

    public void SetTotalFloorsAmount(HeroesType hero, int amount) => _heroesData[hero].floorsTotalAmount = amount;

    public int GetTotalFloorsAmount(HeroesType hero) => _heroesData[hero].floorsTotalAmount;

    /// <summary>A hero that needs no shards is free.</summary>
    public void SetHeroShardsToUnlock(HeroesType hero, int amount)
    {
        HeroData data = _heroesData[hero];
        data.shards_toUnlock = amount;
        // An amount of 0 unlocks at once; a higher amount set later doesn't lock the hero again.
        // Shards already gathered aren't compared here, and UnlockedNewHero stays as it was, so
        // nothing is announced.
        data.isUnlocked |= amount == 0;
    }

    public void AddHeroShards(HeroesType hero, int amount) => _heroesData[hero].shards_amount += amount;

    private static int DuelsOf(HeroData data) => data.pvp_winAmount + data.pvp_loseAmount;

    /// <summary>
    /// For callers that count results: a missing record is logged as an error, and null tells them
    /// to skip the count.
    /// </summary>
    private HeroData? FindActiveHero()
    {
        if (TryGetCurrentHeroData(out HeroData? data))
            return data;
        Log.Error("NO ACTIVE HERO FOUND!!!");
        return null;
    }
}
