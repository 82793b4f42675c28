using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Toolkit.Animations.Extentions;

/// <summary>An extension that looks for its target on its own object; without one it does nothing.</summary>
public abstract class ColourComponent : Component, ICoAnimationExtention
{
    public Gradient Gradient { get; set; } = new();

    /// <summary>The target's when the animation was made ready.</summary>
    protected Colour StartColor { get; private set; } = Colour.White;

    /// <summary>The target's; <see cref="StartColor"/> without one.</summary>
    protected abstract Colour Color { get; set; }

    public void Init()
    {
        FindTarget();
        StartColor = Color;
    }

    public virtual void SetTime(float t) => Color = Gradient.At(t);

    public virtual void ResetState() => Color = StartColor;

    protected abstract void FindTarget();
}

public sealed class CoroutineImageAnimationExtention : ColourComponent
{
    private Image? _image;

    protected override Colour Color
    {
        get => _image?.Tint ?? StartColor;
        set => _image?.Tint = value;
    }

    protected override void FindTarget() => _image = Object.Get<Image>();
}

public sealed class CoroutineSpriteAnimationExtention : ColourComponent
{
    private Sprite? _spriteRenderer;

    protected override Colour Color
    {
        get => _spriteRenderer?.Colour ?? StartColor;
        set => _spriteRenderer?.Colour = value;
    }

    /// <summary>A sprite goes back to where its gradient begins, not to the colour it had.</summary>
    public override void ResetState() => SetTime(0);

    protected override void FindTarget() => _spriteRenderer = Object.Get<Sprite>();
}

/// <summary>Colours the interface's text on its object, or else the one that stands in the world.</summary>
public sealed class CoroutineRichTextUIAnimationExtention : ColourComponent
{
    private Label? _richTextUI;
    private WorldText? _richText;

    /// <summary>Leaves the colour to others and only fades.</summary>
    public bool UseOnlyAlpha { get; set; }

    protected override Colour Color
    {
        get => _richTextUI?.Tint ?? _richText?.Tint ?? StartColor;
        set
        {
            Colour next = UseOnlyAlpha ? Color.WithOpacity(value.A) : value;
            if (_richTextUI is not null)
                _richTextUI.Tint = next;
            else
                _richText?.Tint = next;
        }
    }

    protected override void FindTarget() => (_richTextUI, _richText) = (Object.Get<Label>(), Object.Get<WorldText>());
}
