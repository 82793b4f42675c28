/*
 * Keeps a record for each hero and a grid for each style, and knows which hero is active.
 * Initialize fills the gaps after loading and sets up a new player; the lookups, unlocking and
 * activation then rely on those entries. Unlocking marks a hero in UnlockedNewHero until
 * OnNewHeroView clears it, and only an unlocked hero can be activated.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Game.Kinds;
using Toolkit.Binary;

namespace Game.Profile.Records;

/// <summary>The heroes, and the merge grids they share.</summary>
[Serializable]
[StoredAs("HeroesProgression")]
public sealed partial class HeroesProgression
{
    private Dictionary<HeroesType, HeroData> _heroesData = [];
    private Dictionary<ItemComplectType, GridSave> _gridSaves = [];
    private HeroesType _activeHero;

    /// <summary>The hero whose unlocking is still to be announced.</summary>
    public HeroesType UnlockedNewHero = HeroesType.None;

    /// <summary>The rating in duels before any hero has fought one.</summary>
    public int PvpRate;

    public HeroesType ActiveHero
    {
        get => _activeHero;
        set => _activeHero = value;
    }

    /// <summary>Makes what is missing for each hero and style; a new player gets the start hero.</summary>
    public void Initialize(HeroesType startHero)
    {
        ValidateGrids();
        // Has to be asked before the loop below, which fills the dictionary and would make
        // everybody look like an old player.
        bool isNewPlayer = _heroesData.Count == 0;
        // Goes through all enum values, None included, so None has a record too. TryAdd leaves
        // existing progress alone, and a hero added to the enum later gets an empty record.
        foreach (HeroesType hero in Enum.GetValues<HeroesType>())
            _heroesData.TryAdd(hero, new HeroData());
        if (!isNewPlayer)
            return;
        // Unlocking comes first because ActivateHero refuses a locked hero. It also marks the hero
        // as new, which is cleared at the end so that the start hero isn't announced.
        TryUnlockHero(startHero, defaultHero: true);
        ActivateHero(startHero);
        UnlockedNewHero = HeroesType.None;
    }

    public void ValidateGrids()
    {
        foreach (ItemComplectType style in Enum.GetValues<ItemComplectType>())
        {
            if (style != ItemComplectType.Undefined)
                _gridSaves.TryAdd(style, new GridSave(style));
        }
    }

    public bool TryGetHeroData(HeroesType hero, [NotNullWhen(true)] out HeroData? data) =>
        _heroesData.TryGetValue(hero, out data);

    public bool TryGetCurrentHeroData([NotNullWhen(true)] out HeroData? data) => TryGetHeroData(_activeHero, out data);

    /// <summary>The grid of a style; all heroes share it.</summary>
    public bool TryGetGridSaveForCurrentHero(ItemComplectType style, [NotNullWhen(true)] out GridSave? grid) =>
        _gridSaves.TryGetValue(style, out grid) && style != ItemComplectType.Undefined;

    /// <summary>The hero the player began with.</summary>
    public HeroesType GetDefaultHero() => _heroesData.FirstOrDefault(hero => hero.Value.isDefaultHero).Key;

    /// <summary>
    /// Writes isDefaultHero either way: unlocking the start hero again with false takes its mark
    /// away, and GetDefaultHero then no longer finds it.
    /// </summary>
    public bool TryUnlockHero(HeroesType hero, bool defaultHero)
    {
        if (!TryGetHeroData(hero, out HeroData? data))
            return false;
        data.isUnlocked = true;
        data.isDefaultHero = defaultHero;
        UnlockedNewHero = hero;
        Log.Info($"<color=yellow>{hero} is UNLOCKED!</color>");
        return true;
    }

    /// <summary>
    /// True only when the active hero changed; choosing the active one again gives false, just as a
    /// locked one does.
    /// </summary>
    public bool ActivateHero(HeroesType hero)
    {
        if (!IsHeroUnlocked(hero))
        {
            Log.Info($"<color=red>{hero} FAIL to activate. REASON: is not unlocked!</color>");
            return false;
        }
        if (hero == _activeHero)
        {
            Log.Info($"<color=yellow>{hero} is already selected!</color>");
            return false;
        }
        _activeHero = hero;
        Log.Info($"<color=green>{hero} is selected.</color>");
        return true;
    }

    public bool IsHeroUnlocked(HeroesType hero) => TryGetHeroData(hero, out HeroData? data) && data.isUnlocked;

    public bool IsEndGameActivated(HeroesType hero) => TryGetHeroData(hero, out HeroData? data) && data.endGameIsActivated;

    /// <summary>
    /// Sets the flags directly, so no hero is put up for announcement.
    /// </summary>
    public void UnlockAllHeroes()
    {
        foreach (HeroData data in _heroesData.Values)
            data.isUnlocked = true;
    }

    public void OnNewHeroView() => UnlockedNewHero = HeroesType.None;
}
