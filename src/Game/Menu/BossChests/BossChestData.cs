using Game.Profile.Saves;
using Orix.Saves;

namespace Game.Menu.BossChests;

/// <summary>What the player still may open, and how near the main prize is.</summary>
[Save("BossChests", SaveFileNames.Floors)]
public sealed class BossChestData
{
    public const int KeysForBoss = 3;
    public const int OpensToMainReward = 6;

    public int Keys;

    /// <summary>The keys that are left came on top of a boss's own.</summary>
    public bool HasHadMore;

    /// <summary>The keys are used up, and the player hasn't said yet whether to have more.</summary>
    public bool IsOfferedMore;
    public int OpensToMainRewardLeft = OpensToMainReward;
}
