namespace Game.Merge.Purchase;

/// <summary>How a cell that is for sale stands.</summary>
public enum PurchaseCellState
{
    /// <summary>Next in line, but too dear as yet.</summary>
    Lock = 0,
    Ready = 1,

    /// <summary>A cheaper one comes first.</summary>
    LockAndHide = 2,
    Unlock = 3,
}
