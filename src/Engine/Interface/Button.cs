using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>
/// Makes its object clickable. While pressed it sinks on its lip and squashes a little, and springs back when let go.
/// </summary>
public sealed class Button : Component, IPaintModifier, IPressHandler, IClickHandler, IHoverHandler
{
    private const float SinkDepth = 8;
    private const float Squash = 0.045f;

    private bool _isPressed;
    private bool _isHovered;
    private float _press;
    private float _speed;

    public bool Interactable { get; set; } = true;

    public Listeners Clicked { get; } = new();

    /// <summary>Pressed while it is locked.</summary>
    public Listeners Refused { get; } = new();

    public bool IsPressed => _isPressed;

    /// <summary>The present press has done its work: letting go is no click any more.</summary>
    public bool IsSpent { get; set; }

    /// <summary>Surfaces for the <see cref="Image"/> on this object; none leaves it as it is.</summary>
    public Surface? NormalSurface { get; set; }
    public Surface? HighlightedSurface { get; set; }
    public Surface? DisabledSurface { get; set; }

    /// <summary>Its own switch and every group above it.</summary>
    public bool CanBeClicked => Interactable && CanvasGroup.Allows(Object);

    public void PointerDown(in PointerEvent pointer)
    {
        (_isPressed, IsSpent) = (CanBeClicked, false);
        Stage.Of(Loop).ButtonPressed.Call(this);
        if (!_isPressed)
            Refused.Call();
    }

    public void PointerUp(in PointerEvent pointer) => _isPressed = false;

    public void PointerClick(in PointerEvent pointer)
    {
        if (!IsSpent)
            Click();
    }

    /// <summary>Clicks as a player would: a locked button does nothing.</summary>
    public void Click()
    {
        if (CanBeClicked)
            Clicked.Call();
    }

    public void PointerEnter(in PointerEvent pointer) => _isHovered = true;

    public void PointerLeave(in PointerEvent pointer) => _isHovered = false;

    protected internal override void EveryFrame()
    {
        float goal = _isPressed ? 1 : 0;
        if (_press == goal && _speed == 0)
            return;
        // Down at once, up with a small bounce; short steps keep the spring calm after a long frame.
        for (float left = MathF.Min(Clock.RealDelta, 0.1f); left > 0; left -= 0.01f)
        {
            float step = MathF.Min(left, 0.01f);
            _speed += ((goal - _press) * 1400 - _speed * 38) * step;
            _press += _speed * step;
        }
        if (MathF.Abs(goal - _press) < 0.002f && MathF.Abs(_speed) < 0.05f)
            (_press, _speed) = (goal, 0);
    }

    protected internal override void WhenDisabled() => (_isPressed, _isHovered, _press, _speed) = (false, false, 0, 0);

    void IPaintModifier.Modify(ref PaintContext context, Rect rect)
    {
        bool isOpen = CanBeClicked;
        if (!isOpen)
            context.Grey = MathF.Max(context.Grey, 0.85f);
        else if (_isHovered)
            context.Glow += 0.07f;
        if (NormalSurface is not null && Object.Get<Image>() is { } image)
            image.Surface =
                (
                    isOpen
                        ? _isHovered
                            ? HighlightedSurface
                            : null
                        : DisabledSurface
                ) ?? NormalSurface;
        if (_press == 0)
            return;
        float sink = SinkDepth * MathF.Max(_press, -0.3f);
        context.Press(Transform, new Vector2(1 + Squash * 0.4f * _press, 1 - Squash * _press), new Vector2(0, -sink));
        context.Sink = MathF.Max(sink, 0);
    }
}
