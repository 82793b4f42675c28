/*
 * Hangs a child with a Furnishing under the board's grid, under its cells and under the player's
 * slots, with one model key for each of the three kinds.
 */
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;
using Game.Merge.Board;

namespace Game.Menu.Station;

/// <summary>Puts the clay under the cells of the merge board.</summary>
internal static class MergeTableLook
{
    private static readonly ModelKey s_tray = new("merge-tray");
    private static readonly ModelKey s_cell = new("merge-cell");
    private static readonly ModelKey s_slot = new("merge-slot");

    public static readonly ModelKey[] Models = [s_tray, s_cell, s_slot];

    /// <summary>
    /// Reads cells and slots once, so call it when the board is complete; a second call would add a
    /// second layer.
    /// </summary>
    public static void AddTo(MergeBoard board)
    {
        Add(board.Grid.Object, s_tray);
        foreach (Cell cell in board.Grid.Cells)
            Add(cell.Object, s_cell);
        foreach (PlayerItemCell slot in board.Slots.ItemCells)
            Add(slot.Object, s_slot);
    }

    private static void Add(SceneObject to, ModelKey model) =>
        to.AddChild("Clay").Add<Furnishing>(furnishing => furnishing.Model = model);
}
