/*
 * Tries out the camera, object search, array and shuffle helpers on small scenes built in code.
 * Each test gets its own GameLoop, places objects among its lasting ones and checks what the
 * helpers return. Only the camera test runs a frame, since the constraint does its work there.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Toolkit.Utils;

namespace Game.Tests.Toolkit;

public class SceneToolsTests
{
    private readonly GameLoop _loop = new();

    private sealed class Mark : Component;

    /// <summary>
    /// The screen is twice as wide as designed, so keeping the width (0) halves the size from 10 to
    /// 5, and keeping the height (1) leaves 10. For an angle the tangent is halved: 2 *
    /// atan(tan(45°) / 2) is 53.1301°.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 5)]
    [InlineData(false, 1, 10)]
    [InlineData(true, 0, 53.1301f)]
    public void A_camera_keeps_the_width_it_was_designed_for(bool showsAngle, float widthOrHeight, float expected)
    {
        // Twice as wide as designed.
        Visuals.Of(_loop).ScreenSize = new Vector2(2160, 1920);
        Camera camera = _loop.Lasting.Create("camera").Add<Camera>();
        (camera.IsOrthographic, camera.OrthographicSize, camera.FieldOfView) = (!showsAngle, 10, 90);
        camera.Object.Add<CameraConstantWidth>(c => c.WidthOrHeight = widthOrHeight);
        _loop.RunFrame(0.02f);
        Assert.Equal(expected, showsAngle ? camera.FieldOfView : camera.OrthographicSize, 1e-3f);
    }

    [Fact]
    public void Components_are_found_by_the_name_and_tag_of_their_object_and_not_below_inactive_ones()
    {
        SceneObject root = _loop.Lasting.Create("Root");
        SceneObject hidden = root.AddChild("Hidden Door");
        Mark behind = hidden.AddChild("Lock").Add<Mark>();
        Mark door = hidden.Add<Mark>();
        Mark last = root.AddChild("Lock").Add<Mark>();
        last.Object.Tag = "gold";
        hidden.ActiveSelf = false;
        Transform at = root.Transform;
        // An inactive object is itself still found, but the search does not go below it. That is
        // why "loc" gives last and not behind.
        Assert.Same(door, ObjectsUtils.GetObject<Mark>(at));
        Assert.Same(last, ObjectsUtils.GetObject<Mark>(at, "loc"));
        Assert.Same(last, ObjectsUtils.GetObject<Mark>(at, tag: "gold"));
        // Names match in part and must be given in lower case: "loc" found the object called Lock,
        // "Lock" finds nothing.
        Assert.Null(ObjectsUtils.GetObject<Mark>(at, "Lock"));
        var found = new List<Mark>();
        // Unlike GetObject, this goes below inactive objects too. It empties the list first, as
        // the second call shows.
        ObjectsUtils.CollectObjectsByType(at, found);
        Assert.Equal([door, behind, last], found);
        ObjectsUtils.CollectObjectsByType(hidden.Transform, found, includeSelf: false);
        Assert.Equal([behind], found);
    }

    [Fact]
    public void Of_equally_close_things_the_first_is_taken()
    {
        Mark[] marks = [.. new[] { 5f, -2, 2 }.Select(MarkAt)];
        Assert.Same(marks[1], ArrayUtils.GetClosest(marks, Vector3.Zero));
        // Sorts the array in place. From x = 4 the distances of 5, -2 and 2 are 1, 6 and 2.
        ArrayUtils.OrderByDistance(marks, new Vector3(4, 0, 0));
        Assert.Equal([5, 2, -2], marks.Select(m => m.Transform.Position.X));
        Mark MarkAt(float x)
        {
            Mark mark = _loop.Lasting.Create("mark").Add<Mark>();
            mark.Transform.Position = new Vector3(x, 0, 0);
            return mark;
        }
    }

    [Fact]
    public void Chance_repeats_itself_from_a_kept_state()
    {
        var list = Enumerable.Range(0, 100).ToList();
        // Putting this state back makes the second shuffle repeat the first, whether the result is
        // an array or a list. The source list keeps its order.
        ulong state = _loop.Chance.State;
        ArrayUtils.RandomSortWithCopy(list, out int[] first);
        _loop.Chance.State = state;
        ArrayUtils.RandomSortWithCopy(list, out List<int> second);
        Assert.Equal(first, second);
        Assert.NotEqual(list, second);
        Assert.Equal(list, second.Order());
    }
}
