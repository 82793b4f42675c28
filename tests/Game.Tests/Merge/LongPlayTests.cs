/*
 * Plays random sequences of player actions on a whole game and checks after each action that
 * neither parts nor money have appeared or vanished. Play keeps its own books of the worth of each
 * kind and of the balance, and changes them only when a purchase or a sale succeeds. WorthIn works
 * out the same worth from the saved record, and Tell brings both into a form that can be compared.
 * As the check follows every action, a failure points to the first one that broke the balance.
 */
using CsCheck;
using Engine.Diagnostics;
using Engine.Input;
using Engine.Scenes;
using Game.Kinds;
using Game.Merge;
using Game.Merge.Board;
using Game.Profile.Records;

namespace Game.Tests.Merge;

public sealed class LongPlayTests
{
    private const CurrencyType Money = CurrencyType.GameSoft;

    private enum Deed
    {
        Buy,
        Drag,
        HalfADrag,
        Sell,
        EquipBest,
        AutoMerge,
        SwitchStyle,
        Leave,
        LoseFocus,
        Restart,
    }

    /// <summary>
    /// The numbers are weights that add up to 51, so about 20 of 51 deeds are drags and a restart
    /// is rare. Both places run from 0 to 20, the range that Place understands, and each play has
    /// 150 deeds.
    /// </summary>
    private static readonly Gen<(Deed Deed, int From, int To)[]> s_play = Gen.Select(
        Gen.Frequency(
            (12, Gen.Const(Deed.Buy)),
            (20, Gen.Const(Deed.Drag)),
            (3, Gen.Const(Deed.HalfADrag)),
            (3, Gen.Const(Deed.Sell)),
            (2, Gen.Const(Deed.EquipBest)),
            (2, Gen.Const(Deed.AutoMerge)),
            (4, Gen.Const(Deed.SwitchStyle)),
            (2, Gen.Const(Deed.Leave)),
            (2, Gen.Const(Deed.LoseFocus)),
            (1, Gen.Const(Deed.Restart))
        ),
        Gen.Int[0, 20],
        Gen.Int[0, 20]
    ).Array[150];

    /// <summary>
    /// Two equal parts are worth one of the next level, so whatever is merged or moved, the worth of a kind changes only
    /// by buying and selling, and money only by their prices.
    /// </summary>
    [Fact]
    public void Nothing_is_lost_and_nothing_comes_from_nothing() => s_play.Sample(Play, iter: 5, threads: 1);

