/*
 * Tests two ways of spending coins on the board: buying locked cells and buying parts from the
 * vending machine. Both use the services of a BoardGame, while the sellers themselves are put
 * together here by hand, with bare buttons, labels and images in place of the game's own. The
 * tests set the balance, click, and compare the coins, locks and items afterwards. Time is run on
 * where the machine has to finish turning.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Merge;
using Game.Merge.Board;
using Game.Merge.Purchase;
using Toolkit.Events;

namespace Game.Tests.Merge;

public sealed class CellSaleTests : IDisposable
{
    /// <summary>
    /// The pattern for a price tag. The label and the padlock are made first, because the button
    /// component is handed both as it is added.
    /// </summary>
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
        // The pattern is set while the component is being added, and the currencies follow before
        // the first frame, so the manager has both when it starts to run.
        _sale = _game.Loop.Lasting.Create("Sale").Add<PurchaseCellManager>(sale => sale.OriginButton = s_tag);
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
        // The second child is the tag of the second cell put up for sale, the cheap one.
        PurchaseCellButton tag = _sale.Object.Children[1].Require<PurchaseCellButton>();

        // One coin short of 100: the cell stays locked, and the dearer one is not yet offered at
        // all.
        _game.Currencies.Transfer(CurrencyType.GameSoft, 99);
        tag.Button.Click();
        Assert.True(cheap.IsLocked);
        Assert.Equal(PurchaseCellState.LockAndHide, dear.PurchaseState);

        // 99 and 51 make 150, so the purchase leaves 50.
        _game.Currencies.Transfer(CurrencyType.GameSoft, 51);
        tag.Button.Click();
        // Buying again through the same tag must change nothing; a second charge would show in the
        // balance below.
        tag.TryBuy();
        Assert.False(cheap.IsLocked);
        Assert.Equal(50, _game.Currencies.GetBalance(CurrencyType.GameSoft));
        // With the cheap cell gone the dearer one is offered, which turns its state from
        // LockAndHide to Lock, but it is still to be paid for.
        Assert.Equal((true, PurchaseCellState.Lock), (dear.IsLocked, dear.PurchaseState));
    }

    [Fact]
    public void A_vending_machine_sells_one_part_at_a_time()
    {
        SceneObject root = _game.Loop.Lasting.Create("Vending");
        BodyItemVending machine = root.Add<BodyItemVending>(made =>
            (made.ItemSpawnPoint, made.Barel) = (root, root.AddChild("Barrel"))
        );
        ItemPurchasePanel panel = root.Add<ItemPurchasePanel>(made =>
        {
            (made.PurchaseButton, made.Vending) = (root.Add<Button>(), machine);
            (made.ActiveSubCanvas, made.DisableSubCanvas) = (AddFace(root), AddFace(root));
        });
        panel.Construct(_game.Shop);
        // Far more than two parts cost, so a refused click cannot be put down to a lack of coins.
        _game.Currencies.Set(CurrencyType.GameSoft, 1e6);
        panel.Activate();
        int before = _game.Provider.CountItemsOnGrid();

        panel.PurchaseButton.Click();
        // Comes while the barrel still turns and must not buy a second part.
        panel.PurchaseButton.Click();
        Assert.Equal(before + 1, _game.Provider.CountItemsOnGrid());
        BodyItem bought = _game.Cells.Last(cell => cell.Item is not null).Item!;
        // The part already has its cell, but stays at size zero without its indicator until the
        // machine has brought it out.
        Assert.Equal((0, false), (bought.Transform.LocalScale.X, bought.Indicator!.Object.ActiveSelf));
        // A little longer than the barrel turns, so the part has arrived whatever frame the turn
        // ends in.
        _game.Run(machine.BarelRotateDuration + 0.1f);
        Assert.Equal((1, true), (bought.Transform.LocalScale.X, bought.Indicator!.Object.ActiveSelf));
        Assert.Equal(bought.Cell!.Transform.Position, bought.Transform.Position);
        // Once the part has arrived the machine sells again.
        panel.PurchaseButton.Click();
        Assert.Equal(before + 2, _game.Provider.CountItemsOnGrid());

        // A price sent with the event is shown as it is; the text goes on after the 7, so just its
        // beginning is compared.
        EventAggregator.Invoke(new UpdateItemPurchaseCostVisual(new CurrencyPack(CurrencyType.GameSoft, 7)));
        Assert.StartsWith("7 ", panel.ActiveSubCanvas.CostText.Text, StringComparison.Ordinal);
        _game.Currencies.Set(CurrencyType.GameSoft, 0);
        // Sent without a price this time. With no coins left, the active face has to fade out
        // fully within the 0.3 seconds.
        EventAggregator.Invoke(new UpdateItemPurchaseCostVisual());
        _game.Run(0.3f);
        Assert.Equal(0, panel.ActiveSubCanvas.Group.Alpha);
    }

    private static PurchaseSubCanvas AddFace(SceneObject root)
    {
        SceneObject face = root.AddChild("Face");
        // The group and the label share one object, so fading the group fades the price with it.
        return face.Add<PurchaseSubCanvas>(made => (made.Group, made.CostText) = (face.Add<CanvasGroup>(), face.Add<Label>()));
    }
}
