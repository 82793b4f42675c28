/*
 * Answers which object the pointer meets at a window pixel. The outer Find goes through the root
 * canvases from last to first and turns the pixel into each one's coordinates. The inner Find
 * walks down the object tree from there, later children before earlier ones and children before
 * their parent, so the first hit is the topmost.
 */
using System.Numerics;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Finds the topmost element at a place: the reverse of the drawing order.</summary>
internal static class HitTest
{
    public static SceneObject? Find(Stage stage, Vector2 pixel, SceneObject? except)
    {
        IReadOnlyList<Canvas> canvases = stage.Canvases;
        for (int i = canvases.Count - 1; i >= 0; i--)
        {
            Canvas canvas = canvases[i];
            if (!canvas.IsRoot || !canvas.MeetsPointer || canvas.ToWindow is not { } toWindow)
                continue;
            if (!Matrix3x2.Invert(toWindow, out Matrix3x2 toCanvas) || IsUntouchable(canvas))
                continue;
            if (Find(canvas.Object, canvas, Vector2.Transform(pixel, toCanvas), except) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>
    /// The walk starts at the canvas's own object, so the groups above a canvas that was lifted out
    /// of another are looked up here.
    /// </summary>
    private static bool IsUntouchable(Canvas canvas)
    {
        for (SceneObject? above = canvas.Object.Parent; above is not null; above = above.Parent)
            if (above.Get<CanvasGroup>() is { Enabled: true, BlocksPointer: false })
                return true;
        return false;
    }

    private static SceneObject? Find(SceneObject at, Canvas canvas, Vector2 place, SceneObject? except)
    {
        if (!at.ActiveInHierarchy || at.IsDestroyed || at == except)
            return null;
        if (at.Get<CanvasGroup>() is { Enabled: true, BlocksPointer: false })
            return null;
        // A canvas with an order of its own gets its turn in the outer loop; going into it here
        // would hit it in the wrong order.
        if (at.Get<Canvas>() is { } other && other != canvas && (!other.Enabled || other.OverridesSorting || !other.MeetsPointer))
            return null;
        Rect? rect = at.Get<Rect>();
        Vector2 local = default;
        bool isInside = false;
        // Without a rectangle, or with a world matrix that can't be inverted, the object can't be
        // met itself, but its children are still tried.
        if (rect is not null && Matrix3x2.Invert(PaintContext.Flatten(at.Transform.World), out Matrix3x2 back))
        {
            local = Vector2.Transform(place, back);
            isInside = rect.Contains(local);
            // Outside the mask the children are cut off, while the object itself can still be met.
            if (at.Get<RectMask>() is { Enabled: true } mask && !mask.Contains(local, rect))
                return isInside && IsMet(at, local) ? at : null;
        }
        for (int i = at.Children.Count - 1; i >= 0; i--)
            if (Find(at.Children[i], canvas, place, except) is { } found)
                return found;
        return isInside && IsMet(at, local) ? at : null;
    }

    private static bool IsMet(SceneObject at, Vector2 local)
    {
        for (int i = 0; i < at.Components.Count; i++)
            if (at.Components[i] is IHitArea area && at.Components[i].IsActiveAndEnabled && area.IsHit(local))
                return true;
        return false;
    }
}
