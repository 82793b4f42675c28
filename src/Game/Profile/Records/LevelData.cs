using System.Numerics;
using Engine.Storage;
using Game.Kinds;
using Toolkit.Binary;

namespace Game.Profile.Records;

/// <summary>The running act, and what the current run has picked up but not yet brought home.</summary>
[Serializable]
[StoredAs("LevelData")]
public sealed partial class LevelData
{
    public List<PassiveSkills> UsingPassiveSkills = [];
    public List<PartType> GameBodyPartsUsed = [];
    public List<SurvivorUserData.CellItemSave> BattlePartsDropList = [];
    public Dictionary<CurrencyType, double> CurrencyDrop = [];
    public Dictionary<HeroesType, double> HeroShardDrop = [];
    public int RevealedPhaseIndex;
    public int WaveCompletedCount;
    public bool NewActIsRevealed;
    public PhaseData LaunchedPhaseData = new();
    public int RoomsRewarded;

    public void AddCurrencyDrop(CurrencyPack pack) =>
        CurrencyDrop[pack.type] = CurrencyDrop.GetValueOrDefault(pack.type) + pack.amount;

    public void AddHeroShardDrop(HeroShardPack pack) =>
        HeroShardDrop[pack.type] = HeroShardDrop.GetValueOrDefault(pack.type) + pack.amount;

    /// <summary>The run is over, or was never finished: what it gathered belongs to nobody.</summary>
    public void ForgetDrops()
    {
        BattlePartsDropList.Clear();
        CurrencyDrop.Clear();
        HeroShardDrop.Clear();
    }

    /// <summary>Notes where the player stands and how well, for a battle that is to go on later.</summary>
    public void RegisterPlayerData(Vector3 position, float health, float additionalHealth)
    {
        LaunchedPhaseData.PlayerPosition.SetPosData(position.X, position.Y, position.Z);
        LaunchedPhaseData.PlayerHealth.SetHealth(health, additionalHealth);
    }

    /// <summary>Starts the running act afresh. Remembered steps of the old act are forgotten; the player's settings stay.</summary>
    /// <param name="phaseIndexUncompleted">The act that begins, -1 for none.</param>
    public void ResetTempData(int phaseIndexUncompleted, Preferences preferences)
    {
        LaunchedPhaseData.PhaseIndexUncompleted = phaseIndexUncompleted;
        LaunchedPhaseData.WaveIndexStarted = 0;
        LaunchedPhaseData.UserExp = 0;
        LaunchedPhaseData.PlayerPosition = default;
        LaunchedPhaseData.PlayerHealth.Refresh();
        LaunchedPhaseData.PlayerHealth.Reset();
        LaunchedPhaseData.ActProgress.Reset();
        LaunchedPhaseData.PlayerAbillitiesIndex.Clear();
        UsingPassiveSkills.Clear();
        GameBodyPartsUsed.Clear();
        BattlePartsDropList.Clear();
        ActPreferences.Forget(preferences);
    }
}
