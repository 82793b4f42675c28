/*
 * Keeps the pointer's state between input events and passes each step to a handler found by
 * walking up from an object. Pointer events first update the stored pixel, then press or release
 * there. A press remembers the object it met; its press, click and drag handlers are sought from
 * that object, wherever the pointer goes later. Once a drag handler takes over, the press ends as
 * cancelled and no click follows. Fields change before handlers are called, since a handler may
 * call back in here, for example through Cancel.
 */
using System.Numerics;
using Engine.Input;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Turns what a mouse or a finger does into presses, clicks, drags and drops on the interface.</summary>
public sealed class PointerRouter
{
    /// <summary>A press that moves further than this many stage units is a drag and no longer a click.</summary>
    private const float DragStart = 14;

    private readonly Stage _stage;
    private Vector2 _pixel;
    private Vector2 _pressedAt;
    /// <summary>
    /// Null when the press met nothing; IsTaken then stays false until release, even if the pointer
    /// crosses the interface.
    /// </summary>
    private SceneObject? _pressed;
    private Component? _pressHandler;
    private Component? _clickHandler;
    private Component? _dragHandler;
    private Component? _hoverHandler;

    internal PointerRouter(Stage stage) => _stage = stage;

    public Vector2 Pixel => _pixel;

    public bool IsDown { get; private set; }
    /// <summary>
    /// True past the drag distance even if nothing handles the drag.
    /// </summary>
    public bool IsDragging { get; private set; }

    /// <summary>True while the interface has the pointer, so that the world should not react to it.</summary>
    public bool IsTaken => IsDown ? _pressed is not null : ObjectAt(_pixel) is not null;

    /// <summary>The topmost element there.</summary>
    public SceneObject? ObjectAt(Vector2 pixel, SceneObject? except = null) => HitTest.Find(_stage, pixel, except);

    public void Handle(in InputEvent input)
    {
        switch (input.Kind)
        {
            case InputKind.PointerMove:
                Move(input.At);
                break;
            case InputKind.PointerDown:
                Move(input.At);
                Press();
                break;
            case InputKind.PointerUp:
                Move(input.At);
                Release(isCancelled: false);
                break;
            case InputKind.Wheel:
                // For the wheel, At holds notches and no position, so the target comes from the
                // last known pixel.
                Take<IWheelHandler>(ObjectAt(_pixel))?.Wheel(Event(input.At));
                break;
            case InputKind.FocusLost:
                Cancel();
                break;
            default:
                break;
        }
    }

    /// <summary>Ends a press or drag as if it had never been meant.</summary>
    public void Cancel() => Release(isCancelled: true);

    private void Move(Vector2 pixel)
    {
        // Needs the old pixel, so it comes before the overwrite.
        Vector2 delta = _stage.WindowToStage(pixel) - _stage.WindowToStage(_pixel);
        _pixel = pixel;
        DropLostDrag();
        if (!IsDown)
        {
            Hover(ObjectAt(pixel));
            return;
        }
        // Both points are window pixels, so the limit is scaled: at scale 2 it takes more than 28
        // pixels.
        if (!IsDragging && Vector2.Distance(pixel, _pressedAt) > DragStart * _stage.Scale)
        {
            IsDragging = true;
            _dragHandler = Take<IDragHandler>(_pressed) as Component;
            if (_dragHandler is IDragHandler begun)
            {
                // The press handler gets its PointerUp before the drag begins. Without a drag
                // handler this is skipped and the click stays possible.
                LetGo(isCancelled: true);
                _clickHandler = null;
                // Counts from the press, so the first Drag makes up for the waiting distance:
                // pressed at x 100, then 110, then 116 at scale 1 gives 16, not 6.
                delta = _stage.WindowToStage(pixel) - _stage.WindowToStage(_pressedAt);
                begun.DragBegin(Event(Vector2.Zero));
            }
        }
        // Asked again because DragBegin may have destroyed the object or cancelled the drag.
        if (_dragHandler is IDragHandler handler && _dragHandler.Exists())
            handler.Drag(Event(delta));
    }

    private void Press()
    {
        if (IsDown)
            return;
        IsDown = true;
        _pressedAt = _pixel;
        _pressed = ObjectAt(_pixel);
        _clickHandler = Take<IClickHandler>(_pressed) as Component;
        _pressHandler = Take<IPressHandler>(_pressed) as Component;
        (_pressHandler as IPressHandler)?.PointerDown(Event(Vector2.Zero));
    }

    private void Release(bool isCancelled)
    {
        if (!IsDown)
            return;
        // Handlers may start anything, another press included: forget this one first.
        (Component? click, Component? drag, SceneObject? pressed) = (_clickHandler, _dragHandler, _pressed);
        (IsDown, IsDragging, _clickHandler, _dragHandler, _pressed) = (false, false, null, null, null);
        LetGo(isCancelled);
        if (drag is IDragHandler dragged && drag.Exists())
        {
            // The dragged object is left out of the search, or it would hide the target beneath
            // it.
            if (!isCancelled && ObjectAt(_pixel, drag.Object) is { } target)
                Take<IDropHandler>(target)?.Drop(drag.Object, Event(Vector2.Zero, isCancelled));
            dragged.DragEnd(Event(Vector2.Zero, isCancelled));
        }
        else if (!isCancelled && click is IClickHandler clicked && click.IsActiveAndEnabled && pressed.Exists())
        {
            // Compares handlers, not objects: pressing a button's text and letting go on its icon
            // still clicks.
            if (Take<IClickHandler>(ObjectAt(_pixel)) == clicked)
                clicked.PointerClick(Event(Vector2.Zero));
        }
        // Hover stood still during the press and catches up here; a cancel leaves whatever was
        // hovered.
        Hover(isCancelled ? null : ObjectAt(_pixel));
    }

    private void LetGo(bool isCancelled)
    {
        Component? handler = _pressHandler;
        _pressHandler = null;
        if (handler is IPressHandler pressed && handler.Exists())
            pressed.PointerUp(Event(Vector2.Zero, isCancelled));
    }

    /// <summary>What is dragged may be hidden in mid-air, by a window that closes for example.</summary>
    private void DropLostDrag()
    {
        if (_dragHandler is not { IsActiveAndEnabled: false } lost)
            return;
        // Forgotten first, so that Release sends no second DragEnd. IsDragging stays true, which
        // keeps the same press from starting another drag.
        _dragHandler = null;
        if (lost.Exists())
            ((IDragHandler)lost).DragEnd(Event(Vector2.Zero, isCancelled: true));
    }

    private void Hover(SceneObject? over)
    {
        var next = Take<IHoverHandler>(over) as Component;
        // Moving between children of one handler sends neither leave nor enter.
        if (next == _hoverHandler)
            return;
        Component? last = _hoverHandler;
        _hoverHandler = next;
        if (last is IHoverHandler left && last.Exists())
            left.PointerLeave(Event(Vector2.Zero));
        (next as IHoverHandler)?.PointerEnter(Event(Vector2.Zero));
    }

    private PointerEvent Event(Vector2 delta, bool isCancelled = false) =>
        new(_pixel, _stage.WindowToStage(_pixel), delta, isCancelled ? null : ObjectAt(_pixel), isCancelled);

    /// <summary>
    /// The nearest object wins, and on one object the first active component in its list.
    /// </summary>
    private static T? Take<T>(SceneObject? from)
        where T : class
    {
        for (SceneObject? at = from; at is not null; at = at.Parent)
        for (int i = 0; i < at.Components.Count; i++)
            if (at.Components[i] is T handler && at.Components[i].IsActiveAndEnabled)
                return handler;
        return null;
    }
}
