using System.Text.Json.Serialization;
using Engine.Diagnostics;
using Game.Kinds;

namespace Game.Profile.Formulas;

/// <summary>A price or an income that grows.</summary>
public abstract class CurrencyFormula : Formula
{
    [JsonPropertyName("_cType")]
    public CurrencyType Currency { get; init; }

    public CurrencyPack GetCurrency(int n) => new(Currency, Get(n));
}

public static class CurrencyFormulaEx
{
    /// <summary>A formula that is missing costs and pays nothing, and says so in the log.</summary>
    public static bool TryGetCurrency(this CurrencyFormula? formula, int n, out CurrencyPack pack)
    {
        if (formula is null)
        {
            Log.Error("Formula is null");
            pack = new CurrencyPack(CurrencyType.GameSoft, 0);
            return false;
        }
        pack = formula.GetCurrency(n);
        return true;
    }
}
