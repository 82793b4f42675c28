using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Hero;
using Game.Hero.Assembly;
using Game.Kinds;
using Game.Menu.Station;
using Game.Merge.Board;
using Game.Profile.Saves;
using Game.Shell.Pause;
using Game.Shell.Popups;
using Game.Shell.Tutorials;
using ManagerBasicConstructionStates;
using Toolkit.Events;
using Toolkit.Windows;

namespace Roguelike.MergingConsrtuction;

/// <summary>Turns its scene into the merge screen and back: the menu's while its tab is the active one, or that of a run.</summary>
public sealed class MergeManager : Component, IBasicConstruction
{
    private TutorialsService? _tutorials;
    private MergeConstructionShared _mergeConstructionShared = null!;
    private PlayerHero? _playerHero;

    /// <summary>The menu's own. Another one belongs to a run, which goes on behind it.</summary>
    public bool IsMeta { get; set; } = true;

    /// <summary>Everything that is only there while one merges.</summary>
    public IReadOnlyList<SceneObject> ItemsToActivate { get; set; } = [];

    /// <summary>The windows of merging, and those that make room for them.</summary>
    public IReadOnlyList<Canvas> UiManagerItems { get; set; } = [];
    public IReadOnlyList<Canvas> UiGameItems { get; set; } = [];

    /// <summary>Looks at the board while it is open.</summary>
    public VirtualCamera? Camera { get; set; }
    public MergeController MergeController { get; set; } = null!;

    /// <summary>The hero that shows what is put on.</summary>
    public PlayerHero? Character => MergeController.Hero;
    public bool IsOpen { get; private set; }

    /// <summary>None until it is set up.</summary>
    public IbasicBehaviour? CurrentState { get; set; }
    public IbasicBehaviour? PreviousState { get; set; }

    public void Construct(MergeConstructionShared shared, TutorialsService? tutorials = null)
    {
        (_mergeConstructionShared, _tutorials) = (shared, tutorials);
        (shared.Init, shared.Open) = (Init, (hero, environment, _, _) => Activate(hero, environment, switchEnvType: true));
    }

    /// <param name="hero">Who goes on fighting with what is put on here; none in the menu.</param>
    /// <param name="switchEnvType">Light the surroundings again afterwards.</param>
    public void Activate(PlayerHero? hero, EnvType environment, bool switchEnvType)
    {
        if (CurrentState is null)
        {
            PopupsService.ShowAutoNotification("MergeManager is not INITIALIZED!", 1);
            return;
        }
        IsOpen = true;
        ShowItems(true);
        MergeController.Init();
        MergeController.OnActivate();
        _playerHero = hero;
        CurrentState.BuildConstruction(hero, environment, switchEnvType);
        Camera?.Enabled = true;
        if (!IsMeta)
        {
            EventAggregator.AddListener<OnMergeClose>(this, _ => CurrentState.CallDeactivate());
            EventAggregator.Invoke(new OnMergeOpen());
            UIEvents.SendData(GameScreen.Default, new DefaultViewData(ShowCurrencyViewer: true, ShowPauseButton: false));
        }
        UIEvents.ShowWindow(MainMenu.MainMerge);
        if (!IsMeta && _tutorials?.TryOpenDue(TutorialScreen.Arena_FirstMerge) == false)
            _tutorials.TryOpenDue(TutorialScreen.Arena_SpendAll);
        // Its buttons may not have been there to hear it when the board was laid out.
        MergeController.DragAndDropController.Rule.TellWhatIsPossible();
    }

    /// <summary>Only an open station has anything to save or to tell: an empty board must never be taken for the player's.</summary>
    public void Deactivate()
    {
        if (IsOpen)
            Close();
        else
            ShowItems(false);
    }

    /// <summary>For tutorials; the station looks the same to them.</summary>
    public void SetTutorialActive(bool isActive) { }

    protected override void EveryFrame() => CurrentState?.OnFrameUpdate();

    protected override void WhenDisabled()
    {
        // A run gets its screen and its light back, whoever closes the station.
        CurrentState?.CallDeactivate();
        Deactivate();
    }

    protected override void WhenDestroyed()
    {
        if (_mergeConstructionShared.Init == Init)
            (_mergeConstructionShared.Init, _mergeConstructionShared.Open, _mergeConstructionShared.OnClose) = (null, null, null);
    }

    private void Close()
    {
        IsOpen = false;
        MergeController.OnDeactivate();
        ShowItems(false);
        UIEvents.HideWindow(MainMenu.SelectedItemInfo);
        UIEvents.HideWindow(MainMenu.MainMerge);
        EventAggregator.RemoveListener<OnMergeClose>(this);
        if (_playerHero.Exists() && _playerHero.BodyConstructor is { } body)
            DressForRun(_playerHero, body);
        _playerHero = null;
        if (IsMeta)
            DataPhaseMediator.Instance.RequiredSave(placeInQueue: false);
        else
            EventAggregator.Invoke(new MergeConstructionEvent_onClose());
        Camera?.Enabled = false;
        _mergeConstructionShared.OnClose?.Invoke();
    }

    /// <summary>The hero goes on with what lies in the slots now. Every part is put on anew, and brings its spell again.</summary>
    private void DressForRun(PlayerHero hero, BodyConstructor body)
    {
        body.TryUpdate();
        IReadOnlyList<PlayerItemCell> slots = MergeController.PlayerItemsManager.ItemCells;
        foreach (Game.Merge.BodyItem worn in body.BodyItems.ToArray())
            if (!slots.Any(slot => slot.Item?.Type == worn.Type))
                hero.SwitchDefault(worn.Type);
        foreach (PlayerItemCell slot in slots)
            if (slot.Item is { } item)
                hero.SetBodyPart(item.Type, item.Level);
    }

    private void Init(bool isMainMenu)
    {
        AbaseState.Begin(this);
        if (isMainMenu)
            EventAggregator.AddListener<OnTabChanged>(this, tab => Follow(tab.activeScreen));
    }

    private void Follow(MainMenu tab)
    {
        if (tab == MainMenu.SelectedItemInfo)
            Activate(null, EnvType.OutdoorLab, switchEnvType: false);
        else
            Deactivate();
    }

    private void ShowItems(bool isShown)
    {
        foreach (SceneObject item in ItemsToActivate)
            item.ActiveSelf = isShown;
        foreach (Canvas canvas in UiManagerItems)
            canvas.Enabled = isShown;
        foreach (Canvas canvas in UiGameItems)
            canvas.Enabled = !isShown;
    }
}
