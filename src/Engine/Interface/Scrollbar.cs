/*
 * Dragging turns pointer travel into the view's Place, and the late frame step reads Place back
 * into the handle's anchors, so the handle also follows wheel and swing.
 */
using System.Numerics;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Shows and sets where an upright <see cref="ScrollView"/> stands. Its handle lies below this object and hides when all is in sight.</summary>
public sealed class Scrollbar : Component, IDragHandler
{
    private const float ShortestHandle = 0.12f;

    public ScrollView? View { get; set; }
    public Rect? Handle { get; set; }

    public void DragBegin(in PointerEvent pointer) { }

    public void Drag(in PointerEvent pointer)
    {
        // The travel left beside the handle: height 200 and share 0.25 leave 150, so dragging up
        // by 75 lowers Place.Y by 0.5.
        float room = Object.Require<Rect>().Size.Y * (1 - HandleShare);
        if (View is { } view && room > 0)
            view.Place = view.Place with { Y = Math.Clamp(view.Place.Y - pointer.Delta.Y / room, 0, 1) };
    }

    public void DragEnd(in PointerEvent pointer) { }

    protected internal override void EveryFrameLate()
    {
        if (View is not { } view || Handle is not { } handle)
            return;
        handle.Object.ActiveSelf = view.SeenShare.Y < 1;
        float share = HandleShare;
        // Clamped because Place leaves 0 to 1 while content is past its edge. Place 0.5 with share
        // 0.2 gives top 0.6, bottom 0.4.
        float top = 1 - Math.Clamp(view.Place.Y, 0, 1) * (1 - share);
        handle.AnchorMin = handle.AnchorMin with { Y = top - share };
        handle.AnchorMax = handle.AnchorMax with { Y = top };
    }

    private float HandleShare => MathF.Max(View?.SeenShare.Y ?? 1, ShortestHandle);
}
