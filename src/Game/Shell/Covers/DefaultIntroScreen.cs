using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Shell.Covers;

/// <summary>Greets the player at the start: a picture that fades in and a part of it that springs up.</summary>
public sealed class DefaultIntroScreen : APhaseScreen
{
    private const float Seconds = 0.5f;

    public Image Logo { get; set; } = null!;
    public Transform LogoPart { get; set; } = null!;

    public override void Activate(object?[] data)
    {
        Tween.Value(Logo.Tint, Colour.White, Seconds, colour => Logo.Tint = colour).With(Ease.Linear).For(this);
        LogoPart.ScaleTo(1, Seconds).With(Ease.OutElastic);
    }

    protected override void WhenCreated()
    {
        Logo.Tint = Colour.Black.WithOpacity(0);
        LogoPart.LocalScale = default;
    }
}
