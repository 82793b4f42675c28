/*
 * Checks the prices of parts, the currency balances, and the purchases that connect the two.
 * Expected costs are worked out separately by Price and compared with what the game's economy
 * says. Most tests set the balance first, then buy or ask, and look at the balance or the purchase
 * count afterwards. The two tests of the currency service also listen to its change event, to pin
 * down which calls report a change.
 */
using System.Globalization;
using Engine.Diagnostics;
using Game.Kinds;
using Game.Merge;
using Game.Merge.Board;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell;

namespace Game.Tests.Merge;

public sealed class EconomyTests : IDisposable
{
    private const CurrencyType Money = CurrencyType.GameSoft;

    private readonly IDisposable _capture = Log.Capture([]);
    private readonly BoardGame _game = new();

    public void Dispose()
    {
        _game.Dispose();
        _capture.Dispose();
    }

    // Parts cost 10, and each 1.15 times the last, in whole coins.
    private static double Price(int step) => Math.Round(10 * Math.Pow(1.15, step));

    [Theory]
    [InlineData(0, 3, "")]
    [InlineData(-1, 3, "")]
    [InlineData(0.5f, 3, "0.5*3")]
    [InlineData(1, 3, "1*3")]
    [InlineData(2.5f, 3, "1*3 1*4 0.5*5")]
    [InlineData(3, 0, "1*0 1*1 1*2")]
    public void Parts_cost_their_sum(float parts, int bought, string sharesOfSteps)
    {
        // The method returns a reference, so this assignment sets the stored count from which the
        // next price follows.
        _game.Economy.GetItemPuchaseCount(isMeta: true) = bought;
        // For 2.5 parts after 3 bought, the shares are 15, 17 and half of 20, together 42. An
        // empty text has no terms and sums to 0.
        double expected = sharesOfSteps
            .Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(term => term.Split('*'))
            .Sum(term => double.Parse(term[0], CultureInfo.InvariantCulture) * Price(term[1][0] - '0'));
        CurrencyPack cost = _game.Economy.GetCharacterPartsCost(parts, isMeta: true);
        Assert.Equal((Money, Math.Round(expected, 6)), (cost.type, Math.Round(cost.amount, 6)));
        // Asking for a cost must not count as buying.
        Assert.Equal(bought, _game.Economy.GetItemPuchaseCount(isMeta: true));
    }

    [Fact]
    public void A_reward_out_of_all_measure_is_there_at_once()
    {
        // Twice as many parts cost the same, so the sum has stopped growing by 10,000 parts.
        double most = _game.Economy.GetCharacterPartsCost(10_000, isMeta: true).amount;
        Assert.Equal(most, _game.Economy.GetCharacterPartsCost(20_000, isMeta: true).amount);
    }

    [Theory]
    [InlineData(9.99, 0)]
    [InlineData(10, 1)]
    [InlineData(22, 2)]
    [InlineData(1e12, 100)]
    public void The_balance_pays_for_so_many_parts(double money, int parts)
    {
        _game.Currencies.Set(Money, money);
        // The first two parts cost 10 and 12, so 22 pays for exactly two. 1e12 would cover more
        // than 160 parts, so the last row shows that the answer stops at 100.
        Assert.Equal(parts, _game.Economy.GetAvailableItemsForBuy(isMeta: true));
    }

    [Theory]
    [InlineData(10, false, false, true)]
    [InlineData(9.99, false, false, false)]
    [InlineData(0, true, false, true)]
    [InlineData(100, false, true, false)]
    [InlineData(100, true, true, false)]
    public void A_part_is_paid_for_when_it_lies_on_the_board_and_only_then(double money, bool isFree, bool isFull, bool isBought)
    {
        if (isFull)
            _game.Board.Grid.SetBlock(true);
        _game.Currencies.Set(Money, money);
        string before = _game.Grid;
        // The type is read before the purchase, because afterwards the shop may already offer
        // another part.
        var next = _game.Shop.GetNextPartData().Item!.Value!.Type;

        Assert.Equal(isBought, _game.Shop.TryBuyPart(new PartPurchaseArgs(playFx: true, isFree), out Cell? cell));
        Assert.Equal(isBought && !isFree ? money - 10 : money, _game.Currencies.GetBalance(Money));
        // A free part counts as a purchase too, so it moves the price on just like a paid one.
        Assert.Equal(isBought ? 1 : 0, _game.Economy.GetItemPuchaseCount(isMeta: true));
        Assert.Equal(isBought ? $"0:{next}:0" : before, _game.Grid);
        Assert.Equal(isBought, cell is not null);
    }

    [Fact]
    public void A_new_player_can_afford_four_parts()
    {
        SurvivorUserData player = NewPlayer.Create(GameContent.Of(_game.Loop)).SurvivorData;
        _game.Currencies.Set(Money, player.currenciesData.currencies[Money]);
        // The first four parts cost 10, 12, 13 and 15, and the fifth 17, so a new player must
        // start with at least 50 and less than 67.
        Assert.Equal(4, _game.Economy.GetAvailableItemsForBuy(isMeta: true));
    }

    [Fact]
    public void Money_is_never_less_than_nothing_nor_more_than_a_number()
    {
        CurrenciesService money = _game.Currencies;
        var heard = new List<double>();
        money.OnCurrencyChange += (_, balance) => heard.Add(balance);
        money.Set(Money, 5);
        Assert.True(money.HasBalance(Money, 5));
        // Withdraw takes no more than there is and returns what it really took: 5 of the 7 asked
        // for.
        Assert.Equal(5, money.Withdraw(Money, 7));
        money.Transfer(Money, double.MaxValue);
        money.Transfer(Money, double.MaxValue);
        // The 5 is missing here because Set raises no event. The second transfer would overflow to
        // infinity, yet the balance stays at the largest double and is still reported.
        Assert.Equal([0, double.MaxValue, double.MaxValue], heard);
        money.Set(Money, -1);
        Assert.Equal(0, money.GetBalance(Money));
    }

    [Fact]
    public void An_old_record_learns_new_kinds_of_money_and_keeps_the_others()
    {
        var saves = _game.Services.Resolve<SavesService>();
        CurrenciesService.Data saved = saves.ActualData.SurvivorData.currenciesData;
        // The record is cut down to one kind of money, so Initialize has to add the others, and it
        // reports each one it adds.
        saved.currencies = new() { [Money] = 7 };
        var money = new CurrenciesService(saves);
        var heard = new List<CurrencyType>();
        money.OnCurrencyChange += (kind, _) => heard.Add(kind);
        money.Initialize();
        Assert.Equal(Enum.GetValues<CurrencyType>().Where(kind => kind != Money), heard);
        Assert.Equal(7, money.GetBalance(Money));

        saves.ActualData.SurvivorData.currenciesData = null!;
        new CurrenciesService(saves).Initialize();
        // This asks the earlier service, whose balance was 7 a moment ago: it reads the record
        // anew instead of keeping its own copy.
        Assert.Equal(0, money.GetBalance(Money));
    }

    [Fact]
    public void An_upgrade_may_be_free()
    {
        // One coin short of the cost, so only the free upgrade can succeed, and it must leave the
        // balance alone.
        double money = _game.Economy.GetUpgradeClickIncCost().amount - 1;
        _game.Currencies.Set(Money, money);
        Assert.False(_game.Economy.TryBuyIncUpgrade(isFree: false));
        Assert.True(_game.Economy.TryBuyIncUpgrade(isFree: true));
        Assert.Equal((money, 1), (_game.Currencies.GetBalance(Money), _game.Economy.GetCurrUpgradeClickIncLvlIndex()));
    }
}
