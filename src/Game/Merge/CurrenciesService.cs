using Engine.Composition;
using Engine.Diagnostics;
using Engine.Drawing;
using Game.Kinds;
using Game.Merge.Infos;
using Game.Profile.Saves;
using Toolkit.Utils;

namespace Game.Merge;

/// <summary>The player's money. It lives in the player's record alone, so a reload brings it back as it was.</summary>
public sealed partial class CurrenciesService(SavesService savesService, CurrencyInfoSO? currencyInfo = null) : IInitializable
{
    private bool _isInited;

    /// <summary>A kind and its new balance.</summary>
    public event Action<CurrencyType, double>? OnCurrencyChange;

    private Data CData
    {
        get => savesService.ActualData.SurvivorData.currenciesData;
        set => savesService.ActualData.SurvivorData.currenciesData = value;
    }

    private Dictionary<CurrencyType, double> Balances => CData.currencies;

    public void Initialize()
    {
        if (_isInited)
            return;
        _isInited = true;
        // A record may hold an empty place instead of money.
        CData ??= new Data();
        CData.currencies ??= [];
        CheckSavedCurrencies();
        // The game ended before the player could take it.
        savesService.ActualData.SurvivorData.PayOwed();
        // Older games had parts of coins. Nobody loses by it.
        Balances[CurrencyType.GameSoft] = Math.Ceiling(Balances[CurrencyType.GameSoft]);
    }

    /// <summary>
    /// The player has earned this and will take it with a tap. It is saved at once, together with all that the battle has
    /// changed: call this last. However the program ends, it is paid once.
    /// </summary>
    public void Owe(IEnumerable<CurrencyPack> packs)
    {
        foreach (CurrencyPack pack in packs)
            savesService.ActualData.SurvivorData.Owe(pack);
        savesService.SaveCachedData();
    }

    /// <summary>Pays what is owed, and saves; does nothing when nothing is.</summary>
    public void Claim()
    {
        IReadOnlyList<CurrencyType> paid = savesService.ActualData.SurvivorData.PayOwed();
        if (paid.Count == 0)
            return;
        savesService.SaveCachedData();
        foreach (CurrencyType type in paid)
            Tell(type);
    }

    /// <summary>Old records don't know the newest kinds, and some were damaged before there was a checksum.</summary>
    public void CheckSavedCurrencies()
    {
        foreach (CurrencyType type in EnumUtils<CurrencyType>.Values)
        {
            if (Balances.TryGetValue(type, out double balance) && balance >= 0)
                continue;
            Balances[type] = 0;
            Tell(type);
        }
    }

    public double GetBalance(CurrencyType type)
    {
        if (Balances.TryGetValue(type, out double balance))
            return balance;
        Log.Warning($"CurrenciesService.GetBalance() - incorrect input currency type value: {type}");
        return 0;
    }

    public bool HasBalance(CurrencyPack pack) => HasBalance(pack.type, pack.amount);

    public bool HasBalance(CurrencyType type, double amount) => GetBalance(type) >= amount;

    public void Transfer(CurrencyPack pack) => Transfer(pack.type, pack.amount);

    public void Transfer(CurrencyType type, double amount)
    {
        Balances[type] = Math.Min(Balances.GetValueOrDefault(type) + amount, double.MaxValue);
        Tell(type);
    }

    /// <summary>Takes no more than there is, and tells how much that was.</summary>
    public double Withdraw(CurrencyPack pack) => Withdraw(pack.type, pack.amount);

    public double Withdraw(CurrencyType type, double amount)
    {
        double balance = Balances.GetValueOrDefault(type);
        double taken = Math.Min(amount, balance);
        Balances[type] = balance - taken;
        Tell(type);
        return taken;
    }

    /// <summary>Tells nobody.</summary>
    public void Set(CurrencyPack pack) => Set(pack.type, pack.amount);

    public void Set(CurrencyType type, double amount) => Balances[type] = Math.Max(amount, 0);

    public Surface? GetIcon(CurrencyType type) => currencyInfo?.GetCurrencyInfo(type)?.Icon;

    /// <summary>For the middle of a text.</summary>
    public Surface? GetSpriteAsset(CurrencyType type) => currencyInfo?.GetCurrencyInfo(type)?.SpriteAsset;

    private void Tell(CurrencyType type) => Faults.CallEach(OnCurrencyChange, type, Balances[type]);
}
