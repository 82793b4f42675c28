/*
 * Checks that line and grid layouts place and size the children of a box, and that a box can take
 * its height from them. Nothing is read until the loop has run a frame, because that is when the
 * layout does its work. Expected places are child centres measured from the middle of the box.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Scenes;

namespace Engine.Tests.Interface;

public class LayoutTests
{
    /// <summary>
    /// A row takes 3 * 80 + 2 * 20 = 280 and starts at -140, so its first centre is -100. Aligned
    /// right it ends at 310. A flexible middle child takes the free 340 and becomes 420 wide.
    /// </summary>
    [Theory]
    [InlineData("row", "-100,0 0,0 100,0")]
    [InlineData("row right", "70,0 170,0 270,0")]
    [InlineData("row flexible", "-270,0 0,0 270,0")]
    [InlineData("column", "0,80 0,0 0,-80")]
    [InlineData("column filled", "0,80 0,0 0,-80")]
    [InlineData("grid 2", "-50,40 50,40 -50,-40")]
    [InlineData("grid", "-100,0 0,0 100,0")]
    public void Children_stand_where_the_rule_puts_them(string rule, string places)
    {
        var screen = new Screen();
        SceneObject box = screen.Box("box", 0, 0, 620, 400);
        // The children start at 7,7, which is none of the expected places, so a child left unmoved
        // shows up.
        for (int i = 0; i < 3; i++)
            screen.Box($"{i}", 7, 7, 80, 60, box);
        // An inactive child must take no room; a fourth place would shift the centred rows.
        screen.Box("hidden", 0, 0, 80, 60, box).ActiveSelf = false;
        Layout layout = rule.StartsWith("grid", StringComparison.Ordinal)
            ? box.Add<GridLayout>(grid => (grid.CellSize, grid.Columns) = (new Vector2(80, 60), rule == "grid 2" ? 2 : 0))
            : box.Add<LineLayout>(line =>
                (line.IsColumn, line.FillsAcross) = (rule[0] == 'c', rule.EndsWith("filled", StringComparison.Ordinal))
            );
        layout.Spacing = new Vector2(20);
        if (rule == "row right")
            layout.Alignment = new Vector2(1, 0.5f);
        if (rule == "row flexible")
            box.Children[1].Add<LayoutElement>().Flexible = 1;

        screen.Loop.RunFrame(0.02f);
        screen.Loop.RunFrame(0.02f);

        Assert.Equal(
            places,
            string.Join(
                ' ',
                box.Children.Take(3).Select(child => $"{child.Transform.Position.X:0},{child.Transform.Position.Y:0}")
            )
        );
        Assert.Equal(
            rule == "column filled" ? 620
                : rule == "row flexible" ? 420
                : 80,
            box.Children[1].Require<Rect>().Size.X
        );
    }

    [Fact]
    public void A_layout_fits_its_children_and_leaves_them_alone_until_something_changes()
    {
        var screen = new Screen();
        SceneObject box = screen.Box("box", 0, 0, 300, 10);
        box.Add<LineLayout>(line => (line.IsColumn, line.FitsHeight, line.Padding) = (true, true, new Vector4(5)));
        SceneObject first = screen.Box("first", 0, 0, 50, 40, box);
        screen.Loop.RunFrame(0.02f);
        // 40 for the child plus 5 of padding above and below.
        Assert.Equal(50, box.Require<Rect>().Size.Y);

        first.Transform.LocalPosition += new Vector3(9, 0, 0);
        Vector3 moved = first.Transform.Position;
        screen.Loop.RunFrame(0.02f);
        Assert.Equal(moved, first.Transform.Position);

        screen.Box("second", 0, 0, 50, 30, box);
        screen.Loop.RunFrame(0.02f);
        Assert.Equal(80, box.Require<Rect>().Size.Y);
        // The new child made the layout run again, which also undid the shift of 9.
        Assert.Equal(0, first.Transform.Position.X);
    }
}
