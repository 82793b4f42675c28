/*
 * Shows what one locked cell costs and passes a tap to the PurchaseCellManager, which decides on
 * the sale. SetLockCell calls Init, SetData and UpdateView in this order; UpdateView needs the
 * cell that SetData has stored.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Merge.Board;
using Toolkit.Texts;

namespace Game.Merge.Purchase;

/// <summary>
/// The manager offers the lowest cellCost first and takes it in GameSoft.
/// </summary>
public readonly record struct PurchaseCellData(Cell targetCell, double cellCost);

/// <summary>The price tag on a locked cell.</summary>
public sealed class PurchaseCellButton : Component
{
    private PurchaseCellManager _purchaseManager = null!;

    public Button Button { get; set; } = null!;
    public Label CostText { get; set; } = null!;
    public Image LockImage { get; set; } = null!;
    public (Colour Lock, Colour Text) Locked { get; set; } = (Colour.FromRgb(0xA79BC4), Colour.FromRgb(0xD9CCF5));
    public (Colour Lock, Colour Text) Unlocked { get; set; } = (Colour.FromRgb(Palette.Sun), Colour.White);

    public PurchaseCellData Data { get; private set; }

    public void Init(PurchaseCellManager manager)
    {
        _purchaseManager = manager;
        Button.Clicked.Add(TryBuy);
    }

    public void SetData(Cell cell, double cost)
    {
        Data = new(cell, cost);
        // A cost of zero or less reads as free.
        if (cost > 0)
            CostText.Append("UNLOCK <br>").AppendShortNum(cost).Append("<sprite=0>").End();
        else
            CostText.Text = "FREE";
    }

    /// <summary>Also shows it on the cell.</summary>
    public void UpdateView(PurchaseCellState state)
    {
        // Only Ready accepts taps. The colours below follow from Interactable, so it has to be set
        // before them.
        Button.Interactable = state == PurchaseCellState.Ready;
        // Hides just the price; the lock image stays.
        CostText.Object.ActiveSelf = state != PurchaseCellState.LockAndHide;
        (LockImage.Tint, CostText.Tint) = Button.Interactable ? Unlocked : Locked;
        Data.targetCell.SetState(state);
    }

    public void TryBuy() => _purchaseManager.OnPurchse(this);
}
