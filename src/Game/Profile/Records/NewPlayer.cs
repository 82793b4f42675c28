using Engine.Storage;
using Game.Profile.Formulas;
using Game.Profile.Remote;

namespace Game.Profile.Records;

/// <summary>What everybody begins with.</summary>
public static class NewPlayer
{
    private const int PartsToBegin = 4;

    /// <summary>The money is just enough for the first parts, so that the first minute is spent merging.</summary>
    public static UserCustomData Create(ContentFolder content)
    {
        ExponentialGrowthFormula price = content
            .Read<RemoteConfigs>(RemoteContent.SurvConfig)
            .clicker.economy.buyPartCostFormula!;
        double money = Enumerable.Range(0, PartsToBegin).Sum(price.Get);
        var player = new UserCustomData();
        player.SurvivorData.currenciesData.currencies[price.Currency] = Math.Ceiling(money);
        return player;
    }
}
