using System.Numerics;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>
/// Moves its content by drag and wheel, with a swing that runs out and edges that give a little.
/// It sits on the window through which the content is seen; a <see cref="RectMask"/> there hides the rest.
/// </summary>
public sealed class ScrollView : Component, IDragHandler, IWheelHandler
{
    private const float WheelStep = 140;
    private const float Friction = 4;
    private const float SpringBack = 14;

    private Vector2 _speed;
    private Vector2 _dragged;
    private bool _isDragged;

    public Rect? Content { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>0 to 1 from the left and from the top.</summary>
    public Vector2 Place
    {
        get
        {
            Vector2 free = Free;
            Vector2 gone = Gone;
            return new Vector2(free.X > 0 ? gone.X / free.X : 0, free.Y > 0 ? gone.Y / free.Y : 0);
        }
        set
        {
            _speed = Vector2.Zero;
            Vector2 move = (value * Free - Gone) * new Vector2(-1, 1);
            Move(move);
        }
    }

    /// <summary>The share of the content that is in sight.</summary>
    public Vector2 SeenShare =>
        Content is { } content
            ? Vector2.Clamp(View.Size / Vector2.Max(content.Size, Vector2.One), Vector2.Zero, Vector2.One)
            : Vector2.One;

    public void DragBegin(in PointerEvent pointer) => (_isDragged, _speed, _dragged) = (true, Vector2.Zero, Vector2.Zero);

    public void Drag(in PointerEvent pointer)
    {
        Vector2 strain = Excess();
        // Past an edge the content follows reluctantly.
        Vector2 move = pointer.Delta * new Vector2(strain.X != 0 ? 0.4f : 1, strain.Y != 0 ? 0.4f : 1);
        _dragged += move;
        Move(move);
    }

    public void DragEnd(in PointerEvent pointer) => _isDragged = false;

    public void Wheel(in PointerEvent pointer)
    {
        _speed = Vector2.Zero;
        Move(Vertical ? new Vector2(0, -pointer.Delta.Y * WheelStep) : new Vector2(pointer.Delta.Y * WheelStep, 0));
        Move(Excess());
    }

    /// <summary>Scrolls just as far as it takes to see the whole element.</summary>
    public void Reveal(Rect element)
    {
        Vector3 world = element.Transform.ToWorld(new Vector3(element.Centre, 0));
        Vector3 local = Transform.ToLocal(world);
        Vector2 half = element.Size * 0.5f;
        Vector2 low = new Vector2(local.X, local.Y) - half;
        Vector2 high = low + element.Size;
        Move(Vector2.Max(View.Min - low, Vector2.Zero) + Vector2.Min(View.Max - high, Vector2.Zero));
        Move(Excess());
    }

    protected internal override void EveryFrame()
    {
        float time = Clock.RealDelta;
        if (Content is null || time <= 0)
            return;
        if (_isDragged)
        {
            _speed = Vector2.Lerp(_speed, _dragged / time, 0.35f);
            _dragged = Vector2.Zero;
            return;
        }
        Vector2 excess = Excess();
        if (excess != Vector2.Zero)
        {
            _speed *= MathF.Exp(-SpringBack * time);
            Move(excess.Length() < 0.5f ? excess : excess * (1 - MathF.Exp(-SpringBack * time)));
        }
        if (_speed == Vector2.Zero)
            return;
        Move(_speed * time);
        _speed *= MathF.Exp(-Friction * time);
        if (_speed.LengthSquared() < 25)
            _speed = Vector2.Zero;
    }

    protected internal override void WhenDisabled() => (_isDragged, _speed) = (false, Vector2.Zero);

    private Rect View => Object.Require<Rect>();

    private Vector2 Free => Content is { } content ? Vector2.Max(content.Size - View.Size, Vector2.Zero) : Vector2.Zero;

    /// <summary>How far the content has moved to the left and up from its start.</summary>
    private Vector2 Gone
    {
        get
        {
            if (Content is not { } content)
                return Vector2.Zero;
            Vector3 at = content.Transform.LocalPosition;
            return new Vector2(View.Min.X - at.X - content.Min.X, at.Y + content.Max.Y - View.Max.Y);
        }
    }

    /// <summary>The move that would bring the content back within its edges.</summary>
    private Vector2 Excess()
    {
        Vector2 free = Free;
        Vector2 gone = Gone;
        return new Vector2(
            gone.X < 0 ? gone.X : MathF.Max(gone.X - free.X, 0),
            gone.Y < 0 ? -gone.Y : MathF.Min(free.Y - gone.Y, 0)
        );
    }

    private void Move(Vector2 by)
    {
        by *= new Vector2(Horizontal ? 1 : 0, Vertical ? 1 : 0);
        if (Content is { } content && by != Vector2.Zero)
            content.AnchoredPosition += by;
    }
}
