using Game.Profile.Saves;
using Orix.Saves;

namespace Game.Merge.Taps;

/// <summary>How much longer than at first the bonuses of tapping run.</summary>
public sealed class UpgradesModule(SavesServiceV2 saves)
{
    public enum UpgradeType
    {
        AutoClicksDuration = 0,
        X2ClicksIncDuration = 1,
    }

    internal Data Saved => saves.GetDataOrDefault<Data>();

    public int GetLevel(UpgradeType type) => Saved.GetLevel(type);

    public void IncreaseLevel(UpgradeType type) => Saved.IncreaseLevel(type);

    [Serializable]
    [Save("ClickerUpgrades", SaveFileNames.MainMenu)]
    public sealed class Data
    {
        public Dictionary<UpgradeType, int>? typeToLvl { get; set; }

        /// <summary>How many battles were won when each bonus was last had for nothing.</summary>
        public Dictionary<BonusesModule.BonusType, int>? freeUseToWins { get; set; }

        public int GetLevel(UpgradeType type) => (typeToLvl ??= []).GetValueOrDefault(type);

        public void IncreaseLevel(UpgradeType type) => (typeToLvl ??= [])[type] = GetLevel(type) + 1;

        /// <summary>
        /// Each bonus is free once for every battle won; what wasn't used isn't saved up. Whoever had to begin anew has won fewer.
        /// </summary>
        public bool IsFree(BonusesModule.BonusType type, int wins) => wins != (freeUseToWins ??= []).GetValueOrDefault(type);

        public void UseFree(BonusesModule.BonusType type, int wins) => (freeUseToWins ??= [])[type] = wins;
    }
}
