/*
 * Lets a gradient colour an image, a sprite or a label on the same object. The base class passes
 * its calls on to a ColourAnimation, which each subclass makes in Find for its own kind of target.
 * Init has to come first: until it finds a target, SetTime and ResetState do nothing.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Toolkit.Animations.Extentions;

/// <summary>An extension that looks for its target on its own object; without one it does nothing.</summary>
public abstract class ColourComponent : Component, ICoAnimationExtention
{
    private ColourAnimation? _animation;

    public Gradient Gradient { get; set; } = new();

    public void Init()
    {
        // The search repeats at each Init until it succeeds; a Gradient assigned after that is not
        // handed to the animation.
        _animation ??= Find(Gradient);
        _animation?.Init();
    }

    public void SetTime(float t) => _animation?.SetTime(t);

    public void ResetState() => _animation?.ResetState();

    protected abstract ColourAnimation? Find(Gradient gradient);
}

public sealed class CoroutineImageAnimationExtention : ColourComponent
{
    protected override ColourAnimation? Find(Gradient gradient) =>
        Object.Get<Image>() is { } image ? new ImageAnimation(image, gradient) : null;
}

public sealed class CoroutineSpriteAnimationExtention : ColourComponent
{
    protected override ColourAnimation? Find(Gradient gradient) =>
        Object.Get<Sprite>() is { } sprite ? new CoroutineSpriteAnimation(sprite, gradient) : null;
}

public sealed class CoroutineRichTextUIAnimationExtention : ColourComponent
{
    public bool UseOnlyAlpha { get; set; }

    protected override ColourAnimation? Find(Gradient gradient) =>
        Object.Get<Label>() is { } text ? new RichText_ColorAnimation(text, gradient, UseOnlyAlpha) : null;
}
