using Game.Kinds;
using Game.Modes.EndGame;
using Game.Profile.Records;

namespace Game.Modes.PvP;

/// <summary>What a duel has come to, for a screen in the round.</summary>
public readonly record struct PvpDoneData(CurrencyPack RewardCurrencyPack, bool Win) : IEndResult
{
    void IEndResult.ShowOn(AEndGameStraelScreen screen) => screen.Open(GameScreen.PvP_WinLose_3D, this);
}

/// <summary>What a duel has done to the ratings of both sides.</summary>
/// <param name="EnemyPlayerData">As the search presented it.</param>
/// <param name="Enemy_incomeRate">By how much the opponent's rating has changed.</param>
/// <param name="Coins">That the winner has picked up in the arena.</param>
public readonly record struct PvpDoneData_2D(
    int Player_oldRate,
    int Player_newRate,
    bool Win,
    RandomUser EnemyPlayerData,
    int Enemy_incomeRate,
    double Coins = 0
) : IEndResult
{
    void IEndResult.ShowOn(AEndGameStraelScreen screen) => screen.Open(screen.EndGameSpeenType, this);
}
