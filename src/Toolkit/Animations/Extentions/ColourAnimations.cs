using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;

namespace Toolkit.Animations.Extentions;

/// <summary>Leads a colour along a gradient.</summary>
public abstract class ColourAnimation(Gradient gradient) : AnimationExtentionBase
{
    protected Colour OriginalColor { get; private set; }

    protected abstract Colour Color { get; set; }

    public override void SetTime(float t) => Color = gradient.At(t);

    public override void ResetState() => Color = OriginalColor;

    protected override void OnInit() => OriginalColor = Color;
}

public sealed class ImageAnimation(Image image, Gradient gradient) : ColourAnimation(gradient)
{
    protected override Colour Color
    {
        get => image.Tint;
        set => image.Tint = value;
    }
}

public sealed class CoroutineSpriteAnimation(Sprite spriteRenderer, Gradient gradient) : ColourAnimation(gradient)
{
    protected override Colour Color
    {
        get => spriteRenderer.Colour;
        set => spriteRenderer.Colour = value;
    }
}

public sealed class RichText_ColorAnimation(Label text, Gradient gradient, bool useOnlyAlpha = false) : ColourAnimation(gradient)
{
    protected override Colour Color
    {
        get => text.Tint;
        set => text.Tint = useOnlyAlpha ? OriginalColor.WithOpacity(value.A) : value;
    }
}
