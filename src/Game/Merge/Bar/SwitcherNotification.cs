using Engine.Interface;
using Engine.Scenes;
using Toolkit.Animations;

namespace Game.Merge.Bar;

/// <summary>The dot that tells of something new on a style's board.</summary>
public sealed class SwitcherNotification : Component
{
    private const float HideTime = 0.1f;

    public CanvasGroup Circle { get; set; } = null!;

    public void Show() => Circle.FadeTo(1, 0);

    public void Hide() => Circle.FadeTo(0, HideTime);
}
