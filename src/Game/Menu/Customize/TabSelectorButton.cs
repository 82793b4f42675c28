/*
 * Turns a click on its button into an event that carries the tab itself, so that one handler in
 * UICustomizeWindow can serve all tabs. The window calls Init once with the tab's info, then
 * SetActive whenever the choice moves.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Shell.Composition;
using Toolkit.LocalEvents;

namespace Game.Menu.Customize;

/// <summary>Leads to one kind of items in the wardrobe.</summary>
public sealed class TabSelectorButton : Component
{
    public event Action<TabSelectorButton>? OnClick;

    public Label[] Captions { get; set; } = [];
    public Button Button { get; set; } = null!;
    public LESAggregator Aggregator { get; set; } = null!;
    public LESDoEventSelector? OnSelect { get; set; }
    public LESDoEventSelector? OnUnselect { get; set; }
    public CameraSetupType CameraType { get; private set; }

    public void Init(TabInfo info)
    {
        CameraType = info.cameraSetupType;
        foreach (Label caption in Captions)
            caption.Text = info.name;
    }

    public void SetActive(bool isActive) => (isActive ? OnSelect : OnUnselect)?.DoEvent(Aggregator, oneCallPerFrame: false);

    /// <summary>
    /// OnClick is read at the moment of the click, so handlers added after creation are heard too.
    /// </summary>
    protected override void WhenCreated() => Button.Clicked.Add(() => OnClick?.Invoke(this));
}
