/*
 * Checks how a Rect turns anchors, pivot, position and size delta into a place and a size, and how
 * it keeps them when something else changes. The parent is often the root canvas, which measures
 * 1080 by 1920 stage units around a centre at 0,0. The tests move the object, resize or replace
 * its parent, or build it from a template, then compare the transform's world position with the
 * anchored one.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Scenes;

namespace Engine.Tests.Interface;

public class RectTests
{
    // anchors, pivot, position, size delta -> lower left corner on the stage, size
    [Theory]
    [InlineData(0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 10, 20, 100, 60, -40, -10, 100, 60)]
    [InlineData(0f, 1f, 0f, 1f, 0f, 1f, 30, -40, 200, 80, -510, 840, 200, 80)]
    [InlineData(0f, 0f, 1f, 1f, 0.5f, 0.5f, 0, 0, -40, -100, -520, -910, 1040, 1820)]
    [InlineData(0f, 0f, 1f, 0f, 0.5f, 0f, 0, 12, 0, 90, -540, -948, 1080, 90)]
    [InlineData(0.25f, 0.5f, 0.75f, 0.5f, 0f, 0.5f, 0, 0, 0, 50, -270, -25, 540, 50)]
    public void A_rectangle_resolves_against_its_parent(
        float minX,
        float minY,
        float maxX,
        float maxY,
        float pivotX,
        float pivotY,
        float x,
        float y,
        float width,
        float height,
        float left,
        float bottom,
        float wide,
        float high
    )
    {
        var screen = new Screen();
        // In the second row the anchor is the top left corner, -540,960. The position puts the
        // pivot at -510,920, and 80 of height below it gives a bottom of 840. In the third the
        // anchors span the parent, so the size delta is added to it: 1080 - 40 = 1040.
        Rect rect = screen.Root.AddChild("child").Add<Rect>();
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new(minX, minY), new(maxX, maxY), new(pivotX, pivotY));
        (rect.AnchoredPosition, rect.SizeDelta) = (new(x, y), new(width, height));

        Vector3 corner = rect.Transform.ToWorld(new Vector3(rect.Min, 0));

        Assert.Equal(new Vector2(left, bottom), new Vector2(corner.X, corner.Y));
        Assert.Equal(new Vector2(wide, high), rect.Size);
    }

    [Fact]
    public void Who_moves_the_object_moves_the_rectangle_and_a_resized_parent_keeps_that()
    {
        var screen = new Screen();
        SceneObject box = screen.Box("box", 0, 0, 200, 100);
        Rect corner = screen.Box("corner", 0, 0, 10, 10, box).Require<Rect>().PinTo(1, 1);

        corner.Transform.LocalPosition += new Vector3(-5, 0, 0);
        // The link works both ways: moving the transform is read back as an anchored position.
        Assert.Equal(new Vector2(-5, 0), corner.AnchoredPosition);

        box.Require<Rect>().Sized(400, 300);
        // The anchor is now at 200,150, and the offset of -5 still counts from there.
        Assert.Equal(new Vector3(195, 150, 0), corner.Transform.Position);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_new_parent_keeps_the_place_in_the_world_or_the_place_at_the_anchors(bool keepWorld)
    {
        var screen = new Screen();
        SceneObject old = screen.Box("old", -200, 0, 100, 100);
        SceneObject next = screen.Box("next", 200, 0, 300, 300);
        Rect child = screen.Box("child", -3, -3, 10, 10, old).Require<Rect>().PinTo(1, 1);
        Vector3 before = child.Transform.Position;

        child.Object.SetParent(next, keepWorld);

        // The child began at -153,47. Without keepWorld its offset of -3,-3 is kept instead and
        // counts from the new corner at 350,150.
        Assert.Equal(keepWorld ? before : new Vector3(347, 147, 0), child.Transform.Position);
        next.Require<Rect>().Sized(320, 320);
        // Growing by 20 moves the corner by 10, and the child follows it in both cases.
        Assert.Equal((keepWorld ? before : new Vector3(347, 147, 0)) + new Vector3(10, 10, 0), child.Transform.Position);
    }

    [Fact]
    public void A_template_keeps_the_place_its_builder_chose()
    {
        var screen = new Screen();
        var template = new Template("badge", root => root.Add<Rect>().PinTo(1, 0).At(-7, 9).Sized(20, 20));

        Rect badge = template.Create(screen.Loop.Lasting, screen.Root).Require<Rect>();

        Assert.Equal(new Vector2(-7, 9), badge.AnchoredPosition);
        // The lower right corner is 540,-960; adding -7,9 gives the place.
        Assert.Equal(new Vector3(533, -951, 0), badge.Transform.Position);
    }
}
