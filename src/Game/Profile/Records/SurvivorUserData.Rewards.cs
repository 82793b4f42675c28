using Engine.Diagnostics;
using Game.Kinds;

namespace Game.Profile.Records;

// What a won battle brings home.
public sealed partial class SurvivorUserData
{
    /// <summary>Moves the run's drops to where they stay. What finds no place waits for the next victory.</summary>
    /// <param name="applySoftCurrency">False when the result screen pays the coins itself.</param>
    public void ApplyBattleRewards(bool applySoftCurrency)
    {
        ApplyBodyPartsRewards();
        ApplyHeroShardsRewards();
        ApplyCurrencyRewards(applySoftCurrency);
    }

    public void Owe(CurrencyPack pack) => Owed[pack.type] = Owed.GetValueOrDefault(pack.type) + pack.amount;

    /// <summary>Moves what is owed to the balances, once; tells which of them grew.</summary>
    public IReadOnlyList<CurrencyType> PayOwed()
    {
        CurrencyType[] paid = [.. Owed.Keys];
        foreach ((CurrencyType type, double amount) in Owed)
            currenciesData.currencies[type] = currenciesData.currencies.GetValueOrDefault(type) + amount;
        Owed.Clear();
        return paid;
    }

    /// <summary>The run is over and counts. Whoever lost it or left it keeps nothing of what it gathered.</summary>
    public void CloseRun(bool isWin)
    {
        IsRunOpen = false;
        if (isWin)
        {
            ActWinLoseAmount.WinAmount++;
            return;
        }
        ActWinLoseAmount.LoseAmount++;
        LvlData.ForgetDrops();
    }

    private void ApplyBodyPartsRewards()
    {
        if (!Heroes.TryGetCurrentHeroData(out _))
        {
            Log.Error("ApplyBattleRewardsTo: hero data not found");
            return;
        }
        LvlData.BattlePartsDropList.RemoveAll(part =>
        {
            if (Heroes.TryGetGridSaveForCurrentHero(part.type.ToComplectType(), out GridSave? grid))
            {
                grid.ReservItems.Add(part);
                return true;
            }
            Log.Error($"No grid takes the part {part.type}.");
            return false;
        });
    }

    private void ApplyHeroShardsRewards()
    {
        foreach ((HeroesType hero, double amount) in LvlData.HeroShardDrop)
        {
            if (Heroes.TryGetHeroData(hero, out HeroData? data))
            {
                data.shards_amount += (int)amount;
                LvlData.HeroShardDrop.Remove(hero);
            }
            else
            {
                Log.Error($"No hero takes the shards of {hero}.");
            }
        }
    }

    private void ApplyCurrencyRewards(bool applySoft)
    {
        foreach ((CurrencyType type, double amount) in LvlData.CurrencyDrop)
        {
            if (amount > 0 && (applySoft || type != CurrencyType.GameSoft))
                currenciesData.currencies[type] = currenciesData.currencies.GetValueOrDefault(type) + amount;
        }
        LvlData.CurrencyDrop.Clear();
    }
}
