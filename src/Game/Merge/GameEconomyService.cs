using Engine.Scenes;
using Game.Battle.Loot;
using Game.Kinds;
using Game.Profile.Formulas;
using Game.Profile.Records;
using Game.Profile.Remote;
using Game.Profile.Saves;
using Game.Shell;
using Game.Shell.Mediation;

namespace Game.Merge;

/// <summary>
/// What parts cost and taps bring, by what was bought so far. Rewards are measured in parts too:
/// one worth two parts pays what the next two would cost.
/// </summary>
public sealed class GameEconomyService(GameLoop loop, SavesService savesService, CurrenciesService currencies) : IPartPrices
{
    private const int MostPartsAtOnce = 100;

    /// <summary>No fight comes near it. With a factor far too large in its settings the game would stand still over the sum.</summary>
    private const int MostPartsPaid = 10_000;

    /// <summary>Lives in the player's record alone, like the money.</summary>
    public GameEconomyData GameEconomyData
    {
        get => savesService.ActualData.SurvivorData.gameEconomy;
        set => savesService.ActualData.SurvivorData.gameEconomy = value;
    }

    /// <summary>Prices must never be missing, or parts would be free: what remote ones leave out is as it was built in.</summary>
    private ClickerConfig.Economy Formulas
    {
        get
        {
            ClickerConfig.Economy remote = NetworkMediator.TryGetRemoteConfig(out RemoteConfigs? configs)
                ? configs.clicker.economy
                : default;
            ClickerConfig.Economy own = GameContent.Of(loop).Read<RemoteConfigs>(RemoteContent.SurvConfig).clicker.economy;
            return new ClickerConfig.Economy(
                remote.buyPartCostFormula ?? own.buyPartCostFormula,
                remote.incomeByTapFormula ?? own.incomeByTapFormula,
                remote.upgradeIncCostFormula ?? own.upgradeIncCostFormula
            );
        }
    }

    public ref int GetItemPuchaseCount(bool isMeta) =>
        ref isMeta
            ? ref GameEconomyData.partsShopData.meta_PartsPurchased
            : ref GameEconomyData.partsShopData.battle_PartsPurchased;

    public void IncreaseBodyItemPuchaseCount(bool isMeta) => GetItemPuchaseCount(isMeta)++;

    /// <summary>The shop inside a battle has no prices.</summary>
    public CurrencyPack GetPartCostByPurchasedCount(int partsPurchased, bool isMeta) =>
        WholePrice(isMeta ? Formulas.buyPartCostFormula : null, partsPurchased);

    public CurrencyPack GetNextPartCost(bool isMeta) => GetPartCostByPurchasedCount(GetItemPuchaseCount(isMeta), isMeta);

    /// <summary>The next parts together; of a part that isn't whole, its share.</summary>
    public CurrencyPack GetCharacterPartsCost(float partsCount, bool isMeta)
    {
        ExponentialGrowthFormula? formula = isMeta ? Formulas.buyPartCostFormula : null;
        if (!(partsCount > 0))
            return WholePrice(formula, 0) with { amount = 0 };
        partsCount = Math.Min(partsCount, MostPartsPaid);
        int next = GetItemPuchaseCount(isMeta);
        int whole = (int)partsCount;
        CurrencyPack sum = WholePrice(formula, next) with { amount = 0 };
        for (int i = 0; i < whole; i++)
            sum += WholePrice(formula, next + i).amount;
        float rest = partsCount - whole;
        return rest > 0 ? sum + WholePrice(formula, next + whole).amount * rest : sum;
    }

    CurrencyPack IPartPrices.GetCharacterPartsCost(float count) => GetCharacterPartsCost(count, isMeta: true);

    /// <summary>How many parts in a row the balance pays for.</summary>
    public int GetAvailableItemsForBuy(bool isMeta)
    {
        ExponentialGrowthFormula? formula = isMeta ? Formulas.buyPartCostFormula : null;
        int next = GetItemPuchaseCount(isMeta);
        double sum = 0;
        for (int count = 0; count < MostPartsAtOnce; count++)
        {
            CurrencyPack price = WholePrice(formula, next + count);
            sum += price.amount;
            if (!currencies.HasBalance(price.type, sum))
                return count;
        }
        return MostPartsAtOnce;
    }

    /// <param name="levelsMore">As if so many more upgrades were bought.</param>
    public CurrencyPack GetClickIncValue(int levelsMore = 0) =>
        PriceAt(Formulas.incomeByTapFormula, GameEconomyData.clickerData.incUpgradeLvl + levelsMore);

    public CurrencyPack GetUpgradeClickIncCost() =>
        WholePrice(Formulas.upgradeIncCostFormula, GameEconomyData.clickerData.incUpgradeLvl);

    public ref int GetCurrUpgradeClickIncLvlIndex() => ref GameEconomyData.clickerData.incUpgradeLvl;

    public bool TryBuyIncUpgrade(bool isFree)
    {
        CurrencyPack price = GetUpgradeClickIncCost();
        if (!isFree && !currencies.HasBalance(price))
            return false;
        GameEconomyData.clickerData.incUpgradeLvl++;
        if (!isFree)
            currencies.Withdraw(price);
        return true;
    }

    /// <summary>In whole coins: what the button says is what goes.</summary>
    private static CurrencyPack WholePrice(ExponentialGrowthFormula? formula, int step)
    {
        CurrencyPack price = PriceAt(formula, step);
        return price with { amount = Math.Round(price.amount) };
    }

    private static CurrencyPack PriceAt(ExponentialGrowthFormula? formula, int step)
    {
        formula.TryGetCurrency(step, out CurrencyPack price);
        return price;
    }
}
