using Orix.Saves;

namespace Game.Merge.Purchase;

/// <summary>The cells of the board that the player has bought, by their places.</summary>
[Save("PurchasedCells", "MainMenu")]
public sealed class PurchasedCells
{
    public HashSet<int> Cells { get; init; } = [];
}
