/*
 * Turns the pointer's place along the width into a value between Least and Most, on the press
 * itself as well as during a drag. Every new value passes through SetSilently, which rounds,
 * limits and shows it; the Value setter adds the call to Changed.
 */
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>A value set by dragging along the object's width. It moves the anchors of its fill and handle, which lie below this object.</summary>
public sealed class Slider : Component, IPressHandler, IDragHandler
{
    private float _value;
    private Rect? _fill;
    private Rect? _handle;

    /// <summary>
    /// Setting a limit neither adjusts the value nor moves fill and handle; the next value set
    /// does.
    /// </summary>
    public float Least { get; set; }
    public float Most { get; set; } = 1;
    public bool WholeNumbers { get; set; }
    public bool Interactable { get; set; } = true;

    public float Value
    {
        get => _value;
        set
        {
            // Compared after rounding and limiting, so dragging within one whole number calls no
            // one.
            float before = _value;
            SetSilently(value);
            if (_value != before)
                Changed.Call(_value);
        }
    }

    public Listeners<float> Changed { get; } = new();

    /// <summary>Grows from the left.</summary>
    public Rect? Fill
    {
        get => _fill;
        set
        {
            _fill = value;
            Show();
        }
    }

    public Rect? Handle
    {
        get => _handle;
        set
        {
            _handle = value;
            Show();
        }
    }

    /// <summary>For showing a stored value: no one is told.</summary>
    public void SetSilently(float value)
    {
        if (!float.IsFinite(value))
            return;
        value = WholeNumbers ? MathF.Round(value) : value;
        // Math.Clamp throws if its lower bound exceeds the upper, so the limits are sorted; Least
        // may be the larger one.
        _value = Math.Clamp(value, MathF.Min(Least, Most), MathF.Max(Least, Most));
        Show();
    }

    public void PointerDown(in PointerEvent pointer) => Follow(pointer);

    public void PointerUp(in PointerEvent pointer) { }

    public void DragBegin(in PointerEvent pointer) { }

    public void Drag(in PointerEvent pointer) => Follow(pointer);

    public void DragEnd(in PointerEvent pointer) { }

    private void Follow(in PointerEvent pointer)
    {
        // A width of zero is turned away here, before the division below.
        if (!Interactable || !CanvasGroup.Allows(Object) || Object.Get<Rect>() is not { Size.X: > 0 } rect)
            return;
        float x = rect.ToLocal(pointer.Pixel).X;
        // From 0 to 10, width 200 and a central pivot, x = 50 gives 150 / 200 = 0.75, so 7.5.
        Value = Least + (Most - Least) * Math.Clamp((x - rect.Min.X) / rect.Size.X, 0, 1);
    }

    private void Show()
    {
        // Equal limits would divide by zero.
        float share = Most == Least ? 0 : (_value - Least) / (Most - Least);
        if (_fill is not null)
        {
            _fill.AnchorMax = _fill.AnchorMax with { X = share };
            // One with round ends would still be some way along.
            _fill.Object.ActiveSelf = share > 0;
        }
        if (_handle is null)
            return;
        _handle.AnchorMin = _handle.AnchorMin with { X = share };
        _handle.AnchorMax = _handle.AnchorMax with { X = share };
    }
}
