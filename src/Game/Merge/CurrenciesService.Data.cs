/*
 * Keeps one balance for each currency kind; Initialize in CurrenciesService fills in whatever is
 * missing.
 */
using Game.Kinds;
using Toolkit.Binary;

namespace Game.Merge;

public sealed partial class CurrenciesService
{
    /// <summary>The player's balances, as saved.</summary>
    [Serializable]
    [StoredAs("CurrenciesService+Data")]
    public sealed class Data
    {
        public Dictionary<CurrencyType, double> currencies = [];
    }
}
