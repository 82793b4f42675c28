/*
 * Switches its camera on when OnTabChanged names HeroSelect as the active screen, and off when it
 * names another.
 */
using Engine.Composition;
using Game.Kinds;
using Game.Merge.Board;
using Toolkit.Events;

namespace Game.Menu.Tabs;

/// <summary>The heroes to choose from.</summary>
public sealed class LevelSelectorTab : ATabSwitcher, IInitializable
{
    public void Initialize() =>
        EventAggregator.AddListener<OnTabChanged>(this, tab => Active(tab.activeScreen == MainMenu.HeroSelect));

    public override void Active(bool isActive) => Camera.Object.ActiveSelf = isActive;
}
