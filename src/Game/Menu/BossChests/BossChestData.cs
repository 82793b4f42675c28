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
    public int OpensToMainRewardLeft = OpensToMainReward;
}
