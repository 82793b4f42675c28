using Engine.Diagnostics;
using Engine.Drawing;
using Game.Looks;

namespace Game.Merge.Infos;

/// <summary>How a kind of money presents itself.</summary>
public sealed class CurrencyInfo(CurrencyType currencyType, IconData icon)
{
    public CurrencyType CurrencyType => currencyType;
    public Surface Icon => icon.SlotIcon;

    /// <summary>For the middle of a text.</summary>
    public Surface SpriteAsset => icon.SlotIcon;
}

/// <summary>The pictures of all kinds of money.</summary>
public sealed class CurrencyInfoSO
{
    private readonly Dictionary<CurrencyType, CurrencyInfo> _currencyToInfo = [];

    public CurrencyInfoSO(IEnumerable<CurrencyInfo> currencyInfos)
    {
        foreach (CurrencyInfo info in currencyInfos)
            if (!_currencyToInfo.TryAdd(info.CurrencyType, info))
                Log.Warning($"[CurrenciesInfoSO] Contains duplicate info about: {info.CurrencyType}. Dublicate was ignored.");
    }

    public static CurrencyInfoSO Create() =>
        new(Enum.GetValues<CurrencyType>().Select(type => new CurrencyInfo(type, new IconData(type.Model()))));

    public CurrencyInfo? GetCurrencyInfo(CurrencyType type)
    {
        if (_currencyToInfo.TryGetValue(type, out CurrencyInfo? info))
            return info;
        Log.Warning($"[CurrenciesInfoSO] Trying to get {type} currency info, but it's not on the list. Please, add it in SO.");
        return null;
    }
}
