/*
 * Sends DoAutoMergeEvent when pressed and leaves the merging to whoever listens.
 * CanMergePairOnGrid comes back the other way and decides whether the button can be pressed. It
 * listens from the time it is enabled, and again from the opening of its window, until it is
 * disabled.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Merge.Board;
using Game.Shell.Popups;
using Toolkit.Events;
using Toolkit.LocalEvents;
using Toolkit.Windows;

namespace Game.Merge.Controls;

/// <summary>Merges everything; it can be pressed while there are two equal items.</summary>
public sealed class UIAutoMergeButton : Component, IWindowOpeningHandler
{
    private Button _equipButton = null!;
    private MergeGridProvider _grid = null!;

    public void Construct(MergeGridProvider grid) => _grid = grid;

    protected override void WhenCreated()
    {
        _equipButton = Object.Require<Button>();
        _equipButton.Clicked.Add(static () => EventAggregator.Invoke(new DoAutoMergeEvent()));
        _equipButton.Refused.Add(() =>
        {
            // The message would be misleading while the grid is busy, as a pair may still be
            // there.
            if (!_grid.IsBusy)
                PopupsService.ShowAutoNotification("No two equal parts to merge here.", 1.5f);
        });
    }

    // Whatever listened before the menu's scene came has been forgotten with the scene before it.
    public void OnOpening() => Listen();

    protected override void WhenEnabled() => Listen();

    /// <summary>
    /// Removal goes by this button as owner, the same one that Listen registers under.
    /// </summary>
    protected override void WhenDisabled() => EventAggregator.RemoveListener<CanMergePairOnGrid>(this);

    private void Listen() => EventAggregator.AddListener<CanMergePairOnGrid>(this, SetInteractable);

    private void SetInteractable(CanMergePairOnGrid pair)
    {
        _equipButton.Interactable = pair.isActive;
        Object.Get<LESAggregator>()?.Invoke(pair.isActive ? UI_Feedbacks_Button.SetEnable : UI_Feedbacks_Button.SetDisable);
    }
}
