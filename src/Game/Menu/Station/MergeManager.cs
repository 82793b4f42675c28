using Engine.Scenes;
using Game.Menu.Footer;
using Game.Menu.Popups;
using Game.Merge.Board;
using Game.Shell.Saves;
using Game.Toolkit.Events;
using Game.Toolkit.Windows;

namespace Game.Menu.Station;

/// <summary>Turns the menu's scene into the merge screen while its tab is the active one, and back.</summary>
public sealed class MergeManager : Component
{
    private MergeConstructionShared _mergeConstructionShared = null!;
    private bool _isInited;

    /// <summary>Everything that is only there while one merges.</summary>
    public IReadOnlyList<SceneObject> ItemsToActivate { get; set; } = [];
    public MergeController MergeController { get; set; } = null!;
    public bool IsOpen { get; private set; }

    public void Construct(MergeConstructionShared shared)
    {
        _mergeConstructionShared = shared;
        shared.Init = Init;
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
        DataPhaseMediator.Instance.RequiredSave(placeInQueue: false);
        _mergeConstructionShared.OnClose?.Invoke();
    }

    protected override void WhenDisabled() => Deactivate();

    protected override void WhenDestroyed()
    {
        if (_mergeConstructionShared.Init == Init)
            (_mergeConstructionShared.Init, _mergeConstructionShared.OnClose) = (null, null);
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
