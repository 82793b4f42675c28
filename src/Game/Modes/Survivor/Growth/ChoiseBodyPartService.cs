using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Storage;
using Game.Battle.Running;
using Game.Battle.Stats;
using Game.Hero;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Merge;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Toolkit.Events;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Growth;

/// <summary>Parts are being tried on.</summary>
public readonly record struct OnPartPointShopOpen;

/// <summary>One was taken.</summary>
public readonly record struct OnPartPointShopClose;

/// <summary>
/// Lends parts to the hero for the rest of a run, from styles that the player doesn't own yet. Each place on the body is
/// offered until something was taken for it.
/// </summary>
public sealed class ChoiseBodyPartService(
    Scene scene,
    Camera mainCamera,
    BattlePace pace,
    HeroesService heroes,
    HeroBuilderService heroBuilder,
    SavesService savesService,
    StraelSceneModuleRunner moduleRunner
) : IInitializable
{
    private const string PartsBorrowed = "ArenaPartsBorrowed";
    private const int Offered = 3;
    private const float MostGain = 2.5f;

    private readonly BodyItemsData _bodyItemsData = PartsContent.Of(scene.Loop);
    private readonly ItemComplectsDataAsset _styles = StylesContent.Of(scene.Loop);

    /// <summary>In the order in which they come.</summary>
    private readonly List<RogueLikeBodyPart> _remainingBodyParts = [];
    private readonly List<RogueLikeBodyPart> _currentChooseRoster = [];
    private ScreenHeroContainer _heroContainer = null!;
    private readonly List<SurvivorUserData.CellItemSave> _ownParts = [];
    private PlayerHero? _tempHero;
    private PartType? _selectionType;

    /// <summary>A part was taken.</summary>
    public event Action? OnClose;

    private List<PartType> Used => savesService.ActualData.SurvivorData.LvlData.GameBodyPartsUsed;

    public void Initialize()
    {
        _heroContainer = scene.Create("Hero on show").Add<ScreenHeroContainer>(made => made.MainCamera = mainCamera);
        _heroContainer.SetActive(false);
        if (moduleRunner.PhaseData is not SurvivorGameData phase)
        {
            Log.Error($"Phase with index {moduleRunner.PhaseIndex} not GamePhase");
            return;
        }
        int entered = savesService.ActualData.SurvivorData.GetPhaseEnterCount(moduleRunner.PhaseIndex);
        if (phase.UsingBodyPartsData is { Length: > 0 } lists)
            Fill(lists[Math.Max(entered - 1, 0) % lists.Length].UsingParts);
    }

    /// <summary>Gives a new hero back what it wore before the run was broken off.</summary>
    public void Restore()
    {
        foreach (PartType part in Used)
        {
            Lend(part);
            RemovePlaceOf(part);
        }
    }

    /// <returns>False if there is nothing for any place; then nothing opens.</returns>
    public bool Show()
    {
        _currentChooseRoster.Clear();
        _currentChooseRoster.AddRange(_remainingBodyParts.Where(part => IsWithinReach(part) && !IsWorn(part.type)).Take(Offered));
        if (_currentChooseRoster.Count == 0 || pace.Player is not { } hero)
            return false;
        hero.ShowLevelUp(stop: true, isEvolution: true);
        _remainingBodyParts.RemoveAll(_currentChooseRoster.Contains);
        bool isChoice = _currentChooseRoster.Count > 1;
        RogueLikeBodyPart top = isChoice ? _currentChooseRoster.Find(static part => part.isRecommended) : default;
        scene.Loop.Chance.Shuffle(CollectionsMarshal.AsSpan(_currentChooseRoster));
        AskForModels();
        ShowPlayerModel(
            new ChoiseBodyPartData(
                // If all were recommended, none would be.
                [.. _currentChooseRoster.Select(part => part with { isRecommended = part.isRecommended && part == top })],
                [.. _currentChooseRoster.Select(part => LevelFor(part.type))],
                OnSelectPart,
                OnApplyPart,
                IsTutor: scene.Loop.Get<Preferences>().GetInt(PartsBorrowed, 0) == 0
            )
        );
        EventAggregator.Invoke(new OnPartPointShopOpen());
        return true;
    }

    /// <summary>The run has ended, and the choice with it.</summary>
    public void Drop()
    {
        UIEvents.HideWindow(GameScreen.ChoiseBodyPart);
        RemoveModel();
    }

    /// <summary>What the player could buy himself comes last.</summary>
    private void Fill(RogueLikeBodyPart[] list) =>
        _remainingBodyParts.AddRange(
            list.Where(part => heroes.IsAvailableComplectForCurrentHero(_styles.GetComplectType(part.type)))
                .OrderBy(part => heroes.IsStyleOpen(_styles.GetComplectType(part.type)))
        );

    /// <summary>They are baked while the cards still spin.</summary>
    private void AskForModels()
    {
        if (scene.Loop.TryGet<ModelLibrary>() is not { } library)
            return;
        foreach (RogueLikeBodyPart part in _currentChooseRoster)
            if (_bodyItemsData.TryGetItem(part.type, LevelFor(part.type), out ItemData data))
                foreach (ModelKey model in data.bodyPart!.Select(static limb => limb.bodyPart!.Value!.Model))
                {
                    library.Ask(model);
                    library.Ask(model with { Detail = PlayerHero.BattleDetail });
                }
    }

    private void ShowPlayerModel(ChoiseBodyPartData data)
    {
        RemoveModel();
        heroBuilder.FillEquipedItems(heroBuilder.ActiveHero!, _ownParts);
        _tempHero = heroBuilder.CreateFakeHero(heroes.ActiveHeroType, _ownParts).Value;
        _heroContainer.Show(_tempHero);
        _tempHero.Transform.LocalScale = new Vector3(0.15f);
        _heroContainer.ShowBlackout(() =>
        {
            UIEvents.ShowWindow(GameScreen.ChoiseBodyPart, data);
            _tempHero?.Transform.ScaleTo(1, 0.25f).With(Ease.OutBack).InRealTime();
        });
    }

    private void OnSelectPart(PartType type)
    {
        if (_selectionType is { } other)
            TakeOff(other);
        _selectionType = type;
        _tempHero?.SetBodyPart(type, LevelFor(type), showFx: true, isTempItem: true);
    }

    /// <summary>Only one is lent: the hero on show gets back what he had in its place.</summary>
    private void TakeOff(PartType tried)
    {
        _tempHero?.SwitchDefault(tried);
        foreach (SurvivorUserData.CellItemSave own in _ownParts)
            if (_styles.GetSlotPosIndex(own.type) == _styles.GetSlotPosIndex(tried))
                _tempHero?.SetBodyPart(own.type, own.level, isTempItem: true);
    }

    private void OnApplyPart()
    {
        if (_selectionType is not { } type)
            return;
        Lend(type);
        Used.Add(type);
        Preferences preferences = scene.Loop.Get<Preferences>();
        preferences.SetInt(PartsBorrowed, preferences.GetInt(PartsBorrowed, 0) + 1);
        _remainingBodyParts.AddRange(_currentChooseRoster.Where(part => part.type != type));
        _currentChooseRoster.Clear();
        _selectionType = null;
        RemovePlaceOf(type);
        _heroContainer.HideBlackout(() =>
        {
            RemoveModel();
            EventAggregator.Invoke(new OnPartPointShopClose());
            OnClose?.Invoke();
        });
    }

    /// <summary>The hero keeps the health of the part that makes way: another style's hits as hard, and may bring half of it.</summary>
    private void Lend(PartType type)
    {
        if (pace.Player is not { } hero)
            return;
        int level = LevelFor(type);
        int place = _styles.GetSlotPosIndex(type);
        BodyItem? own = hero.BodyConstructor?.BodyItems.FirstOrDefault(worn => _styles.GetSlotPosIndex(worn.Type) == place);
        int lost = own is null ? 0 : HealthOf(own.Type, own.Level) - HealthOf(type, level);
        if (!hero.SetBodyPart(type, level) || lost <= 0)
            return;
        hero.PlayerSharedData.stats.AddLayer(new StatsLayer { [StatLayerType.Flat, SurvStatType.Hp] = lost });
        hero.RecalculatePassieSkills();
    }

    private void RemoveModel()
    {
        _tempHero?.Object.Destroy();
        _tempHero = null;
        _heroContainer.SetActive(false);
    }

    private void RemovePlaceOf(PartType taken) =>
        _remainingBodyParts.RemoveAll(part => _styles.GetSlotPosIndex(part.type) == _styles.GetSlotPosIndex(taken));

    /// <summary>A part is lent at the first level at which it hits no softer than the one that it replaces.</summary>
    private int LevelFor(PartType type)
    {
        int wanted = DamageToMatch(type);
        int level = 0;
        while (DamageOf(type, level) < wanted && _bodyItemsData.HasItem(type, level + 1))
            level++;
        return level;
    }

    /// <summary>Parts of far later styles would end every fight at once.</summary>
    private bool IsWithinReach(RogueLikeBodyPart part) =>
        DamageOf(part.type, LevelFor(part.type)) <= MostGain * MathF.Max(DamageToMatch(part.type), 1);

    /// <summary>It, or something in its place that hits harder than it ever can: nobody could refuse to give that away.</summary>
    private bool IsWorn(PartType type) =>
        pace.Player?.BodyConstructor?.BodyItems.Any(worn =>
            worn.Type == type
            || (
                _styles.GetSlotPosIndex(worn.Type) == _styles.GetSlotPosIndex(type)
                && DamageOf(worn.Type, worn.Level) > DamageOf(type, LevelFor(type))
            )
        ) == true;

    /// <summary>For a place that is bare, that of the hero's best part.</summary>
    private int DamageToMatch(PartType type)
    {
        int place = _styles.GetSlotPosIndex(type);
        int best = 0;
        foreach (BodyItem worn in pace.Player?.BodyConstructor?.BodyItems ?? [])
        {
            int damage = DamageOf(worn.Type, worn.Level);
            if (_styles.GetSlotPosIndex(worn.Type) == place)
                return damage;
            best = Math.Max(best, damage);
        }
        return best;
    }

    private int DamageOf(PartType type, int level) =>
        _bodyItemsData.TryGetItem(type, level, out ItemData data) ? data.AdditionalDamageValue : 0;

    private int HealthOf(PartType type, int level) =>
        _bodyItemsData.TryGetItem(type, level, out ItemData data) ? data.HealthInAll : 0;
}
