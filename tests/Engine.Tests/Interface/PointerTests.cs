/*
 * Checks which element the pointer meets and what presses, drags and lost focus do to it. Screen
 * supplies the stage: HitAt asks for the topmost object at a point, while Point and Click feed
 * events straight to the stage's pointer, so most tests need no frame. Positions are in stage
 * units from the centre with y upwards. Two small components, Draggable and Target, record the
 * calls they receive so that their order can be compared.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;

namespace Engine.Tests.Interface;

public class PointerTests
{
    /// <summary>
    /// Logs the drag calls in order; a cancelled drag ends in DragEnd too and differs there by
    /// IsCancelled.
    /// </summary>
    private sealed class Draggable : Component, IDragHandler
    {
        public List<string> Log { get; } = [];

        public void DragBegin(in PointerEvent pointer) => Log.Add("begin");

        public void Drag(in PointerEvent pointer) => Log.Add($"by {pointer.Delta.X:0},{pointer.Delta.Y:0}");

        public void DragEnd(in PointerEvent pointer) => Log.Add(pointer.IsCancelled ? "cancelled" : "end");
    }

    private sealed class Target : Component, IDropHandler
    {
        public List<string> Got { get; } = [];

        public void Drop(SceneObject dragged, in PointerEvent pointer) => Got.Add(dragged.Name);
    }

    [Fact]
    public void The_topmost_element_is_hit_through_turns_masks_and_open_groups()
    {
        var screen = new Screen();
        screen.Box("back", 0, 0, 400, 400);
        SceneObject front = screen.Box("front", 0, 0, 100, 100);
        Assert.Equal("front", screen.HitAt(0, 0));
        Assert.Equal("back", screen.HitAt(60, 0));

        front.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 4);
        // Turned by 45 degrees, the corner of the square reaches 50 * 1.414 = 70.7, so 65 now lies
        // inside; unturned it ended at 50.
        Assert.Equal("front", screen.HitAt(65, 0));

        front.Add<CanvasGroup>().BlocksPointer = false;
        Assert.Equal("back", screen.HitAt(0, 0));

        SceneObject window = screen.Box("window", 300, 0, 50, 50);
        // The window spans 275 to 325, and the third padding value cuts 10 off at the right, so
        // its content can be hit up to 315. The window's own panel is not cut, which is why 320
        // still meets it.
        window.Add<RectMask>().Padding = new Vector4(0, 0, 10, 0);
        screen.Box("inside", 0, 0, 500, 20, window);
        Assert.Equal("inside", screen.HitAt(310, 0));
        Assert.Equal("window", screen.HitAt(320, 0));
        Assert.Null(screen.HitAt(340, 0));
    }

    [Fact]
    public void Higher_canvases_are_hit_first_also_when_they_hang_below_a_lower_one()
    {
        var screen = new Screen();
        SceneObject lifted = screen.Box("lifted", 0, 0, 100, 100);
        lifted.Add<Canvas>(canvas => (canvas.OverridesSorting, canvas.Order) = (true, 5));
        // Added later, the sibling would lie on top if the canvas order did not decide.
        screen.Box("sibling", 0, 0, 100, 100);
        Assert.Equal("lifted", screen.HitAt(0, 0));

        lifted.Require<Canvas>().Order = -1;
        Assert.Equal("sibling", screen.HitAt(0, 0));
    }

    [Fact]
    public void A_lifted_canvas_goes_out_of_sight_with_the_one_it_hangs_below()
    {
        var screen = new Screen();
        SceneObject window = screen.Box("window", 0, 0, 100, 100);
        Canvas around = window.Add<Canvas>();
        SceneObject lifted = window.AddChild("lifted");
        lifted.Add<Rect>().Sized(50, 50);
        lifted.Add<Canvas>(canvas => (canvas.OverridesSorting, canvas.Order) = (true, 5));
        lifted.Add<Button>();
        lifted.Add<Panel>();
        Assert.Equal("lifted", screen.HitAt(0, 0));

        // Order 5 lifts the inner canvas in sorting but does not free it from its parent: the
        // outer canvas takes it away too.
        around.Enabled = false;
        Assert.Null(screen.HitAt(0, 0));
    }

    [Fact]
    public void A_blocker_lets_the_pointer_through_its_open_holes_only()
    {
        var screen = new Screen();
        SceneObject button = screen.Box("button", 100, 0, 80, 80);
        SceneObject sheet = screen.Root.AddChild("sheet");
        sheet.Add<Rect>().Stretch();
        SceneObject hole = screen.Root.AddChild("hole");
        hole.Add<Rect>().At(100, 0).Sized(40, 40);
        sheet.Add<PointerBlocker>().Holes.Add(hole.Require<Rect>());

        // The hole spans 80 to 120 and -20 to 20. Its lower left corner counts as open and its
        // right edge as closed; at 130 the button lies below, but outside the hole.
        Assert.Equal("button", screen.HitAt(80, -20));
        Assert.Equal("sheet", screen.HitAt(120, 0));
        Assert.Equal("sheet", screen.HitAt(130, 0));

        // An inactive hole is closed, so even its middle meets the sheet.
        hole.ActiveSelf = false;
        Assert.Equal("sheet", screen.HitAt(100, 0));
        Assert.NotNull(button);
    }

    [Fact]
    public void A_click_needs_press_and_release_on_the_same_unlocked_button()
    {
        var screen = new Screen();
        int clicks = 0;
        SceneObject holder = screen.Box("holder", 0, 0, 300, 300);
        CanvasGroup group = holder.Add<CanvasGroup>();
        Button button = screen.Box("button", 0, 0, 100, 100, holder).Add<Button>();
        button.Clicked.Add(() => clicks++);

        screen.Click(0, 0);
        Assert.Equal(1, clicks);

        // None of the following makes a click: a release outside the button, a locked group, a
        // locked button, and focus lost between press and release.
        screen.Point(InputKind.PointerDown, 0, 0);
        screen.Point(InputKind.PointerUp, 120, 0);
        group.Interactable = false;
        screen.Click(0, 0);
        group.Interactable = true;
        button.Interactable = false;
        screen.Click(0, 0);
        button.Interactable = true;
        screen.Point(InputKind.PointerDown, 0, 0);
        screen.Point(InputKind.FocusLost);
        screen.Point(InputKind.PointerUp, 0, 0);
        Assert.Equal(1, clicks);

        button.Clicked.Clear();
        screen.Click(0, 0);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_held_button_goes_on_clicking_until_it_is_let_go_or_locked()
    {
        var screen = new Screen();
        int clicks = 0;
        SceneObject box = screen.Box("button", 0, 0, 100, 100);
        Button button = box.Add<Button>();
        button.Clicked.Add(() => clicks++);
        box.Add<HeldButton>();
        screen.Loop.RunFrame(0.1f);

        screen.Point(InputKind.PointerDown, 0, 0);
        Run(1);
        int slow = clicks;
        Run(1);
        // The count keeps running, so more than twice the first second's clicks means that the
        // second one brought more: the clicking speeds up.
        Assert.True(slow > 1 && clicks > 2 * slow, $"{slow}, then {clicks}");

        int held = clicks;
        screen.Point(InputKind.PointerUp, 0, 0);
        Run(1);
        Assert.Equal(held, clicks);

        screen.Point(InputKind.PointerDown, 0, 0);
        Run(0.6f);
        button.Interactable = false;
        held = clicks;
        Run(1);
        // Unlocking while the pointer is still down must not resume the clicking, nor may the
        // release count as a click. A fresh press works again.
        button.Interactable = true;
        Run(1);
        screen.Point(InputKind.PointerUp, 0, 0);
        Assert.Equal(held, clicks);
        screen.Click(0, 0);
        Assert.Equal(held + 1, clicks);

        void Run(float seconds)
        {
            for (; seconds > 0; seconds -= 0.02f)
                screen.Loop.RunFrame(0.02f);
        }
    }

    [Fact]
    public void A_drag_drops_on_what_lies_behind_the_dragged()
    {
        var screen = new Screen();
        Target target = screen.Box("cell", 200, 0, 100, 100).Add<Target>();
        Draggable part = screen.Box("part", 0, 0, 100, 100).Add<Draggable>();

        screen.Point(InputKind.PointerDown, 0, 0);
        // A move of 10 is too short to begin a drag. It is not lost: the first step reports 100,
        // counted from the press.
        screen.Point(InputKind.PointerMove, 10, 0);
        Assert.Empty(part.Log);
        screen.Point(InputKind.PointerMove, 100, 0);
        // The part now covers the cell under the pointer, so the drop has to look past the dragged
        // object to find its target.
        part.Transform.LocalPosition = new Vector3(200, 0, 0);
        screen.Point(InputKind.PointerMove, 200, 4);
        screen.Point(InputKind.PointerUp, 200, 4);

        Assert.Equal(["begin", "by 100,0", "by 100,4", "by 0,0", "end"], part.Log);
        Assert.Equal(["part"], target.Got);
    }

    [Theory]
    [InlineData("focus")]
    [InlineData("hidden")]
    public void A_drag_that_loses_the_window_or_its_object_is_cancelled_and_drops_nothing(string how)
    {
        var screen = new Screen();
        Target target = screen.Box("cell", 200, 0, 100, 100).Add<Target>();
        Draggable part = screen.Box("part", 0, 0, 100, 100).Add<Draggable>();
        screen.Point(InputKind.PointerDown, 0, 0);
        screen.Point(InputKind.PointerMove, 200, 0);

        if (how == "focus")
            screen.Point(InputKind.FocusLost);
        else
            part.Object.ActiveSelf = false;
        // Hiding the object sends no pointer event of its own. The move and release that follow,
        // over the cell, must neither log anything after the cancellation nor drop.
        screen.Point(InputKind.PointerMove, 210, 0);
        screen.Point(InputKind.PointerUp, 210, 0);

        Assert.Equal("cancelled", part.Log[^1]);
        Assert.Single(part.Log, "cancelled");
        Assert.Empty(target.Got);
    }

    [Fact]
    public void A_canvas_that_a_camera_shows_lies_below_all_others_whatever_its_order()
    {
        var screen = new Screen();
        screen.Box("top", 0, 0, 100, 100);
        Camera camera = screen.Loop.Lasting.Create("camera").Add<Camera>();
        SceneObject layer = screen.Loop.Lasting.Create("layer");
        // This canvas is not below the screen's root but is shown by the camera, and order 5 on
        // the canvas inside it counts only among what that camera shows.
        layer.Add<Rect>();
        layer.Add<Canvas>().RenderCamera = camera;
        SceneObject window = layer.AddChild("window");
        window.Add<Rect>();
        window.Add<Canvas>(canvas => (canvas.OverridesSorting, canvas.Order) = (true, 5));
        screen.Box("low", 50, 0, 100, 100, window);

        var picture = new Picture { Width = 540, Height = 960 };
        // Visuals composes the camera views before the stage fills the interface; the camera's box
        // must land in the view's list and the other box in the picture's own.
        Visuals.Of(screen.Loop).Compose(picture);
        screen.Stage.Compose(picture);

        Assert.Equal((1, 1), (picture.Views[0].Interface!.Quads.Length, picture.Interface.Quads.Length));
        // The boxes overlap from 0 to 50, where the one without a camera wins; at 75 only the
        // other is left.
        Assert.Equal(("top", "low"), (screen.HitAt(25, 0), screen.HitAt(75, 0)));

        // Another camera looks in its place: the canvas stays where it was.
        screen.Loop.Lasting.Create("other").Add<Camera>();
        camera.Object.ActiveSelf = false;
        Visuals.Of(screen.Loop).Compose(picture);
        screen.Stage.Compose(picture);
        Assert.Equal((1, 1), (picture.Views[0].Interface!.Quads.Length, picture.Interface.Quads.Length));
        Assert.Equal("top", screen.HitAt(25, 0));
    }
}
