using Engine.Composition;
using Engine.Diagnostics;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Game.Shell.Popups;
using Toolkit.Events;
using Toolkit.Utils;

namespace Game.Menu;

/// <summary>Lets the player choose an act; there is one for each hero, open once the hero is won.</summary>
public sealed class LevelsSelectorService(
    DataProvider<LevelsSelectorService> selfProvider,
    Master strael,
    SavesService savesService,
    HeroesService heroService
) : IInitializable
{
    private bool _isInited;

    /// <summary>Raised by every choice, the same act again included.</summary>
    public event Action<PhaseInfo>? OnSelectedPhaseChanged;

    public IReadOnlyList<PhaseInfo> Phases { get; private set; } = [];
    public PhaseInfo? SelectedPhase { get; private set; }
    public LevelData CurrSavedLevel => savesService.ActualData.SurvivorData.LvlData;
    public bool CanGetNextPhase => GetNextPhase() is not null;
    public bool CanGetPrevPhase => GetPrevPhase() is not null;

    public void Initialize()
    {
        if (_isInited)
            return;
        FloorsOneHeroGridsGameData? floors = strael.GetAllPhasesByType<FloorsOneHeroGridsGameData>()?.FirstOrDefault();
        Phases =
        [
            .. heroService.HeroesMenu.Select(
                (hero, place) =>
                    new PhaseInfo
                    {
                        phase = floors,
                        phaseIndexInArray = place,
                        AssignedHero = hero,
                    }
            ),
        ];
        _isInited = true;
        selfProvider.SetValue(this);
    }

    public PhaseInfo? GetPhase(int index) => (uint)index < (uint)Phases.Count ? Phases[index] : null;

    public PhaseInfo? GetNextPhase() => Neighbour(1);

    public PhaseInfo? GetPrevPhase() => Neighbour(-1);

    public bool SelectPhase(int index)
    {
        if (GetPhase(index) is not { } phase)
            return false;
        SelectedPhase = phase;
        Faults.CallEach(OnSelectedPhaseChanged, phase);
        return true;
    }

    public bool SelectPhase(PhaseInfo? phase)
    {
        if (phase is not null)
            return SelectPhase(phase.phaseIndexInArray);
        Log.Warning("SelectPhase(PhaseInfo) -> input parameter is null");
        return false;
    }

    public bool SelectNextPhase() => GetNextPhase() is { } next && SelectPhase(next);

    public bool SelectPrevPhase() => GetPrevPhase() is { } previous && SelectPhase(previous);

    /// <summary>Takes over what has changed since the acts were last shown, and chooses the current one.</summary>
    public void RefreshData()
    {
        if (Phases.Count == 0)
        {
            Log.Warning("RefreshData - m_phasesInfo == null");
            return;
        }
        HeroesType current = FindCurrentHero();
        foreach (PhaseInfo act in Phases)
            Refresh(act, current);
        // Whoever hears of the choice may look at the other acts too, so it comes after all of them.
        if (Phases.FirstOrDefault(act => act.isCurrentLocation) is { } chosen)
            SelectPhase(chosen);
        if (SelectedPhase is not null)
            return;
        Log.Warning("RefreshData, no SelectedPhase, trying to select with index 0.");
        SelectPhase(0);
    }

    /// <summary>Leaves the menu for the chosen act; one that can't be played only gets a note.</summary>
    public bool LaunchLevel()
    {
        if (SelectedPhase is { isOpen: true, PhaseIndexInLevels: >= 0 and var phase })
        {
            EventAggregator.Invoke(new RunPhaseEvent(phase));
            return true;
        }
        PopupsService.ShowAutoNotification("The required level is not valid", 0.75f);
        return false;
    }

    private PhaseInfo? Neighbour(int step) => SelectedPhase is { } selected ? GetPhase(selected.phaseIndexInArray + step) : null;

    /// <summary>A hero that the player can win now comes before the one that plays.</summary>
    private HeroesType FindCurrentHero()
    {
        foreach (HeroesType hero in heroService.HeroesMenu)
            if (heroService.IsAffordable(hero))
                return hero;
        return heroService.ActiveHeroType;
    }

    private void Refresh(PhaseInfo act, HeroesType current)
    {
        HeroesType hero = act.AssignedHero;
        act.isCurrentLocation = hero == current;
        act.isOpen = heroService.IsHeroUnlocked(hero);
        act.LevelName = heroService.TryGetHeroSettings(hero, out HeroAssetData settings) ? settings.info.heroName : "";
        act.HeroShardsSprite = heroService.GetShardHeroSprite(hero);
        act.UnlockMess = heroService.GetUnlockMess(hero);
        if (act.isCurrentLocation)
            act.maxReachedWave = CurrSavedLevel.WaveCompletedCount;
        else
            act.maxReachedWave = act.isOpen ? act.TotalWaves : 0;
    }
}
