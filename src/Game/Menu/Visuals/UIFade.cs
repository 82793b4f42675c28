using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Animations;

namespace Game.Menu.Visuals;

/// <summary>
/// Fades what its group holds away while a new part is being celebrated. Windows fade by themselves: this is for flat things
/// that lie in none.
/// </summary>
public sealed class UIFade : Component
{
    protected override void WhenEnabled() => Gloomhold.Services.OnShowMergeScreen += Fade;

    protected override void WhenDisabled() => Gloomhold.Services.OnShowMergeScreen -= Fade;

    private void Fade(bool isMergeShown) => Object.Require<CanvasGroup>().FadeTo(isMergeShown ? 0 : 1, 0.25f).With(Ease.Linear);
}
