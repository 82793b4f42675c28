using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Toolkit.Animations;

namespace Game.Menu.Visuals;

/// <summary>Fades parts of the screen away while a new part is being celebrated.</summary>
public sealed class UIFade : Component
{
    private const float FadeTime = 0.25f;

    public IReadOnlyList<Label> Texts { get; set; } = [];
    public IReadOnlyList<Image> Images { get; set; } = [];

    protected override void WhenEnabled() => Gloomhold.Services.OnShowMergeScreen += Fade;

    protected override void WhenDisabled() => Gloomhold.Services.OnShowMergeScreen -= Fade;

    private void Fade(bool isMergeShown)
    {
        float alpha = isMergeShown ? 0 : 1;
        foreach (Label text in Texts)
            text.FadeTo(alpha, FadeTime).With(Ease.Linear);
        foreach (Image image in Images)
            image.FadeTo(alpha, FadeTime).With(Ease.Linear);
    }
}
