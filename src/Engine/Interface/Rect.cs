using System.Numerics;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>
/// The rectangle of an interface element, in canvas units with y up. Anchors are shares of the parent's rectangle,
/// the rest is in units. It writes the object's local position and follows whoever else moves it, so that
/// tweens of position, scale and rotation work on interface elements like on anything else.
/// </summary>
public sealed class Rect : Component
{
    private Vector2 _anchorMin = new(0.5f);
    private Vector2 _anchorMax = new(0.5f);
    private Vector2 _pivot = new(0.5f);
    private Vector2 _anchoredPosition;
    private Vector2 _sizeDelta = new(100);
    private Vector2 _settledPivot = new(0.5f);
    private Vector3 _written;

    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Change(ref _anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Change(ref _anchorMax, value);
    }

    /// <summary>The point that position, scale and rotation are about, as a share of the own size.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set => Change(ref _pivot, value);
    }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get
        {
            FollowTransform();
            return _anchoredPosition;
        }
        set
        {
            FollowTransform();
            Change(ref _anchoredPosition, value);
        }
    }

    /// <summary>The size beyond what the anchors span; the whole size where they don't stretch.</summary>
    public Vector2 SizeDelta
    {
        get => _sizeDelta;
        set => Change(ref _sizeDelta, value);
    }

    public Vector2 Size { get; private set; } = new(100);

    /// <summary>Lower left and upper right corner, seen from the pivot.</summary>
    public Vector2 Min => -_pivot * Size;
    public Vector2 Max => (Vector2.One - _pivot) * Size;
    public Vector2 Centre => (new Vector2(0.5f) - _pivot) * Size;

    /// <summary>Half-open, so that neighbours never share a point.</summary>
    public bool Contains(Vector2 local) => local.X >= Min.X && local.Y >= Min.Y && local.X < Max.X && local.Y < Max.Y;

    /// <summary>Fixes anchors and pivot to one point of the parent (0,0 is its lower left corner).</summary>
    public Rect PinTo(float x, float y)
    {
        FollowTransform();
        _anchorMin = _anchorMax = _pivot = new Vector2(x, y);
        Settle();
        return this;
    }

    public Rect At(float x, float y)
    {
        AnchoredPosition = new Vector2(x, y);
        return this;
    }

    public Rect Sized(float width, float height)
    {
        SizeDelta = new Vector2(width, height);
        return this;
    }

    /// <summary>Fills the parent but for these margins.</summary>
    public Rect Stretch(float left = 0, float right = 0, float top = 0, float bottom = 0)
    {
        FollowTransform();
        (_anchorMin, _anchorMax) = (Vector2.Zero, Vector2.One);
        _sizeDelta = new Vector2(-left - right, -top - bottom);
        _anchoredPosition = new Vector2(left, bottom) + _pivot * _sizeDelta;
        Settle();
        return this;
    }

    /// <summary>Sets the full size whatever the anchors do.</summary>
    public void Resize(Vector2 size) => SizeDelta = size - ParentSize * (_anchorMax - _anchorMin);

    /// <summary>A window pixel as seen from the pivot.</summary>
    public Vector2 ToLocal(Vector2 pixel)
    {
        Matrix3x2 toWindow = Object.GetInParents<Canvas>()?.ToWindow ?? Stage.Of(Loop).ToWindow;
        return Matrix3x2.Invert(PaintContext.Flatten(Transform.World) * toWindow, out Matrix3x2 back)
            ? Vector2.Transform(pixel, back)
            : Vector2.Zero;
    }

    /// <summary>The window pixel of a point given from the pivot.</summary>
    public Vector2 ToPixel(Vector2 local)
    {
        Matrix3x2 toWindow = Object.GetInParents<Canvas>()?.ToWindow ?? Stage.Of(Loop).ToWindow;
        return Vector2.Transform(local, PaintContext.Flatten(Transform.World) * toWindow);
    }

    protected internal override void WhenCreated() => Settle();

    protected internal override void WhenParentChanged(bool keptWorld)
    {
        if (keptWorld)
        {
            Vector3 local = Transform.LocalPosition;
            _anchoredPosition = new Vector2(local.X, local.Y) - AnchorPoint();
            _written = local;
        }
        Settle();
    }

    private Rect? ParentRect => Object.Parent?.Get<Rect>();

    private Vector2 ParentSize => ParentRect?.Size ?? Vector2.Zero;

    private Vector2 AnchorPoint() =>
        ParentRect is { } parent ? parent.Size * (_anchorMin + (_anchorMax - _anchorMin) * _pivot - parent.Pivot) : Vector2.Zero;

    private void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        FollowTransform();
        field = value;
        Settle();
    }

    private void FollowTransform()
    {
        if (Object is null || Transform.LocalPosition == _written)
            return;
        Vector3 moved = Transform.LocalPosition - _written;
        _anchoredPosition += new Vector2(moved.X, moved.Y);
        _written = Transform.LocalPosition;
    }

    private void Settle()
    {
        if (Object is null)
            return;
        FollowTransform();
        Vector2 place = AnchorPoint() + _anchoredPosition;
        var local = new Vector3(place, Transform.LocalPosition.Z);
        if (local != _written)
            Transform.LocalPosition = _written = local;
        Vector2 size = ParentSize * (_anchorMax - _anchorMin) + _sizeDelta;
        if (size == Size && _pivot == _settledPivot)
            return;
        (Size, _settledPivot) = (size, _pivot);
        for (int i = 0; i < Object.Children.Count; i++)
            Object.Children[i].Get<Rect>()?.Settle();
    }
}
