using System.Globalization;
using Engine.Diagnostics;
using Game.Kinds;
using Game.Profile.Records;
using Game.Shell.Phases;

namespace Game.Hero.Roster;

// Where heroes fight, and what the menu says about it.
public sealed partial class HeroesService
{
    private string _unlockMess_floors = "";
    private string _unlockMess_endGame = "";

    /// <summary>The phase in which the active hero fights next; -1 if there is none.</summary>
    public int GetBattlePhaseIndexHero() => GetBattlePhaseIndexHero(ActiveHeroType);

    public int GetBattlePhaseIndexHero(HeroesType hero)
    {
        if (FindLink(hero) is not { } link)
            return -1;
        return link.FloorPhaseIndex < 0 || Progression.IsEndGameActivated(hero) ? link.EndGamePhaseIndex : link.FloorPhaseIndex;
    }

    /// <summary>Where it goes on after the last floor; -1 if there is nothing.</summary>
    public int GetEndGamePhaseIndexHero(HeroesType hero) => FindLink(hero)?.EndGamePhaseIndex ?? -1;

    /// <summary>Where the active hero fights its duels; -1 while there are none.</summary>
    public int GetPvpPhaseIndexHero() => GetPvpPhaseIndexHero(ActiveHeroType);

    public int GetPvpPhaseIndexHero(HeroesType hero) => FindLink(hero)?.PvPIndex ?? -1;

    /// <summary>What the menu shows about the next battle.</summary>
    /// <param name="refreshStreakData">The player has seen how the streak changed.</param>
    public HeroBattleWaveAmountData GetBattleAmountData(bool refreshStreakData)
    {
        var next = new HeroBattleWaveAmountData
        {
            nextNrToBattle = TotalFloorsCompleteByAllHeroes + 1,
            HideChunkBar = true,
            IsPlayable = GetBattlePhaseIndexHero() >= 0,
            OldWinStreakLevel = winStreakService?.OldWinStreakLevel ?? -1,
            WinStreakLevel = winStreakService?.GetCurrentWinStreakLevel() ?? -1,
        };
        if (refreshStreakData)
            winStreakService?.Refresh();
        return next;
    }

    /// <summary>How to get at a hero: by playing the one before it. Nothing for the first, whom everyone has.</summary>
    public string GetUnlockMess(HeroesType hero)
    {
        int place = HeroIndex(hero);
        if (place < 1 || !TryGetFullHeroData(HeroesMenu[place - 1], out HeroAsset? before, out HeroData? data))
            return "";
        bool hasFloors = data.linkedPhaseIndex_floors >= 0;
        int battles = hasFloors ? data.floorsTotalAmount : data.chunkLength;
        return (hasFloors ? _unlockMess_floors : _unlockMess_endGame)
            .Replace("{$}", before.Data.info.heroName)
            .Replace("{n}", battles.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// The active hero has cleared a floor: all heroes go on to the next. After the last one they come back to where the
    /// floors begin to repeat, and go round from there.
    /// </summary>
    /// <param name="simulated">Only tried out, which counts all the same.</param>
    public bool OnFloorOneHeroGridsComplete(bool simulated)
    {
        if (FindFloors() is not { TotalFloors: > 0 })
            return true;
        Progression.SetNextFloorIndex(FindOnRoad(ActiveHeroNextFloorIndex + 1), affectAllHeroes: true);
        Progression.OnFloorComplete();
        return true;
    }

    /// <summary>Which of the floors there are comes so far from the first, where the road may have gone round.</summary>
    public int FindOnRoad(int place)
    {
        if (FindFloors() is not { TotalFloors: > 0 and var floors, StartFloorNumberLoopMode: var loopStart } || place < floors)
            return place;
        return loopStart - 1 + (place - floors) % (floors - loopStart + 1);
    }

    /// <summary>All heroes fight on the same floors, in the same arena and in the same duels.</summary>
    private void LinkToPhases(MainMenuOneHeroGridsData menu)
    {
        FloorsOneHeroGridsGameData? floors = master!.GetAllPhasesByType<FloorsOneHeroGridsGameData>()?.FirstOrDefault();
        PvPGameData? duels = master.GetAllPhasesByType<PvPGameData>()?.FirstOrDefault();
        if (floors is { TotalFloors: > 0 and var last, StartFloorNumberLoopMode: var start } && (start < 1 || start > last))
            throw new InvalidOperationException($"The floors can't go on at {start}: there are floors 1 to {last}.");
        int battle = floors?.PhaseIndex ?? -1;
        int arena = master.GetAllPhasesByType<SurvivorGameData>()?.FirstOrDefault()?.PhaseIndex ?? battle;
        foreach (HeroesType hero in Enum.GetValues<HeroesType>())
        {
            if (hero == HeroesType.None)
                continue;
            Progression.LinkToPhaseIndex(hero, floors: battle, endGame: arena, pvp: duels?.PhaseIndex ?? -1);
            Progression.SetTotalFloorsAmount(hero, floors?.TotalFloors ?? -1);
            Progression.PvpSetInitRate(hero, 0);
            // One that isn't offered has no price either.
            Progression.SetHeroShardsToUnlock(hero, menu.heroes.FirstOrDefault(offered => offered.Type == hero).CostShards);
        }
        Progression.PvpSetInitRate(duels?.StartRate ?? -1);
    }

    private FloorAndEndGameIndexData? FindLink(HeroesType hero)
    {
        if (DataOf(hero) is { } data)
            return new(data.linkedPhaseIndex_floors, data.linkedPhaseIndex_endGame, data.linkedPhaseIndex_pvp);
        Log.Error($"Hero {hero} is not found in heroesLinkedToPhases");
        return null;
    }

    private FloorsOneHeroGridsGameData? FindFloors() =>
        master?.GetPhaseData(GetBattlePhaseIndexHero(), out FloorsOneHeroGridsGameData? phase) == true ? phase : null;
}
