using Engine.Interface;
using Engine.Scenes;
using Toolkit.Animations;

namespace Game.Shell.Effects.Buttons;

/// <summary>Says for a moment that there is nothing to be had just now.</summary>
public sealed class NoAds : Component
{
    public CanvasGroup Note { get; set; } = null!;

    protected override void WhenEnabled() => Note.Alpha = 0;

    public void Show() => Note.FadeTo(1, 0.5f).WhenDone(Hide);

    public void Hide() => Note.FadeTo(0, 0.25f).After(0.35f);
}
