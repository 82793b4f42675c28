using Engine.Diagnostics;
using Game.Hero;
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
