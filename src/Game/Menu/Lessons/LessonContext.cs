using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Menu.Pass;
using Game.Menu.Settings;
using Game.Merge;
using Game.Merge.Board;
using Game.Merge.Taps;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Popups;
using Game.Shell.Tutorials;
using Game.Shell.WorldWindows;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Menu.Lessons;

/// <summary>What the menu's lessons know and point with.</summary>
public sealed class LessonContext : SharedContextWithStates
{
    private DataProvider<CurrentGamemode> _mode = null!;
    private DataProvider<Camera> _camera = null!;
    private DataProvider<MergeClickerService> _clicker = null!;
    private TutorialsService _lessons = null!;

    /// <summary>The one that the first lessons are about: the head that every hero begins with.</summary>
    public PartType targetPartType { get; } = PartType.Head_Wazowski;

    public HandTutorial Hand { get; set; } = null!;

    public TutorialLine Line { get; set; } = null!;

    public LessonLight Light { get; set; } = null!;

    /// <summary>Fades all that the lesson shows.</summary>
    public CanvasGroup Sheet { get; set; } = null!;

    /// <summary>The style that a lesson is about.</summary>
    public ItemComplectType unlockedGridType { get; set; }

    public HeroesType TargetHero { get; set; } = HeroesType.None;

    public DataProvider<BattlePassService> service_BattlePass { get; set; } = null!;

    // What the standing hints go by.
    public bool IsQuiet { get; set; }
    public bool BuysTooLittle { get; set; }
    public bool IsMergingForgotten { get; set; }
    public bool IsBeaten { get; set; }

    public MergeGridProvider service_MergeGrid { get; private set; } = null!;
    public PartsShopProvider service_Shop { get; private set; } = null!;
    public GameEconomyService service_GameEconomy { get; private set; } = null!;
    public LevelsSelectorService service_Levels { get; private set; } = null!;
    public CurrenciesService service_Currencies { get; private set; } = null!;
    public SavesService service_Saves { get; private set; } = null!;
    public HeroesService service_Heroes { get; private set; } = null!;
    public PopupsService service_Popups { get; private set; } = null!;
    public ItemComplectsDataAsset service_Styles { get; private set; } = null!;

    public GridSave? UnlockedGrid =>
        service_Saves.ActualData.SurvivorData.Heroes.TryGetGridSaveForCurrentHero(unlockedGridType, out GridSave? grid)
            ? grid
            : null;

    public Gamemode Mode => _mode.Value?.Type ?? Gamemode.Unknown;

    /// <summary>Only there while the menu is.</summary>
    public MergeClickerService? Clicker => _clicker.Value;

    /// <summary>A merge station in a run opens the same windows, so the mode counts.</summary>
    public bool IsInMenu => Mode == Gamemode.Menu && UIEvents.IsAnyWindowOpen<MainMenu>();

    /// <summary>The battle pass lies over it.</summary>
    public bool IsMergeTab => UIEvents.IsWindowOpen(MainMenu.MainMerge) && !UIEvents.IsWindowOpen(MainMenu.BattlePass);

    /// <summary>A lesson speaks, and what only helps is silent. It may come long after the hints have opened.</summary>
    public bool IsLessonOpen =>
        _lessons.IsAnyTutorialActive(TutorialPriority.Medium | TutorialPriority.High | TutorialPriority.Critical)
        || UIEvents.IsWindowOpen(TutorialScreen.Menu_UnlockGrid);

    /// <summary>Nothing lies over the menu.</summary>
    public static bool IsInSight =>
        !PopupsService.IsAnyInTheWay
        && !UIEvents.IsAnyWindowOpen<Screens3D>()
        && !UIEvents.IsWindowOpen(MainMenu.QuestRewards)
        && !SettingsPanel.IsOpenIn(GameLoop.Current);

    /// <summary>The board on show belongs to the player.</summary>
    public bool IsOwnBoard => service_Heroes.IsStyleOpen(service_MergeGrid.GetCurrentGridType());

    /// <summary>The board on show; an empty one in place of none never happens while a step is valid.</summary>
    public MergeGrid Grid => service_MergeGrid.GetCurrentGrid()!;

    public bool CanBuyPart => service_Shop.CurrentShop?.CanBuyNextPart(out _, out _) == true;

