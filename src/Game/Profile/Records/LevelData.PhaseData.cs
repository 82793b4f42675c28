/*
 * Describes a battle that can be taken up again: its wave, experience, abilities, and the player's
 * place and health. These are mutable structs, so LevelData changes them through its field; a copy
 * would take the changes with it.
 */
using System.Numerics;
using Toolkit.Binary;

namespace Game.Profile.Records;

public sealed partial class LevelData
{
    /// <summary>The battle in progress.</summary>
    [Serializable]
    [StoredAs("LevelData+PhaseData")]
    public struct PhaseData()
    {
        /// <summary>-1 for none.</summary>
        public int PhaseIndexUncompleted;
        public int WaveIndexStarted;
        public int UserExp;
        public PositionData PlayerPosition;
        public HealthData PlayerHealth;
        /// <summary>
        /// Created by new PhaseData() only; default(PhaseData) leaves it null, and ResetTempData
        /// calls Clear on it.
        /// </summary>
        public List<int> PlayerAbillitiesIndex = [];
        public ActDataProgress ActProgress;
    }

    [Serializable]
    [StoredAs("LevelData+PositionData")]
    public struct PositionData
    {
        public float X;
        public float Y;
        public float Z;

        public void SetPosData(float x, float y, float z) => (X, Y, Z) = (x, y, z);

        public readonly Vector3 GetPosData() => new(X, Y, Z);
    }

    [Serializable]
    public readonly record struct Vect2Int(int X, int Y);

    [Serializable]
    [StoredAs("LevelData+HealthData")]
    public struct HealthData
    {
        public float BaseHealth;
        public float Health;
        public float Additional;
        public float MaxHealth;

        public void SetHealth(float health, float additional) => (Health, Additional) = (health, additional);

        /// <summary>
        /// Fills health up to the new maximum but leaves Additional alone.
        /// </summary>
        public void SetMaxHealth(float max) => MaxHealth = Health = max;

        /// <summary>
        /// Raises the maximum to the base, never lowers it: 80 with base 100 becomes 100, 120
        /// stays. Call it before Reset, which fills health from MaxHealth.
        /// </summary>
        public void Refresh() => MaxHealth = Math.Max(MaxHealth, BaseHealth);

        public void Reset() => SetHealth(MaxHealth, 0);
    }
}
