using System.Numerics;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>What the pointer did. Each step goes to the nearest component, from the met object upwards, that handles it.</summary>
/// <param name="Pixel">In window pixels.</param>
/// <param name="Place">In stage units.</param>
/// <param name="Delta">Since the last step, in stage units; for the wheel, its notches.</param>
/// <param name="Over">The object under the pointer.</param>
/// <param name="IsCancelled">The step ended without a player meaning it: the window lost the pointer.</param>
public readonly record struct PointerEvent(
    Vector2 Pixel,
    Vector2 Place,
    Vector2 Delta = default,
    SceneObject? Over = null,
    bool IsCancelled = false
);

public interface IPressHandler
{
    void PointerDown(in PointerEvent pointer);

    /// <summary>Comes for every press, wherever it ends.</summary>
    void PointerUp(in PointerEvent pointer);
}

public interface IClickHandler
{
    void PointerClick(in PointerEvent pointer);
}

public interface IHoverHandler
{
    void PointerEnter(in PointerEvent pointer);
    void PointerLeave(in PointerEvent pointer);
}

public interface IDragHandler
{
    void DragBegin(in PointerEvent pointer);
    void Drag(in PointerEvent pointer);

    /// <summary>Comes for every drag that began, cancelled or not.</summary>
    void DragEnd(in PointerEvent pointer);
}

public interface IDropHandler
{
    /// <summary>Something was dragged here and let go; comes before that drag's end.</summary>
    void Drop(SceneObject dragged, in PointerEvent pointer);
}

public interface IWheelHandler
{
    void Wheel(in PointerEvent pointer);
}