    public void Construct(
        DataProvider<CurrentGamemode> mode,
        DataProvider<Camera> camera,
        MergeGridProvider grid,
        PartsShopProvider shop,
        GameEconomyService economy,
        CurrenciesService currencies,
        SavesService saves,
        HeroesService heroes,
        PopupsService popups,
        ItemComplectsDataAsset styles,
        DataProvider<MergeClickerService> clicker,
        LevelsSelectorService levels,
        TutorialsService lessons
    )
    {
        (_mode, _camera, service_MergeGrid, service_Shop) = (mode, camera, grid, shop);
        (service_GameEconomy, service_Currencies, service_Saves) = (economy, currencies, saves);
        (service_Heroes, service_Popups, service_Styles) = (heroes, popups, styles);
        (_clicker, service_Levels, _lessons) = (clicker, levels, lessons);
    }

    /// <summary>No money for the next part, and nothing on the board that would make the hero stronger.</summary>
    public bool HasNothingToDo =>
        IsOwnBoard
        && !service_Currencies.HasBalance(service_GameEconomy.GetNextPartCost(isMeta: true))
        && !service_MergeGrid.TryFindMerge(out _, out _)
        && !service_MergeGrid.TryGetAvailableMergeOrBestPairWithSlot(out _, out _, out _);

    public static bool IsOnScreen(string anchor) => Find(anchor) is not null;

    /// <summary>Points at a button or another named place.</summary>
    /// <returns>False for one that isn't there, and gets no hand.</returns>
    public bool PointAt(string anchor)
    {
        if (Find(anchor) is not { } button)
            return false;
        Hand.Point(PlaceOn(button));
        return true;
    }

    /// <summary>Points at the button that sells parts, or first at the way to stronger ones.</summary>
    public void PointAtPurchase()
    {
        if (Find(TutorialConstants.Names.InMenuStrongerParts) is { } way && way.Object.Require<Button>().Enabled)
            // Its words leave no room but at the end.
            Hand.Point(way.ToPixel(way.Centre + way.Size * new Vector2(0.46f, -0.2f)));
        else
            PointAt(TutorialConstants.Names.InMenuBodyPartBuyButton);
    }

    /// <summary>Points at the one button that matters now, and dims the rest.</summary>
    public void PointOut(string anchor)
    {
        if (PointAt(anchor))
            Light.Show(Find(anchor)!);
    }

    /// <summary>Points at what is to be done with a hero, or at the way to him.</summary>
    public void PointAtHero(HeroesType hero, string button)
    {
        // At the first look they stand side by side.
        if (PointAt(TutorialConstants.Names.InMenuLookCloser))
            return;
        int way = service_Heroes.HeroIndex(hero) - (service_Levels.SelectedPhase?.phaseIndexInArray ?? 0);
        PointAt(
            way < 0 ? TutorialConstants.Names.InMenuPreviousHero
            : way > 0 ? TutorialConstants.Names.InMenuNextHero
            : button
        );
    }

    public void PointAt(ACell cell)
    {
        if (TryFind(cell, out Vector2 pixel))
            Hand.Point(pixel);
    }

    public void Lead(ACell from, ACell to)
    {
        if (TryFind(from, out Vector2 start) && TryFind(to, out Vector2 end))
            Hand.Lead(start, end);
    }

    /// <summary>Parts are sold where they are bought.</summary>
    public void LeadToSale(ACell from)
    {
        if (TryFind(from, out Vector2 start) && Find(TutorialConstants.Names.InMenuBodyPartBuyButton) is { } counter)
            Hand.Lead(start, PlaceOn(counter));
    }

    /// <summary>A closed window keeps its buttons; only its canvas is off.</summary>
    private static Rect? Find(string anchor) =>
        TutorialWorldObject.TryGetWObject(anchor, out Transform? target, out bool isOnScreen)
        && isOnScreen
        && target.Object.ActiveInHierarchy
        && target.Object.GetInParents<Canvas>() is { IsActiveAndEnabled: true }
            ? target.Object.Get<Rect>()
            : null;

    /// <summary>What the button says stays in sight.</summary>
    private static Vector2 PlaceOn(Rect button) => button.ToPixel(button.Centre + button.Size * new Vector2(0.3f, -0.12f));

    /// <summary>Board and slots stand before the table's camera, which is the main one.</summary>
    private bool TryFind(ACell cell, out Vector2 pixel)
    {
        pixel = default;
        if (cell is not { IsActiveAndEnabled: true } || _camera.Value is not { } camera)
            return false;
        Vector3 place = camera.ToScreen(cell.Transform.Position);
        pixel = new Vector2(place.X, place.Y);
        return true;
    }
}
