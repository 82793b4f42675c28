using Engine.Scenes;
using Game.Hero;
using Game.Menu.Footer;
using Game.Menu.Popups;
using Game.Merge;
using Game.Merge.Board;
using Game.Screens;
using Game.Screens.Lights;
using Game.Screens.Pause;
using Game.Shell.Saves;
using Game.Toolkit.Events;
using Game.Toolkit.Windows;

namespace Game.Menu.Station;

/// <summary>The merge screen of a run has opened.</summary>
public readonly record struct OnMergeOpen;

/// <summary>The player is done with the merge screen of a run.</summary>
public readonly record struct OnMergeClose;

/// <summary>Turns the menu's scene into the merge screen while its tab is the active one, and back.</summary>
public sealed class MergeManager : Component
{
    private MergeConstructionShared _mergeConstructionShared = null!;
    private bool _isInited;
    private PlayerHero? _playerHero;
    private EnvType _surroundings;

    /// <summary>The menu's own. Another one belongs to a run, which goes on behind it.</summary>
    public bool IsMeta { get; set; } = true;

    /// <summary>Everything that is only there while one merges.</summary>
    public IReadOnlyList<SceneObject> ItemsToActivate { get; set; } = [];
    public MergeController MergeController { get; set; } = null!;
    public bool IsOpen { get; private set; }

    public void Construct(MergeConstructionShared shared)
    {
        _mergeConstructionShared = shared;
        (shared.Init, shared.Open) = (Init, (hero, surroundings, _, _) => OpenInRun(hero, surroundings));
    }

    public void Activate()
    {
        if (!_isInited)
        {
            PopupsService.ShowAutoNotification("MergeManager is not INITIALIZED!", 1);
            return;
        }
        IsOpen = true;
        ShowItems(true);
        MergeController.Init();
        MergeController.OnActivate();
        MergeController.TryRunGridTutorial();
        UIEvents.ShowWindow(MainMenu.MainMerge);
        // Its buttons may not have been there to hear it when the board was laid out.
        MergeController.DragAndDropController.Rule.TellWhatIsPossible();
    }

    /// <summary>Nothing happens to a station that is closed already: an empty board must never be saved.</summary>
    public void Deactivate()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        MergeController.OnDeactivate();
        ShowItems(false);
        UIEvents.HideWindow(MainMenu.SelectedItemInfo);
        UIEvents.HideWindow(MainMenu.MainMerge);
        if (IsMeta)
            DataPhaseMediator.Instance.RequiredSave(placeInQueue: false);
        else
            BackToRun();
        _mergeConstructionShared.OnClose?.Invoke();
    }

    protected override void WhenDisabled() => Deactivate();

    protected override void WhenDestroyed()
    {
        if (_mergeConstructionShared.Init == Init)
            (_mergeConstructionShared.Init, _mergeConstructionShared.Open, _mergeConstructionShared.OnClose) = (null, null, null);
    }

    private void OpenInRun(PlayerHero hero, EnvType surroundings)
    {
        if (IsMeta || IsOpen)
            return;
        Activate();
        if (!IsOpen)
            return;
        (_playerHero, _surroundings) = (hero, surroundings);
        UIEvents.HideWindow(GameScreen.SurvivorGamePlay);
        UIEvents.SendData(GameScreen.Default, new DefaultViewData(ShowCurrencyViewer: true, ShowPauseButton: false));
        EventAggregator.AddListener<OnMergeClose>(this, _ => Deactivate());
        EventAggregator.Invoke(new OnMergeOpen());
    }

    private void BackToRun()
    {
        EventAggregator.RemoveListener<OnMergeClose>(this);
        if (!_playerHero.Exists())
            return;
        DressForRun(_playerHero);
        _playerHero = null;
        LightManager.Instance.SetLightSetting(_surroundings);
        UIEvents.ShowWindow(GameScreen.SurvivorGamePlay);
    }

    /// <summary>The hero goes on with what lies in the slots now.</summary>
    private void DressForRun(PlayerHero hero)
    {
        IReadOnlyList<PlayerItemCell> slots = MergeController.PlayerItemsManager.ItemCells;
        foreach (BodyItem worn in hero.BodyConstructor?.BodyItems.ToArray() ?? [])
            if (!slots.Any(slot => slot.Item?.Type == worn.Type))
                hero.SwitchDefault(worn.Type);
        foreach (PlayerItemCell slot in slots)
            if (slot.Item is { } item && hero.BodyConstructor?.GetItem(item.Type, item.Level) is null)
                hero.SetBodyPart(item.Type, item.Level);
    }

    private void Init(bool isMainMenu)
    {
        _isInited = true;
        ShowItems(false);
        if (isMainMenu)
            EventAggregator.AddListener<OnTabChanged>(this, tab => Follow(tab.activeScreen));
    }

    private void Follow(MainMenu tab)
    {
        if (tab == MainMenu.SelectedItemInfo)
            Activate();
        else
            Deactivate();
    }

    private void ShowItems(bool isShown)
    {
        foreach (SceneObject item in ItemsToActivate)
            item.ActiveSelf = isShown;
    }
}
