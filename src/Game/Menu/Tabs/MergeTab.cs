/*
 * Runs the merge lobby, its camera and its canvases only while SelectedItemInfo is the active
 * screen, as told by OnTabChanged.
 */
using Engine.Composition;
using Engine.Interface;
using Game.Kinds;
using Game.Merge.Board;
using Toolkit.Events;

namespace Game.Menu.Tabs;

/// <summary>The merge board. While another tab is open, no touch reaches it.</summary>
public sealed class MergeTab : ATabSwitcher, IInitializable
{
    public MergeLobbyManager LobbyManager { get; set; } = null!;
    public IReadOnlyList<Canvas> Canvases { get; set; } = [];

    public void Initialize() =>
        EventAggregator.AddListener<OnTabChanged>(this, tab => Active(tab.activeScreen == MainMenu.SelectedItemInfo));

    public override void Active(bool isActive)
    {
        // The flag is turned round here: a tab that isn't active means a paused lobby.
        LobbyManager.SetPause(!isActive);
        Camera.Object.ActiveSelf = isActive;
        foreach (Canvas canvas in Canvases)
            canvas.Enabled = isActive;
    }
}
