using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Merge;
using Game.Merge.Board;
using Game.Merge.Purchase;

namespace Game.Tests.Merge;

public sealed class CellSaleTests : IDisposable
{
    private static readonly Template s_tag = new(
        "Tag",
        root =>
        {
            root.Add<Rect>();
            Label cost = root.AddChild("Cost").Add<Label>();
            Image padlock = root.AddChild("Lock").Add<Image>();
            root.Add<PurchaseCellButton>(tag => (tag.Button, tag.CostText, tag.LockImage) = (root.Add<Button>(), cost, padlock));
        }
    );

    private readonly BoardGame _game = new();
    private readonly PurchaseCellManager _sale;

    public CellSaleTests()
    {
        SceneObject canvas = _game.Loop.Lasting.Create("Sale");
        canvas.Add<Canvas>();
        Camera camera = _game.Loop.Lasting.Create("Eye").Add<Camera>();
        _sale = canvas.Add<PurchaseCellManager>(sale => (sale.OriginButton, sale.Camera) = (s_tag, camera));
        _sale.Construct(_game.Currencies);
        _game.Frame();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_cheapest_cell_is_sold_first_and_only_for_its_price()
    {
        _game.Currencies.Set(CurrencyType.GameSoft, 0);
        (Cell dear, Cell cheap) = (_game.Cells[10], _game.Cells[11]);
        dear.SetLock(true);
        cheap.SetLock(true);
        _sale.SetLockCell(dear, 300);
        _sale.SetLockCell(cheap, 100);
        PurchaseCellButton tag = _sale.Object.Children[1].Require<PurchaseCellButton>();

        _game.Currencies.Transfer(CurrencyType.GameSoft, 99);
        tag.Button.Click();
        Assert.True(cheap.IsLocked);
        Assert.Null(dear.PurchaseState);

        _game.Currencies.Transfer(CurrencyType.GameSoft, 51);
        tag.Button.Click();
        tag.TryBuy();
        Assert.False(cheap.IsLocked);
        Assert.Equal(50, _game.Currencies.GetBalance(CurrencyType.GameSoft));
        Assert.Equal((true, PurchaseCellState.Lock), (dear.IsLocked, dear.PurchaseState));
    }
}
