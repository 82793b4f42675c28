/*
 * Leads the colour of an image, a sprite or a label along a gradient. Each class only ties Value
 * to its target; ValueAnimation records the first colour, writes the gradient's and restores the
 * first.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;

namespace Toolkit.Animations.Extentions;

public sealed class ImageAnimation(Image image, Gradient gradient) : ValueAnimation<Colour>(gradient.At)
{
    protected override Colour Value
    {
        get => image.Tint;
        set => image.Tint = value;
    }
}

public sealed class CoroutineSpriteAnimation(Sprite spriteRenderer, Gradient gradient) : ValueAnimation<Colour>(gradient.At)
{
    protected override Colour Value
    {
        get => spriteRenderer.Colour;
        set => spriteRenderer.Colour = value;
    }
}

public sealed class RichText_ColorAnimation(Label text, Gradient gradient, bool useOnlyAlpha = false)
    : ValueAnimation<Colour>(gradient.At)
{
    protected override Colour Value
    {
        get => text.Tint;
        // Original supplies the colour here, so Init must have run before the first SetTime.
        set => text.Tint = useOnlyAlpha ? Original.WithOpacity(value.A) : value;
    }
}
