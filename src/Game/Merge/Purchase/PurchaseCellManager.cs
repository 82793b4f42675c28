using System.Diagnostics.CodeAnalysis;
using Engine.Scenes;
using Game.Kinds;
using Game.Merge.Board;
using Toolkit.Windows;

namespace Game.Merge.Purchase;

/// <summary>
/// Sells locked cells of a board one after another, the cheapest first. On the menu's board cells open with their parts.
/// Whoever sells cells also keeps which ones were bought.
/// </summary>
public sealed class PurchaseCellManager : Component
{
    private readonly List<PurchaseCellButton> _purchaseButtons = [];
    private CurrenciesService _currencies = null!;
    private PurchaseCellButton? _lowCostCell;

    /// <summary>A canvas of its own, which lies on its cell.</summary>
    public Template OriginButton { get; set; } = null!;

    public void Construct(CurrenciesService currencies) => _currencies = currencies;

    public void SetLockCell(Cell cell, double cost)
    {
        PurchaseCellButton button = OriginButton.AddTo(Object).Require<PurchaseCellButton>();
        button.Transform.Position = cell.Transform.Position;
        button.Init(this);
        button.SetData(cell, cost);
        button.UpdateView(PurchaseCellState.LockAndHide);
        _purchaseButtons.Add(button);
    }

    public void OnPurchse(PurchaseCellButton button)
    {
        (Cell cell, double cost) = button.Data;
        if (!_currencies.HasBalance(CurrencyType.GameSoft, cost) || button != _lowCostCell)
            return;
        _lowCostCell = null;
        _purchaseButtons.Remove(button);
        cell.SetLock(false);
        cell.SetState(PurchaseCellState.Unlock);
        button.Object.Destroy();
        // Last, since the new balance already puts the next cell on offer.
        Spend(cost);
    }

    /// <summary>Hides all prices, and finds the lowest. Of equal ones the first counts.</summary>
    public bool GetLowCost([NotNullWhen(true)] out PurchaseCellButton? button)
    {
        _purchaseButtons.ForEach(each => each.UpdateView(PurchaseCellState.LockAndHide));
        button = _purchaseButtons.MinBy(each => each.Data.cellCost);
        return button is not null;
    }

    public void LowCostCellUpdateView(double balance) =>
        _lowCostCell?.UpdateView(balance >= _lowCostCell.Data.cellCost ? PurchaseCellState.Ready : PurchaseCellState.Lock);

    public void Spend(double cost) => _currencies.Withdraw(CurrencyType.GameSoft, cost);

    protected override void WhenStarted() => _currencies.OnCurrencyChange += Follow;

    protected override void WhenDestroyed() => _currencies?.OnCurrencyChange -= Follow;

    private void Follow(CurrencyType type, double balance)
    {
        if (type != CurrencyType.GameSoft || !IsActiveAndEnabled || UIEvents.IsWindowOpen(TutorialScreen.Menu_FirstEnter))
            return;
        if (_lowCostCell is not null || GetLowCost(out _lowCostCell))
            LowCostCellUpdateView(balance);
    }
}
