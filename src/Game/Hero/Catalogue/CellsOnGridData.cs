using Game.Merge.Board;

namespace Game.Hero.Catalogue;

/// <summary>A cell of a merge grid as a designer lays it out.</summary>
public struct CellsOnGridData
{
    public Cell? cell;
    public bool isLock;

    /// <summary>Opens it, if it is locked.</summary>
    public double cost;

    public void AddCell(Cell added) => cell = added;
}
