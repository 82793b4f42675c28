using Engine.Interface;
using Engine.Scenes;
using Game.Hero.Events;

namespace Game.Modes.Survivor.Display;

/// <summary>Makes room for what the player is asked to choose from.</summary>
public sealed class HiddenByChoice : Component
{
    public CanvasGroup[] Groups { get; set; } = [];

    protected override void WhenEnabled() => UIEventServices.OnPlayerUpgrade += Hide;

    protected override void WhenDisabled() => UIEventServices.OnPlayerUpgrade -= Hide;

    private void Hide(bool isHidden)
    {
        foreach (CanvasGroup group in Groups)
            group.Alpha = isHidden ? 0 : 1;
    }
}