    private static void Play((Deed Deed, int From, int To)[] deeds)
    {
        using IDisposable capture = Log.Capture([]);
        using var game = new BoardGame();
        game.Currencies.Transfer(Money, 100_000);
        game.Currencies.Transfer(CurrencyType.TechToken, 1000);
        // The books are opened after the gifts of money, so these do not count as a difference.
        Dictionary<PartType, long> worth = WorthIn(game.Record);
        double money = game.Currencies.GetBalance(Money);

        foreach ((Deed deed, int from, int to) in deeds)
        {
            // Both places are looked up anew for each deed, because a restart may have come in
            // between.
            SceneObject start = Place(game, from);
            SceneObject end = Place(game, to);
            switch (deed)
            {
                case Deed.Buy:
                    // Type and price are read before the purchase, since both can change once it
                    // succeeds.
                    PartType next = game.Shop.GetNextPartData().Item!.Value!.Type;
                    double price = game.Economy.GetNextPartCost(isMeta: true).amount;
                    if (game.Shop.TryBuyPart(new PartPurchaseArgs(true, false)))
                    {
                        money -= price;
                        // A bought part has level 0 and is worth 1. A refused purchase, for
                        // example on a full board, leaves the books alone.
                        worth[next] = worth.GetValueOrDefault(next) + 1;
                    }
                    break;
                case Deed.Drag:
                    game.Drag(start, end);
                    break;
                case Deed.HalfADrag:
                    // There is no release here, so the next deed starts with a part possibly still
                    // in the hand.
                    game.Press(start);
                    game.Move(end);
                    break;
                case Deed.Sell:
                    // A half-finished drag is ended first, because dropping that part may change
                    // what lies at the start. Only then is the item to be sold noted.
                    game.Release(end);
                    BodyItem? item = start.Get<ACell>()?.Item;
                    (PartType Type, int Level)? sold = item is null ? null : (item.Type, item.Level);
                    bool isPaid = false;
                    game.Board.Sales.Sold += _ => isPaid = true;
                    game.Drag(start, game.Board.Sales.Object);
                    if (sold is { } gone && isPaid)
                    {
                        // The player gets half the price of the next part, rounded up: a price of
                        // 13 brings 7.
                        money += Math.Ceiling(0.5 * game.Economy.GetNextPartCost(isMeta: true).amount);
                        // A part of level 3 takes 8 units with it, as many as the level 0 parts it
                        // would take to make it.
                        worth[gone.Type] -= 1L << gone.Level;
                    }
                    break;
                case Deed.EquipBest:
                    Gloomhold.Services.CallOnEquipBest();
                    break;
                case Deed.AutoMerge:
                    game.Controller.RunAutoMerge();
                    // The merging gets between 0 and 2 seconds, so the next deed may come in the
                    // middle of it.
                    game.Run(to * 0.1f);
                    break;
                case Deed.SwitchStyle:
                    // The remainder plus one gives 1, 2 or 3, so each of these styles gets its
                    // turn.
                    game.Controller.OnSelectStyle((ItemComplectType)(to % 3 + 1));
                    break;
                case Deed.Leave:
                    game.Controller.OnDeactivate();
                    game.Frame();
                    game.Controller.OnActivate();
                    break;
                case Deed.LoseFocus:
                    game.Loop.ChangeFocus(false);
                    game.Frame(new InputEvent(InputKind.FocusLost));
                    break;
                default:
                    game.Restart();
                    break;
            }
            game.Frame();
            Assert.Equal(Tell(worth), Tell(WorthIn(game.Record)));
            Assert.Equal(money, game.Currencies.GetBalance(Money), 1e-3);
        }
    }

    /// <summary>
    /// Numbers 0 to 15 are cells, 16 to 19 are the four slots and 20 is the hero, so 17 means slot
    /// 1.
    /// </summary>
    private static SceneObject Place(BoardGame game, int place) =>
        place < 16 ? game.Cells[place].Object
        : place < 20 ? game.Board.Slots.ItemCells[place - 16].Object
        : game.Board.Hero;

    /// <summary>
    /// Kinds with no worth left are dropped and the rest sorted, so a kind that was sold out reads
    /// the same as one that is missing from the record.
    /// </summary>
    private static string Tell(Dictionary<PartType, long> worth) =>
        string.Join(
            ' ',
            worth.Where(part => part.Value > 0).OrderBy(part => part.Key).Select(part => $"{part.Key}={part.Value}")
        );

    /// <summary>
    /// Parts can lie on the grid of a style that is not selected, in its reserve, or on any hero.
    /// Leaving one of these out would make a plain move look like a loss.
    /// </summary>
    private static Dictionary<PartType, long> WorthIn(SurvivorUserData record)
    {
        var items = new List<SurvivorUserData.CellItemSave>();
        foreach (ItemComplectType style in Enum.GetValues<ItemComplectType>())
            if (record.Heroes.TryGetGridSaveForCurrentHero(style, out GridSave? save))
                items.AddRange(save.GridItems.Concat(save.ReservItems));
        foreach (HeroesType hero in Enum.GetValues<HeroesType>())
            if (record.Heroes.TryGetHeroData(hero, out HeroData? data))
                items.AddRange(data.EquipedItems);
        return items.GroupBy(item => item.type).ToDictionary(kind => kind.Key, kind => kind.Sum(item => 1L << item.level));
    }
}
