/*
 * Keeps the menu's button for the battle pass up to date and opens the pass on a click. Refresh
 * runs as the window opens and is also handed to the service with OpenWindow; it reads everything
 * from its two sources and keeps no state of its own. Without a living service it hides the
 * button.
 */
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;
using Game.Merge.Taps;
using Toolkit.Texts;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Menu.Pass;

/// <summary>Leads to the battle pass, and tells how near the next prize is or how many wait.</summary>
public sealed class UIOpenBattlePassButton : Component, IWindowCreatedHandler, IWindowOpeningHandler
{
    private DataProvider<BattlePassService> _service = null!;
    private TappingDoors _doors = null!;

    public Button Button { get; set; } = null!;
    public SceneObject Indicator { get; set; } = null!;
    public Label IndicatorText { get; set; } = null!;
    public SceneObject ProgressText { get; set; } = null!;
    public Slider ProgressSlider { get; set; } = null!;

    public void Construct(DataProvider<BattlePassService> service, TappingDoors doors) => (_service, _doors) = (service, doors);

    public void OnCreated() => Button.Clicked.Add(() => _service.Value?.OpenWindow(Refresh));

    public void OnOpening() => Refresh();

    private void Refresh()
    {
        if (_service.Value is not { IsServiceAlive: true } service)
        {
            Log.Error("BattlePassService is null or not initialized");
            Object.ActiveSelf = false;
            return;
        }
        // It comes with something to take.
        Object.ActiveSelf = _doors.IsPassOpen && service.GetItemState(0) != BattlePassService.ItemState.Locked;
        int ready = service.AvailableRewardItems;
        Indicator.ActiveSelf = ProgressText.ActiveSelf = ready > 0;
        IndicatorText.AppendShortNum(ready).End();
        // Something to take or a finished pass fills the bar; otherwise it shows the share of the
        // way to the next reward.
        ProgressSlider.SetSilently(ready > 0 || service.IsBattlePassDone ? 1 : service.ProgressToNextReward01);
    }
}
