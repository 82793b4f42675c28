/*
 * Lays children out in equal cells: Place works out the columns, the rows and the size of the
 * whole block, aligns that block within the inner room and puts the children into it one after
 * another.
 */
using System.Numerics;

namespace Engine.Interface;

/// <summary>Equal cells, filled row by row from the upper left.</summary>
public sealed class GridLayout : Layout
{
    public Vector2 CellSize { get; set; } = new(100);

    /// <summary>0: as many as fit.</summary>
    public int Columns { get; set; }

    protected override int Rule => HashCode.Combine(CellSize, Columns);

    protected override Vector2 Place(IReadOnlyList<Rect> children, Vector2 inner)
    {
        Vector2 step = CellSize + Spacing;
        // The last column has no spacing after it, so one spacing is added to the room: 320 units
        // with cells of 100 and spacing of 10 give 330 / 110, thus 3 columns.
        int columns = Columns > 0 ? Columns : Math.Max(1, (int)((inner.X + Spacing.X + 0.01f) / MathF.Max(step.X, 1)));
        int rows = (children.Count + columns - 1) / columns;
        Vector2 taken = Vector2.Max(new Vector2(Math.Min(columns, children.Count), rows) * step - Spacing, Vector2.Zero);
        Vector2 corner = (inner - taken) * new Vector2(Alignment.X, 1 - Alignment.Y);
        for (int i = 0; i < children.Count; i++)
            Put(children[i], corner + new Vector2(i % columns, i / columns) * step, CellSize);
        return taken;
    }
}
