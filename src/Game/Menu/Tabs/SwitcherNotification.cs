using Engine.Interface;
using Engine.Scenes;
using Toolkit.Animations;

namespace Game.Menu.Tabs;

/// <summary>The dot that tells of something new behind a tab.</summary>
public sealed class SwitcherNotification : Component
{
    private const float HideTime = 0.1f;

    public Image Circle { get; set; } = null!;

    public void Show() => Circle.FadeTo(1, 0);

    public void Hide() => Circle.FadeTo(0, HideTime);
}
