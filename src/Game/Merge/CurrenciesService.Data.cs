using Game.Kinds;

namespace Game.Merge;

public sealed partial class CurrenciesService
{
    /// <summary>The player's balances, as saved.</summary>
    [Serializable]
    public sealed class Data
    {
        public Dictionary<CurrencyType, double> currencies = [];
    }
}
