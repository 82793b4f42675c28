/*
 * Paints one canvas's tree into a paint list, depth first. The public Paint prepares the context,
 * with the whole window as clip, and the private one calls itself for each child. What an object's
 * modifiers and mask make of the context is what its children receive.
 */
using System.Numerics;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Walks a canvas in drawing order: parents below their children, earlier siblings below later ones.</summary>
internal static class TreePainter
{
    public static void Paint(Canvas canvas, PaintList list, Vector2 window)
    {
        if (canvas.ToWindow is not { } toWindow)
            return;
        var context = new PaintContext(list, toWindow, new Vector4(0, 0, window.X, window.Y));
        // The walk starts at the canvas's own object and never meets the groups above it, so their
        // opacity is multiplied in here: 0.5 and 0.4 give 0.2.
        if (canvas.OverridesSorting)
            for (SceneObject? above = canvas.Object.Parent; above is not null; above = above.Parent)
                if (above.Get<CanvasGroup>() is { Enabled: true } group)
                    context.Alpha *= Math.Clamp(group.Alpha, 0, 1);
        Paint(canvas.Object, canvas, context);
    }

    private static void Paint(SceneObject at, Canvas canvas, PaintContext context)
    {
        if (!at.ActiveInHierarchy || at.IsDestroyed)
            return;
        RectMask? mask = null;
        if (at.Get<Rect>() is { } rect)
        {
            IReadOnlyList<Component> components = at.Components;
            for (int i = 0; i < components.Count; i++)
            {
                // A canvas that overrides sorting is painted by a walk of its own; going on here
                // would show it twice.
                if (components[i] is Canvas other && other != canvas && (!other.Enabled || other.OverridesSorting))
                    return;
                if (components[i] is IPaintModifier modifier && components[i].IsActiveAndEnabled)
                    modifier.Modify(ref context, rect);
            }
            if (context.Alpha <= 0)
                return;
            context.Enter(at.Transform);
            for (int i = 0; i < components.Count; i++)
            {
                if (!components[i].IsActiveAndEnabled)
                    continue;
                if (components[i] is IPainted painted)
                    painted.Paint(context, rect);
                mask ??= components[i] as RectMask;
            }
            // Narrowed only after the object's own components have painted, so the mask cuts its
            // children and not itself.
            if (mask is not null)
                context.Clip = mask.Narrow(context.Clip, context.Frame, rect);
            // Sink counts for this object alone and must not reach the children.
            context.Sink = 0;
        }
        IReadOnlyList<SceneObject> children = at.Children;
        for (int i = 0; i < children.Count; i++)
            Paint(children[i], canvas, context);
    }
}
