using Game.Kinds;
using Game.Profile.Records;

namespace Game.Modes.EndGame;

/// <summary>What a battle against waves has come to.</summary>
/// <param name="RewardCurrencyPack_afterAD">The reward as an advertisement would raise it.</param>
/// <param name="WaveComplete">The battle was won.</param>
/// <param name="ClaimX1Reward">Pays the plain reward.</param>
/// <param name="ClaimX2Reward">Pays the raised one.</param>
/// <param name="TotalKills">With the bonus for a victory.</param>
/// <param name="TotalWaveKills">Those of this battle alone.</param>
/// <param name="ActWaveNr">How many waves were finished.</param>
public readonly record struct WaveEnd_Survivor(
    CurrencyPack RewardCurrencyPack,
    CurrencyPack RewardCurrencyPack_afterAD,
    bool WaveComplete,
    Action? ClaimX1Reward,
    Action? ClaimX2Reward,
    bool HideClaimAdReward,
    double TotalKills,
    int TotalWaveKills,
    int ActWaveNr,
    int ActMaxWavesNr
) : IEndResult
{
    void IEndResult.ShowOn(AEndGameStraelScreen screen) => screen.Open(screen.EndGameSpeenType, this);
}

/// <summary>What lay about in a run and is the player's now.</summary>
public sealed record Finds(SurvivorUserData.CellItemSave[] Parts, HeroShardPack[] Shards)
{
    public static Finds None { get; } = new([], []);
}

/// <summary>What an act of waves has come to.</summary>
/// <param name="actIndex">Counted from 0.</param>
/// <param name="ActWaveNr">How many waves were finished.</param>
/// <param name="ActWaveNrRecord">The most in any run so far.</param>
/// <param name="NextQRWaveNr">The wave that brings the act's next quest reward.</param>
public readonly record struct PhaseEndResult_Survivor(
    int actIndex,
    CurrencyPack rewardCurrencyPack,
    bool ActWon,
    int ActWaveNr,
    int ActWaveNrRecord,
    int ActMaxWavesNr,
    int NextQRWaveNr,
    Action? ClaimX2Reward,
    ActDataProgress SavedProgress
) : IEndResult
{
    public required Finds Found { get; init; }

    void IEndResult.ShowOn(AEndGameStraelScreen screen) => screen.Open(screen.EndGameSpeenType, this);
}

/// <summary>What a run that is measured in rooms has come to.</summary>
/// <param name="runReward">In gold, as the other one.</param>
/// <param name="addtionalReward">0 if it wasn't earned.</param>
/// <param name="nextAddtionalRewardAtRoomIndex">Where there is one to be earned, counted from 0; negative if nowhere.</param>
public readonly record struct PhaseEndResult(
    int completeRooms,
    int totalRooms,
    float runReward,
    float addtionalReward,
    float nextAddtionalRewardAtRoomIndex
) : IEndResult
{
    /// <summary>One was earned on the way, and waits in the menu.</summary>
    public bool HasWonPrize { get; init; }

    void IEndResult.ShowOn(AEndGameStraelScreen screen) => screen.Open(screen.EndGameSpeenType, this);
}

/// <summary>What an act has come to in which the hero gives up its parts in the end.</summary>
/// <param name="parts">In the order in which they are taken off.</param>
/// <param name="gridPartsCost">What the parts in the backpack are worth.</param>
public readonly record struct PhaseEndResult_PartsMeta(
    int actNum,
    PartLootData[]? parts,
    CurrencyPack gridPartsCost,
    PhaseRoomsProgress roomsProgress
) : IEndResult
{
    public required Finds Found { get; init; }

    void IEndResult.ShowOn(AEndGameStraelScreen screen) => screen.Open(screen.EndGameSpeenType, this);
}

/// <param name="currPassed">In this run.</param>
/// <param name="maxPassed">The most before it.</param>
public readonly record struct PhaseRoomsProgress(int currPassed, int maxPassed, int total);
