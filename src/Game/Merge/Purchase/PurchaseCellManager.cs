using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks;
using Game.Merge.Board;
using Orix.Saves;
using Toolkit.Windows;

namespace Game.Merge.Purchase;

/// <summary>Sells the locked cells of the board one after another, the cheapest first.</summary>
public sealed class PurchaseCellManager : ShapeFollower
{
    private readonly List<PurchaseCellButton> _purchaseButtons = [];
    private CurrenciesService _currencies = null!;
    private ISavesHelper _saves = null!;
    private PurchaseCellButton? _lowCostCell;

    public Template OriginButton { get; set; } = null!;

    /// <summary>The one that looks at the board.</summary>
    public Camera Camera { get; set; } = null!;

    /// <summary>Tells the player who taps a price too early what to do about it.</summary>
    public LockCellMessage? LockCellMessage { get; set; }

    public void Construct(CurrenciesService currencies, ISavesHelper saves) => (_currencies, _saves) = (currencies, saves);

    /// <summary>Locks a cell until it is bought. One that has been bought stays open.</summary>
    public void SetLockCell(Cell cell, double cost)
    {
        bool isBought = _saves.GetDataOrDefault<PurchasedCells>().Cells.Contains(cell.Index);
        cell.SetLock(!isBought);
        if (isBought)
            return;
        PurchaseCellButton button = OriginButton.AddTo(Object).Require<PurchaseCellButton>();
        button.Init(this);
        button.SetData(cell, cost);
        PutOnCell(button);
        button.UpdateView(PurchaseCellState.LockAndHide);
        _purchaseButtons.Add(button);
    }

    public void OnPurchse(PurchaseCellButton button)
    {
        (Cell cell, double cost) = button.Data;
        if (!_currencies.HasBalance(CurrencyType.GameSoft, cost) || !_purchaseButtons.Remove(button))
            return;
        if (_lowCostCell == button)
            _lowCostCell = null;
        cell.SetLock(false);
        _saves.GetDataOrDefault<PurchasedCells>().Cells.Add(cell.Index);
        cell.SetState(PurchaseCellState.Unlock);
        button.Object.Destroy();
        // Last, since the new balance already puts the next cell on offer.
        Spend(cost);
    }

    /// <summary>Hides all prices, and finds the lowest. Of equal ones the first counts.</summary>
    public bool GetLowCost([NotNullWhen(true)] out PurchaseCellButton? button)
    {
        foreach (PurchaseCellButton each in _purchaseButtons)
            each.UpdateView(PurchaseCellState.LockAndHide);
        button = _purchaseButtons.MinBy(each => each.Data.cellCost);
        return button is not null;
    }

    public void LowCostCellUpdateView(double balance)
    {
        if (_lowCostCell is not { } button)
            return;
        PurchaseCellState state = balance >= button.Data.cellCost ? PurchaseCellState.Ready : PurchaseCellState.Lock;
        button.UpdateView(state);
        button.Data.targetCell.SetState(state);
    }

    public void Spend(double cost) => _currencies.Withdraw(CurrencyType.GameSoft, cost);

    protected override void WhenStarted() => _currencies.OnCurrencyChange += Follow;

    protected override void WhenDestroyed() => _currencies?.OnCurrencyChange -= Follow;

    protected override void Fit(Stage stage) => _purchaseButtons.ForEach(PutOnCell);

    private void PutOnCell(PurchaseCellButton button)
    {
        Vector3 pixel = Camera.ToScreen(button.Data.targetCell.Transform.Position);
        button.Object.Require<Rect>().AnchoredPosition = Object.Require<Rect>().ToLocal(new Vector2(pixel.X, pixel.Y));
    }

    private void Follow(CurrencyType type, double balance)
    {
        if (type != CurrencyType.GameSoft || !IsActiveAndEnabled || UIEvents.IsWindowOpen(TutorialScreen.Menu_FirstEnter))
            return;
        if (_lowCostCell is not null || GetLowCost(out _lowCostCell))
            LowCostCellUpdateView(balance);
    }
}
