/*
 * Looks up the picture that stands for a kind of money. Create makes the entries from the values
 * of CurrencyType, and the first question sorts them into a dictionary that is kept from then on.
 * A kind without an answer gives a warning and null, so callers have to check the result.
 */
using Engine.Diagnostics;
using Engine.Drawing;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Looks;

namespace Game.Merge.Infos;

/// <summary>How a kind of money presents itself.</summary>
/// <typeparam name="T">The enumeration of the kinds.</typeparam>
public sealed class CurrencyInfo<T>(T currencyType, IconData icon)
    where T : struct, Enum
{
    public T CurrencyType => currencyType;
    public Surface Icon => icon.SlotIcon;

    /// <summary>For the middle of a text.</summary>
    public Surface SpriteAsset => icon.SlotIcon;
}

/// <summary>The pictures of all kinds of money.</summary>
public sealed class CurrencyInfoSO(IReadOnlyList<CurrencyInfo<CurrencyType>> currencyInfos)
{
    /// <summary>
    /// Null until Initialize has run, so a method that reads it has to call that first.
    /// </summary>
    private Dictionary<CurrencyType, CurrencyInfo<CurrencyType>>? _currencyToInfo;

    public static CurrencyInfoSO Create() =>
        new([.. Enum.GetValues<CurrencyType>().Select(type => new CurrencyInfo<CurrencyType>(type, new IconData(type.Model())))]);

    /// <summary>Done by itself at the first question.</summary>
    public void Initialize() => _currencyToInfo ??= Sort();

    public CurrencyInfo<T>? GetCurrencyInfo<T>(T type)
        where T : struct, Enum
    {
        Initialize();
        // Only CurrencyType itself gets past this test, so T is CurrencyType from here on and the
        // cast below fits.
        if (type is not CurrencyType known)
        {
            Log.Warning($"[CurrenciesInfoSO] Trying to get {type} currency info, but it's not implemented for this type.");
            return null;
        }
        if (_currencyToInfo!.TryGetValue(known, out CurrencyInfo<CurrencyType>? info))
            return info as CurrencyInfo<T>;
        Log.Warning($"[CurrenciesInfoSO] Trying to get {type} currency info, but it's not on the list. Please, add it in SO.");
        return null;
    }

    private Dictionary<CurrencyType, CurrencyInfo<CurrencyType>> Sort()
    {
        var sorted = new Dictionary<CurrencyType, CurrencyInfo<CurrencyType>>();
        // The first entry of a kind wins. TryAdd returns false for a repeated key, where Add would
        // throw.
        foreach (CurrencyInfo<CurrencyType> info in currencyInfos)
            if (!sorted.TryAdd(info.CurrencyType, info))
                Log.Warning($"[CurrenciesInfoSO] Contains duplicate info about: {info.CurrencyType}. Dublicate was ignored.");
        return sorted;
    }
}
