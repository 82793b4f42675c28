using Game.Shell.Popups;
using Orix.Addressed;

namespace Game.Shell.Phases;

/// <summary>A phase of duels, and what they do to the player's rating.</summary>
public sealed class PvPGameData : ABasePhaseData
{
    public override string __GameScene => "GamePvP";
    public override bool __IsBattleable => true;

    public override ConfirmationPreset LeaveQuestion => ConfirmationPreset.LeaveDuel;

    /// <summary>Of a player who has fought no duel yet.</summary>
    public int StartRate { get; init; }
    public int WinReward { get; init; }

    /// <summary>Below 0.</summary>
    public int LoseReward { get; init; }

    public AssetReference? testArena { get; init; }

    /// <summary>What a duel makes of a rating.</summary>
    public int Rate(int old, bool isWin) => Math.Max(old + (isWin ? WinReward : LoseReward), 0);
}
