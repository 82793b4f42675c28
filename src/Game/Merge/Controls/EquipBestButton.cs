/*
 * Turns a press into the call to equip the best items, unless an item is in the player's hand.
 * OnCheckEquipBest tells whether the button can be pressed, and its look follows through the
 * aggregator on the same object. The grid is asked only when a press is refused, so Construct has
 * to run before that.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Merge.Board;
using Game.Shell.Popups;
using Toolkit.LocalEvents;

namespace Game.Merge.Controls;

/// <summary>Puts on everything better that lies on the grid; it can be pressed while there is such a thing.</summary>
public sealed class EquipBestButton : Component
{
    private Button _equipButton = null!;
    private MergeGridProvider _grid = null!;
    /// <summary>
    /// True from OnTakeItem until OnItemStand; SetBestItems ignores presses in between.
    /// </summary>
    private bool _isTakeItem;

    public void Construct(MergeGridProvider grid) => _grid = grid;

    protected override void WhenCreated()
    {
        _equipButton = Object.Require<Button>();
        _equipButton.Clicked.Add(SetBestItems);
        _equipButton.Refused.Add(() =>
        {
            // A busy grid gets no message, since the refusal then need not mean that nothing
            // better lies there.
            if (!_grid.IsBusy)
                PopupsService.ShowAutoNotification("Nothing better to wear here.", 1.5f);
        });
    }

    protected override void WhenEnabled()
    {
        Gloomhold.Services.OnCheckEquipBest += SetInteractable;
        Gloomhold.Services.OnTakeItem += NoteTake;
        Gloomhold.Services.OnItemStand += NoteStand;
    }

    /// <summary>
    /// Mirrors WhenEnabled, so that a disabled button hears none of the three events.
    /// </summary>
    protected override void WhenDisabled()
    {
        Gloomhold.Services.OnCheckEquipBest -= SetInteractable;
        Gloomhold.Services.OnTakeItem -= NoteTake;
        Gloomhold.Services.OnItemStand -= NoteStand;
    }

    private void SetInteractable(bool canEquip)
    {
        _equipButton.Interactable = canEquip;
        // The aggregator is optional: without one the button still switches, only nothing is told
        // of it.
        Object.Get<LESAggregator>()?.Invoke(canEquip ? UI_Feedbacks_Button.SetEnable : UI_Feedbacks_Button.SetDisable);
    }

    private void NoteTake(BodyItem item) => _isTakeItem = true;

    private void NoteStand() => _isTakeItem = false;

    private void SetBestItems()
    {
        if (!_isTakeItem)
            Gloomhold.Services.CallOnEquipBest();
    }
}
