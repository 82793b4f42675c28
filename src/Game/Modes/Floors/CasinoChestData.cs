using Game.Profile.Saves;
using Orix.Saves;

namespace Game.Modes.Floors;

/// <summary>How far the player is on the way to the next chest.</summary>
[Save("CasinoChest", SaveFileNames.Floors)]
public sealed class CasinoChestData
{
    /// <summary>The victories that were counted so far.</summary>
    public int StepAmount;
    public int RewardedCount;
}
