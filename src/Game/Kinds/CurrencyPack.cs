/*
 * Ties an amount to its kind of money. The operators take a plain number, not a second pack, and
 * return a copy of the same type, so they can't mix two kinds.
 */
using System.Globalization;

namespace Game.Kinds;

/// <summary>An amount of one kind of money.</summary>
[Serializable]
public record struct CurrencyPack(CurrencyType type, double amount)
{
    /// <summary>
    /// Declared by hand, these are fields instead of the properties a record would make.
    /// </summary>
    public CurrencyType type = type;
    public double amount = amount;

    public static CurrencyPack operator *(CurrencyPack pack, double factor) => pack with { amount = pack.amount * factor };

    public static CurrencyPack operator +(CurrencyPack pack, double extra) => pack with { amount = pack.amount + extra };

    /// <summary>Sharing among nobody leaves the pack whole.</summary>
    public static CurrencyPack operator /(CurrencyPack pack, double divisor) =>
        divisor == 0 ? pack : pack with { amount = pack.amount / divisor };

    public override readonly string ToString() => string.Create(CultureInfo.InvariantCulture, $"CPack({type}: {amount})");
}
